/*
 * Poisons a fighter and lets the hero's skills strengthen, spread or use up the doses. OnStart
 * marks the fighter, sends further buffs and may start a timer that poisons comrades. OnValue
 * works out the damage and may decide to spend all doses at once, which ExcuteBuff then completes
 * by removing them. The marks IsPoison and IsSpread lie in the fighter's data, so all doses on him
 * share them.
 */
namespace Game.Battle;

/// <summary>
/// Poison. It can spread to comrades of the fighter near by. Of several doses in a fighter one deals the damage of all.
/// </summary>
public sealed class BuffAlone1005 : StackBuff
{
    private const string PoisonIcon = "Att_Poison";
    private const int WeaknessBuff = 1021042;
    private const float SpreadSeconds = 4;

    private const string TwoToneOpalSkill = "SkillAlone9800002";
    private const string SporeCubSkill = "SkillAlone9000416";
    private const string NightshadeSetSkill = "SkillAlone1021012";
    private const string StrongBrewSkill = "SkillAlone1004800";
    private const string ToadAndSnailSkill = "SkillAlone4100009";
    private const string BottomsUpSkill = "SkillAlone9004018";
    private const string CatchingSkill = "SkillAlone1000802";

    /// <summary>
    /// Carries the decision of OnValue over to ExcuteBuff within one step.
    /// </summary>
    private bool isLastHit;

    protected override string Icon => PoisonIcon;

    protected override bool IsReusable => true;

    protected override void OnStart()
    {
        Data.IsPoison = true;
        if (GameLogic.Self?.m_EntityData is not { } hero)
            return;
        if (hero.PoisonBuffID > 0)
            GameLogic.SendBuff(m_Entity, hero.PoisonBuffID, mSkillLevel);
        // IsSpread lets only one dose at a time run the spreading timer on a fighter.
        if (hero.PoisonRange > 0 && !Data.IsSpread)
            Spread(hero.PoisonRange);
        if (GetHeroValue(TwoToneOpalSkill, "buffHitratio") > 0 && !m_Entity.HaveBuff(WeaknessBuff))
            GameLogic.SendBuff(m_Entity, GameLogic.Self, WeaknessBuff, mSkillLevel);
    }

    protected override float OnValue(float value)
    {
        var bonusRatio = GetHeroValue(SporeCubSkill) + GetHeroValue(NightshadeSetSkill)
            + GetHeroValue(StrongBrewSkill) + GetHeroValue(TwoToneOpalSkill, "buffHitratio")
            + (Data.IsMooveSpeedSlowDown() ? GetHeroValue(ToadAndSnailSkill) : 0);
        // Bonuses add up before they multiply: 0.2 and 0.3 give 1.5 times the value. A sum below 0
        // changes nothing.
        value *= 1 + Math.Max(0, bonusRatio);
        var neededCount = GameLogic.GetEntityDataArgs<int>(BottomsUpSkill, "count");
        if (GetIsExcuteAllDamage && neededCount > 0 && Count >= neededCount)
        {
            // Enough doses deal the damage of their whole time at once, and are gone.
            isLastHit = true;
            // The total time is in milliseconds, hence the 1000: a total of 8000 and an update
            // time of 0.5 give 16 steps. With a value of 10 and 5 doses, this hit is worth 800.
            var stepCount = (int)(BuffTotalTime / BuffUpdatetime) / 1000;
            return value * Count * stepCount;
        }

        return value * GetDamageFactor();
    }

    protected override void ExcuteBuff(BuffData data)
    {
        // The base call has to come first: it deals this step's damage, and the flag is only of
        // use after OnValue has run.
        base.ExcuteBuff(data);
        if (!isLastHit)
            return;
        isLastHit = false;
        m_Entity.RemoveBuff(PoisonIcon);
    }

    protected override void OnRemove()
    {
        base.OnRemove();
        // The fighter stays marked while another dose is left; the weakness, too, goes only with
        // the last one.
        Data.IsPoison = m_Entity.GetBuffCount(BuffID) > 0;
        if (m_Entity.GetBuffCount(BuffID) == 0 && m_Entity.HaveBuff(WeaknessBuff))
            GameLogic.SendRemoveBuff(m_Entity, GameLogic.Self, WeaknessBuff, mSkillLevel);
    }

    private void Spread(float range)
    {
        Hold(() => Data.IsSpread = true, () => Data.IsSpread = false);
        var seconds = GetHeroValue(CatchingSkill, "time");
        Every(seconds > 0 ? seconds : SpreadSeconds, () =>
        {
            if (!m_Entity.IsAlive())
                return;
            // A comrade's new dose runs OnStart as well, so the poison can travel on from him.
            foreach (var mate in GameLogic.Release.Entity.GetRoundSelfEntities(m_Entity, range, sameTeam: true))
                GameLogic.SendBuff(mate, GameLogic.Self, BuffID, mSkillLevel);
        });
    }
}
