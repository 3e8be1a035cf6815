using System.Numerics;
using Game.Save;
using Qel.Util;

namespace Game.Battle;

// The things in the room: stones, traps and objects of events. They are used again in the next rooms.
public sealed partial class MapCreator
{
    public const int TrapMustBegin = 2000;
    public const int TrapUpStart = 2001;
    public const int TrapUpEnd = 2002;
    public const int TrapDownStart = 2003;
    public const int TrapDownEnd = 2004;
    public const int TrapLeftStart = 2005;
    public const int TrapLeftEnd = 2006;
    public const int TrapRightStart = 2007;
    public const int TrapRightEnd = 2008;
    public const int TrapMustEnd = 2999;
    public const int Good_StoneID = 1001;
    public const int WaterID = 1006;
    public const int Good_GrassID = 1007;
    public const int Good_FenceID = 1008;
    public const int Good_WoodID = 1009;

    private const string GoodsPath = "Game/Goods/";

    /// <summary>The goods whose template shows each point where monsters appear.</summary>
    private const int BornGoodsId = 6000;

    /// <summary>The first and the last goods that are always placed in the middle of the room.</summary>
    private const int FirstCentral = 2017, LastCentral = 2022;

    private readonly Dictionary<int, Goods_goods?> goodsRows = [];

    /// <summary>The goods of each template, by the name of its objects.</summary>
    private readonly Dictionary<string, int> goodsByName = [];

    /// <summary>The things in the room, in the order in which they were made.</summary>
    public List<SceneObject> mGoodsList { get; } = [];

    /// <summary>Drops in the room that have not been picked up.</summary>
    public List<SceneObject> mFoodsList { get; } = [];

    /// <summary>The row of a thing; null if there is none.</summary>
    public Goods_goods? GetGoods([IdOf("Goods_goods")] int goodsID)
    {
        if (!goodsRows.TryGetValue(goodsID, out var row))
            goodsRows[goodsID] = row = Tables.Goods_goods.GetBeanById(goodsID);
        return row;
    }

    /// <summary>The character that a number in a cell stands for. High numbers stand for the same characters with a shield.</summary>
    public int GetNewID(int goodsID) => IsShield(goodsID) ? goodsID - LastUnshielded : goodsID;

    public bool IsShield(int goodsID) => goodsID > LastUnshielded;

    /// <summary>Whether a character is a treasure monster.</summary>
    public bool IsTreasure(int goodsID) => goodsID is 4063 or 4064 or 4065 or 5109;

    /// <summary>Fills the room from its grids, and lets its monsters come.</summary>
    public void CreateAllGoods()
    {
        if (!IsSpecialRoom())
            for (var x = 0; x < width; x++)
                for (var y = 0; y < height; y++)
                {
                    if (tiledata![x, y] > 0)
                        CreateOneGoods(tiledata[x, y], x, y, isWorld: false, doorIndex: -1);
                    if (overlaydata![x, y] > 0)
                        CreateOneGoods(overlaydata[x, y], x, y, isWorld: false, doorIndex: -1);
                }

        if (IsLightRoom() && !IsOpenDoor())
            CreateLight();
        else
            RemoveLightBuff();
        if (IsContinueHunting() && IsOpenDoor())
            SequencePool.Get().Wait(3).Call(ContinueHunting);
        if (!IsTowerRoom())
            CloseTowerUI();
        DealTrap();
        DealWater();
        CreateRandomGoods();
        StartMonsters();
    }

    /// <summary>
    /// Creates the monster or thing that a number in a cell stands for. With isWorld, x and y are a position and not a cell.
    /// </summary>
    /// <param name="doorIndex">The door through which a monster comes, or the number of a treasure monster; -1 for neither.</param>
    public void CreateOneGoods([IdOf("Goods_goods")] int goodsID, int x, int y, bool isWorld, int doorIndex)
    {
        switch (GetGoodType(goodsID))
        {
            case MapGoodType.Goods or MapGoodType.Goods2 or MapGoodType.LightGoods or MapGoodType.Born or MapGoodType.Target:
            case MapGoodType.Event when !LocalSave.Instance.Resumption.CheckOffer():
                CreateGoodNotTrap(goodsID, x, y);
                break;
            case MapGoodType.Tower when IsOpenDoor():
                // The tower stays in the room, but does not fight any more.
                CreateEntityOneWorld(MonsterDataAt(goodsID, x, y), static tower => tower.StopMove());
                break;
            case MapGoodType.Soldier or MapGoodType.Boss or MapGoodType.Tower when !IsOpenDoor():
                entityCount++;
                var monster = MonsterDataAt(goodsID, x, y);
                if (isWorld)
                {
                    monster.x = x;
                    monster.y = y;
                }

                monster.bShield = IsShield(goodsID);
                monster.bTreasure = IsTreasure(goodsID);
                monster.m_idx = doorIndex;
                monster.m_DoorIndex = doorIndex;
                CreateEntityOneWorld(monster);
                break;
        }
    }

