using System.Numerics;
using Qel.Util;

namespace Game.Battle;

/// <summary>A pet. When the way out is open it runs to its owner; else it fights enemies near by, or strolls about.</summary>
public class AIBabyBase : AIBase
{
    private const float MaxOwnerDistance = 5, HidingDistance = 1;

    private readonly Action<RoomGenerateBase.Room> onNextRoom;

    public AIBabyBase() => onNextRoom = _ => OnGoToNextRoom();

    /// <summary>The weapon of its row.</summary>
    [IdOf("Weapon_weapon")] protected int AttackID { get; private set; }

    protected EntityBase? mParent { get; private set; }

    protected override void OnInitOnce()
    {
        IsDelayTime = false;
        IsCanRotate = true;
        AttackID = m_Entity.m_Data?.WeaponID ?? 0;
        m_Entity.ChangeWeapon(AttackID);
        GameLogic.Release.Mode.OnGotoNextRoom += onNextRoom;
    }

    protected override void OnInit()
    {
        var owner = m_Entity.GetParent();
        mParent = owner == m_Entity ? null : owner;
        AddAction(GetAILogic());
    }

    protected override void OnAIDeInit() => GameLogic.Release.Mode.OnGotoNextRoom -= onNextRoom;

    /// <summary>Everything that the pet does in a round, as a single step.</summary>
    protected virtual ActionBasic.ActionBase GetAILogic()
    {
        var choice = new ActionChooseIf { m_Entity = m_Entity };
        if (AttackID > 0 && GameLogic.Hold.BattleData.Challenge_AttackEnable())
            OnAddAttack(choice);
        choice.AddAction(new AIMoveBabyNormal(m_Entity, 1000, 2000, MaxOwnerDistance));
        return new ActionSequence(
            new AIMove1010(m_Entity, mParent, MaxOwnerDistance, minMs: 4000, maxMs: -1) { ConditionBase = GetCondition },
            new AIMoveBabyMoveParent(m_Entity, mParent, range: 2, minMs: 1000, maxMs: -1) { ConditionBase = StandsInOwner }, choice);
    }

    /// <summary>Adds three attacks, and the way back to the owner.</summary>
    protected virtual void OnAddAttack(ActionChooseIf choose)
    {
        var fight = new ActionSequence { ConditionBase = FindTarget };
        for (var i = 0; i < 3; i++)
            fight.AddAction(Attack());
        choose.AddAction(fight.AddAction(GetActionWait("", 100))
            .AddAction(new AIMoveBabyMoveParent(m_Entity, mParent, range: 4, minMs: 3000, maxMs: -1)));
    }

    protected ActionAttack Attack()
    {
        var attack = GetActionAttack("", AttackID);
        attack.ConditionBase = FindTarget;
        return attack;
    }

    /// <summary>Whether the door is open. A battle without rooms has no closed door.</summary>
    protected static bool GetCondition() => GameLogic.Release.Mode.RoomGenerate?.IsDoorOpen() != false;

    protected bool FindTarget()
    {
        var range = m_Entity.m_Data?.FindTargetDis ?? float.MaxValue;
        m_Entity.m_HatredTarget = GameLogic.FindTarget(m_Entity, range, sameTeam: false);
        return m_Entity.m_HatredTarget is not null;
    }

    /// <summary>Whether one cannot see the pet for its owner, as after each door: they come in as one.</summary>
    private bool StandsInOwner() => mParent.Exists() && Vector3.Distance(mParent.position, m_Entity.position) < HidingDistance;

    private void OnGoToNextRoom()
    {
        ActionForceEnd(); // what it did in the last room
        if (mParent.Exists())
            m_Entity.SetPosition(mParent.position with { Y = 0 });
    }
}

