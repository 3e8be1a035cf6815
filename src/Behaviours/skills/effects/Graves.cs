namespace Game.Battle;

// Skills that leave something where the fighter has killed somebody

/// <summary>Leaves a blast, a moment after the death.</summary>
public sealed class SkillAlone1023() : Grave(delay: 0.1f)
{
    protected override object[] AreaArgs => [GetArgNumber(0)];
}

/// <summary>Leaves a cold place, which chills whoever comes there.</summary>
public sealed class SkillAlone1032() : Grave(delay: 0)
{
    protected override object[] AreaArgs => [GetBuffID()];
}

/// <summary>Leaves an area where somebody was killed. The area's template is named after the class.</summary>
/// <param name="delay">Seconds from the death until the area is there.</param>
public abstract class Grave(float delay) : SkillAloneBase
{
    /// <summary>The arguments of the area.</summary>
    protected virtual object[] AreaArgs => [];

    protected override void OnInstall() => On(fighter => ref fighter.OnMonsterDeadAction, dead =>
    {
        var position = dead.position;
        After(delay, () => EffectGet($"Game/SkillPrefab/{ClassName}", area =>
        {
            area.Transform.Position = position;
            SkillAloneAttrGoodBase.Add(m_Entity, area, gotoRoomDeInit: true, mSkillLevel, mSkillType, AreaArgs);
        }));
    });
}

/// <summary>Hits with a part of its owner's attack, without that of a weapon.</summary>
public sealed class SkillAlone1023GoodCtrl : SkillAloneAttrGoodBase
{
    protected override void TriggerEnter(EntityBase entity)
    {
        if (m_Entity.Exists())
            GameLogic.SendHit_Skill(entity, m_Entity,
                -(long)MathF.Ceiling(GetArgs(0, 0f) * m_Entity.m_EntityData.attribute.AttackValue.Value), soundID: 0, mSkillType);
    }
}

/// <summary>Chills whoever comes in.</summary>
public sealed class SkillAlone1032GoodCtrl : SkillAloneAttrGoodBase
{
    protected override void TriggerEnter(EntityBase entity) => GameLogic.SendBuff(entity, m_Entity, GetArgs(0, 0), mSkillLevel);
}

/// <summary>Somebody who is killed bursts, and all who are near get a debuff.</summary>
public sealed class SkillAlone1064 : SkillAloneBase
{
    private readonly List<EntityBase> nearFighters = [];

    protected override void OnInstall() => On(fighter => ref fighter.OnMonsterDeadAction, dead =>
    {
        var skill = GetInt("skillid", -1);
        var level = skill > 0 ? m_Entity.GetSkillLevel(skill, mSkillLevel) : mSkillLevel;
        var burst = PlayEffect(GetInt("effectid", -1), dead.position);
        var area = burst is null ? null : m_Entity.GetAttrGood(burst, level, mSkillType, GetHiratio(1));
        area?.SetRadius(GetRange());
        area?.SetFilterPlayer(true);
        nearFighters.Clear();
        GameLogic.Release.Entity.FindRoundEntities(nearFighters, dead.position, GetRange());
        foreach (var entity in nearFighters)
            if (entity.GetParent() != m_Entity.GetParent())
                GameLogic.SendBuff(entity, m_Entity, GetInt("debuffid"), level);
    });
}
