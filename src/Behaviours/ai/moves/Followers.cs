using System.Numerics;
using Qel.Util;

namespace Game.Battle;

/// <summary>
/// Keeps its place on the circle around the fighter that it belongs to, until it has a target. The circle turns much faster than
/// it walks, so it runs.
/// </summary>
public sealed class AIMove1003 : AIMoveBase
{
    /// <summary>How many times as fast as usual it runs at most.</summary>
    private const float MaxSpeedFactor = 4;

    public AIMove1003(EntityCallBase entity) : base(entity) => ConditionUpdate = () => entity.m_HatredTarget is not null;

    protected override void OnInitBase() => AIMoveStart();

    protected override void OnUpdate(float interpolation)
    {
        var toPlace = m_Entity!.GetParent().GetRotateFollowPosition(m_Entity) - m_Entity.position;
        var stepLength = Math.Max(0.1f, m_Entity.m_EntityData.GetSpeed()) * GameTime.Delta;
        Aim(toPlace, Math.Min(MaxSpeedFactor, toPlace.Length() / stepLength));
        AIMoving();
    }

    protected override void OnEnd() => AIMoveEnd();
}

/// <summary>A pet's walk: straight on, or around what stands in the way.</summary>
public abstract class PetWalk(EntityBase entity) : PathWalk(entity)
{
    private readonly List<Grid.NodeItem> noCells = [];

    protected override float ReachedDistance => 0.5f;

    protected override List<Grid.NodeItem> FindPathCells(Vector3 to) =>
        GameLogic.CheckLine(m_Entity!, to) ? base.FindPathCells(to) : noCells;
}

/// <summary>A pet runs after its owner. When the owner stands still and is near, the pet stays where it is.</summary>
/// <param name="farDistance">How far from its owner it may stay.</param>
/// <param name="minMs">How long it runs at least, in milliseconds.</param>
/// <param name="maxMs">How long it runs at most; -1 for exactly <paramref name="minMs"/>.</param>
public sealed class AIMove1010(EntityBase entity, EntityBase? parent, float farDistance, int minMs, int maxMs) : PetWalk(entity)
{
    private const float SpeedFactor = 1.5f, ExtraDistance = 2;

    private float speedFactor = 1;

    private float Distance => parent.Exists() ? Vector3.Distance(parent.position, m_Entity!.position) : float.MaxValue;

    /// <summary>As near to its owner as a pet can walk: he may fly over water.</summary>
    protected override Vector3 Goal => GameLogic.Release.MapCreatorCtrl.GetFreePosition(target!.position);

    protected override Vector3? StraightGoal => Goal;

    private bool IsAtGoal => target.Exists() && Vector3.Distance(Goal, m_Entity!.position) < ReachedDistance;

    protected override void OnInitBase()
    {
        if (!parent.Exists() || StandsNearBy(parent))
        {
            End();
            return;
        }

        target = parent;
        findDelay = 0.3f;
        speedFactor = parent.m_EntityData.GetSpeed() / Math.Max(0.1f, m_Entity!.m_EntityData.GetSpeed()) * SpeedFactor;
        EndAfter(minMs, maxMs == -1 ? minMs : maxMs);
        Find();
        AIMoveStart();
    }

    protected override void OnUpdate(float interpolation)
    {
        UpdateFindPath();
        UpdateMoveData();
        AIMoving();
        if (Distance < farDistance / 2 || IsAtGoal)
            End();
    }

    protected override void UpdateDirection(Vector3 direction) => Aim(direction, speedFactor);

    protected override void OnEnd()
    {
        AIMoveEnd();
        m_Entity?.m_AniCtrl?.SendEvent(AnimationCtrlBase.Idle, force: true, playSound: true);
    }

    private bool StandsNearBy(EntityBase owner) => owner.m_MoveCtrl?.GetMoving() == false && Distance < farDistance + ExtraDistance;
}

/// <summary>Comes towards the hero up to a line across the room, slower and slower.</summary>
public sealed class AIMove1001(EntityBase entity) : AIMoveBase(entity)
{
    private const float LineX = -1;

    private float startX;
    private Vector3 heading;

    /// <summary>It stays at the line, so it may go to a hero who does not come there.</summary>
    public override bool IsAimless => true;

    protected override void OnInitBase()
    {
        startX = m_Entity!.Transform.LocalPosition.X;
        heading = Utils.GetDirection(GameLogic.Self is { } hero ? Utils.getAngle(hero.position - m_Entity.position) : 0);
        Aim(heading, FractionLeft());
        AIMoveStart();
    }

    protected override void OnUpdate(float interpolation)
    {
        AIMoving();
        m_MoveData.direction = heading * FractionLeft();
    }

    protected override void OnEnd() => AIMoveEnd();

    /// <summary>The part of its way to the line that is left; 1 when something has pushed it back beyond its start.</summary>
    private float FractionLeft()
    {
        if (startX <= LineX)
            return 0;
        var distanceLeft = Math.Max(m_Entity!.Transform.LocalPosition.X, LineX) - LineX;
        return Math.Min(1, distanceLeft / (startX - LineX));
    }
}
