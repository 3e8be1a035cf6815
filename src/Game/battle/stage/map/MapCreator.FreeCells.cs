using System.Numerics;

namespace Game.Battle;

// Where there is room. Scans go column by column, each from the top; whoever draws from a list depends on that order.
public sealed partial class MapCreator
{
    /// <summary>How much farther a search looks when there is nothing as near as asked for.</summary>
    private const int MoreRings = 10;

    /// <summary>The answers of <see cref="GetRoundEmpty"/> and <see cref="GetRoundFly"/>, until the next question.</summary>
    private readonly List<RoomCell> aroundCells = [];

    /// <summary>The answers of <see cref="GetRoundSideEmpty"/>, until the next question.</summary>
    private readonly List<RoomCell> ringCells = [];

    public bool IsEmpty(int x, int y) => IsValid(x, y) && TmxGoodsList?[x, y].IsEmpty() == true;

    public bool IsEmpty(RoomCell v) => IsEmpty(v.x, v.y);

    /// <summary>Whether one can walk there.</summary>
    public bool IsGround(Vector3 position)
    {
        if (findpathRect is null)
            return true;
        var (x, y) = GetRoomXY(position);
        return findpathRect[x, y] == 0;
    }

    /// <summary>The cell under a position, but none of the first column or row.</summary>
    public RoomCell GetRoomXYInside(Vector3 pos)
    {
        var (x, y) = GetRoomXY(pos);
        return new(Math.Max(1, x), Math.Max(1, y));
    }

    public RoomCell GetBornPos(int idx) => idx < bornGoods.Count ? new(bornGoods[idx].x, bornGoods[idx].y) : default;

    public Vector3 GetTargetPos() => targetGoods is { } target ? GetWorldPosition(target.x, target.y) : Vector3.Zero;

    /// <summary>Whether one can go straight from a cell to another, along a row or a column, and in which direction of the world.</summary>
    public bool ExcuteRelativeDirection(RoomCell from, RoomCell to, out RoomCell dir, bool fly)
    {
        dir = default;
        if (from.x != to.x && from.y != to.y)
            return false;
        var x = Math.Sign(to.x - from.x);
        var y = Math.Sign(to.y - from.y);
        if (!fly && from != to && IsValid(from) && IsValid(to))
            for (var cell = new RoomCell(from.x + x, from.y + y); cell != to; cell = new(cell.x + x, cell.y + y))
                if (findpathRect![cell.x, cell.y] != 0)
                    return false;
        // Rows count down the screen.
        dir = x != 0 ? new(x, 0) : new(0, y > 0 ? -1 : 1);
        return true;
    }

    /// <summary>All cells with nothing but floor or a monster, without the last column and row.</summary>
    public List<RoomCell> GetEmptyPositionList(bool useMonsterPos = false)
    {
        var cells = new List<RoomCell>();
        for (var x = 0; x < width - 1; x++)
            for (var y = 0; y < height - 1; y++)
                if (tiledata is not null && (tiledata[x, y] == 0 || IsMonster(tiledata[x, y])))
                    cells.Add(new(x, y));
        return cells;
    }

    /// <summary>Free cells around the free one that is nearest to a place; farther and farther away, until there are some.</summary>
    public List<RoomCell> GetNearEmptyList(Vector3 pos, out RoomCell goldsCenter, int radius, int spaceRadius)
    {
        var cells = new List<RoomCell>();
        goldsCenter = AddNearEmpty(cells, pos, radius, spaceRadius);
        return cells;
    }

    private RoomCell AddNearEmpty(List<RoomCell> cells, Vector3 pos, int radius, int spaceRadius)
    {
        var center = GetNearestEmpty(GetRoomXY(pos));
        for (; cells.Count == 0 && radius <= width + height; radius++, spaceRadius = 1)
            for (var ring = 1; ring <= radius; ring++)
                AddRing(cells, center, ring, spaceRadius);
        return center;
    }

