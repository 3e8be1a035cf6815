using System.Numerics;
using Qel.Util;

namespace Game.Battle;

/// <summary>Walks straight to a place, whatever lies between.</summary>
/// <param name="reachDistance">How near it must come to have reached the place.</param>
public abstract class WalkToPlace(EntityBase entity, float reachDistance) : AIMoveBase(entity)
{
    private Vector3 destination;

    protected static MapCreator Map => GameLogic.Release.MapCreatorCtrl;

    protected abstract void FindPlace(out float x, out float z);

    protected override void OnInitBase()
    {
        FindPlace(out var x, out var z);
        destination = new(x, 0, z);
        Aim(destination - m_Entity!.position);
        AIMoveStart();
    }

    protected override void OnUpdate(float interpolation)
    {
        if (Vector3.Distance(m_Entity!.position, destination) <= reachDistance)
        {
            End();
            return;
        }

        Aim(destination - m_Entity.position);
        AIMoving();
    }

    protected override void OnEnd() => AIMoveEnd();
}

/// <summary>Walks to a free cell that is at most <paramref name="range"/> cells away.</summary>
public sealed class AIMove1029(EntityBase entity, int range) : WalkToPlace(entity, reachDistance: 0.2f)
{
    protected override void FindPlace(out float x, out float z) => Map.RandomItem(m_Entity, range, out x, out z);
}

/// <summary>Walks to a free cell that is exactly <paramref name="range"/> cells away.</summary>
public sealed class AIMove1030(EntityBase entity, int range) : WalkToPlace(entity, reachDistance: 0.2f)
{
    protected override void FindPlace(out float x, out float z) => Map.RandomItemSide(m_Entity, range, out x, out z);
}

/// <summary>Flies to a cell where it can come down.</summary>
/// <param name="range">How many cells away at least.</param>
public sealed class AIMove1052(EntityBase entity, int range) : WalkToPlace(entity, reachDistance: 0.4f)
{
    protected override void FindPlace(out float x, out float z) => Map.RandomFly(m_Entity, range, out x, out z);
}

/// <summary>Goes one to three cells straight on, half the time towards the hero.</summary>
public sealed class AIMove1034(EntityBase entity) : AIMoveBase(entity)
{
    private const int HeroChance = 50, MaxCells = 3;
    private const float EighthDegrees = 45;

    // The neighbours by eighths of a turn, beginning ahead; rows count downwards
    private static readonly (int X, int Y)[] neighbours = [(0, -1), (1, -1), (1, 0), (1, 1), (0, 1), (-1, 1), (-1, 0), (-1, -1)];

    private float walkedDistance, distance;

    protected override void OnInitBase()
    {
        var map = GameLogic.Release.MapCreatorCtrl;
        var ownCell = map.GetRoomXY(m_Entity!.position);
        var cell = map.RandomItemSide(m_Entity, 1);
        if (GameLogic.Random(0, 100) < HeroChance && GameLogic.Self is { } hero)
            cell = FreeNeighbour(map, ownCell, Utils.getAngle(hero.position - m_Entity.position)) ?? map.RandomItemSide(m_Entity, 1);
        var stepX = cell.x - ownCell.x;
        var stepY = cell.y - ownCell.y;
        var isStuck = stepX == 0 && stepY == 0;
        for (var cells = 1; cells < MaxCells && !isStuck && map.IsEmpty(cell.x + stepX, cell.y + stepY); cells++)
            cell = new(cell.x + stepX, cell.y + stepY);
        var toCell = map.GetWorldPosition(cell) - m_Entity.position;
        walkedDistance = 0;
        distance = toCell.Length();
        Aim(toCell);
        AIMoveStart();
    }

    protected override void OnUpdate(float interpolation)
    {
        walkedDistance += m_Entity!.m_EntityData.GetSpeed() * Updater.delta;
        AIMoving();
        if (walkedDistance >= distance)
            End();
    }

