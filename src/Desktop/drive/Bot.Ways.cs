using System.Numerics;
using Engine;
using Game.Battle;

namespace Desktop.Drive;

// Where the bot wants to go in a room, and how it gets there.
public sealed partial class Bot
{
    /// <summary>The marks of bombs that burst along their row and column: one for each cell, and one as large as the fire.</summary>
    private const string CellMark = "Game/Effects/bombcell", CrossMark = "Game/Effects/crosszone";

    private double lastMarkTime;
    private Vector3? unmarkedCell;

    /// <summary>
    /// Where to walk to reach a goal. A hero who comes no nearer to it, for example between two trapdoors, first makes a detour.
    /// </summary>
    private Vector3 ChooseWaypoint(Vector3 here, Vector3 goal)
    {
        var isNewGoal = Vector3.Distance(goal, lastGoal) > ArrivedDistance;
        if (isNewGoal)
            lastGoal = goal;
        var isLost = GameTime.RealNow - lastProgressTime > LostSeconds;
        var isDetourOver = detourPoint is { } detour && (isLost || Vector3.Distance(detour, here) < ArrivedDistance);
        if (isNewGoal || isDetourOver)
        {
            detourPoint = null;
            minDistance = float.MaxValue;
            lastProgressTime = GameTime.RealNow;
        }

        if (detourPoint is { } current)
            return current;
        var distance = Vector3.Distance(goal, here);
        if (distance < minDistance - ArrivedDistance)
        {
            minDistance = distance;
            lastProgressTime = GameTime.RealNow;
        }
        else if (isLost && Map.GetEmptyPositionList() is { Count: > 0 } freeCells)
        {
            // Each detour leads to another part of the room than the last one.
            const int CellsBetweenDetours = 17;
            detourPoint = Map.GetWorldPosition(freeCells[detourCount * CellsBetweenDetours % freeCells.Count]);
            detourCount++;
            lastProgressTime = GameTime.RealNow;
        }

        return detourPoint ?? goal;
    }

    /// <summary>The nearest place that the light of an immortal (AI5118) leaves dark; null without such an enemy.</summary>
    private static Vector3? FindShelter(Vector3 here, List<EntityBase> enemies)
    {
        const float MinFromMiddle = 2.5f;
        const float MaxFromMiddle = 4.5f;
        var immortal = enemies.Select(static enemy => (enemy as EntityCallBase)?.GetAI()).OfType<AI5118>().FirstOrDefault();
        if (immortal?.ShelterAngle is not { } angle)
            return null;
        var (x, z) = MathF.SinCos(angle * MathF.PI / 180);
        var direction = new Vector3(x, 0, z);
        return direction * Math.Clamp(Vector3.Dot(direction, here), MinFromMiddle, MaxFromMiddle);
    }

    /// <summary>
    /// The nearest free cell that no fire will reach, while the ground is marked for bombs that burst along rows and columns; else null.
    /// The hero looks for it only as often as he glances.
    /// </summary>
    private Vector3? FindUnmarkedCell(Vector3 here)
    {
        if (GameTime.RealNow < lastMarkTime + glanceSeconds)
            return unmarkedCell;
        lastMarkTime = GameTime.RealNow;
        unmarkedCell = null;
        var marks = GetVisibleObjects().Where(static o => o.Name is CellMark or CrossMark).ToList();
        if (marks.Count > 0)
            unmarkedCell = Map.GetEmptyPositionList().Select(Map.GetWorldPosition).Where(cell => !marks.Exists(mark => Covers(mark, cell)))
                .OrderBy(cell => Vector3.Distance(cell, here)).Cast<Vector3?>().FirstOrDefault();
        return unmarkedCell;
    }

    private static bool Covers(SceneObject mark, Vector3 cell)
    {
        const float CellSize = 1, CrossReach = 6;
        var across = MathF.Abs(mark.Transform.Position.X - cell.X);
        var along = MathF.Abs(mark.Transform.Position.Z - cell.Z);
        return MathF.Min(across, along) < CellSize && MathF.Max(across, along) < (mark.Name == CrossMark ? CrossReach : CellSize);
    }

    /// <summary>What to walk to once the room is cleared: a rival who waits, then things that open a window, then the doors.</summary>
    private Vector3? FindGoal()
    {
        if (!Map.CanHuntingOpen() && Map.GetSkywalker() is { } rival && rival.Exists())
            return rival.position;
        // A trader may not open the doors: whatever else waits comes first.
        if (GetVisibleObjects().Where(NeedsVisit)
            .MinBy(static thing => thing.GetComponent<EventWindowNewCtrl>() is not null) is { } sceneObject)
            return sceneObject.Transform.Position;
        var hosts = GetVisibleObjects().Select(static o => o.GetComponent<Sleeper>());
        if (hosts.FirstOrDefault(sleeper => sleeper is { IsAwake: true } && !WasVisited(sleeper)) is { } host)
            return Visit(host);
        if (GameLogic.Release.Mode.RoomGenerate?.IsDoorOpen() != true)
            return null;
        return GetVisibleObjects().Where(static o => o.Tag == ConstString.Tags.Map_Door)
            .OrderBy(static o => o.Name.Length).FirstOrDefault()?.Transform.Position;
    }