    /// <summary>Creates a thing or a monster for a command of the battle.</summary>
    public void ServerCreateOneGoods([IdOf("Goods_goods")] int goodsID, int x, int y)
    {
        switch (GetGoodType(goodsID))
        {
            case MapGoodType.Goods or MapGoodType.Goods2:
            case MapGoodType.Event when !LocalSave.Instance.Resumption.CheckOffer():
                CreateGoodNotTrap(goodsID, x, y);
                break;
            case MapGoodType.Soldier or MapGoodType.Boss or MapGoodType.Tower:
                CreateEntityOneWorld(MonsterDataAt(goodsID, x, y));
                break;
        }
    }

    /// <summary>Creates a thing, unless it is a moving trap or water. Those are made by DealTrap and DealWater.</summary>
    public void CreateGoodNotTrap([IdOf("Goods_goods")] int goodsID, int x, int y)
    {
        if (goodsID is not (WaterID or (>= TrapUpStart and <= TrapRightEnd)))
            CreateGood(goodsID, x, y);
    }

    /// <summary>
    /// Puts a thing into the room that is not on its map, such as the reward of an event, on the nearest free cell that no trap reaches.
    /// </summary>
    public void CreateGoodExtra([IdOf("Goods_goods")] int goodsID, int x, int y)
    {
        var cell = GetNearestHarmless(new(x, y));
        CreateGoodNotTrap(goodsID, cell.x, cell.y);
    }

    /// <summary>
    /// Takes a thing from the cache or makes one, gives it the components that its row names, and puts it on its cell.
    /// </summary>
    public void CreateGood([IdOf("Goods_goods")] int goodsID, int x, int y, Action<SceneObject>? onLoaded = null)
    {
        if (GetGoodType(goodsID) == MapGoodType.Born)
            goodsID = BornGoodsId;
        if (GetGoods(goodsID) is not { } row)
            return;
        GameLogic.GoodsGet(GoodsPath + row.ResName, goods =>
        {
            foreach (var script in row.ScriptDataList)
                AddScript(goods, row, script);
            AddToRoom(goods, goodsID);
            goods.Transform.LocalPosition = GetWorldPositionUnscale(x, y);
            if (GetGoodType(goodsID) == MapGoodType.Event && goods.GetComponent<Sleeper>() is null)
                goods.GetOrAddComponent<CallingArrow>();
            if (GetGoodType(goodsID) is MapGoodType.Event or MapGoodType.Collection)
                Save.RoomChance.NoteCell(goodsID, new(x, y));
            onLoaded?.Invoke(goods);
        });
    }

    /// <summary>Puts an event or a book where it stood before an interruption, and a new one on a free cell at some distance.</summary>
    /// <param name="maxRadius">How far from the hero a new one may stand; 0 for anywhere.</param>
    private void CreateGoodAgain([IdOf("Goods_goods")] int goodsID, float maxRadius, float minRadius)
    {
        var oldCell = isContinue2 ? Save.RoomChance.FindCell(goodsID) : null;
        var (x, y) = oldCell ?? GetRanEmptyPos(maxRadius, minRadius);
        CreateGood(goodsID, x, y);
    }

    /// <summary>Makes a pickup. The callback has to place it.</summary>
    public void CreateFood(string path, Action<SceneObject> onLoaded) => GameLogic.EffectGet(path, pickup =>
    {
        mFoodsList.Add(pickup);
        onLoaded(pickup);
    });

    /// <summary>Places the random things from the row of the room. Each entry has the goods, a number and a chance in per cent.</summary>
    public void CreateRandomGoods()
    {
        if (levelMain?.GoodsConfig is not { } config)
            return;
        var freeCells = GetCellsApart();
        foreach (var entry in config)
        {
            if (entry.IntArray is not [var count, var chancePercent, ..])
                continue;
            for (var i = 0; i < count; i++)
                if (GameRandom.Range(0, 100) <= chancePercent)
                    PlaceOnFreeCell(entry.KeyInt, freeCells);
        }
    }

