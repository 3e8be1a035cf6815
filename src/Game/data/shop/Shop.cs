namespace ClientLogic.Data;

/// <summary>What the player has bought, and the offers of the shops that change.</summary>
[DataRecord]
public sealed partial class PlayerDBShopBox
{
    public const int SHOP_ITEM_COUNT_NUM = 200, RAND_SHOP_COUNT = 5, SHOP_FESTIVAL_ITEM_COUNT_NUM = 100;

    [Wire] public readonly CustomArray<ShopItemInfo> ItemList = new(SHOP_ITEM_COUNT_NUM, typeof(ushort));
    [Wire] public readonly CustomArray<RandShopInfo> RandShopList = new(RAND_SHOP_COUNT);
    [Wire] public readonly CustomArray<ShopItemInfoEx> FestivalItemList = new(SHOP_FESTIVAL_ITEM_COUNT_NUM, typeof(ushort));

    /// <summary>The index of an item's purchases, or -1. It finds none from changing shops, because these have a second key.</summary>
    [ForScripts]
    public int FindItemIndex(ushort itemID) => ItemList.Find(new() { ShopID = itemID });

    /// <summary>How often an item was bought; an invalid entry when it never was.</summary>
    public ShopItemInfo FindItem(ushort itemID) => ItemList.FindItem(new() { ShopID = itemID });

    public ShopItemInfoEx FindFestivalItem(ushort itemID) => FestivalItemList.FindItem(new() { ShopID = itemID });

    public RandShopInfo FindRandShop(byte shopType) => RandShopList.FindItem(new() { ShopType = shopType });
}

/// <summary>How often something was bought.</summary>
[DataRecord]
public sealed partial class ShopItemInfo
{
    [Wire, Key] public ushort ShopID = ushort.MaxValue;
    [Wire, Key] public int ShopRandKey = -1; // which offer of a changing shop; else -1
    [Wire] public int ItemNum; // in this period
    [Wire] public int TotalNum;

    public bool IsValid() => ShopID != ushort.MaxValue;
}

/// <summary>How often something was bought in the shops of festivals and seasons.</summary>
[DataRecord]
public sealed partial class ShopItemInfoEx
{
    [Wire, Key] public ushort ShopID = ushort.MaxValue;
    [Wire] public int ItemNum;
    [Wire] public int TotalNum;

    [ForScripts]
    public void CopyFrom(ShopItemInfo source)
    {
        ShopID = source.ShopID;
        ItemNum = source.ItemNum;
        TotalNum = source.TotalNum;
    }
}

/// <summary>A shop whose offers change.</summary>
[DataRecord]
public sealed partial class RandShopInfo
{
    [Wire, Key] public byte ShopType = byte.MaxValue;
    [Wire] public readonly CustomArray<RandShopItemInfo> RandItemList = new(16);
    [Wire] public ushort FlushCount; // times renewed today
    [Wire] public uint LastRandShopTime;

    public void OnDailyReset() => FlushCount = 0;
}

/// <summary>An offer of a shop whose offers change.</summary>
[DataRecord]
public sealed partial class RandShopItemInfo
{
    [Wire, Key] public ushort ShopID = ushort.MaxValue;
    [Wire, Key] public int ShopRandKey = -1;

    [ForScripts]
    public bool IsValid() => ShopID != ushort.MaxValue;
}

/// <summary>One offer of the mall.</summary>
[DataRecord]
public sealed partial class MallItemData
{
    [Wire, Key] public int MallID = -1;
    [Wire] public int ShopType;
    [Wire] public uint ItemID = uint.MaxValue;
    [Wire] public byte ItemStackNum;
    [Wire] public byte BuyNum;
    [Wire] public byte MoneyType = byte.MaxValue;
    [Wire] public int DiscountPrice;
    [Wire] public int Price;
    [Wire] public int Mask;
    [Wire] public uint DiscountStartTime;
    [Wire] public uint DiscountEndTime;
    [Wire] public uint SellStartTime;
    [Wire] public uint SellEndTime;

    /// <summary>The client's own grouping of offers. It is not sent.</summary>
    public int SubType { get; set; } = -1;

    /// <summary>Whether the offer is not on sale now. Without a sale period it always is.</summary>
    [ForScripts]
    public bool IsTimeout(uint nowTime) =>
        SellStartTime < SellEndTime && (nowTime < SellStartTime || nowTime >= SellEndTime);

    /// <summary>The price now; int.MaxValue when the offer is not on sale.</summary>
    [ForScripts]
    public int GetPrice(uint nowTime)
    {
        if (IsTimeout(nowTime))
            return int.MaxValue;
        return nowTime >= DiscountStartTime && nowTime < DiscountEndTime ? DiscountPrice : Price;
    }

    public override string ToString() => $"MallID={MallID},ShopType={ShopType},ItemID={ItemID},MoneyType={MoneyType},Price={Price}";

    partial void OnCleaned() => SubType = -1;
}
