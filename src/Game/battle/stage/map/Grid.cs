using System.Numerics;

namespace Game.Battle;

/// <summary>The cells of a room for <see cref="FindPath"/>.</summary>
public sealed class Grid
{
    private readonly List<NodeItem> neighbours = new(4);
    private NodeItem[,]? grid;

    public int w => grid?.GetLength(0) ?? 0;

    public int h => grid?.GetLength(1) ?? 0;

    /// <summary>A cell, with the costs and the way by which the last search has reached it.</summary>
    public sealed class NodeItem(bool isWall, int x, int y)
    {
        public readonly bool isWall = isWall;
        public readonly int x = x;
        public readonly int y = y;
        public int gCost;
        public int hCost;
        public NodeItem? parent;

        public int fCost => gCost + hCost;
    }

    /// <summary>Reads the cells of a room. Values above 0 are obstacles.</summary>
    public void Init(int[,] obstacles)
    {
        grid = new NodeItem[obstacles.GetLength(0), obstacles.GetLength(1)];
        for (var x = 0; x < w; x++)
            for (var y = 0; y < h; y++)
                grid[x, y] = new(obstacles[x, y] > 0, x, y);
    }

    /// <summary>The cell at a position. Before there is a room it is a cell without neighbours.</summary>
    public NodeItem getItem(Vector3 position)
    {
        var (x, y) = GameLogic.Release.MapCreatorCtrl.GetRoomXY(position);
        return x < w && y < h ? grid![x, y] : new(isWall: false, x: 5, y: 0);
    }

    /// <summary>Does nothing: paths are not shown.</summary>
    [ForScripts]
    public void updatePath(List<NodeItem> lines)
    {
    }

    /// <summary>The cells beside a cell. The list holds until the next call.</summary>
    public List<NodeItem> getNeibourhood(NodeItem node)
    {
        neighbours.Clear();
        Add(node.x - 1, node.y);
        Add(node.x, node.y - 1);
        Add(node.x, node.y + 1);
        Add(node.x + 1, node.y);
        return neighbours;

        void Add(int x, int y)
        {
            if (x >= 0 && y >= 0 && x < w && y < h)
                neighbours.Add(grid![x, y]);
        }
    }
}