    public void CreateDropGood([IdOf("Goods_goods")] int dropGoodID)
    {
        var (x, y) = GetRanEmptyPos(maxRadius: 5, minRadius: 3);
        CreateGoodExtra(dropGoodID, x, y);
    }

    public void RemoveGoods(SceneObject goods) => RemoveGoodsList(goods);

    /// <summary>Removes a thing from the room. Its row tells how many of its kind are kept for the next room.</summary>
    public void RemoveGoodsList(SceneObject goods)
    {
        var spareCount = 0;
        if (goods.Exists() && goodsByName.TryGetValue(goods.Name, out var goodsID))
            spareCount = Math.Max(0, GetGoods(goodsID)?.CacheNum ?? 0);
        mGoodsList.Remove(goods);
        GameLogic.GoodsCache(goods, spareCount);
    }

    public void ClearCurrentyGoods()
    {
        for (var i = mGoodsList.Count - 1; i >= 0; i--)
            RemoveGoodsList(mGoodsList[i]);
        mGoodsList.Clear();
    }

    public void ClearCurrentyFoods()
    {
        for (var i = mFoodsList.Count - 1; i >= 0; i--)
            GameLogic.EffectCache(mFoodsList[i]);
        mFoodsList.Clear();
    }

    public void RemoveCurrentyFoods(SceneObject pickup)
    {
        var index = mFoodsList.LastIndexOf(pickup);
        if (index < 0)
            return;
        mFoodsList.RemoveAt(index);
        GameLogic.EffectCache(pickup);
    }

    private bool IsEvent(SceneObject goods) => GetGoodType(goodsByName.GetValueOrDefault(goods.Name)) == MapGoodType.Event;

    /// <summary>Whether it is a lamp that has not vanished.</summary>
    private bool IsLamp(SceneObject goods) =>
        goods.Exists() && GetGoodType(goodsByName.GetValueOrDefault(goods.Name)) == MapGoodType.LightGoods;

    private CreateData MonsterDataAt(int goodsID, int x, int y)
    {
        var entityID = GetNewID(goodsID);
        var position = GetWorldPosition(x, y);
        return new() { entityid = entityID, m_bElite = heromode_is_elite(entityID), v = new(x, y), x = position.X, y = position.Z };
    }

    private static void AddScript(SceneObject goods, Goods_goods row, Goods_goods.DynamicScriptData script)
    {
        if ((script.ScriptPath == "" ? goods : goods.Find(script.ScriptPath)) is not { } target)
            return;
        // A thing from the pool already has its components.
        var component = target.Components.FirstOrDefault(existing => existing.GetType().Name == script.ScriptName)
            ?? target.AddComponent(script.ScriptName);
        if (component is null)
            Debug.LogError($"CreateGood fail  GoodsID:{row.GoodID},ScriptName{script.ScriptName}");
        if (component is not PauseObject pauseObject)
            return;
        pauseObject.SetArgs(script.Args?.ToArray());
        try
        {
            pauseObject.InitAwake();
        }
        catch (Exception e)
        {
            Debug.LogError($"{script.ScriptName} of goods {row.GoodID} did not start", e);
        }
    }

    /// <summary>Adds a thing to the lists and to the node of the room.</summary>
    private void AddToRoom(SceneObject goods, int goodsID)
    {
        mGoodsList.Add(goods);
        goodsByName.TryAdd(goods.Name, goodsID);
        GameTools.SetParentNormal(goods.Transform, mRoomCtrl?.GoodsParent.Transform);
    }

    private void PlaceOnFreeCell([IdOf("Goods_goods")] int goodsID, List<RoomCell> freeCells)
    {
        var cell = GetRoomXY(default);
        if (goodsID is < FirstCentral or > LastCentral)
        {
            if (freeCells.Count > 0)
            {
                var index = GameRandom.Range(0, freeCells.Count);
                cell = freeCells[index];
                freeCells.RemoveAt(index);
            }
            else
            {
                RandomItem(default(Vector3), height, out int x, out int y);
                cell = new(x, y);
            }
        }

        CreateOneGoods(goodsID, cell.x, cell.y, isWorld: false, doorIndex: -1);
    }
}
