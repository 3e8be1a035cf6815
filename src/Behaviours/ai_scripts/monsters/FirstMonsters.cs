using System.Numerics;

namespace Game.Battle;

/// <summary>The slime: rushes at its target and follows it; without one it wanders.</summary>
public class AI3001 : AIBase
{
    private const float Touching = 0.5f;

    protected override void OnInit() => AddAction(new ActionChoose
    {
        m_Entity = m_Entity,
        Condition = GetCanMoveToHatred,
        ResultTrue = new ActionSequence(Rush(), new AIMove1006(m_Entity, 1800, 2500)),
        ResultFalse = new ActionSequence(GetActionWaitRandom("", 300, 600), new AIMove1002(m_Entity, 800, 1000, 0)),
    });

    protected virtual AIMoveBase Rush() => new AIMove1009(m_Entity);

    private bool GetCanMoveToHatred() =>
        m_Entity.m_HatredTarget is { } target && target.Exists() && Vector3.Distance(target.position, m_Entity.position) > Touching;
}

/// <summary>The charger: waits, then dashes somewhere.</summary>
public class AI3002 : AIBase
{
    protected override void OnInit() => AddAction(new ActionSequence(
        GetActionWaitRandom("", 500, 800),
        new ActionSequence(new AIMove1004(m_Entity, 5, 7)) { ConditionBase = GetIsAlive }));
}

/// <summary>The plant: stands and shoots.</summary>
public class AI3003 : AIBase
{
    protected override void OnInit()
    {
        AddAction(GetActionWaitRandom("", 600, 1000));
        AddAction(GetActionAttack("", m_Entity.m_Data!.WeaponID));
        AddAction(GetActionWaitRandom("", 200, 400));
    }
}

/// <summary>The archer: wanders or shoots, as it pleases.</summary>
public class AI3006 : AIBase
{
    protected override void OnInit() => AddAction(new ActionChooseRandom { ConditionBase = GetIsAlive }
        .AddAction(10, new ActionSequence(new AIMove1002(m_Entity, 600, -1, 0), GetActionWait("", 400)))
        .AddAction(20, new ActionSequence(GetActionAttack("", m_Entity.m_Data!.WeaponID), GetActionWaitRandom("", 400, 600))
        {
            ConditionBase = GetHaveHatred,
        }));
}

/// <summary>The small stone: rolls after the hero.</summary>
public class AI3011 : AIBase
{
    protected override void OnInit() => AddAction(new AIMove1011(m_Entity, 0, 0));
}

/// <summary>The big stone: breaks into two small ones.</summary>
public class AI3020 : AI3011
{
    protected override void OnDeadBefore() => Divide(3011, 2);
}

/// <summary>The mole: leaps near its target, wanders, and shoots; it bursts when it dies.</summary>
public class AI3012 : AIBase
{
    private const int Burst = 3500024;

    protected override void OnInit()
    {
        AddAction(GetActionWaitRandom("", 800, 1600));
        AddAction(new AIMove1040(m_Entity, 4, 0, 3500025));
        AddAction(GetActionWaitRandom("", 600, 1000));
        AddAction(new AIMove1002(m_Entity, 2000, -1, 0));
        AddAction(GetActionAttack("", m_Entity.m_Data!.WeaponID));
    }

    protected override void OnDeadBefore()
    {
        base.OnDeadBefore();
        m_Entity.PlayEffect(Burst, m_Entity.position,
            onLoaded: effect => effect?.GetComponent<SkillAloneAttrGoodBase>()?.Init(m_Entity, 1, 0, 1));
    }
}
