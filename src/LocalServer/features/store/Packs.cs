using System.Collections.Frozen;
using TableTool;
using static ClientLogic.NetPacket.PDWorldClientToClientSC.CMD_DEFINE;
using Command = ClientLogic.NetPacket.PDClientToWorldClientCS.CMD_DEFINE;

namespace LocalServer;

/// <summary>Sells packs. The player gets those for diamonds at once, and orders those for leaves at the stall.</summary>
internal static class Packs
{
    private const byte ForLeaves = 0, ForDiamonds = 1;
    private const int CountedByRun = 4; // the record of packs whose count only a new run of their event clears

    /// <summary>The constant that lists the packs of an event.</summary>
    private static readonly FrozenDictionary<int, int> lists = new Dictionary<int, int>
    {
        [GameEvent.KitePacks] = Tuning.KitePacks,
        [GameEvent.DrumPacks] = Tuning.DrumPacks,
        [GameEvent.SeasonEve] = Tuning.EvePacks,
        [GameEvent.SeasonEve2] = Tuning.EvePacks,
    }.ToFrozenDictionary();

    /// <summary>The constant that lists the packs of a weekend event. These packs are counted by the week.</summary>
    private static readonly FrozenDictionary<int, int> weekendListConstants = new Dictionary<int, int>
    {
        [GameEvent.Weekend] = Tuning.WeekendPacks,
        [GameEvent.Weekend2] = Tuning.WeekendPacks2,
    }.ToFrozenDictionary();

    public static void Register(HandlerTable on)
    {
        on.Command(Command.CMD_PAY_GIFT_CHECK, Buy);
        on.Command(Command.CMD_PAY_GIFT_RESET_BUY_COUNT, RenewEdition);
    }

    /// <summary>The order for a pack that costs leaves.</summary>
    /// <param name="renewal">When the purchases of the pack are counted anew. This and the number of the gift name the pack.</param>
    /// <param name="choice">The content that the player has chosen, if the pack has a choice.</param>
    public static StallOrder CreateOrder(Request request, long renewal, long giftID, long choice)
    {
        // The numbers are only made to fit an int: there are no packs at the limits.
        var pack = FindOnSale(request, (int)Math.Clamp(renewal, -1, 99), (int)Math.Clamp(giftID, -1, 99));
        if (pack.PayType != ForLeaves)
            throw new Refusal(RefusalCode.Closed, $"pack {renewal}/{giftID} is not sold for leaves");
        return new((int)pack.Price, pack.OtherReward, buyer =>
        {
            buyer.Answer(CMD_CHARGE_PAYING, 1);
            Give(buyer, pack, choice);
        });
    }

    /// <summary>
    /// Clears the counts of an event's packs when a festival or the eve of a season opens, so that they can be bought again in each run.
    /// </summary>
    public static void ClearCounts(EventRun run)
    {
        if (!lists.TryGetValue(run.Event, out var constant))
            return;
        var counts = run.Player.Run.PayGiftData.GiftTypeList[CountedByRun];
        foreach (var pack in run.Server.Rules.Config_config.GetValueList(constant)
            .Select(run.Server.Rules.PayGift.GetBeanById).OfType<PayGift>())
        {
            counts.FlagList.Set(pack.GiftID, 0);
            run.SendResult(CMD_PAY_GIFT_COUNT_UPDATA, pack.ResetType, pack.GiftID, 0);
        }
    }

