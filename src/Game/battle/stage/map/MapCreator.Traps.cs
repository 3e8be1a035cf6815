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

    private void CreateTrap(Goods_goods row, int x, int y)
    {
        RoomCell? farEnd = row.ChildType switch
        {
            1 => new(x, FindTrapUpEnd(x, y, row.Param0)),
            2 => new(x, FindTrapDownEnd(x, y, row.Param0)),
            3 => new(FindTrapLeftEnd(x, y, row.Param0), y),
            4 => new(FindTrapRightEnd(x, y, row.Param0), y),
            _ => null,
        };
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
