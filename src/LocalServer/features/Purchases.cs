/*
 * Handles one command that exchanges an offer of the shop table for gold or stamina. Exchange
 * finds the row, and its shop type and the two flags choose a paid purchase, a free gift or a
 * video reward. The chosen method checks its conditions, takes the payment or video, updates the
 * counters in the player's run and returns an amount. Exchange alone credits that amount and sends
 * the closing answer, so a refusal thrown on the way credits nothing.
 */
using Game.Save;
using TableTool;
using Command = ClientLogic.NetPacket.PDClientToWorldClientCS.CMD_DEFINE;
using Result = ClientLogic.NetPacket.PDWorldClientToClientSC.CMD_DEFINE;

namespace LocalServer;

/// <summary>Sells gold and stamina for diamonds, and gives free gifts of gold from time to time.</summary>
internal static class Purchases
{
    private const int GoldShop = 1, StaminaShop = 3; // values of ShopType

    public static void Register(HandlerTable on) => on.Command(Command.CMD_CHARGE_EXCHANGE, Exchange);

    private static void Exchange(Request request)
    {
        var offer = request.Argument(0);
        var isFree = request.FlagArgument(1);
        var isForVideo = request.FlagArgument(2);
        var row = request.Server.Rules.Shop_Shop.GetBeanById(offer)
            ?? throw new Refusal(RefusalCode.Argument, $"offer {offer} is not sold");
        // The order of the cases matters. Gold with the free flag is a gift, and without it a
        // purchase, even if the video flag is set. For stamina the video flag is tested first, so
        // free stamina without a video is refused.
        var amount = row.ShopType switch
        {
            GoldShop when isFree => ClaimFreeGold(request, row, isForVideo),
            GoldShop => Buy(request, row, (int)row.RealPrice),
            StaminaShop when isForVideo => request.SpendVideo(VideoFor.Stamina).GetInt("RewardValue", 0),
            StaminaShop when !isFree => BuyStamina(request, row),
            _ => throw new Refusal(RefusalCode.Closed, $"offer {offer} is not sold in this way"),
        };
        request.Credit(row.ProductId, amount);
        request.Answer(Result.CMD_CHARGE_EXCHANGE, offer, request.RawArgument(1), request.RawArgument(2));
    }

    private static int Buy(Request request, Shop_Shop row, int price)
    {
        if (price <= 0)
            throw new Refusal(RefusalCode.Closed, $"offer {row.ID} has no price");
        request.Pay(row.PriceType, price);
        var purchaseCounts = request.Player.Run.StoneMoneyCountList;
        // A negative SubProductType means that the purchase has no counter.
        if (row.SubProductType >= 0)
            purchaseCounts.Set((byte)row.SubProductType, (byte)(purchaseCounts[row.SubProductType] + 1));
        request.Count(Deed.StallBargain);
        return row.ProductNum;
    }

    /// <summary>Sells stamina. The price rises with each purchase of the day. With the pass the player can buy more often.</summary>
    private static int BuyStamina(Request request, Shop_Shop row)
    {
        var run = request.Player.Run;
        // The count is also the index of the price. With a BuyCount of 3 and a bonus of 2, counts
        // 0 to 4 may buy and 5 is refused; a price list without an entry for the count ends the
        // sale sooner.
        if (run.VigourCount >= row.BuyCount + request.PrivilegeBonus(Privilege.StaminaPurchases)
            || row.OtherPrice.EntryAt(run.VigourCount) is not { } price)
            throw new Refusal(RefusalCode.SoldOut, $"offer {row.ID} was bought {run.VigourCount} times today");
        request.Pay(row.PriceType, price.IntValue);
        // Raised only after Pay has returned, so a failed payment does not move the player on to
        // the next price.
        run.VigourCount++;
        request.Count(Deed.StallBargain);
        return row.ProductNum;
    }

    /// <summary>Gives a free gift of gold, which comes back after some time. A video doubles it.</summary>
    private static int ClaimFreeGold(Request request, Shop_Shop row, bool isForVideo)
    {
        var kind = (byte)row.SubProductType;
        var now = (int)request.Server.Now;
        var isForPlayer = kind switch
        {
            FreeGold.ForAll => true,
            FreeGold.ForWeekCard => request.Player.Vip.MonthCardList[PaidCard.Week].IsValidTime(PaidCard.Week, request.Server.Now),
            FreeGold.ForPass => request.Player.Vip.Passport.BuyTime >= 1,
            _ => false,
        };
        if (!isForPlayer || row.RefreshTime <= 0 || (isForVideo && kind != FreeGold.ForAll))
            throw new Refusal(RefusalCode.Closed, $"offer {row.ID} is not free for this player");
        var gifts = FreeGold.Of(request.Player.Run, row, now);
        if (gifts.GiftsLeft(row) < 1)
            throw new Refusal(RefusalCode.TooEarly, $"all {row.BuyCount} gifts of offer {row.ID} are taken");
        // The first gift of a round starts the wait; later gifts keep that start and do not
        // prolong it.
        var waitingSince = gifts.Taken == 0 ? now : gifts.WaitingSince;
        // The video is spent after the checks above, so their refusals do not use it up.
        if (isForVideo)
            request.SpendVideo(VideoFor.Gold);
        // The client gets the numbers before this gift is taken, and counts it by itself.
        request.Answer(Result.CMD_SHOP_SHOP_REFRESH_TIME, kind, waitingSince, gifts.Taken);
        request.Player.Run.FreeStoneRefreshTime.Set(kind, waitingSince);
        request.Player.Run.FreeStoneMoneyCountList.Set(kind, (byte)(gifts.Taken + 1));
        return isForVideo ? 2 * row.ProductNum : row.ProductNum;
    }
}
