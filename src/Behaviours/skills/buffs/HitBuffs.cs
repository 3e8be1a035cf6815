namespace Game.Battle;

// Buffs whose steps hit otherwise than their rows say.

/// <summary>Passes another buff on to enemies near by, as strong as the fighter's own skill.</summary>
public sealed class BuffAlone1039 : BuffAloneBase
{
    private const int NightSporesSkill = 1000800;

    protected override void ExcuteBuff(BuffData data)
    {
        foreach (var foe in GameLogic.Release.Entity.GetRoundSelfEntities(m_Entity, data.GetInputParamFloat("range", 0), sameTeam: false))
            GameLogic.SendBuff(foe, m_Entity, (int)data.GetInputParamFloat("buffid", 0), m_Entity.GetSkillLevel(NightSporesSkill, 1));
    }
}

/// <summary>Each step is an attack with the giver's weapon.</summary>
public sealed class BuffAlone1052 : BuffAloneBase
{
    protected override void ExcuteBuff(BuffData data)
    {
        if (m_Target?.m_EntityData is not { } giver)
            return;
        var type = m_Target.m_Weapon is null ? DamageKind.Skill : giver.GetDamageType(DamageKind.Skill);
        var damage = giver.GetAttack(giver.GetWeaponAttack());
        GameLogic.SendHit_Damage(type, m_Entity, m_Target, -damage, skillType: mSkillType);
    }
}

/// <summary>Takes a part of the hero's health instead, if its sender says so.</summary>
public sealed class BuffAlone1068 : BuffAloneBase
{
    protected override float OnValue(float value) => GetArgs(0) > 0 ? -GetArgs(0) * GameLogic.GetHeroHpBase() : value;
}

/// <summary>Leaves areas where the fighter stands. The sender says which, how many, how often, and how hard they hit.</summary>
public sealed class BuffAlone1060 : BuffAloneBase
{
    private int areaCount;

    protected override void OnResetBuffTime(bool force) => areaCount = 0;

    protected override void OnStart() => Every(GetArgs(2), () =>
    {
        if (areaCount >= GetArgs(1))
            return;
        areaCount++;
        m_Entity.PlayAttrEffect((int)GetArgs(0), m_Entity.position, onLoaded: null, mSkillLevel, mSkillType, GetArgs(3));
    });
}

/// <summary>Bleeding. Of several such buffs on a fighter one deals the damage of all.</summary>
public sealed class BuffAlone1056 : StackBuff
{
    private const string DirtyClawsSkill = "SkillAlone9004006";

    protected override bool IsReusable => true;

    protected override string Icon => "Att_Bleed";

    /// <summary>Notes on the fighter that it bleeds: hits, pets and skills ask for that.</summary>
    protected override void OnStart() => Publish("buffCount", 1, fighter: m_Entity);

    protected override void ExcuteBuff(BuffData data)
    {
        if (data.hittype == Hit_AttackBasePercent && IsStarted && GetArgs(1) > 0)
            data.value = GetArgs(1) * data.symbol;
        base.ExcuteBuff(data);
    }

    protected override float OnDataValue(float value)
    {
        value -= Math.Max(0, GetHeroValue(DirtyClawsSkill));
        return buff_data.OverlapCount < 1 ? value : value * GetDamageFactor();
    }
}
