using ClientLogic.Logic;
using TableTool;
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
    private const int SmallDraws = 4, GreatDraws = 5; // currencies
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
        r.Answer(Told.CMD_CHARGE_WISHING, chest, way, goods.Find(thing => thing.type == 0)?.id ?? 0, 0, r.Server.Now,
            run.WishingingLotteryBigCount1, run.WishingingLotteryBigCount2, run.WishingingLotteryBigCount3);
        r.Count(QUEST_HOOK_EVENT.QHE_ON_PAYMENT_ITEM, draws);
    });

    /// <summary>How many draws are paid for.</summary>
    private static int Pay(Request r, int chest, int way)
    {
        var (run, rules) = (r.Player.Run, r.Server.Rules);
        var (small, great) = (chest == Small ? rules.Box_SilverNormalBox.GetBeanById(1) : null, chest == Great ? rules.Box_SilverBox.GetBeanById(1) : null);
        if (small is null && great is null)
            throw new Refusal(RefusalCode.Closed, $"there is no chest {chest}");
        switch (way)
        {
            case Free:
                var last = chest == Small ? run.LotteryType1FreeTime : run.LotteryType2FreeTime;
                if (r.Server.Now < last + 60L * (small?.Time ?? great!.Time))
                    throw new Refusal(RefusalCode.TooEarly, $"the last free draw was at {last}");
                _ = chest == Small ? run.LotteryType1FreeTime = (int)r.Server.Now : run.LotteryType2FreeTime = (int)r.Server.Now;
                return 1;
            case ForDraw or TenForDraws:
                var count = way == ForDraw ? 1 : 10;
                r.Pay(chest == Small ? SmallDraws : GreatDraws, count);
                return count;
            case ForDiamonds:
                var today = chest == Small ? run.WishingingLottery1 : run.WishingingLottery2;
                r.Pay(Currency.Diamonds, ThisWeek(r, ThisWeek(r, small?.Price1 ?? great!.Price1) ?? [], today));
                _ = chest == Small ? run.WishingingLottery1++ : run.WishingingLottery2++;
                return 1;
            case Five or Ten:
                r.Pay(Currency.Diamonds, ThisWeek(r, way == Five ? small?.Price5 ?? great!.Price5 : small?.Price10 ?? great!.Price10));
                return way == Five ? 5 : 10;
            default:
                if (chest != Small)
                    throw new Refusal(RefusalCode.Closed, "the great chest opens for no video");
                r.SpendVideo(Video);
                return 1;
        }
    }

    /// <summary>Prices and promises go by the player's highest journey; the last one holds for all later ones.</summary>
    private static T? ThisWeek<T>(Request r, T[] list, int? place = null) => list.Length == 0
        ? throw new Refusal(RefusalCode.Closed, "the chest has no price")
        : list[Math.Clamp(place ?? r.Player.Run.GetMaxWeeks(0), 0, list.Length - 1)];

    private static List<RewardData> Open(Request r, int chest)
    {
        var (run, rules) = (r.Player.Run, r.Server.Rules);
        if (chest == Small)
            return [.. Drops.Open(r, rules.Box_SilverNormalBox.GetBeanById(1)!.SingleDrop)];
        var box = rules.Box_SilverBox.GetBeanById(1)!;
        run.WishingingLotteryBigCount2++;
        var isDue = ThisWeek(r, box.BigDropCount) is > 0 and var promised && run.WishingingLotteryBigCount2 >= promised;
        List<RewardData> goods = [.. Drops.Open(r, isDue ? box.PurpleDrop : box.SingleDrop)];
        if (isDue || goods.Exists(thing => thing.type == 0 && rules.Equip_equip.GetBeanById(thing.id)?.Quality >= Best))
            run.WishingingLotteryBigCount2 = 0;
        return goods;
    }
}
