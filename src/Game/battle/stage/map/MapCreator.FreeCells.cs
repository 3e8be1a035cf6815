using System.Numerics;

namespace Game.Battle;

// Finds free cells. All lists go column by column from the top. Draws depend on that order, so it must stay.
public sealed partial class MapCreator
{
    /// <summary>How many cells further a search goes if it finds nothing at the wanted distance.</summary>
    private const int ExtraRings = 10;

    /// <summary>The list that <see cref="GetRoundEmpty"/> and <see cref="GetRoundFly"/> return. The next call fills it anew.</summary>
    private readonly List<RoomCell> aroundCells = [];

    /// <summary>The list that <see cref="GetRoundSideEmpty"/> returns. The next call fills it anew.</summary>
    private readonly List<RoomCell> ringCells = [];

    public bool IsEmpty(int x, int y) => IsValid(x, y) && TmxGoodsList?[x, y].IsEmpty() == true;

    public bool IsEmpty(RoomCell cell) => IsEmpty(cell.x, cell.y);

    /// <summary>Whether a fighter can walk at a position.</summary>
    public bool IsGround(Vector3 position)
    {
        if (findpathRect is null)
            return true;
        var (x, y) = GetRoomXY(position);
        return findpathRect[x, y] == 0;
    }

    /// <summary>The cell at a position, moved out of the first column and row.</summary>
    public RoomCell GetRoomXYInside(Vector3 position)
    {
        var (x, y) = GetRoomXY(position);
        return new(Math.Max(1, x), Math.Max(1, y));
    }

    public RoomCell GetBornPos(int index) => index < bornGoods.Count ? new(bornGoods[index].x, bornGoods[index].y) : default;

    public Vector3 GetTargetPos() => targetGoods is { } target ? GetWorldPosition(target.x, target.y) : Vector3.Zero;

    /// <summary>
    /// Whether a straight way along a row or a column leads from one cell to another, and in which direction of the world.
    /// </summary>
    public bool ExcuteRelativeDirection(RoomCell from, RoomCell to, out RoomCell direction, bool fly)
    {
        direction = default;
        if (from.x != to.x && from.y != to.y)
            return false;
        var stepX = Math.Sign(to.x - from.x);
        var stepY = Math.Sign(to.y - from.y);
        if (!fly && from != to && IsValid(from) && IsValid(to))
            for (var cell = new RoomCell(from.x + stepX, from.y + stepY); cell != to; cell = new(cell.x + stepX, cell.y + stepY))
                if (findpathRect![cell.x, cell.y] != 0)
                    return false;
        // Rows are counted from the top of the screen, against the z axis.
        direction = stepX != 0 ? new(stepX, 0) : new(0, stepY > 0 ? -1 : 1);
        return true;
    }

    /// <summary>All cells with nothing but floor or a monster, without the last column and row.</summary>
    /// <param name="useMonsterPosition">Not used.</param>
    public List<RoomCell> GetEmptyPositionList(bool useMonsterPosition = false)
    {
        var cells = new List<RoomCell>();
        for (var x = 0; x < width - 1; x++)
            for (var y = 0; y < height - 1; y++)
                if (tiledata is not null && (tiledata[x, y] == 0 || IsMonster(tiledata[x, y])))
                    cells.Add(new(x, y));
        return cells;
    }

    /// <summary>The free cells around the free cell nearest to a position. The radius grows until there are some.</summary>
    /// <param name="goldsCenter">The cell in the middle.</param>
    /// <param name="spaceRadius">How many columns apart the cells are, as long as the radius has not grown.</param>
    public List<RoomCell> GetNearEmptyList(Vector3 position, out RoomCell goldsCenter, int radius, int spaceRadius)
    {
        var cells = new List<RoomCell>();
        goldsCenter = AddNearEmpty(cells, position, radius, spaceRadius);
        return cells;
    }

    public List<RoomCell> GetHorizontalEmpty(Vector3 position) => GetRow(GetRoomXY(position), across: 1, down: 0);

    public List<RoomCell> GetVerticalEmpty(Vector3 position) => GetRow(GetRoomXY(position), across: 0, down: 1);

