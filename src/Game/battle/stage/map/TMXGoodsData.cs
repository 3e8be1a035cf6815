namespace Game.Battle;

/// <summary>Things of a room that the game knows by themselves.</summary>
public enum TMXGoodsType
{
    None = 0,
    Obstacle_Stone = 1,
    Obstacle_Fence = 2,
    Obstacle_Water = 101,
    Food_HP_OneGrid = 301,
    Food_Gold_1 = 303,
    Food_Exp_1 = 304,
    Food_Exp_10 = 305,
}

/// <summary>Groups of things, by their numbers.</summary>
public enum TMXGoodsParentType
{
    None = 0,
    Obstacle_GroundUp = 1,
    Obstacle_GroundDown = 2,
    Through_Trap = 3,
    Food = 4,
    Equip = 5,
}

/// <summary>
/// What stands on a cell of the room. It decides who can pass: nobody through stones, and only flying fighters over water.
/// </summary>
public sealed class TMXGoodsData
{
    public TMXGoodsType Type;
    public TMXGoodsParentType ParentType;
    public int TypeId;
    public int GoodsID;
    public int x;
    public int y;

    public TMXGoodsData()
    {
    }

    public TMXGoodsData(int goodsID, int typeID)
    {
        SetGoodsId(goodsID);
        Init(typeID);
    }

    public void SetGoodsId(int goodsID) => GoodsID = goodsID;

    public void Init(int typeID)
    {
        TypeId = typeID;
        Type = (TMXGoodsType)typeID;
        ParentType = typeID switch
        {
            <= 99 => TMXGoodsParentType.Obstacle_GroundUp,
            <= 199 => TMXGoodsParentType.Obstacle_GroundDown,
            <= 299 => TMXGoodsParentType.Through_Trap,
            <= 399 => TMXGoodsParentType.Food,
            <= 899 => TMXGoodsParentType.Equip,
            _ => ParentType,
        };
    }

    public bool IsEmpty() => ParentType is not (TMXGoodsParentType.Obstacle_GroundUp or TMXGoodsParentType.Obstacle_GroundDown);
}
