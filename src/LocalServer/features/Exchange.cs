using ClientLogic.Data;
using ClientLogic.NetPacket;
using ClientNet.Common.Collection;
using Game.Save;
using TableTool;
using static ClientLogic.GameCommon.GAME_BUILD_LIST_OPTION_TYPE;

namespace LocalServer;

/// <summary>The festival shop. It sells things for the currencies of events, and materials for diamonds.</summary>
internal static class Exchange
{
    private const int MaxAtOnce = 9999;

    public static void Register(HandlerTable on) => on.Command(GAME_BUILD_LIST_OPTION_BUILD_FESTIVAL_SHOP_BUY_ITEM, Buy);

    private static void Buy(Request request)
    {
        var id = request.Argument(2, max: ushort.MaxValue - 1);
        var times = request.Argument(3, min: 1, max: MaxAtOnce);
        if (request.Server.Rules.FestivalShop.GetBeanById(id) is not { } offer || !IsOpen(request, offer))
            throw new Refusal(RefusalCode.Closed, $"offer {id} is not open");
        var purchase = CountPurchase(request.Player.Shop.FestivalItemList, offer, times);
        request.Pay(offer.ConsumeSet.Costs().Select(cost => cost.Times(times)));
        ulong itemGuid = 0;
        foreach (var part in offer.RewardList.Rewards())
            if (part.type == Rewards.Item)
                itemGuid = Goods.Give(request, part.id, part.Times(times).count, Rewards.ShownAsMessage);
            else
                request.Credit(part.id, part.Times(times).count, Rewards.ShownAsMessage);
        request.Session.SendPacket<PDShopItem>(GAME_PACKET_LIST.PE_SHOP_ITEM_SC, answer =>
        {
            answer.CmdID = (byte)PDShopItem.DEFINE.PDShopItemType_1;
            answer.ItemInfo.ShopID = purchase.ShopID;
            answer.ItemInfo.ItemNum = purchase.ItemNum;
            answer.ItemInfo.TotalNum = purchase.TotalNum;
        });
        request.Answer(GAME_BUILD_LIST_OPTION_BUILD_FESTIVAL_SHOP_BUY_ITEM, 0, id, times, 0, 0, (long)itemGuid);
        if (offer.ShopType == FestivalShop.MaterialShop) // these lie at the stall, not at a festival
            request.Count(Deed.StallBargain, times);
    }

    private static bool IsOpen(Request request, FestivalShop offer)
    {
        if (offer.CarnivalID >= 0 && !request.Player.Events.IsOpen(offer.CarnivalID))
            return false;
        return offer.IsOpenIn(request.Player.Run.GetMaxWeeks(Station.Story))
            && request.Player.Vip.PassportFineFood.Level >= offer.NeededBakingLevel
            && IsEarned(request, offer);
    }

    /// <summary>Whether the player has the renown for an offer, and the day of the attack has come on which it opens.</summary>
    private static bool IsEarned(Request request, FestivalShop offer)
    {
        var rules = request.Server.Rules;
        if (DefenceEdition.RenownGiftCount(rules, request.Player.Run.GuardTribe) < offer.NeededRenown)
            return false;
        if (offer.NeededWaveDay < 1)
            return true;
        var attackBegin = request.Player.Events.Opened[offer.CarnivalID];
        return DefenceEdition.WaveOf(rules, request.Server.OpenTime, attackBegin, request.Server.Now) is not { } wave
            || wave.Day >= offer.NeededWaveDay - 1;
    }

    /// <summary>Counts a purchase. It is refused if the player would have bought the offer too often.</summary>
    private static ShopItemInfoEx CountPurchase(CustomArray<ShopItemInfoEx> purchases, FestivalShop offer, int times)
    {
        var key = new ShopItemInfoEx { ShopID = (ushort)offer.ID };
        var index = purchases.Find(key);
        if (index < 0)
            index = purchases.Add(key);
        if (index < 0 || offer.PurchasesLeft(purchases[index].ItemNum, purchases[index].TotalNum) < times)
            throw new Refusal(RefusalCode.SoldOut, $"offer {offer.ID} is not to be had {times} times more");
        var purchase = purchases[index];
        purchase.ItemNum += times;
        purchase.TotalNum += times;
        return purchase;
    }
}
