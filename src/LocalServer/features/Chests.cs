using static Game.Save.LocalSave;
using Ask = ClientLogic.NetPacket.PDClientToWorldClientCS.CMD_DEFINE;
using Told = ClientLogic.NetPacket.PDWorldClientToClientSC.CMD_DEFINE;

namespace LocalServer;

/// <summary>
/// The two chests of the shop. A draw is free from time to time; else it costs a draw that the player has been given, or
/// diamonds. The great chest holds its best piece after so many draws at the latest.
/// </summary>
internal static class Chests
{
    private const int Small = 0, Great = 1;
    private const int Free = 0, ForDraw = 1, ForDiamonds = 2, Five = 3, Ten = 4, TenForDraws = 5, ForVideo = 6;
    private const int Video = 13;
    private const int Best = 5; // a quality

    public static void Register(HandlerTable on) => on.Command(Ask.CMD_CHARGE_WISHING, r =>
    {
        // LATER: the chests of pets and of events
        var chest = r.Number(0, Small, Great);
        var way = r.Number(1, Free, ForVideo);
        var draws = Pay(r, chest, way);
        var goods = new List<RewardData>();
        for (var i = 0; i < draws; i++)
            goods.AddRange(Open(r, chest));
        r.Show(goods);
        var run = r.Player.Run;
        r.Answer(Told.CMD_CHARGE_WISHING, chest, way, goods.Find(thing => thing.type == Rewards.Item)?.id ?? 0, 0, r.Server.Now,
            run.WishingingLotteryBigCount1, run.WishingingLotteryBigCount2, run.WishingingLotteryBigCount3);
        r.Count(Deed.Draw, draws);
        r.Count(Deed.Wish, draws, what: chest);
        if (chest == Great)
            r.Count(Deed.OakWish, draws);
    });

    /// <summary>How many draws are paid for.</summary>
    private static int Pay(Request r, int chest, int way)
    {
        var (run, isSmall, prices) = (r.Player.Run, chest == Small, PricesOf(r, chest));
        switch (way)
        {
            case Free:
                ref var last = ref isSmall ? ref run.LotteryType1FreeTime : ref run.LotteryType2FreeTime;
                if (r.Server.Now < last + 60L * prices.Pause)
                    throw new Refusal(RefusalCode.TooEarly, $"the last free draw was at {last}");
                last = (int)r.Server.Now;
                return 1;
            case ForDraw or TenForDraws:
                var count = way == ForDraw ? 1 : 10;
                r.Pay(isSmall ? Currency.SmallDraws : Currency.GreatDraws, count);
                return count;
            case ForDiamonds:
                ref var today = ref isSmall ? ref run.WishingingLottery1 : ref run.WishingingLottery2;
                r.Pay(Currency.Diamonds, At(ThisWeek(r, prices.One), today));
                today++;
                return 1;
            case Five or Ten:
                r.Pay(Currency.Diamonds, ThisWeek(r, way == Five ? prices.Five : prices.Ten));
                return way == Five ? 5 : 10;
            default:
                if (!isSmall)
                    throw new Refusal(RefusalCode.Closed, "the great chest opens for no video");
                r.SpendVideo(Video);
                return 1;
        }
    }

    private static Prices PricesOf(Request r, int chest)
    {
        var rules = r.Server.Rules;
        if (chest == Small && rules.Box_SilverNormalBox.GetBeanById(1) is { } small)
            return new(small.Price1, small.Price5, small.Price10, small.Time);
        if (chest == Great && rules.Box_SilverBox.GetBeanById(1) is { } great)
            return new(great.Price1, great.Price5, great.Price10, great.Time);
        throw new Refusal(RefusalCode.Closed, $"there is no chest {chest}");
    }

    /// <summary>Prices and promises go by the player's highest journey.</summary>
    private static T ThisWeek<T>(Request r, T[] list) => At(list, r.Player.Run.GetMaxWeeks(0));

    /// <summary>The last entry of a list holds for all later places.</summary>
    private static T At<T>(T[] list, int place) => list.Length > 0
        ? list[Math.Clamp(place, 0, list.Length - 1)]
        : throw new Refusal(RefusalCode.Closed, "the chest has no price");

    private static List<RewardData> Open(Request r, int chest)
    {
        var (run, rules) = (r.Player.Run, r.Server.Rules);
        if (chest == Small)
            return [.. Drops.Open(r, rules.Box_SilverNormalBox.GetBeanById(1)!.SingleDrop)];
        var box = rules.Box_SilverBox.GetBeanById(1)!;
        run.WishingingLotteryBigCount2++;
        var isDue = ThisWeek(r, box.BigDropCount) is > 0 and var promised && run.WishingingLotteryBigCount2 >= promised;
        List<RewardData> goods = [.. Drops.Open(r, isDue ? box.PurpleDrop : box.SingleDrop)];
        if (isDue || goods.Exists(thing => thing.type == Rewards.Item && rules.Equip_equip.GetBeanById(thing.id)?.Quality >= Best))
            run.WishingingLotteryBigCount2 = 0;
        return goods;
    }

    /// <summary>The prices by journeys.</summary>
    /// <param name="One">For one draw, by how many there were today.</param>
    /// <param name="Pause">Minutes between two free draws.</param>
    private sealed record Prices(int[][] One, int[] Five, int[] Ten, int Pause);
}
