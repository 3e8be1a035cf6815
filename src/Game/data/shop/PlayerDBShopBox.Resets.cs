using ClientLogic.Logic;

namespace ClientLogic.Data;

/// <summary>Forgets purchases of those offers that can be bought again after a while.</summary>
public sealed partial class PlayerDBShopBox
{
    /// <summary>Begins a new day in the shops without a festival.</summary>
    /// <param name="offers">What they sell. Some of it can be bought once a day.</param>
    public void OnDailyReset(LocalModel<Shop, int> offers)
    {
        foreach (var item in ItemList.AsSpan())
            if (offers.GetBeanById(item.ShopID)?.BuyLimitType is [{ StrValue: "[每日刷新]" }, ..])
                item.CleanUp();
        ItemList.Shrink();
        foreach (var shop in RandShopList.AsSpan())
            shop.OnDailyReset();
    }

    /// <param name="offers">What the shops of festivals sell.</param>
    /// <param name="carnival">The event whose goods are concerned; only for the first type.</param>
    /// <param name="type">Which goods begin anew.</param>
    public void Reset(LocalModel<FestivalShop, int> offers, int carnival, FESTIVAL_RESET_TYPE type)
    {
        for (var i = FestivalItemList.GetSize() - 1; i >= 0; i--)
        {
            var item = FestivalItemList[i];
            if (offers.GetBeanById(item.ShopID) is not { } offer)
                continue;
            var canRemove = ResetItem(item, offer);
            if (canRemove)
                FestivalItemList.Remove(i);
        }

        FestivalItemList.Shrink();

        // True when nothing of the purchase has to be kept.
        bool ResetItem(ShopItemInfoEx item, FestivalShop offer) => type switch
        {
            FESTIVAL_RESET_TYPE.FESTIVAL_RESET_TYPE_0 => offer.CarnivalID == carnival,
            FESTIVAL_RESET_TYPE.FESTIVAL_RESET_TYPE_1 => HasOption(offer, "[周重置]") && ResetCount(item),
            FESTIVAL_RESET_TYPE.FESTIVAL_RESET_TYPE_2 => HasOption(offer, "[每日重置]") && ResetCount(item),
            FESTIVAL_RESET_TYPE.FESTIVAL_RESET_TYPE_3 => HasOption(offer, "[保卫部落重置]"),
            _ => true,
        };
    }

    private static bool HasOption(FestivalShop offer, string flag) =>
        offer.Option?.FirstOrDefault(option => option.KeyStr == flag)?.IntValue == 1;

    /// <summary>Counts from 0 again. True when the item was never bought, so that nothing of it has to be kept.</summary>
    private static bool ResetCount(ShopItemInfoEx item)
    {
        item.ItemNum = 0;
        return item.TotalNum < 1;
    }
}
