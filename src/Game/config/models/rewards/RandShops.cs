namespace TableTool;

/// <summary>A shop whose goods change, and what new ones cost.</summary>
[TableRow]
public sealed partial class RandShop
{
    public int ID = -1; // shop
    public int RefreshTime = -1; // seconds
    public int RefreshTimesMax = -1; // renewals, -1 any
    public int FreeTimes = -1; // free ones
    [Entries] public int[] DeductValue = []; // diamonds for the next
}

/// <summary>Something that a shop with changing goods may sell.</summary>
[TableRow]
public sealed partial class Shop
{
    public int ID = -1;
    public int ShopType = -1; // 1 the snail, 2 opening days
    [IdOf("Equip_equip")] public int ItemID = -1;
    public int StackNum = -1; // how many
    public int Currency = -1; // price in
    public int Price = -1; // worth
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
