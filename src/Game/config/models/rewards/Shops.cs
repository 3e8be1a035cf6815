namespace TableTool;

/// <summary>Something that the shop always sells.</summary>
[TableRow]
public sealed partial class Shop_Shop
{
    public int ID = -1;
    public int ShopType = -1;
    public int[]? ShowCond, CloseCond;
    public int Position = -1;
    public int ProductType = -1, ProductId = -1, ProductNum = -1;
    public int PriceType = -1;
    public string? SKU, SKUiOS;
    public float RealPrice; // in the currency of PriceType, not in money
    public float PriceAndroid, PriceiOS;
    [Rewards] public DBCKeyValue[]? FirstReward, SignRewardSet; // of the first purchase, of each day
    public int SubProductType = -1;
    public int BuyCount = -1;
    public int RefreshTime = -1;
    public DBCKeyValue[]? OtherPrice; // by how often it was bought
    public float OldPrice;
    public DBCKeyValue[]? OtherReward;

    /// <summary>The price for money on this kind of device.</summary>
    public float GetShowPrice() => PriceAndroid;
}

public sealed class Shop_ShopModel(LocalModelManager tables) : LocalModel<Shop_Shop, int>(tables)
{
    public const int FirstGoldPack = 101, GoldPackCount = 3;

    public Shop_Shop? GetGoldPack(int index) => GetBeanById(FirstGoldPack + index);

    /// <summary>What a pack of gold costs in diamonds; 0 for a pack that there is not.</summary>
    public int get_buy_gold_diamond(int index) =>
        index is >= 0 and < GoldPackCount ? (int)(GetGoldPack(index)?.RealPrice ?? 0) : 0;
}

/// <summary>Something that the mysterious trader of a battle may sell.</summary>
[TableRow]
public sealed partial class Shop_MysticShop
{
    public int ID = -1;
    [Entries] public int[] HeroMode = [], WeekID = [], Stage = []; // where it is sold
    public int ShopType = -1;
    [Entries] public int[] Position = []; // places on the trader's table, from 1
    public int ProductType = -1, ProductId = -1, ProductNum = -1;
    public int PriceType = -1, Price = -1;
    public int Weights = -1;
    public int AdProb = -1;
    public int Discount = -1; // the price on the hero road, in per cent of the usual one

    /// <summary>What the trader asks for it in a mode.</summary>
    public int PriceIn(int mode) => mode == Station.HeroRoad ? (int)MathF.Ceiling(Price * Discount / 100f) : Price;
}

/// <summary>How often each kind of trader comes in a chapter.</summary>
[TableRow]
public sealed partial class Shop_MysticShopShow
{
    public int ID = -1;
    public int[]? ShopTypeProb;
}
