/*
 * Settles the price of an opening first, as a free draw, one PetDraws ticket or the price of ten,
 * and only then opens the drop of the single basket row once per draw. The drops and the pet
 * points are given together, after which the request is answered and the draws are counted.
 * UseFreeDraw keeps the time of the last free draw in the player's run.
 */
using ClientLogic.NetPacket;
using Game.Save;
using Result = ClientLogic.NetPacket.PDWorldClientToClientSC.CMD_DEFINE;

namespace LocalServer;

/// <summary>
/// The basket in which pets and their food come. It opens for free after a pause, and otherwise for tickets. Each draw also brings points.
/// </summary>
internal static class Basket
{
    /// <summary>The basket's number among the chests.</summary>
    public const int Chest = 2;

    /// <summary>The ways to open the basket.</summary>
    private const int Free = 0, OneDraw = 1, TenDraws = 5;

    private const int PointsPerDraw = 10;

    public static void Open(Request request)
    {
        var choice = request.Argument(1, min: Free, max: TenDraws);
        var row = request.Server.Rules.LotteryBabyBox.GetBeanById(1) ?? throw new Refusal(RefusalCode.Closed, "there is no basket");
        // Choices 2 to 4 lie within the range but name no way to open the basket, so the last
        // branch refuses them before anything is drawn.
        if (choice == Free)
            UseFreeDraw(request, row.Time);
        else if (choice is OneDraw or TenDraws)
            request.Pay(Currency.PetDraws,
                choice == OneDraw ? 1 : PetRules.TenDrawsPrice(request.Server.Rules, request.Player.Vip, request.Server.Now));
        else
            throw new Refusal(RefusalCode.Argument, $"the basket does not open in way {choice}");
        // A free draw counts as one, so it brings 10 points, while ten draws bring 100.
        var draws = choice == TenDraws ? 10 : 1;
        var points = new LocalSave.RewardData(Rewards.Money, Currency.PetPoints, PointsPerDraw * draws);
        request.GiveForWindow([.. Enumerable.Range(0, draws).SelectMany(_ => Drops.Open(request, row.SingleDrop)), points],
            ITEM_NOTICE_TYPE.INT_LOTTERY_BABY_REWARD, Rewards.KeptSecret);
        request.Answer(Result.CMD_CHARGE_WISHING, Chest, choice, 0, 0, request.Server.Now,
            request.Player.Run.WishingingLotteryBigCount1, request.Player.Run.WishingingLotteryBigCount2,
            request.Player.Run.WishingingLotteryBigCount3);
        request.Count(Deed.Wish, draws, subject: Chest);
        request.Count(Deed.BasketWish, draws);
    }

    private static void UseFreeDraw(Request request, int pauseMinutes)
    {
        var run = request.Player.Run;
        // A pause of 30 minutes refuses the draw until 1800 seconds after the last one. A pause of
        // zero or less means that there is no free draw.
        if (pauseMinutes <= 0 || request.Server.Now < run.LotteryType3FreeTime + 60L * pauseMinutes)
            throw new Refusal(RefusalCode.TooEarly, $"the last free draw was at {run.LotteryType3FreeTime}");
        run.LotteryType3FreeTime = (int)request.Server.Now;
    }
}