    protected override void OnEnd() => AIMoveEnd();

    /// <summary>The neighbouring cell in a direction, if it is free. On the border between two cells either will do.</summary>
    private static RoomCell? FreeNeighbour(MapCreator map, RoomCell ownCell, float angle)
    {
        angle = (angle % 360 + 360) % 360;
        for (var i = 0; i < neighbours.Length; i++)
        {
            // Between the two directions, from 0 to 180 degrees
            var difference = MathF.Abs((angle - i * EighthDegrees + 540) % 360 - 180);
            var (x, y) = neighbours[i];
            if (difference <= EighthDegrees / 2 && map.IsEmpty(ownCell.x + x, ownCell.y + y))
                return new(ownCell.x + x, ownCell.y + y);
        }

        return null;
    }
}

/// <summary>Wanders about the room, and sprints as soon as the hero stands in its row or column.</summary>
/// <param name="trail">What is seen while it sprints; 0 for nothing.</param>
public sealed class AIMove1044(EntityBase entity, [IdOf("Fx_fx")] int trail) : PathWalk(entity)
{
    private const float SprintFactor = 3, MaxSprintSeconds = 1;

    private Vector3 goal;
    private RoomCell sprintStep;
    private float speedFactor = 1, sprintStartTime;
    private bool isSprinting;
    private SceneObject? shownTrail;

    private static MapCreator Map => GameLogic.Release.MapCreatorCtrl;

    protected override Vector3 Goal => goal;

    protected override Vector3? StraightGoal => null;

    protected override void UpdateDirection(Vector3 direction) => Aim(direction, speedFactor);

    protected override void OnInitBase()
    {
        target = GameLogic.Self;
        isSprinting = false;
        speedFactor = 1;
        FindGoal();
        AIMoveStart();
    }

    protected override void OnUpdate(float interpolation)
    {
        if (!isSprinting && TryFindHeroInLine())
            Sprint();
        if (!isSprinting)
            Wander();
        AIMoving();
        if (!isSprinting)
            return;
        var isTimeOver = Updater.AliveTime - sprintStartTime >= MaxSprintSeconds;
        if (isTimeOver || !IsFree(Map.GetRoomXY(m_Entity!.position)))
            End();
    }

    protected override void OnEnd()
    {
        GameLogic.EffectCache(shownTrail);
        shownTrail = null;
        base.OnEnd();
        m_Entity?.m_AniCtrl?.SendEvent(AnimationCtrlBase.Idle, force: true, playSound: true);
    }

    /// <summary>Sets the direction of the sprint; false when the hero stands neither in its row nor in its column.</summary>
    private bool TryFindHeroInLine() =>
        target.Exists()
            && Map.ExcuteRelativeDirection(
                Map.GetRoomXY(m_Entity!.position), Map.GetRoomXY(target.position), out sprintStep, m_Entity.GetFlying());

    private void Wander()
    {
        if (IsPathDone)
            FindGoal();
        else
            UpdateMoveData();
    }

    private void FindGoal()
    {
        goal = Map.RandomPosition();
        Find();
    }

    private void Sprint()
    {
        isSprinting = true;
        speedFactor = SprintFactor;
        sprintStartTime = Updater.AliveTime;
        if (trail != 0)
            m_Entity!.PlayEffect(trail, onLoaded: loaded => shownTrail = loaded);
        m_Entity!.m_AniCtrl?.SendEvent(AnimationCtrlBase.Continuous, force: false, playSound: true);
        UpdateDirection(new(sprintStep.x, 0, sprintStep.y));
    }

    /// <summary>Whether the next cell of the sprint can be entered. Rows count downwards.</summary>
    private bool IsFree(RoomCell cell)
    {
        var nextCell = new RoomCell(cell.x + sprintStep.x, cell.y - sprintStep.y);
        return m_Entity!.GetFlying() ? Map.IsValid(nextCell) : Map.IsEmpty(nextCell);
    }
}
