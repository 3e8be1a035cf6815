using ClientLogic.NetPacket;
using Game.Save;
using Told = ClientLogic.NetPacket.PDWorldClientToClientSC.CMD_DEFINE;

namespace LocalServer;

/// <summary>
/// The basket that pets and their food come in. It opens for free after a pause, else for draws; each draw also brings points.
/// </summary>
internal static class Basket
{
    /// <summary>The basket's number among the chests.</summary>
    public const int Chest = 2;

    /// <summary>The ways to open the basket.</summary>
    private const int Free = 0, One = 1, Ten = 5;

    private const int PointsPerDraw = 10;

    public static void Open(Request r)
    {
        var choice = r.Number(1, min: Free, max: Ten);
        var row = r.Server.Rules.LotteryBabyBox.GetBeanById(1) ?? throw new Refusal(RefusalCode.Closed, "there is no basket");
        if (choice == Free)
            TakeFree(r, row.Time);
        else if (choice is One or Ten)
            r.Pay(Currency.PetDraws, choice == One ? 1 : PetRules.TenDraws(r.Server.Rules, r.Player.Vip, r.Server.Now));
        else
            throw new Refusal(RefusalCode.Argument, $"the basket does not open in way {choice}");
        var draws = choice == Ten ? 10 : 1;
        var points = new LocalSave.RewardData(Rewards.Money, Currency.PetPoints, PointsPerDraw * draws);
        r.GiveTogether([.. Enumerable.Range(0, draws).SelectMany(_ => Drops.Open(r, row.SingleDrop)), points],
            ITEM_NOTICE_TYPE.INT_LOTTERY_BABY_REWARD);
        r.Answer(Told.CMD_CHARGE_WISHING, Chest, choice, 0, 0, r.Server.Now,
            r.Player.Run.WishingingLotteryBigCount1, r.Player.Run.WishingingLotteryBigCount2, r.Player.Run.WishingingLotteryBigCount3);
        r.Count(Deed.Wish, draws, what: Chest);
        r.Count(Deed.BasketWish, draws);
    }

    private static void TakeFree(Request r, int pause)
    {
        var run = r.Player.Run;
        if (pause <= 0 || r.Server.Now < run.LotteryType3FreeTime + 60L * pause)
            throw new Refusal(RefusalCode.TooEarly, $"the last free draw was at {run.LotteryType3FreeTime}");
        run.LotteryType3FreeTime = (int)r.Server.Now;
    }
}
