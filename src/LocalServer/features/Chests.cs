using TableTool;
using static ClientLogic.GameCommon.Currency;
using static Game.Save.LocalSave;
using Command = ClientLogic.NetPacket.PDClientToWorldClientCS.CMD_DEFINE;
using Result = ClientLogic.NetPacket.PDWorldClientToClientSC.CMD_DEFINE;

namespace LocalServer;

/// <summary>
/// The two chests of the shop. A draw is free from time to time. Otherwise it costs a ticket for draws, or diamonds. The great chest gives
/// its best piece after a certain number of draws at the latest. Draws from it are also wishes: they fill a box of the week, and count in
/// festivals.
/// </summary>
public static class Chests
{
    private const int SmallChest = 0, GreatChest = 1;

    /// <summary>The ways to pay for draws, as the client numbers them.</summary>
    private const int Free = 0, OneForTicket = 1, OneForDiamonds = 2, FiveForDiamonds = 3,
        TenForDiamonds = 4, TenForTickets = 5, ForVideo = 6;

    /// <summary>So many draws without a piece to wear do not happen by chance.</summary>
    private const int MostRedraws = 50;

    private const int PointsPerWish = 10;
    private const int EpicQuality = 4;

    public static void Register(HandlerTable on)
    {
        on.Command(Command.CMD_CHARGE_WISHING, static request =>
        {
            switch (request.RawArgument(0))
            {
                case Basket.Chest: Basket.Open(request); break;
                case Bay.Chest: Bay.OpenBox(request); break;
                default: Draw(request); break;
            }
        });
        on.Command(Command.CMD_GET_LOTTERY2_EXP_BOX, request =>
        {
            var box = request.Server.Rules.WeeksLotteryBox.GetBeanById(request.Player.Run.GetMaxWeeks(Station.Story))
                ?? throw new Refusal(RefusalCode.Closed, "wishes open no box now");
            request.Pay(ChestPoints, box.ConsumeLotteryExp);
            List<RewardData> content = [.. box.Reward.Rewards().SelectMany(thing => Treasures.Unpack(request, thing))];
            request.GiveForWindow(content, source: Rewards.KeptSecret);
            request.Answer(Result.CMD_GET_LOTTERY2_EXP_BOX);
        });
    }

    /// <summary>The content of the boxes that the player has filled by wishes in a week, and not opened.</summary>
    public static IEnumerable<RewardData> TakeUnclaimed(GameServer server, Character player)
    {
        if (server.Rules.WeeksLotteryBox.GetBeanById(player.Run.GetMaxWeeks(Station.Story)) is not { ConsumeLotteryExp: > 0 } box)
            return [];
        var boxCount = player.Purse.GetAmount(ChestPoints) / box.ConsumeLotteryExp;
        return Enumerable.Repeat(box.Reward.Rewards(), boxCount).SelectMany(static boxRewards => boxRewards);
    }

    /// <summary>Makes a draw. A player who has not got the best piece for long enough gets it now.</summary>
    public static List<RewardData> Open(Request request, Box_SilverBox row)
    {
        var run = request.Player.Run;
        var journey = run.GetMaxWeeks(Station.Story);
        var drawsToBestPiece = row.DrawsToGreatPrize(journey);
        if (drawsToBestPiece < 1)
            return [.. Drops.OpenInJourney(request, row.SingleDrop)];
        run.WishingingLotteryBigCount2++;
        var isDue = run.WishingingLotteryBigCount2 >= drawsToBestPiece;
        List<RewardData> rewards = [.. Drops.OpenInJourney(request, isDue ? row.PurpleDrop : row.SingleDrop)];
        if (isDue || HasPiece(request, rewards, row.GreatPrizeQuality(journey, request.Server.Rules)))
            run.WishingingLotteryBigCount2 = 0;
        return rewards;
    }

    /// <summary>
    /// Makes sure that ten draws from the great chest have an epic piece. If there is none, the last draw is replaced. The answer is the
    /// gift that ten draws at once bring.
    /// </summary>
    public static IEnumerable<RewardData> CompleteTenDraws(Request request, Box_SilverBox row, List<RewardData> rewards)
    {
        if (row.PurpleDrop > 0 && !HasPiece(request, rewards, EpicQuality))
        {
            rewards.RemoveAt(rewards.Count - 1);
            rewards.AddRange(Drops.OpenInJourney(request, row.PurpleDrop));
            request.Player.Run.WishingingLotteryBigCount2 = 0;
        }

        return Drops.Open(request, row.GiftDrop);
    }

