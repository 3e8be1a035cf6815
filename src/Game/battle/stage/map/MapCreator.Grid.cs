using Game.App;
using Game.Save;
using Game.Services;

namespace Game.Battle;

// Reads the cells of the room from the tables.
public sealed partial class MapCreator
{
    /// <summary>The kinds of things that the numbers in the cells of a map stand for.</summary>
    public enum MapGoodType
    {
        Empty = 0,
        Goods = 1,
        Goods2 = 2,
        LightGoods = 3,
        Soldier = 4,
        Boss = 5,
        Born = 6,
        Target = 7,
        PlayerBorn = 8,
        Event = 9,
        Tower = 10,
        Collection = 11,
    }

    private const int LastUnshielded = Level_monster.LastUnshielded;

    private const int FirstObstacle = 1001, LastObstacle = 1999;

    /// <summary>The text of the guide for the first tower.</summary>
    private const int TowerGuideChat = 100;

    public int width { get; private set; } = 43;

    public int height { get; private set; } = 29;

    /// <summary>What stands in each cell.</summary>
    public int[,]? tiledata { get; private set; }

    /// <summary>What lies above that in each cell: moving traps, and the marks where they turn back.</summary>
    public int[,]? overlaydata { get; private set; }

    /// <summary>What stands in each cell, as in <see cref="tiledata"/>. Large things fill all the cells that they cover.</summary>
    public int[,]? RoomRealRect { get; private set; }

    /// <summary>The obstacle in each cell; 0 or less where fighters can walk.</summary>
    public int[,]? findpathRect { get; private set; }

    /// <summary>The obstacles, as in <see cref="findpathRect"/>, and the cells of summoned monsters.</summary>
    public int[,]? mCallRect { get; private set; }

    public TMXGoodsData[,]? TmxGoodsList { get; private set; }

    /// <summary>The cells where monsters appear in a room with a tower.</summary>
    public List<TMXGoodsData> bornGoods { get; } = [];

    public TMXGoodsData? targetGoods { get; private set; }

    public TMXGoodsData? playerGoods { get; private set; }

    public static MapGoodType GetGoodType(int goodsID) => goodsID switch
    {
        >= 1 and <= 1999 => MapGoodType.Goods,
        >= 2009 and <= 2500 => MapGoodType.Goods2,
        >= 3000 and <= 4999 or > LastUnshielded => MapGoodType.Soldier,
        >= 5000 and <= 5999 => MapGoodType.Boss,
        >= 6000 and <= 6999 => MapGoodType.Born,
        7001 => MapGoodType.Target,
        7002 => MapGoodType.PlayerBorn,
        >= 7010 and <= 7013 => MapGoodType.LightGoods,
        7050 => MapGoodType.Collection,
        >= 8000 and <= 8999 => MapGoodType.Tower,
        >= 9001 => MapGoodType.Event,
        _ => MapGoodType.Empty,
    };

    public static bool IsMonster(int goodsID) => GetGoodType(goodsID) is MapGoodType.Soldier or MapGoodType.Boss or MapGoodType.Tower;

    /// <summary>Whether a map exists.</summary>
    public bool HaveTmx(int mapID) => Tables.Level_map.GetMapList(mapID) is not null;

    public int[,]? GetRects() => tiledata;

    public int[,]? GetFindPathRect() => findpathRect;

    public void readTile()
    {
        readTileMap();
        Run.Refresh();
        if (isRanMonster)
            readRanMonsterData();
        else
            readTileMonster();
        initRoomRealRectGoods();
        Bomberman_Init();
        initHero();
        CreateWizardDrop();
    }

    /// <summary>Reads stones, water and traps. A special room has none.</summary>
    public void readTileMap()
    {
        tiledata = new int[width, height];
        overlaydata = new int[width, height];
        var rows = Tables.Level_map.GetMapList(MapID) ?? [];
        if (rows.Count > 0 && rows.Count < height)
            Debug.LogWarning($"map row:{rows.Count} not match height:{height}");
        if (IsSpecialRoom())
            return;
        for (var y = 0; y < Math.Min(height, rows.Count); y++)
            for (var x = 0; x < width; x++)
            {
                var id = rows[y].Column.ElementAtOrDefault(x);
                var layer = GetGoods(id)?.MustExist == 1 ? overlaydata : tiledata;
                layer[x, y] = id;
            }
    }

