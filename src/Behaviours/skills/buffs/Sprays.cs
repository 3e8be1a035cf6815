using System.Numerics;

namespace Game.Battle;

/// <summary>Each step that the fighter walks hurts it by a part of the hero's attack. Flashing to another place does not hurt.</summary>
public abstract class StepDamageBuff : BuffAloneBase
{
    private const float CheckPauseSeconds = 0.2f;

    private Vector3 lastPosition;

    private Vector3 Here => m_Entity.position with { Y = 0 };

    /// <summary>Lets each step hurt from now on.</summary>
    /// <param name="hitRatio">The part of the hero's attack that a step deals.</param>
    /// <param name="stepLength">How far the fighter walks in a step.</param>
    protected void LetStepsHurt(float hitRatio, float stepLength)
    {
        if (hitRatio <= 0)
            return;
        lastPosition = Here;
        On(fighter => ref fighter.Event_OnFlash, () => lastPosition = Here);
        Every(CheckPauseSeconds, () =>
        {
            if (Vector3.Distance(lastPosition, Here) <= stepLength)
                return;
            lastPosition = Here;
            GameLogic.SendHit_Skill(m_Entity, m_Entity, -GameLogic.GetHeroAttackBase(hitRatio), soundID: 0, mSkillType);
        });
    }
}

/// <summary>Sprayed by a pet: the fighter is weaker, and with a skill of the hero walking hurts it.</summary>
public sealed class BuffAlone9049 : StepDamageBuff
{
    private const int BurningBuff = 9050;
    private const string SkunkSpraySkill = "SkillAlone9000526";
    private const string DontRunSkill = "SkillAlone9004068";

    protected override void OnGoodData(Goods_goods.GoodData goodData)
    {
        var weakness = GetHeroValue(SkunkSpraySkill, "deepAttack");
        if (weakness > 0)
            goodData.value = -100 * weakness;
    }

    protected override void OnStart()
    {
        var stepLength = SkillPart("distance");
        if (stepLength > 0)
            LetStepsHurt(SkillPart("hitRatio"), stepLength);
    }

    protected override void OnRemove() => GameLogic.SendRemoveBuff(m_Entity, BurningBuff);

    private static float SkillPart(string key) => GetHeroValue(DontRunSkill, key) / 100;
}

/// <summary>The spray burns: a fighter who is still wet takes a part of the hero's attack.</summary>
public sealed class BuffAlone9050() : HeroHitBuff(SprayAndMatchSkill, FireRatioKey)
{
    private const int SprayBuff = 9049, FlameEffect = 3500194;
    private const string SprayAndMatchSkill = "SkillAlone9000527", FireRatioKey = "fireHitRatio";

    protected override float OnValue(float value)
    {
        if (!m_Entity.HaveBuff(SprayBuff) || GetHeroValue(SprayAndMatchSkill, FireRatioKey) <= 0)
            return value;
        m_Entity.PlayEffect(FlameEffect);
        return base.OnValue(value);
    }
}
