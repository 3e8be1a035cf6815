namespace TableTool;

/// <summary>A shop whose goods change, and what new ones cost.</summary>
[TableRow]
public sealed partial class RandShop
{
    public int ID = -1;
    public int RefreshTime = -1; // seconds until new goods come by themselves
    public int RefreshTimesMax = -1; // how often the player can ask for new goods; -1: no limit
    public int FreeTimes = -1; // how often that is free
    [Entries] public int[] DeductValue = []; // the diamonds that it costs the first time, the second and so on
}

/// <summary>Something that a shop with changing goods may sell.</summary>
[TableRow]
public sealed partial class Shop
{
    public const byte SnailShop = 1;

    public int ID = -1;
    public int ShopType = -1; // SnailShop, or 2 for the sale of a server's first days
    [IdOf("Equip_equip")] public int ItemID = -1;
    public int StackNum = -1; // how many are sold at once
    public int Currency = -1; // of both prices
    public int Price = -1; // without the discount
    public int DiscountPrice = -1;
    public DBCKeyValue[]? BuyLimitType; // [每日刷新] counted by the day
}

/// <summary>What a diamond is worth in gold, by how far the player is.</summary>
[TableRow]
public sealed partial class Shop_Gold
{
    public int Level = -1; // highest chapter
    public float Price; // gold for one diamond
}
