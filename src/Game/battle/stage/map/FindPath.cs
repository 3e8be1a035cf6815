using System.Numerics;
using Qel;

namespace Game.Battle;

/// <summary>Finds the way around the obstacles of the room, cell by cell (A*).</summary>
public sealed partial class FindPath
{
    /// <summary>The cost of a step to the next cell.</summary>
    private const int StepCost = 10;

    private readonly Action<RoomGenerateBase.Room> onGotoNextRoom;
    private readonly List<Grid.NodeItem> path = [];

    public FindPath()
    {
        onGotoNextRoom = OnGotoNextRoom;
        GameLogic.Release.Mode.OnGotoNextRoom += onGotoNextRoom;
        InitData();
    }

    public Grid grid { get; } = new();

    /// <summary>Reads the obstacles of the room as it is now.</summary>
    public void InitData() => Init(GameLogic.Release.MapCreatorCtrl.GetFindPathRect());

    public void Init(int[,]? obstacles)
    {
        if (obstacles is not null)
            grid.Init(obstacles);
    }

    public void OnGotoNextRoom(RoomGenerateBase.Room room) => InitData();

    public void DeInit() => GameLogic.Release.Mode.OnGotoNextRoom -= onGotoNextRoom;

    /// <summary>The path of a fighter. Large ones keep away from the walls at the sides, if there is another way.</summary>
    /// <inheritdoc cref="FindingPath(Vector3, Vector3, bool, bool)"/>
    public List<Grid.NodeItem> FindingPath(EntityBase walker, Vector3 to, bool prefersRight = false)
    {
        if (walker.IsWide && FindingPath(walker.position, to, prefersRight, avoidsSides: true) is { Count: > 0 } openPath)
            return openPath;
        return FindingPath(walker.position, to, prefersRight);
    }

    /// <summary>
    /// The cells of the path, without the start; none when there is no way. The list holds until the next search.
    /// </summary>
    /// <param name="prefersRight">Of several shortest paths, the one that leads to the right first is taken, and not the left one.</param>
    /// <param name="avoidsSides">Whether the first and the last column are closed, except at the end of the path.</param>
    public List<Grid.NodeItem> FindingPath(Vector3 from, Vector3 to, bool prefersRight = false, bool avoidsSides = false)
    {
        var start = grid.getItem(from);
        var end = grid.getItem(to);
        var open = ListPool<Grid.NodeItem>.Get();
        var closed = HashSetPool<Grid.NodeItem>.Get();
        var isFound = false;
        open.Add(start);
        while (open.Count > 0 && !isFound)
        {
            var current = MostPromising(open);
            open.Remove(current);
            closed.Add(current);
            isFound = current == end;
            if (!isFound)
                OpenNeighbours(current, end, open, closed, prefersRight, avoidsSides);
        }

        ListPool<Grid.NodeItem>.Release(open);
        HashSetPool<Grid.NodeItem>.Release(closed);
        return generatePath(start, isFound ? end : null);
    }

    public List<Grid.NodeItem> generatePath(Grid.NodeItem startNode, Grid.NodeItem? endNode)
    {
        path.Clear();
        for (var node = endNode; node is not null && node != startNode; node = node.parent)
            path.Add(node);
        path.Reverse();
        return path;
    }

    public int getDistanceNodes(Grid.NodeItem a, Grid.NodeItem b) => (Math.Abs(a.x - b.x) + Math.Abs(a.y - b.y)) * StepCost;

    private void OpenNeighbours(
        Grid.NodeItem current, Grid.NodeItem end, List<Grid.NodeItem> open, HashSet<Grid.NodeItem> closed,
        bool prefersRight, bool avoidsSides)
    {
        var neighbours = grid.getNeibourhood(current);
        if (prefersRight)
            neighbours.Reverse();
        foreach (var next in neighbours)
        {
            var isAtSide = next.x == 0 || next.x == grid.w - 1;
            if (next.isWall || closed.Contains(next) || (avoidsSides && isAtSide && next != end))
                continue;
            var cost = current.gCost + getDistanceNodes(current, next);
            var isOpen = open.Contains(next);
            if (isOpen && cost >= next.gCost)
                continue;
            next.gCost = cost;
            next.hCost = getDistanceNodes(next, end);
            next.parent = current;
            if (!isOpen)
                open.Add(next);
        }
    }

    /// <summary>The next cell to try: one with the lowest cost that is nearest to the end.</summary>
    private static Grid.NodeItem MostPromising(List<Grid.NodeItem> open)
    {
        var best = open[0];
        foreach (var node in open)
            if (node.fCost <= best.fCost && node.hCost < best.hCost)
                best = node;
        return best;
    }
}
