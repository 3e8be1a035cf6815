using System.Numerics;

namespace Game.Battle;

/// <summary>The cells of a room as <see cref="FindPath"/> sees them.</summary>
public sealed class Grid
{
    private readonly List<NodeItem> around = new(4);
    private NodeItem[,]? grid;

    public int w => grid?.GetLength(0) ?? 0;

    public int h => grid?.GetLength(1) ?? 0;

    /// <summary>A cell, and how the last search came to it.</summary>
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

    /// <summary>Cells above 0 are walls.</summary>
    public void Init(int[,] list)
    {
        grid = new NodeItem[list.GetLength(0), list.GetLength(1)];
        for (var x = 0; x < w; x++)
            for (var y = 0; y < h; y++)
                grid[x, y] = new(list[x, y] > 0, x, y);
    }

    /// <summary>The cell under a position in the world. Before there is a room it is one that leads nowhere.</summary>
    public NodeItem getItem(Vector3 position)
    {
        var (x, y) = GameLogic.Release.MapCreatorCtrl.GetRoomXY(position);
        return x < w && y < h ? grid![x, y] : new(false, 5, 0);
    }

    /// <summary>A way is walked, and not shown.</summary>
    [ForScripts]
    public void updatePath(List<NodeItem> lines)
    {
    }

    /// <summary>The cells beside one, until the next question.</summary>
    public List<NodeItem> getNeibourhood(NodeItem node)
    {
        around.Clear();
        Add(node.x - 1, node.y);
        Add(node.x, node.y - 1);
        Add(node.x, node.y + 1);
        Add(node.x + 1, node.y);
        return around;

        void Add(int x, int y)
        {
            if (x >= 0 && y >= 0 && x < w && y < h)
                around.Add(grid![x, y]);
        }
    }
}