    /// <summary>Draws one of the room's arrangements of monsters, and puts it into the cells; null when there is none.</summary>
    public int[,]? readTileMonster()
    {
        if (IsOpenDoor() || Battle.GetMonsterIds(LocalSave.Instance.IsHeroMode(), week_id, stageid, roomid) is not { Length: > 0 } ids)
            return null;
        var monsterMapID = ids[GameRandom.Range(0, ids.Length)];
        Debug.Log($"MonsterMapId:{monsterMapID}");
        var rows = Tables.Level_monster.GetMapList(monsterMapID) ?? [];
        if (rows.Count > 0 && rows.Count < height)
            Debug.LogWarning($"monster map row:{rows.Count} not match height:{height}");
        for (var y = 0; y < Math.Min(height, rows.Count); y++)
        {
            var cells = rows[y].Column;
            if (cells.Length < width)
                Debug.LogWarning($"monster map col:{cells.Length} not match width:{width}");
            for (var x = 0; x < Math.Min(width, cells.Length); x++)
                if (cells[x] is not (0 or -1))
                    tiledata![x, y] = cells[x];
        }

        return tiledata;
    }

    /// <summary>Calculates what covers each cell, where fighters can walk, and where the marked cells are.</summary>
    public void initRoomRealRectGoods()
    {
        RoomRealRect = (int[,])tiledata!.Clone();
        TmxGoodsList = new TMXGoodsData[width, height];
        // Large things extend up and to the right. In this order those cells have been read before.
        for (var y = 0; y < height; y++)
            for (var x = width - 1; x >= 0; x--)
            {
                TmxGoodsList[x, y] = new() { GoodsID = Math.Max(0, RoomRealRect[x, y]) };
                if (RoomRealRect[x, y] > 0)
                    ReadCell(x, y, RoomRealRect[x, y], TmxGoodsList[x, y]);
            }

        findpathRect = (int[,])RoomRealRect.Clone();
        for (var y = 0; y < height; y++)
            for (var x = 0; x < width; x++)
            {
                var isObstacle = findpathRect[x, y] is >= FirstObstacle and <= LastObstacle && !TmxGoodsList[x, y].IsEmpty();
                if (findpathRect[x, y] > 0 && !isObstacle)
                    findpathRect[x, y] = 0;
            }

        mCallRect = (int[,])findpathRect.Clone();
    }

    /// <summary>Puts the hero on the marked cell of the map, and prepares the defence of a tower.</summary>
    public void initHero()
    {
        if (playerGoods is { } start)
            GameLogic.Self?.SetPosition(GetWorldPosition(start.x, start.y));
        if (ranMonsterData is not null && bornGoods.Count > 0)
            totalMonsterNum = Tables.Level_monsterMain.UpdateMonster(bornGoods.Select(born => born.GoodsID));
        if (targetGoods is null || IsOpenDoor())
            return;
        Battle.AddTowerMaxHP(GameConfig.GetTowerMaxHP());
        if (LocalSave.Instance.CustomData[PlayerSlot.TowerLesson] != 0)
            return;
        GameLogic.Hold.Guide.ShowGuideChat(TowerGuideChat, canTapToClose: false, openDelaySeconds: 0, closeAfterSeconds: 3);
        LocalSave.Instance.base_lg.UpdateCustomData(PlayerSlot.TowerLesson, 1, resetsDaily: false);
    }

    private void ReadCell(int x, int y, [IdOf("Goods_goods")] int id, TMXGoodsData cell)
    {
        switch (GetGoodType(id))
        {
            case MapGoodType.Goods or MapGoodType.Goods2 or MapGoodType.Event:
                if (GetGoods(id) is { } row)
                    CoverCells(x, y, row, cell);
                else
                    SdkManager.CrashReport("MapCreator_Rect.initRoomRealRectGoods", $"goods is null {id}");
                break;
            case MapGoodType.Born:
                bornGoods.Add(PlacedCell());
                break;
            case MapGoodType.Target:
                targetGoods = PlacedCell();
                break;
            case MapGoodType.PlayerBorn:
                playerGoods = PlacedCell();
                break;
        }

        TMXGoodsData PlacedCell()
        {
            cell.x = x;
            cell.y = y;
            return cell;
        }
    }

    /// <summary>Marks all cells that a thing covers. Its own cell is the lower left one.</summary>
    private void CoverCells(int x, int y, Goods_goods row, TMXGoodsData cell)
    {
        cell.Init(row.GoodsType);
        for (var up = 0; up < row.SizeY; up++)
            for (var right = 0; right < row.SizeX; right++)
                if (IsValid(x + right, y - up))
                {
                    RoomRealRect![x + right, y - up] = row.GoodID;
                    TmxGoodsList![x + right, y - up].Init(row.GoodsType);
                }
    }
}
