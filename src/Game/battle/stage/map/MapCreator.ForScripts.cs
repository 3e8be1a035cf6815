using Qel.Util;

namespace Game.Battle;

public sealed partial class MapCreator
{
    private readonly Dictionary<int, List<WeightRandom>> mElementData = [];

    public int[,] Bomberman_GetDanger() => bombermanDanger;

    public int[,] Bomberman_GetRect() => bombermanRect;

    public bool Bomberman_is_danger(Grid.NodeItem item) => Bomberman_is_danger(item.x, item.y);

    public float GetBossLevelGold() => bossLevelGold;

    /// <summary>Lamps and what they bring are looked up when a room is dark.</summary>
    public void InitLight()
    {
    }

    /// <summary>Offers a skill beside the hero.</summary>
    public void DropSkillChoose()
    {
        var (x, y) = FreeCellBesideHero(3, 5);
        CreateGoodExtra(9017, x, y);
    }

    /// <summary>Monsters never drop skills. Whoever asks in an event room finds its row loaded afterwards.</summary>
    public bool CanDropSkill()
    {
        if (mRoomType == RoomGenerateBase.RoomType.eEvent)
            LoadLevelMain();
        return false;
    }

    public void InitElementData(int id)
    {
        var tiles = Tables.Stage_Level_stagechapter.GetTiledID(Battle.Level_CurrentStage);
        if (!mElementData.ContainsKey(tiles))
            mElementData[tiles] = [.. WeightStrings(tiles).Split('|', StringSplitOptions.RemoveEmptyEntries).Select(ReadGroup)];
    }

    /// <summary>Draws a decoration of a group, counted from 1; 1 when the tile set has no such group.</summary>
    public int GetRandomElementID(int elementid)
    {
        InitElementData(elementid);
        var groups = mElementData[Tables.Stage_Level_stagechapter.GetTiledID(Battle.Level_CurrentStage)];
        return groups.ElementAtOrDefault(elementid - 1)?.GetRandom() ?? 1;
    }

    /// <summary>Whether someone can be there who flies over stones, over water, or over neither.</summary>
    public bool IsEmpty(bool flystone, bool flywater, int x, int y) =>
        GetTmxGoodsList(x, y) is { } cell
        && (flystone || cell.ParentType != TMXGoodsParentType.Obstacle_GroundUp)
        && (flywater || cell.ParentType != TMXGoodsParentType.Obstacle_GroundDown);

    public bool IsXMiddle(int x) => x == (width - 1) / 2;

    public bool IsYMiddle(int y) => y == (height - 1) / 2;

    public List<RoomCell> GetHorizontalEmpty(EntityBase entity) => GetHorizontalEmpty(entity.position);

    public List<RoomCell> GetVerticalEmpty(EntityBase entity) => GetVerticalEmpty(entity.position);

    /// <summary>Places a thing that keeps an area around it free; near the hero when there is no room at the cell.</summary>
    public void CreateGoodExtraEx([IdOf("Goods_goods")] int GoodsID, int x, int y, int offsetx, int offsety, bool is_walk, bool is_create)
    {
        // No room is larger than itself.
        offsetx = Math.Min(offsetx, width);
        offsety = Math.Min(offsety, height);
        const int MostDraws = 100;
        var draws = 0;
        for (; offsetx >= 0 && draws < MostDraws && !IsAreaFree(x, y, offsetx, offsety); draws++)
        {
            x = DropPosX(3, 10);
            y = DropPosY(3, 10);
        }

        if (draws == MostDraws)
            Debug.Log($"CreateGoodExtraEx{x} {y}");
        for (var cx = x - 1; offsetx >= 0 && cx < x + offsetx; cx++)
            for (var cy = y - 1; cy < y + offsety; cy++)
                if (IsInside(cx, cy))
                    Reserve(cx, cy, -GoodsID);
        if (x >= 1 && y >= 1 && IsValid(x, y))
            Reserve(x, y, GoodsID);
        if (is_create)
            CreateGoodNotTrap(GoodsID, x, y);

        void Reserve(int cx, int cy, int value)
        {
            if (!is_walk)
                tiledata![cx, cy] = value;
            else if (overlaydata![cx, cy] == 0)
                overlaydata[cx, cy] = value;
        }
    }