/// <summary>A pet that walks on the ground, and has a place of its own beside its owner.</summary>
/// <param name="groundIndex">Which of the places beside the owner is its own.</param>
public abstract class AIBabyGroundBase(int groundIndex) : AIBabyBase
{
    protected override ActionBasic.ActionBase GetAILogic()
    {
        var rest = GetActionWait("", 500);
        rest.ConditionBase = () => !FindTarget();
        var steps = new ActionSequence(new AIMoveBabyGround(m_Entity, groundIndex, speedFactor: 1.1f, maxDistance: 2),
            rest, GetActionWait("", 100));
        return GameLogic.Hold.BattleData.Challenge_AttackEnable() ? steps.AddAction(Attack()) : steps;
    }
}

/// <summary>Runs to a free spot around its owner, where it does not hide him.</summary>
/// <param name="range">How far from its owner at most, in cells.</param>
public sealed class AIMoveBabyMoveParent(EntityBase entity, EntityBase? parent, int range, int minMs, int maxMs) : PetWalk(entity)
{
    private const int MinRange = 2, MaxDraws = 12;

    private Vector3 destination;

    protected override Vector3 Goal => destination;

    protected override Vector3? StraightGoal => destination;

    protected override void OnInitBase()
    {
        if (!parent.Exists())
        {
            End();
            return;
        }

        EndAfter(minMs, maxMs == -1 ? minMs : maxMs);
        destination = DrawDestination(parent);
        target = parent;
        Find();
        AIMoveStart();
    }

    /// <summary>Draws a spot from which it sees its enemy. A pet that does not see him takes the nearest of several.</summary>
    private Vector3 DrawDestination(EntityBase owner)
    {
        var position = m_Entity!.position;
        var needsSight = !SeesEnemyFrom(position);
        Vector3? best = null;
        for (var i = 0; i < MaxDraws && (needsSight || best is null); i++)
        {
            var spot = DrawSpot(owner);
            var isNearer = best is null || Vector3.DistanceSquared(spot, position) < Vector3.DistanceSquared(best.Value, position);
            if (isNearer && SeesEnemyFrom(spot))
                best = spot;
        }

        return best ?? DrawSpot(owner);
    }

    private bool SeesEnemyFrom(Vector3 spot) => m_Entity!.m_HatredTarget is not { } enemy || GameLogic.CanArrowFly(spot, enemy.position);

    private Vector3 DrawSpot(EntityBase owner)
    {
        GameLogic.Release.MapCreatorCtrl.RandomItemSides(owner, MinRange, range, out var x, out var z, autoAddRange: true);
        return new(x, 0, z);
    }

    protected override void OnUpdate(float interpolation)
    {
        if (Vector3.Distance(m_Entity!.position, destination) <= 0.2f)
        {
            End();
            return;
        }

        UpdateMoveData();
        AIMoving();
    }
}

/// <summary>Strolls about, and back towards its owner when he is far away.</summary>
public sealed class AIMoveBabyNormal(EntityBase entity, int minMs, int maxMs, float farDistance) : AIMoveBase(entity)
{
    private const float SpeedFactor = 0.1f, SpreadDegrees = 15;

    private Vector3 heading;

    protected override void OnInitBase()
    {
        maxMs = Math.Max(minMs, maxMs);
        var owner = m_Entity!.GetParent();
        var hasOwner = owner != m_Entity && owner.Exists();
        if (hasOwner && Vector3.Distance(owner.position, m_Entity.position) > farDistance)
        {
            EndAfter(maxMs, maxMs);
            var angle = Utils.getAngle(owner.position - m_Entity.position);
            heading = Utils.GetDirection(angle + GameLogic.Random(-SpreadDegrees, SpreadDegrees));
        }
        else
        {
            EndAfter(minMs, maxMs);
            heading = new(GameLogic.Random(-1f, 1f), 0, GameLogic.Random(-1f, 1f));
        }
    }

    protected override void OnUpdate(float interpolation)
    {
        if (m_Entity!.m_AttackCtrl?.GetAttacking() == true)
            return;
        if (m_Entity.m_MoveCtrl?.GetMoving() != true)
        {
            Aim(heading, SpeedFactor);
            AIMoveStart();
        }

        AIMoving();
    }

    protected override void OnEnd() => AIMoveEnd();
}
