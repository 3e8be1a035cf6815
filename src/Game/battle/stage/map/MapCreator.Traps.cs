namespace Game.Battle;

// Traps that move to and fro between two marked cells.
public sealed partial class MapCreator
{
    private const int MovingTrap = 1;

    public void DealTrap()
    {
        for (var x = 0; x < width; x++)
            for (var y = 0; y < height; y++)
                if (overlaydata![x, y] > 0 && GetGoods(overlaydata[x, y]) is { MainType: MovingTrap } row)
                    CreateTrap(row, x, y);
    }

    public int FindTrapUpEnd(int x, int y, int findID) => FindEnd(x, y, across: 0, down: -1, findID).y;

    public int FindTrapDownEnd(int x, int y, int findID) => FindEnd(x, y, across: 0, down: 1, findID).y;

    public int FindTrapLeftEnd(int x, int y, int findID) => FindEnd(x, y, across: -1, down: 0, findID).x;

    public int FindTrapRightEnd(int x, int y, int findID) => FindEnd(x, y, across: 1, down: 0, findID).x;

    /// <summary>The free cell nearest to another one that no trap reaches; the nearest free one if there is none.</summary>
    private RoomCell GetNearestHarmless(RoomCell from)
    {
        var reached = FindReachedByTraps();
        var nearest = GetNearestEmpty(from);
        if (!reached.Contains(nearest))
            return nearest;
        var harmless = GetEmptyPositionList().FindAll(cell => IsEmpty(cell) && !reached.Contains(cell));
        return harmless.Count > 0 ? harmless.MinBy(cell => cell.StepsTo(from)) : nearest;
    }

    /// <summary>The cells on and beside traps and the ways of saws, where nothing may lie to which the hero should walk.</summary>
    private HashSet<RoomCell> FindReachedByTraps()
    {
        var reached = new HashSet<RoomCell>();
        for (var x = 0; x < width; x++)
            for (var y = 0; y < height; y++)
            {
                var cell = new RoomCell(x, y);
                if (GetGoods(overlaydata![x, y]) is { MainType: MovingTrap } saw)
                    AddWay(cell, FindFarEnd(saw, x, y) ?? cell);
                if (GetGoods(tiledata![x, y]) is { } goods && new TMXGoodsData(goods.GoodID, goods.GoodsType).ParentType == TMXGoodsParentType.Through_Trap)
                    AddWay(cell, cell);
            }

        return reached;

        void AddWay(RoomCell start, RoomCell end)
        {
            for (var x = Math.Min(start.x, end.x) - 1; x <= Math.Max(start.x, end.x) + 1; x++)
                for (var y = Math.Min(start.y, end.y) - 1; y <= Math.Max(start.y, end.y) + 1; y++)
                    reached.Add(new(x, y));
        }
    }

    /// <summary>Where a saw turns back; null for one that stays.</summary>
    private RoomCell? FindFarEnd(Goods_goods row, int x, int y) => row.ChildType switch
    {
        1 => new(x, FindTrapUpEnd(x, y, row.Param0)),
        2 => new(x, FindTrapDownEnd(x, y, row.Param0)),
        3 => new(FindTrapLeftEnd(x, y, row.Param0), y),
        4 => new(FindTrapRightEnd(x, y, row.Param0), y),
        _ => null,
    };

    private void CreateTrap(Goods_goods row, int x, int y)
    {
        var farEnd = FindFarEnd(row, x, y);
        if (farEnd is { } far)
        {
            CreateGood(row.Param1, x, y);
            CreateGood(row.Param2, far.x, far.y);
        }

        var end = farEnd ?? new(x, y);
        CreateGood(row.GoodID, x, y,
            trap => trap.GetComponentInChildren<Goods2001>(alsoInactive: true)?.SetEndPosition(GetWorldPositionUnscale(end)));
    }

    /// <summary>The next cell in a direction that holds the mark; column and row are -1 if none does.</summary>
    private RoomCell FindEnd(int x, int y, int across, int down, int markID)
    {
        for (x += across, y += down; IsValid(x, y); x += across, y += down)
            if (overlaydata![x, y] > 0 && overlaydata[x, y] == markID)
                return new(x, y);
        return new(-1, -1);
    }
}