    /// <summary>
    /// Sells a pack for diamonds. If the pack costs leaves, the answer only confirms that it is on sale. The client then orders it at the
    /// stall.
    /// </summary>
    private static void Buy(Request request)
    {
        var renewal = request.Argument(0, max: 4);
        var giftID = request.Argument(1, max: 99);
        var isForVideo = request.FlagArgument(2);
        var pack = FindOnSale(request, renewal, giftID);
        var canDouble = pack.ResetType == request.Server.Constant(Tuning.DoubledPackGroup)
            && pack.GiftID == request.Server.Constant(Tuning.DoubledPackNumber);
        if (isForVideo && !canDouble)
            throw new Refusal(RefusalCode.Closed, $"pack {pack.ID} does not go with a video");
        if (pack.PayType == ForLeaves && pack.Price > 0)
        {
            request.Answer(CMD_PAY_GIFT_CHECK_RESULT, renewal, giftID, 0, request.RawArgument(3));
            return;
        }

        if (isForVideo)
            request.SpendVideo(VideoFor.DoubledPack);
        request.Pay(pack.Costs.Costs());
        Give(request, pack, request.RawArgument(3), isForVideo ? 2 : 1);
    }

    private static void RenewEdition(Request request)
    {
        var renewal = request.Argument(0, max: 4);
        var giftID = request.Argument(1, max: 99);
        var counts = request.Player.Run.PayGiftData.GiftTypeList[renewal];
        if (request.Server.Rules.PayGift.GetPayGiftInfo(renewal, giftID) is not { } pack
            || counts.FlagUpdateList[giftID] == pack.UpdateTime)
            throw new Refusal(RefusalCode.Argument, $"pack {renewal}/{giftID} has no new edition");
        RestartCount(request, pack);
    }

    /// <summary>Finds a pack that the player can buy now. Any other is refused.</summary>
    private static PayGift FindOnSale(Request request, int renewal, int giftID)
    {
        var buyer = request.GetBuyer();
        if (request.Server.Rules.PayGift.GetPayGiftInfo(renewal, giftID) is not { } pack
            || !buyer.IsOnSale(pack) || pack.PayType is not (ForLeaves or ForDiamonds) || !IsOfToday(request, pack))
            throw new Refusal(RefusalCode.Closed, $"pack {renewal}/{giftID} is not on sale");
        if (buyer.IsSoldOut(pack))
            throw new Refusal(RefusalCode.SoldOut, $"pack {pack.ID} was bought {pack.LimitCount} times");
        return pack;
    }

    /// <summary>Whether the event of a pack is still open: the player's window may show the pack until after midnight.</summary>
    private static bool IsOfToday(Request request, PayGift pack)
    {
        var events = lists.Concat(weekendListConstants)
            .Where(list => request.Server.Rules.Config_config.GetValueList(list.Value).Contains(pack.ID)).ToList();
        return events.Count == 0 || events.Exists(list => request.Player.Events.IsOpen(list.Key));
    }

    private static void Give(Request request, PayGift pack, long choice, int times = 1)
    {
        var contents = pack.HasChoice ? pack.RewardEx1?.Where(entry => entry.KeyInt == choice).ToArray() : pack.Reward1;
        if (contents is not { Length: > 0 })
            throw new Refusal(RefusalCode.Argument, $"pack {pack.ID} has no choice {choice}");
        request.GiveWithMessage([.. contents.Rewards().Select(reward => reward.Times(times))]);
        var counts = request.Player.Run.PayGiftData.GiftTypeList[pack.ResetType];
        if (counts.FlagUpdateList[pack.GiftID] != pack.UpdateTime)
            RestartCount(request, pack);
        counts.FlagList.Set(pack.GiftID, (byte)Math.Min(counts.FlagList[pack.GiftID] + 1, byte.MaxValue));
        request.Answer(CMD_PAY_GIFT_COUNT_UPDATA, pack.ResetType, pack.GiftID, counts.FlagList[pack.GiftID]);
        request.Count(Deed.StallBargain);
    }

    /// <summary>Begins the count of a pack anew: it has a new edition.</summary>
    private static void RestartCount(Request request, PayGift pack)
    {
        var counts = request.Player.Run.PayGiftData.GiftTypeList[pack.ResetType];
        counts.FlagList.Set(pack.GiftID, 0);
        counts.FlagUpdateList.Set(pack.GiftID, pack.UpdateTime);
        request.Answer(CMD_PAY_GIFT_RESET_BUY_COUNT, pack.ResetType, pack.GiftID, pack.UpdateTime);
    }
}
