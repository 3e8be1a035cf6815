using Qel.Util;

namespace Game.Battle;

/// <summary>
/// With each step a lance from the sky hits the fighter. Many skills of the hero make the lances stronger. A lance that kills may leave a
/// thundercloud.
/// </summary>
public sealed class BuffAlone1000600 : BuffAloneBase
{
    private const string FifthLanceSkill = "SkillAlone9004013";
    private const string ThunderPicnicSkill = "SkillAlone4100012";
    private const string MercyLanceSkill = "SkillAlone1009607";
    private const string HeavierLancesSkill = "SkillAlone1000608";
    private const string LanceCubSkill = "SkillAlone9000412";
    private const string LanceCubsParentSkill = "SkillAlone9000413";
    private const string LanceDrillSkill = "SkillAlone1000606";
    private const string LanceGreaseSkill = "SkillAlone1004500";
    private const string HitCountKey = "GodSpearHit";
    private const int CloudEffect = 10009086;
    private const float BlastDelaySeconds = 0.2f;

    private float lastHitTime = -1;

    protected override void OnStart()
    {
        Hold(sign => Data.Modify_GodSpear(sign));
        effect?.GetComponentInChildren<GodSpearHit>(alsoInactive: true)?.PlayHitEffect(BuffUpdatetime);
        if (GameLogic.GetEntityDataArgs<bool>(ThunderPicnicSkill, "isLearn"))
            On(fighter => ref fighter.OnWillDead, LeaveCloud);
    }

    protected override float OnValue(float value)
    {
        var bonusRatio = GetHeroValue(HeavierLancesSkill) + GetHeroValue(LanceCubSkill)
            + GetHeroValue(LanceCubsParentSkill) + GetHeroValue(LanceDrillSkill) * mHitCount;
        // This skill gives either what it adds, such as 0.2, or the whole factor, such as 1.2.
        var greaseRatio = GetHeroValue(LanceGreaseSkill);
        var greaseBonus = greaseRatio > 1 ? greaseRatio - 1 : greaseRatio;
        value *= GetArgs(0, defaultValue: 1) * (1 + Math.Max(0, bonusRatio + greaseBonus));
        var finishRatio = GetHeroValue(MercyLanceSkill, "DeepDamagePecent");
        if (finishRatio > 0 && Data.CurrentHP <= Data.MaxHP * GetHeroValue(MercyLanceSkill, "hpPecent"))
            value *= 1 + finishRatio;
        CountHit();
        lastHitTime = Updater.AliveTime;
        return value;
    }

    /// <summary>Counts the lances that have hit the fighter. When there are enough, a blow follows.</summary>
    private void CountHit()
    {
        var neededCount = (int)GetHeroValue(FifthLanceSkill, "count");
        if (neededCount < 1)
            return;
        var count = GameLogic.GetEntityDataArgs<int>(m_Entity, HitCountKey, "count") + 1;
        if (count >= neededCount)
        {
            count = 0;
            DealBlow((int)GetHeroValue(FifthLanceSkill, "effectid"), GameLogic.GetHeroAttackBase(GetHeroValue(FifthLanceSkill)));
        }

        GameLogic.SetEntityDataArgs(m_Entity, HitCountKey, "count", count, replace: true);
    }

    private void DealBlow([IdOf("Fx_fx")] int effectId, long damage)
    {
        if (effectId <= 0)
            return;
        GameLogic.PlayEffect(effectId, m_Entity.position);
        After(BlastDelaySeconds, () => GameLogic.SendHit_Skill(m_Entity, GameLogic.Self, -damage, soundID: 0, mSkillType));
    }

    /// <summary>Leaves a thundercloud when the lance itself has killed the fighter.</summary>
    private void LeaveCloud()
    {
        if (lastHitTime != Updater.AliveTime)
            return;
        var area = GameLogic.PlaceArea(CloudEffect, m_Entity.position, GameLogic.Self,
            GetHeroValue(ThunderPicnicSkill), (int)GetHeroValue(ThunderPicnicSkill, "buffid"),
            seconds: GetHeroValue(ThunderPicnicSkill, "time"),
            skillLevel: mSkillLevel, skillType: mSkillType);
        area?.SetColliderRadius(GetHeroValue(ThunderPicnicSkill, "range"));
        area?.SetRemoveBuff(true);
    }
}