    /// <summary>The cells around a position, up to a distance, where a fighter can walk.</summary>
    public List<RoomCell> GetRoundEmpty(Vector3 position, int distance)
    {
        aroundCells.Clear();
        if (findpathRect is not null)
            foreach (var cell in new Square(GetRoomXY(position), distance, width, height))
                if (findpathRect[cell.x, cell.y] == 0)
                    aroundCells.Add(cell);
        return aroundCells;
    }

    /// <summary>The cells around a position where a flying fighter can land: also on water, but not on obstacles.</summary>
    public List<RoomCell> GetRoundFly(Vector3 position, int distance)
    {
        aroundCells.Clear();
        if (findpathRect is not null)
            foreach (var cell in new Square(GetRoomXY(position), distance, width, height))
                if (findpathRect[cell.x, cell.y] is not (Good_StoneID or Good_GrassID or Good_FenceID or Good_WoodID))
                    aroundCells.Add(cell);
        return aroundCells;
    }

    /// <summary>The cells at exactly a distance that are 0 in a grid.</summary>
    public List<RoomCell> GetRoundSideEmpty(int[,]? cells, Vector3 position, int distance)
    {
        if (cells is null)
            return ringCells;
        ringCells.Clear();
        var center = GetRoomXY(position);
        foreach (var cell in new Square(center, distance, width, height))
            if (IsOnEdge(cell, center, distance) && cells[cell.x, cell.y] == 0)
                ringCells.Add(cell);
        return ringCells;
    }

    /// <summary>The free cell at exactly a distance with the fewest steps to it; false if there is none.</summary>
    public bool GetNearestEmpty(RoomCell from, int distance, out RoomCell nearest)
    {
        nearest = from;
        var isFound = false;
        foreach (var cell in new Square(from, distance, width, height))
        {
            if (!IsOnEdge(cell, from, distance) || !IsEmpty(cell))
                continue;
            if (isFound && cell.StepsTo(from) >= nearest.StepsTo(from))
                continue;
            nearest = cell;
            isFound = true;
        }

        return isFound;
    }

    /// <summary>The nearest free cell; the cell itself if the whole room is full.</summary>
    public RoomCell GetNearestEmpty(RoomCell from)
    {
        for (var distance = 0; distance < height; distance++)
            if (GetNearestEmpty(from, distance, out var nearest))
                return nearest;
        return height < 1 ? default : from;
    }

    /// <summary>Whether a cell lies on the edge of the square that reaches to a distance around a center.</summary>
    private static bool IsOnEdge(RoomCell cell, RoomCell center, int distance) =>
        Math.Max(Math.Abs(cell.x - center.x), Math.Abs(cell.y - center.y)) == distance;

    private RoomCell AddNearEmpty(List<RoomCell> cells, Vector3 position, int radius, int spaceRadius)
    {
        var center = GetNearestEmpty(GetRoomXY(position));
        for (; cells.Count == 0 && radius <= width + height; radius++, spaceRadius = 1)
            for (var ring = 1; ring <= radius; ring++)
                AddRing(cells, center, ring, spaceRadius);
        return center;
    }

    private void AddRing(List<RoomCell> cells, RoomCell center, int ring, int spaceRadius)
    {
        for (var across = -ring; across <= ring; across++)
        {
            // The first and the last column of the ring are full; the others only have their two ends.
            var step = Math.Abs(across) == ring ? 1 : 2 * ring;
            for (var down = -ring; down <= ring; down += step)
            {
                var cell = new RoomCell(center.x + across * spaceRadius, center.y + down);
                if (IsEmpty(cell))
                    cells.Add(cell);
            }
        }
    }

    /// <summary>The cells without an obstacle in a cell's row (across is 1, down 0) or column (across is 0, down 1).</summary>
    private List<RoomCell> GetRow(RoomCell from, int across, int down)
    {
        var cells = new List<RoomCell>();
        var x = across == 1 ? 0 : from.x;
        var y = down == 1 ? 0 : from.y;
        for (; x < width && y < height; x += across, y += down)
            if (findpathRect?[x, y] == 0)
                cells.Add(new(x, y));
        return cells;
    }

    /// <summary>Lists all cells of the room up to a distance from a cell.</summary>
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
