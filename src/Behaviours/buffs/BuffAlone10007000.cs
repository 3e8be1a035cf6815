/*
 * Burns a fighter with damage that OnValue raises by the hero's skills and, for stacking buffs,
 * multiplies by Share. OnInitData may first change the duration, which OnStart then weighs when it
 * sets up the repeated bursts and crackles. A weakness buff comes with the first burn if the skill
 * for it is there, and OnRemove ends it with the last.
 */
namespace Game.Battle;

/// <summary>
/// Burning: one of a stack deals the damage of all. What the hero has learned makes it hotter, and lets it crackle and blast.
/// </summary>
public sealed class BuffAlone10007000 : StackBuff
{
    private const string BonfireSkill = "SkillAlone1021007", FireflySkill = "SkillAlone1021008",
        CrackleSkill = "SkillAlone9004015", FireAndPoisonSkill = "SkillAlone9800002";
    private const int WeaknessBuff = 1021042, FlashEffect = 10008365;
    private const string OvenCubSkill = "SkillAlone9000414";
    private const string OvenSetSkill = "SkillAlone1021006";
    private const string HotterOvenSkill = "SkillAlone9004014";

    private static readonly string[] largeNumber = ["fontscale:1.5", "offsetY:10"];

    protected override string Icon => "Att_Fire";

    protected override bool IsReusable => true;

    protected override void OnInitData()
    {
        var seconds = HeroValue(BonfireSkill, "bufftime");
        // BuffTotalTime is in milliseconds, the skill's value in seconds; 0 keeps the usual
        // duration.
        if (seconds > 0)
            BuffTotalTime = seconds * 1000;
    }

    protected override void OnStart()
    {
        var pause = HeroValue(BonfireSkill, "time");
        if (pause > 0)
            Every(pause, TryBurst);
        // While fireflies strike at least twice in the time of this buff, the fire does not crackle, too.
        var strikePause = HeroValue(FireflySkill, "time");
        // With a strike each second, a burn of 2000 ms is struck often and does not crackle, while
        // one of 1500 ms does.
        var isStruckOften = strikePause > 0 && BuffTotalTime / 1000 >= 2 * strikePause;
        var cracklePause = HeroValue(CrackleSkill, "time");
        if (cracklePause > 0 && !isStruckOften)
            Every(cracklePause, Crackle);
        if (HeroValue(FireAndPoisonSkill, "buffHitratio") > 0 && !m_Entity.HaveBuff(WeaknessBuff))
            GameLogic.SendBuff(m_Entity, GameLogic.Self, WeaknessBuff, mSkillLevel);
    }

    protected override float OnValue(float value)
    {
        var bonusRatio = HeroValue(OvenCubSkill) + HeroValue(OvenSetSkill)
            + HeroValue(HotterOvenSkill) + HeroValue(FireAndPoisonSkill, "buffHitratio");
        // Skills can only add heat: a negative sum counts as 0.
        value *= 1 + Math.Max(0, bonusRatio);
        return buff_data.OverlapCount < 1 ? value : value * Share();
    }

    protected override void OnRemove()
    {
        base.OnRemove();
        // Other burns of the stack still need the weakness, so it stays until their count is 0.
        if (m_Entity.GetBuffCount(BuffID) == 0 && m_Entity.HaveBuff(WeaknessBuff))
            GameLogic.SendRemoveBuff(m_Entity, GameLogic.Self, WeaknessBuff, mSkillLevel);
    }

    /// <summary>May burst, once for the whole stack, if the stack is large enough.</summary>
    private void TryBurst()
    {
        if (!TryActForAll() || m_Entity.GetIsDead())
            return;
        // The ratio is in percent: at 30 a draw of 29 passes and one of 30 does not, and at 0 none
        // does.
        var isLucky = HeroValue(BonfireSkill, "ratio") > GameRandom.Range(0, 100);
        if (isLucky && Count >= HeroValue(BonfireSkill, "buffcount"))
            GameLogic.PlaceArea((int)HeroValue(BonfireSkill, "effectid"), m_Entity.position, GameLogic.Self, HeroValue(BonfireSkill));
    }

    /// <summary>
    /// Unlike TryBurst this does not ask TryActForAll, so burns of one stack crackle each on their
    /// own.
    /// </summary>
    private void Crackle()
    {
        if (m_Entity.GetIsDead())
            return;
        GameLogic.SendHit_Damage(DamageKind.Skill, m_Entity, GameLogic.Self,
            -GameLogic.GetHeroAttackBase(HeroValue(CrackleSkill)), skillType: mSkillType, args: largeNumber);
        m_Entity.PlayEffect(FlashEffect);
    }
}
