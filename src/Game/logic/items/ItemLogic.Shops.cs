using ClientLogic.Data;
using ClientLogic.NetPacket;

namespace ClientLogic.Logic;

/// <summary>What the player has bought, and the offers of shops that change their goods.</summary>
public sealed partial class ItemLogic
{
    private readonly PlayerDBShopBox shops = new();

    public PlayerDBShopBox GetPlayerDBShopBox() => shops;

    /// <summary>Forgets all purchases of an offer, whatever their key.</summary>
    public void Shop_CleanUpShopItem(ushort shopID, int randKey)
    {
        foreach (var item in shops.ItemList.AsSpan())
            if (item.ShopID == shopID)
                item.CleanUp();
        shops.ItemList.Shrink();
    }

    public void FestivalReset_Shop(int carnivalID, FESTIVAL_RESET_TYPE resetType) =>
        shops.Reset(LocalModelManager.Instance.FestivalShop, carnivalID, resetType);

    private void OnShopItemBox(PDShopItemBox packet)
    {
        shops.CopyFrom(packet.Box);
        GetGraphicInterface().OnGetShopBox();
    }

    private void OnRandShopOnResult(PDRandShop packet) => Store(shops.RandShopList, packet.ShopInfo);

    private void OnShopItem(PDShopItem packet)
    {
        var item = packet.ItemInfo;
        if (packet.CmdID == (byte)PDShopItem.DEFINE.PDShopItemType_0)
            Store(shops.ItemList, item);
        else if (packet.CmdID == (byte)PDShopItem.DEFINE.PDShopItemType_1)
            Store(shops.FestivalItemList, new ShopItemInfoEx { ShopID = item.ShopID, ItemNum = item.ItemNum, TotalNum = item.TotalNum });
    }

    /// <summary>Puts a record in the place of the one with the same key, or adds it.</summary>
    private static void Store<T>(CustomArray<T> list, T record) where T : class, ICustomArray, new()
    {
        var index = list.Find(record);
        if (index >= 0)
            list[index].CopyFrom(record);
        else
            list.Add(record);
    }
}