    /// <summary>Whether the hero has been there. A spring that he has seen keeps its offers, also when this bot is a new one.</summary>
    private bool WasVisited(Sleeper host) =>
        visited.Contains(host) || (host is EventSpringCtrl && GameLogic.Self?.mGodSpringPrice.Count > 0);

    /// <summary>Where to meet a character who stays in the room. Notes when the hero has got there: one visit is enough.</summary>
    private Vector3 Visit(Sleeper host)
    {
        var position = host.Transform.Position;
        if (GameLogic.Self is { } hero && Vector3.Distance(hero.Transform.Position, position) < TouchDistance)
            visited.Add(host);
        return position;
    }

    /// <summary>Whether something in the room has to be touched before the hero goes on.</summary>
    private static bool NeedsVisit(SceneObject sceneObject)
    {
        if (sceneObject.GetComponent<HellBox>() is { IsRunning: true }
            || sceneObject.GetComponent<EventSkywalkerCtrl>() is { IsRunning: true }
            || sceneObject.GetComponent<Goods7050>() is { HasPage: true })
            return true;
        if (sceneObject.GetComponent<EventWindowBase>() is not { IsRunning: true } or Sleeper)
            return false;
        // Traders can be passed by once the doors are open.
        return sceneObject.GetComponent<EventWindowNewCtrl>() is null || GameLogic.Release.Mode.RoomGenerate?.IsDoorOpen() != true;
    }

    /// <summary>How to hold the stick to get to a goal around the obstacles.</summary>
    private static Vector2 DirectionTo(Vector3 here, Vector3 goal)
    {
        // A hero who stands close to an obstacle can be in its cell, where no way begins. He first goes to the nearest free cell.
        if (GameLogic.Release.Path.grid.getItem(here) is { isWall: true } && Map.GetEmptyPositionList() is { Count: > 0 } freeCells)
            return StickFor(freeCells.Select(Map.GetWorldPosition).MinBy(position => Vector3.Distance(position, here)) - here);
        // Doors lie outside of what can be walked on.
        var edge = (Map.height / 2f - 0.5f) * GameLogic.RoomScaleZ;
        var inside = goal with { Z = Math.Clamp(goal.Z, -edge, edge) };
        var direction = goal - here;
        if (FindPath(here, inside) is [var cell, _, ..])
            direction = DirectionToNextCell(here, Map.GetWorldPosition(cell.x, cell.y));
        return StickFor(direction);
    }

    /// <summary>The cells of the way to a goal. It leads around trapdoors too, if it can.</summary>
    private static List<Grid.NodeItem> FindPath(Vector3 here, Vector3 goal)
    {
        var path = GameLogic.Release.Path;
        var trapDoors = Map.mGoodsList.Where(static goods => goods.Exists() && goods.GetComponent<TrapDoor>() is not null)
            .Select(static door => Map.GetRoomXY(door.Transform.Position)).ToList();
        if (trapDoors.Count > 0 && Map.GetFindPathRect()?.Clone() is int[,] cells)
        {
            foreach (var (x, y) in trapDoors.Where(door => door != Map.GetRoomXY(goal)))
                cells[x, y] = 1;
            path.Init(cells);
            var detour = path.FindingPath(here, goal);
            path.InitData();
            if (detour.Count > 0)
                return detour;
        }

        return path.FindingPath(here, goal);
    }

    /// <summary>How to hold the stick to walk in a direction of the room.</summary>
    private static Vector2 StickFor(Vector3 direction)
    {
        direction.Z /= GameLogic.RoomScaleZ;
        return direction.Length() < 0.05f ? default : Vector2.Normalize(new(direction.X, direction.Z));
    }

    /// <summary>
    /// The direction to the next cell. A hero beside the line between the two cells first goes to the middle of his own, so that no
    /// corner is in his way. Small distances from the line don't count, or he would walk past the middle and back for ever.
    /// </summary>
    private static Vector3 DirectionToNextCell(Vector3 here, Vector3 next)
    {
        var (x, y) = Map.GetRoomXY(here);
        var middle = Map.GetWorldPosition(x, y);
        var direction = next - here;
        var goesSideways = MathF.Abs(next.X - middle.X) > MathF.Abs(next.Z - middle.Z);
        var offset = goesSideways ? direction with { X = 0 } : direction with { Z = 0 };
        var tolerance = MathF.Max(0.25f, 0.6f * ThinkSeconds * GameLogic.RoomScaleZ * (GameLogic.Self?.m_EntityData.GetSpeed() ?? 0));
        return offset.Length() > tolerance ? middle - here : direction;
    }
}
