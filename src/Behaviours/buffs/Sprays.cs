using System.Numerics;

namespace Game.Battle;

/// <summary>Walking hurts with a part of the hero's attack. A jump is no step.</summary>
public abstract class StepsHurt : BuffAloneBase
{
    private const float Pause = 0.2f;

    private Vector3 lastPosition;

    private Vector3 Here => m_Entity.position with { Y = 0 };

    /// <param name="ratio">The part of the attack.</param>
    /// <param name="distance">How long a step is.</param>
    protected void Hurt(float ratio, float distance)
    {
        if (ratio <= 0)
            return;
        lastPosition = Here;
        On(fighter => ref fighter.Event_OnFlash, () => lastPosition = Here);
        Every(Pause, () =>
        {
            if (Vector3.Distance(lastPosition, Here) <= distance)
                return;
            lastPosition = Here;
            GameLogic.SendHit_Skill(m_Entity, m_Entity, -GameLogic.GetHeroAttackBase(ratio), 0, mSkillType);
        });
    }
}

/// <summary>Sprayed by a pet: weaker, and with a skill of the hero each few steps hurt.</summary>
public sealed class BuffAlone9049 : StepsHurt
{
    private const int Burning = 9050;

    protected override void OnGoodData(Goods_goods.GoodData goodData)
    {
        if (Hero("SkillAlone9000526", "deepAttack") is > 0 and var deep)
            goodData.value = -100 * deep;
    }

    protected override void OnStart()
    {
        if (Number("distance") is > 0 and var distance)
            Hurt(Number("hitRatio"), distance);
    }

    protected override void OnRemove() => GameLogic.SendRemoveBuff(m_Entity, Burning);

    private static float Number(string key) => Hero("SkillAlone9004068", key) / 100;
}

/// <summary>The spray burns: whoever is still wet takes a part of the hero's attack.</summary>
public sealed class BuffAlone9050() : HeroHitBuff("SkillAlone9000527", "fireHitRatio")
{
    private const int Sprayed = 9049, Flames = 3500194;

    protected override float OnValue(float value)
    {
        if (!m_Entity.HaveBuff(Sprayed))
            return value;
        var hit = base.OnValue(value);
        if (hit != value)
            m_Entity.PlayEffect(Flames);
        return hit;
    }
}