    private void AddRing(List<RoomCell> cells, RoomCell center, int ring, int spaceRadius)
    {
        for (var across = -ring; across <= ring; across++)
        {
            // Its first and last column are whole; the others have two ends.
            var step = Math.Abs(across) == ring ? 1 : 2 * ring;
            for (var down = -ring; down <= ring; down += step)
            {
                var cell = new RoomCell(center.x + across * spaceRadius, center.y + down);
                if (IsEmpty(cell))
                    cells.Add(cell);
            }
        }
    }

    public List<RoomCell> GetHorizontalEmpty(Vector3 pos) => GetRow(GetRoomXY(pos), 1, 0);

    public List<RoomCell> GetVerticalEmpty(Vector3 pos) => GetRow(GetRoomXY(pos), 0, 1);

    /// <summary>The cells up to so far away, to all sides, where one can walk.</summary>
    public List<RoomCell> GetRoundEmpty(Vector3 pos, int size)
    {
        aroundCells.Clear();
        if (findpathRect is not null)
            foreach (var cell in new Square(GetRoomXY(pos), size, width, height))
                if (findpathRect[cell.x, cell.y] == 0)
                    aroundCells.Add(cell);
        return aroundCells;
    }

    /// <summary>The cells around where somebody can land: on water, but not on anything that stands there.</summary>
    public List<RoomCell> GetRoundFly(Vector3 pos, int size)
    {
        aroundCells.Clear();
        if (findpathRect is not null)
            foreach (var cell in new Square(GetRoomXY(pos), size, width, height))
                if (findpathRect[cell.x, cell.y] is not (Good_StoneID or Good_GrassID or Good_FenceID or Good_WoodID))
                    aroundCells.Add(cell);
        return aroundCells;
    }

    /// <summary>The cells exactly so far away that are 0 in a grid.</summary>
    public List<RoomCell> GetRoundSideEmpty(int[,]? rects, Vector3 pos, int size)
    {
        if (rects is null)
            return ringCells;
        ringCells.Clear();
        var center = GetRoomXY(pos);
        foreach (var cell in new Square(center, size, width, height))
            if (Math.Max(Math.Abs(cell.x - center.x), Math.Abs(cell.y - center.y)) == size && rects[cell.x, cell.y] == 0)
                ringCells.Add(cell);
        return ringCells;
    }

    /// <summary>The free cell exactly that many cells away to which the way is shortest.</summary>
    public bool GetNearestEmpty(RoomCell vInt, int count, out RoomCell v)
    {
        v = vInt;
        var found = false;
        foreach (var cell in new Square(vInt, count, width, height))
        {
            if (Math.Max(Math.Abs(cell.x - vInt.x), Math.Abs(cell.y - vInt.y)) != count
                || !IsEmpty(cell) || (found && cell.StepsTo(vInt) >= v.StepsTo(vInt)))
                continue;
            v = cell;
            found = true;
        }

        return found;
    }

    /// <summary>The nearest free cell; the cell itself when the whole room is full.</summary>
    public RoomCell GetNearestEmpty(RoomCell vInt)
    {
        for (var count = 0; count < height; count++)
            if (GetNearestEmpty(vInt, count, out var v))
                return v;
        return height < 1 ? default : vInt;
    }

    private List<RoomCell> GetRow(RoomCell from, int across, int down)
    {
        var cells = new List<RoomCell>();
        for (var (x, y) = (from.x * down, from.y * across); x < width && y < height; x += across, y += down)
            if (findpathRect?[x, y] == 0)
                cells.Add(new(x, y));
        return cells;
    }

    /// <summary>All cells of the room up to so far from one.</summary>
    private struct Square(RoomCell center, int size, int width, int height)
    {
        private readonly int top = Math.Max(0, center.y - size);
        private readonly int bottom = Math.Min(height - 1, center.y + size);
        private readonly int right = Math.Min(width - 1, center.x + size);
        private int x = Math.Max(0, center.x - size);
        private int y = Math.Max(0, center.y - size) - 1;

        public readonly RoomCell Current => new(x, y);

        public readonly Square GetEnumerator() => this;

        public bool MoveNext()
        {
            y++;
            if (y > bottom)
            {
                x++;
                y = top;
            }

            return x <= right && y <= bottom;
        }
    }
}