    public int GetGoodID(int i, int j) => tiledata![i, j];

    public TMXGoodsData? GetTmxGoodsList(int x, int y) => IsValid(x, y) ? TmxGoodsList?[x, y] : null;

    public int GetTotalMonster() => totalMonsterNum;

    public void DelayCreateMonster([IdOf("Goods_goods")] int GoodsID, int x, int y, bool isWorld, int idx)
    {
        ShowDoorTip(idx);
        SequencePool.Get().Wait(BornSeconds).Call(() =>
        {
            if (isTimeOver)
                return;
            CreateOneGoods(GoodsID, x, y, isWorld, idx);
            CountTowerMonster();
        });
    }

    public void PreLoadGoods(int GoodsID)
    {
        if (IsMonster(GoodsID))
            PreLoadEntity(GetNewID(GoodsID));
    }

    /// <summary>Things are made quickly enough when they are placed.</summary>
    public void PreLoadGoodNotTrap(int GoodsID)
    {
    }

    /// <summary>Reads the body of a fighter before it is needed.</summary>
    public void PreLoadEntity([IdOf("Character_Char")] int entityid)
    {
        if (Tables.Character_Char.GetBeanById(entityid) is { ModelID: { } model })
            Singletons.Get<Engine.Models.ModelLibrary>().Find(GetBodyString(model));
    }

    public string GetBodyString(string value) => "Game/Models/" + value;

    /// <summary>Looks up every pattern around a wet cell; the log names those that the table lacks.</summary>
    public void water_test() => water_test(new bool[3, 3], 0);

    public void water_test(bool[,] checks, int index)
    {
        if (index == 9)
        {
            if (water_test_iswater(checks, 1, 1))
                GetWaterID(checks);
            return;
        }

        foreach (var wet in (ReadOnlySpan<bool>)[true, false])
        {
            checks[index % 3, index / 3] = wet;
            water_test(checks, index + 1);
        }
    }

    public bool water_test_iswater(bool[,] checks, int x, int y) => x is >= 0 and <= 2 && y is >= 0 and <= 2 && checks[x, y];

    /// <param name="callid">Not used: the row of the race names the rival.</param>
    public void CreateSkywalker(int callid) => CreateSkywalker();

    public int GetWaveNum() => ranMonsterData?.Wave ?? 0;

    public bool IsTimeOver() => isTimeOver;

    /// <summary>How often each decoration comes, by tile set: groups "id,weight;id,weight", split by "|".</summary>
    private static string WeightStrings(int tiles) => tiles switch
    {
        1 or 7 or 10 => "1,7;2,1|1,7;2,1|1,1;2,1|1,1",
        2 or 8 => "1,15;2,1;3,1|1,9;2,1|1,1|1,1",
        3 or 4 or 6 or 9 or 12 => "1,7;2,1|1,7;2,1|1,1|1,1",
        5 or 11 => "1,15;2,1|1,9;2,1|1,1|1,1",
        _ => "",
    };

    private static WeightRandom ReadGroup(string text)
    {
        var group = new WeightRandom();
        foreach (var pair in text.Split(';'))
            if (pair.Split(',') is [var id, var weight])
                group.Add(int.Parse(id), int.Parse(weight));
        return group;
    }

    private bool IsInside(int x, int y) => x >= 1 && y >= 1 && x < width - 1 && y < height - 1;

    private bool IsAreaFree(int x, int y, int offsetx, int offsety)
    {
        for (var cx = x - 1; cx < x + offsetx; cx++)
            for (var cy = y - 1; cy < y + offsety; cy++)
                if (!IsInside(cx, cy) || tiledata![cx, cy] != 0 || overlaydata![cx, cy] != 0)
                    return false;
        return true;
    }
}