    private static void Draw(Request request)
    {
        var run = request.Player.Run;
        var chest = request.Argument(0, min: SmallChest, max: GreatChest);
        var payment = request.Argument(1, min: Free, max: ForVideo);
        var row = (chest == SmallChest ? request.Server.Rules.Box_SilverNormalBox : request.Server.Rules.Box_SilverBox).GetBeanById(1)
            ?? throw new Refusal(RefusalCode.Closed, $"there is no chest {chest}");
        var isFirst = (chest == SmallChest ? run.LotteryType1FreeTime : run.LotteryType2FreeTime) <= 0;
        var draws = Pay(request, chest, payment, row);
        List<RewardData> rewards = [.. Enumerable.Range(0, draws).SelectMany(_ => Open(request, row))];
        // A new player learns what a chest is for when there is something to wear in it.
        var redraws = isFirst && payment == Free ? MostRedraws : 0;
        for (; redraws > 0 && !HasPiece(request, rewards, quality: 0); redraws--)
            rewards = [.. Drops.OpenInJourney(request, row.SingleDrop)];
        if (draws == 10)
            rewards.AddRange(CompleteTenDraws(request, row, rewards));
        request.GiveForWindow(rewards, source: Rewards.KeptSecret);
        if (chest == GreatChest)
            CountWishes(request, draws);
        var firstItem = rewards.Find(static reward => reward.type == Rewards.Item)?.id ?? 0;
        request.Answer(Result.CMD_CHARGE_WISHING, chest, payment, firstItem, 0, request.Server.Now,
            run.WishingingLotteryBigCount1, run.WishingingLotteryBigCount2, run.WishingingLotteryBigCount3);
        request.Count(Deed.ChestDraw, draws);
        request.Count(Deed.Wish, draws, subject: chest);
    }

    private static bool HasPiece(Request request, List<RewardData> rewards, int quality) =>
        rewards.Exists(reward => reward.type == Rewards.Item
            && request.Server.Rules.Equip_equip.GetBeanById(reward.id) is { IsEquipment: true } piece && piece.Quality >= quality);

    /// <summary>Takes the price of a request. Prices depend on the player's highest journey.</summary>
    /// <returns>How many draws he has paid for.</returns>
    private static int Pay(Request request, int chest, int payment, Box_SilverBox row)
    {
        var run = request.Player.Run;
        var isSmall = chest == SmallChest;
        var journey = run.GetMaxWeeks(Station.Story);
        switch (payment)
        {
            case Free:
                ref var lastFreeTime = ref isSmall ? ref run.LotteryType1FreeTime : ref run.LotteryType2FreeTime;
                if (request.Server.Now < lastFreeTime + 60L * row.Time)
                    throw new Refusal(RefusalCode.TooEarly, $"the last free draw was at {lastFreeTime}");
                lastFreeTime = (int)request.Server.Now;
                return 1;
            case OneForTicket or TenForTickets:
                var count = payment == OneForTicket ? 1 : 10;
                request.Pay(isSmall ? SmallDraws : GreatDraws, count);
                return count;
            case OneForDiamonds:
                ref var drawsToday = ref isSmall ? ref run.WishingingLottery1 : ref run.WishingingLottery2;
                PayDiamonds(request, row.SinglePrice(journey, drawsToday));
                drawsToday++;
                return 1;
            case FiveForDiamonds:
                PayDiamonds(request, row.FivePrice(journey));
                return 5;
            case TenForDiamonds:
                var hasCard = request.Player.Vip.MonthCardList[PaidCard.Diamond].IsValidTime(PaidCard.Diamond, request.Server.Now);
                PayDiamonds(request, row.TenPrice(journey, !isSmall && hasCard));
                return 10;
            default:
                if (!isSmall)
                    throw new Refusal(RefusalCode.Closed, "the great chest opens for no video");
                request.SpendVideo(VideoFor.Draw);
                return 1;
        }
    }

    private static void PayDiamonds(Request request, int price)
    {
        if (price < 1)
            throw new Refusal(RefusalCode.Closed, "the chest has no such price");
        request.Pay(Diamonds, price);
    }

    private static void CountWishes(Request request, int draws)
    {
        request.Count(Deed.OakWish, draws);
        request.Credit(ChestPoints, draws * PointsPerWish);
        foreach (var reward in FestivalGoods.OfWishes(request.Player, draws))
            request.Credit(reward.id, reward.count, Rewards.ShownAsMessage);
        var run = request.Player.Run;
        CountFor(GameEvent.KiteWishes, ref run.FestivalBox.Lottery2Count, 0);
        CountFor(GameEvent.BlossomWishes, ref run.FestivalBox.SmallLottery2Count, 1);
        CountFor(GameEvent.DrumWishes, ref run.FestivalBox2.Lottery2Count, 2);

        void CountFor([IdOf("EventCalendar")] int festival, ref int wishes, int festivalNumber)
        {
            if (!request.Player.Events.IsOpen(festival))
                return;
            wishes += draws;
            request.Answer(Result.CMD_LOTTERY2_FESTIVAL_COUNT, wishes, festivalNumber);
        }
    }
}
