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

    private static void Buy(Request r)
    {
        var id = r.Number(2, max: ushort.MaxValue - 1);
        var times = r.Number(3, min: 1, max: MaxAtOnce);
        if (r.Server.Rules.FestivalShop.GetBeanById(id) is not { } offer || !IsOpen(r, offer))
            throw new Refusal(RefusalCode.Closed, $"offer {id} is not open");
        var bought = Count(r.Player.Shop.FestivalItemList, offer, times);
        r.Pay(offer.ConsumeSet.Costs().Select(cost => cost.Times(times)));
        ulong itemGuid = 0;
        foreach (var part in offer.RewardList.Rewards())
            if (part.type == Rewards.Item)
                itemGuid = Goods.Give(r, part.id, part.Times(times).count, Rewards.Handed);
            else
                r.Earn(part.id, part.Times(times).count, Rewards.Handed);
        r.Session.Tell<PDShopItem>(GAME_PACKET_LIST.PE_SHOP_ITEM_SC, a =>
        {
            a.CmdID = (byte)PDShopItem.DEFINE.PDShopItemType_1;
            a.ItemInfo.ShopID = bought.ShopID;
            a.ItemInfo.ItemNum = bought.ItemNum;
            a.ItemInfo.TotalNum = bought.TotalNum;
        });
        r.Answer(GAME_BUILD_LIST_OPTION_BUILD_FESTIVAL_SHOP_BUY_ITEM, 0, id, times, 0, 0, (long)itemGuid);
    }

    private static bool IsOpen(Request r, FestivalShop offer)
    {
        if (offer.CarnivalID >= 0 && !r.Player.Events.IsOpen(offer.CarnivalID))
            return false;
        return offer.IsOpenIn(r.Player.Run.GetMaxWeeks(Station.Story))
            && r.Player.Vip.PassportFineFood.Level >= offer.BakingLevel
            && IsEarned(r, offer);
    }

    /// <summary>Whether the player has the renown for an offer, and the day of the attack has come on which it opens.</summary>
    private static bool IsEarned(Request r, FestivalShop offer)
    {
        var rules = r.Server.Rules;
        if (DefenceEdition.RenownOf(rules, r.Player.Run.GuardTribe) < offer.Renown)
            return false;
        if (offer.WaveDay < 1)
            return true;
        var began = r.Player.Events.Opened[offer.CarnivalID];
        return DefenceEdition.WaveOf(rules, r.Server.OpenTime, began, r.Server.Now) is not { } wave || wave.Day >= offer.WaveDay - 1;
    }

    private static ShopItemInfoEx Count(CustomArray<ShopItemInfoEx> list, FestivalShop offer, int times)
    {
        var key = new ShopItemInfoEx { ShopID = (ushort)offer.ID };
        var index = list.Find(key);
        if (index < 0)
            index = list.Add(key);
        if (index < 0 || offer.LeftOf(list[index].ItemNum, list[index].TotalNum) < times)
            throw new Refusal(RefusalCode.SoldOut, $"offer {offer.ID} is not to be had {times} times more");
        var bought = list[index];
        bought.ItemNum += times;
        bought.TotalNum += times;
        return bought;
    }
}
