using Qel.Util;

namespace Game.Battle;

/// <summary>
/// Burning. Of several such buffs on a fighter one deals the damage of all. Skills of the hero make the fire hotter, and let it crackle
/// and explode.
/// </summary>
public sealed class BuffAlone10007000 : StackBuff
{
    private const string BonfireSetSkill = "SkillAlone1021007", FireflySetSkill = "SkillAlone1021008",
        CracklingSkill = "SkillAlone9004015", TwoToneOpalSkill = "SkillAlone9800002";
    private const string OvenCubSkill = "SkillAlone9000414";
    private const string OvenSetSkill = "SkillAlone1021006";
    private const string HotterOvenSkill = "SkillAlone9004014";
    private const string CrackledAtKey = "crackledAt";
    private const int WeaknessBuff = 1021042, FlashEffect = 10008365;

    private static readonly string[] largeNumber = ["fontscale:1.5", "offsetY:10"];

    /// <summary>Seconds from one crackle to the next; 0 when the fire does not crackle.</summary>
    private float cracklePause;

    protected override string Icon => "Att_Fire";

    protected override bool IsReusable => true;

    /// <summary>When the fire on the fighter has crackled last, or else when it began. All such buffs on him share it.</summary>
    private float CrackledAt
    {
        get => GameLogic.GetEntityDataArgs<float>(m_Entity, ClassName, CrackledAtKey);
        set => GameLogic.SetEntityDataArgs(m_Entity, ClassName, CrackledAtKey, value, replace: true);
    }

    protected override void OnInitData()
    {
        var seconds = GetHeroValue(BonfireSetSkill, "bufftime");
        if (seconds > 0)
            BuffTotalTime = seconds * 1000;
    }

    protected override void OnStart()
    {
        var burstPause = GetHeroValue(BonfireSetSkill, "time");
        if (burstPause > 0)
            Every(burstPause, TryBurst);
        // While fireflies strike at least twice in the time of this buff, the fire does not crackle, too.
        var strikePause = GetHeroValue(FireflySetSkill, "time");
        var isStruckOften = strikePause > 0 && BuffTotalTime / 1000 >= 2 * strikePause;
        cracklePause = isStruckOften ? 0 : GetHeroValue(CracklingSkill, "time");
        if (m_Entity.GetBuffCount(BuffID) == 0)
            CrackledAt = Updater.AliveTime;
        if (GetHeroValue(TwoToneOpalSkill, "buffHitratio") > 0 && !m_Entity.HaveBuff(WeaknessBuff))
            GameLogic.SendBuff(m_Entity, GameLogic.Self, WeaknessBuff, mSkillLevel);
    }

    protected override void OnBuffUpdate(float delta)
    {
        if (cracklePause <= 0 || Updater.AliveTime < CrackledAt + cracklePause)
            return;
        CrackledAt = Updater.AliveTime;
        Crackle();
    }

    protected override float OnValue(float value)
    {
        var bonusRatio = GetHeroValue(OvenCubSkill) + GetHeroValue(OvenSetSkill)
            + GetHeroValue(HotterOvenSkill) + GetHeroValue(TwoToneOpalSkill, "buffHitratio");
        value *= 1 + Math.Max(0, bonusRatio);
        return buff_data.OverlapCount < 1 ? value : value * GetDamageFactor();
    }

    protected override void OnRemove()
    {
        base.OnRemove();
        if (m_Entity.GetBuffCount(BuffID) > 0)
            return;
        GameLogic.RemoveEntityDataArgs(m_Entity, ClassName, CrackledAtKey);
        if (m_Entity.HaveBuff(WeaknessBuff))
            GameLogic.SendRemoveBuff(m_Entity, GameLogic.Self, WeaknessBuff, mSkillLevel);
    }

    /// <summary>May let the buffs explode, once for all of them, if the fighter has enough.</summary>
    private void TryBurst()
    {
        if (!TryActForAll() || m_Entity.GetIsDead())
            return;
        var isLucky = GetHeroValue(BonfireSetSkill, "ratio") > GameRandom.Range(0, 100);
        if (isLucky && Count >= GetHeroValue(BonfireSetSkill, "buffcount"))
            GameLogic.PlaceArea((int)GetHeroValue(BonfireSetSkill, "effectid"),
                m_Entity.position, GameLogic.Self, GetHeroValue(BonfireSetSkill));
    }

    private void Crackle()
    {
        if (m_Entity.GetIsDead())
            return;
        GameLogic.SendHit_Damage(DamageKind.Skill, m_Entity, GameLogic.Self,
            -GameLogic.GetHeroAttackBase(GetHeroValue(CracklingSkill)), skillType: mSkillType, args: largeNumber);
        m_Entity.PlayEffect(FlashEffect);
    }
}
