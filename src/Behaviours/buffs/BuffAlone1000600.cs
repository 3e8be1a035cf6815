/*
 * Works out the damage of each lance in OnValue, which also counts the hit and notes its time. The
 * count lives in the fighter's entity data, and when it is full CountHit deals a delayed blow. If
 * the hero has learned the cloud skill, OnStart hooks LeaveCloud to the fighter's death, where the
 * noted time tells whether the lance was the cause.
 */
using Qel.Util;

namespace Game.Battle;

/// <summary>
/// A lance from the sky hits the fighter with each step. Many skills of the hero sharpen it; where it kills it may leave a thundercloud.
/// </summary>
public sealed class BuffAlone1000600 : BuffAloneBase
{
    private const string BlowSkill = "SkillAlone9004013", CloudSkill = "SkillAlone4100012", FinishSkill = "SkillAlone1009607";
    private const string HitCountKey = "GodSpearHit";
    private const int CloudEffect = 10009086;
    private const float BlastDelaySeconds = 0.2f;

    private const string HeavierLancesSkill = "SkillAlone1000608";
    private const string LanceCubSkill = "SkillAlone9000412";
    private const string LanceCubParentSkill = "SkillAlone9000413";
    private const string LanceDrillSkill = "SkillAlone1000606";
    private const string LanceGreaseSkill = "SkillAlone1004500";

    private float hitTime = -1;

    protected override void OnStart()
    {
        Hold(sign => Data.Modify_GodSpear(sign));
        effect?.GetComponentInChildren<GodSpearHit>(alsoInactive: true)?.PlayHitEffect(BuffUpdatetime);
        if (GameLogic.GetEntityDataArgs<bool>(CloudSkill, "isLearn"))
            On(fighter => ref fighter.OnWillDead, LeaveCloud);
    }

    protected override float OnValue(float value)
    {
        var bonusRatio = HeroValue(HeavierLancesSkill) + HeroValue(LanceCubSkill)
            + HeroValue(LanceCubParentSkill) + HeroValue(LanceDrillSkill) * mHitCount;
        var shell = HeroValue(LanceGreaseSkill);
        // A grease value above 1 counts as a whole factor, so 1.3 adds 0.3, just as 0.3 does. With
        // 0.2 from the other skills the damage is multiplied by 1.5. A negative sum counts as 0.
        value *= GetArgs(0, 1) * (1 + Math.Max(0, bonusRatio + (shell > 1 ? shell - 1 : shell)));
        var finish = HeroValue(FinishSkill, "DeepDamagePecent");
        // The finishing bonus multiplies what the others have made, and applies from the health
        // limit downwards, the limit included.
        if (finish > 0 && Data.CurrentHP <= Data.MaxHP * HeroValue(FinishSkill, "hpPecent"))
            value *= 1 + finish;
        CountHit();
        // LeaveCloud compares this with the time of death, so it must be set before the damage is
        // dealt.
        hitTime = Updater.AliveTime;
        return value;
    }

    /// <summary>Counts the lances that have hit the fighter. When there are enough, a blow follows.</summary>
    private void CountHit()
    {
        var neededCount = (int)HeroValue(BlowSkill, "count");
        if (neededCount < 1)
            return;
        var count = GameLogic.GetEntityDataArgs<int>(m_Entity, HitCountKey, "count") + 1;
        // With 3 needed, the stored count goes 1, 2, and the third lance deals the blow and stores
        // 0.
        if (count >= neededCount)
        {
            count = 0;
            DealBlow((int)HeroValue(BlowSkill, "effectid"), GameLogic.GetHeroAttackBase(HeroValue(BlowSkill)));
        }

        GameLogic.SetEntityDataArgs(m_Entity, HitCountKey, "count", count, replace: true);
    }

    private void DealBlow([IdOf("Fx_fx")] int effectId, long damage)
    {
        // Without an effect there is no damage either.
        if (effectId <= 0)
            return;
        GameLogic.PlayEffect(effectId, m_Entity.position);
        After(BlastDelaySeconds, () => GameLogic.SendHit_Skill(m_Entity, GameLogic.Self, -damage, soundID: 0, mSkillType));
    }

    /// <summary>Leaves a thundercloud when the lance itself has killed the fighter.</summary>
    private void LeaveCloud()
    {
        // Both sides come from the same clock, so exact equality holds only while it has not moved
        // on since OnValue.
        if (hitTime != Updater.AliveTime)
            return;
        var area = GameLogic.PlaceArea(CloudEffect, m_Entity.position, GameLogic.Self,
            HeroValue(CloudSkill), (int)HeroValue(CloudSkill, "buffid"), seconds: HeroValue(CloudSkill, "time"),
            skillLevel: mSkillLevel, skillType: mSkillType);
        area?.SetColliderRadius(HeroValue(CloudSkill, "range"));
        area?.SetRemoveBuff(true);
    }
}
