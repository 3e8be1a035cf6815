using Qel.Util;

namespace Game.Battle;

/// <summary>A lance from the sky with each step. Many skills of the hero sharpen it; one it kills may become a thundercloud.</summary>
public sealed class BuffAlone1000600 : BuffAloneBase
{
    private const string Drum = "SkillAlone9004013", Cloud = "SkillAlone4100012", Finish = "SkillAlone1009607", Counted = "GodSpearHit";
    private const int Thundercloud = 10009086;
    private const float BlastDelay = 0.2f;

    private float hitTime = -1;

    protected override void OnStart()
    {
        Hold(sign => Data.Modify_GodSpear(sign));
        effect?.GetComponentInChildren<GodSpearHit>(alsoInactive: true)?.PlayHitEffect(BuffUpdatetime);
        if (GameLogic.GetEntityDataArgs<bool>(Cloud, "isLearn"))
            On(fighter => ref fighter.OnWillDead, LeaveCloud);
    }

    protected override float OnValue(float value)
    {
        var more = Hero("SkillAlone1000608") + Hero("SkillAlone9000412")
            + Hero("SkillAlone9000413") + Hero("SkillAlone1000606") * mHitCount;
        var shell = Hero("SkillAlone1004500");
        value *= GetArgs(0, 1) * (1 + Math.Max(0, more + (shell > 1 ? shell - 1 : shell)));
        var finish = Hero(Finish, "DeepDamagePecent");
        if (finish > 0 && Data.CurrentHP <= Data.MaxHP * Hero(Finish, "hpPecent"))
            value *= 1 + finish;
        CountHit();
        hitTime = Updater.AliveTime;
        return value;
    }

    /// <summary>Counts the lances that have hit the fighter: when there are enough, a blow follows.</summary>
    private void CountHit()
    {
        var enough = (int)Hero(Drum, "count");
        if (enough < 1)
            return;
        var count = GameLogic.GetEntityDataArgs<int>(m_Entity, Counted, "count") + 1;
        if (count >= enough)
        {
            count = 0;
            Blow((int)Hero(Drum, "effectid"), GameLogic.GetHeroAttackBase(Hero(Drum)));
        }

        GameLogic.SetEntityDataArgs(m_Entity, Counted, "count", count, true);
    }

    private void Blow([IdOf("Fx_fx")] int fx, long damage)
    {
        if (fx <= 0)
            return;
        GameLogic.PlayEffect(fx, m_Entity.position);
        After(BlastDelay, () => GameLogic.SendHit_Skill(m_Entity, GameLogic.Self, -damage, 0, mSkillType));
    }

    private void LeaveCloud()
    {
        if (hitTime != Updater.AliveTime)
            return;
        var area = GameLogic.PlaceArea(Thundercloud, m_Entity.position, GameLogic.Self,
            Hero(Cloud), (int)Hero(Cloud, "buffid"), seconds: Hero(Cloud, "time"),
            skillLv: mSkillLevel, skillType: mSkillType);
        area?.SetColliderRadius(Hero(Cloud, "range"));
        area?.SetRemoveBuff(true);
    }
}
