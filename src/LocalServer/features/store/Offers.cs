using System.Collections.Frozen;
using ClientLogic.Data;
using Game.Save;
using TableTool;
using static ClientLogic.GameCommon.PRECISE_GIFT_OPT;
using static ClientLogic.GameCommon.PRECISE_GIFT_UPDATA;
using static ClientLogic.NetPacket.PDWorldClientToClientSC.CMD_DEFINE;
using Command = ClientLogic.NetPacket.PDClientToWorldClientCS.CMD_DEFINE;

namespace LocalServer;

/// <summary>Offers to a single player, which last for some hours. He gets them when he has reached something, or with an event.</summary>
internal static class Offers
{
    /// <summary>What the client can ask for an offer.</summary>
    private const int Open = (int)PRECISE_GIFT_OPT_ACTIVE, Buy = (int)PRECISE_GIFT_OPT_CHECK, Clean = (int)PRECISE_GIFT_OPT_CLEAN;

    /// <summary>What the client is told of an offer.</summary>
    private const int Bought = (int)PRECISE_GIFT_UPDATA_COUNT,
        Opened = (int)PRECISE_GIFT_UPDATA_TIME, Cleaned = (int)PRECISE_GIFT_UPDATA_CLEAN;

    /// <summary>Kinds of offers, by what brings them.</summary>
    private const int OnWeekends = 3, AfterDefeats = 4, AtMilestones = 7, OfMonth = 8;

    /// <summary>The PayType of offers that are paid with leaves.</summary>
    private const int ForLeaves = 0;

    /// <summary>The condition that the player has been given equipment of a certain quality.</summary>
    private const string FoundEquipment = "[获得装备]";

    /// <summary>How many records a player has for offers, and for kinds of packs.</summary>
    private const int OfferRecords = 100, PackRecords = 5;

    /// <summary>The kind of offers that comes and goes with an event, by the number of the event.</summary>
    private static readonly FrozenDictionary<int, int> kindsByEvent = new Dictionary<int, int>
    {
        [GameEvent.BlossomPacks] = 6,
        [GameEvent.Colours] = 10,
        [GameEvent.OpeningDays] = 11,
        [GameEvent.OpeningDays2] = 11,
        [GameEvent.Attack] = 12,
        [GameEvent.Attack2] = 12,
    }.ToFrozenDictionary();

    /// <summary>The offer of a card that comes with a festival or a season, by the number of the event.</summary>
    private static readonly FrozenDictionary<int, int> cardOffers = new Dictionary<int, int>
    {
        [GameEvent.Kites] = 901,
        [GameEvent.Drums] = 902,
        [GameEvent.Season] = 903,
        [GameEvent.Season2] = 904,
    }.ToFrozenDictionary();

    public static void Register(HandlerTable on) => on.Command(Command.CMD_PRECISE_GIFT_OPT, HandleOffer);

    public static Buyer GetBuyer(this Request request) => BuyerOf(request.Server, request.Player);

    /// <summary>The order for an offer that costs leaves.</summary>
    public static StallOrder CreateOrder(Request request, long gift)
    {
        var offer = request.Server.Rules.PreciseGift.GetAllBeans().Find(row => row.GiftID == gift && row.PayType == ForLeaves)
            ?? throw new Refusal(RefusalCode.Closed, $"there is no offer {gift} for leaves");
        CheckOnSale(request.GetBuyer(), offer);
        return new((int)offer.Price, offer.OtherReward, buyer =>
        {
            buyer.Answer(CMD_CHARGE_PAYING, 1);
            Give(buyer, offer);
        });
    }

    /// <summary>
    /// Creates all records of packs and offers. Records that were not added to the lists would be neither saved nor sent.
    /// </summary>
    public static void PrepareEntry(Character player)
    {
        var packs = player.Run.PayGiftData.GiftTypeList;
        var offers = player.Run.PreciseGiftData.GiftList;
        while (packs.GetSize() < PackRecords)
            packs.Update(packs.GetSize(), new LuaPayGiftDataInfo());
        while (offers.GetSize() < OfferRecords)
            offers.Update(offers.GetSize(), new LuaPreciseGiftDataInfo());
    }

    /// <summary>Opens the offers that come with an event.</summary>
    public static void Begin(EventRun run)
    {
        if (kindsByEvent.TryGetValue(run.Event, out var kind))
            Begin(offer => offer.ShowType == kind,
                _ => Calendar.ClosingTime(run.Server.Rules.EventCalendar.GetBeanById(run.Event)!, run.Player, run.OpenedAt));
        if (cardOffers.TryGetValue(run.Event, out var card))
            Begin(offer => offer.ID == card, offer => EndOf(offer, run.Server.Now));

        void Begin(Func<PreciseGift, bool> matches, Func<PreciseGift, uint> endTime)
        {
            foreach (var offer in FindOffers(run.Server, run.Player, matches))
                OpenUntil(run.Player, run.Session, offer, endTime(offer));
        }
    }

    /// <summary>
    /// Tells a player who logs in of the cards that events have opened just now. Their window only opens by itself when he hears of them.
    /// </summary>
    public static void SendNewCards(GameServer server, Session session, Character player)
    {
        const uint loginSeconds = 10;
        foreach (var offer in FindOffers(server, player, static offer => cardOffers.Values.Contains(offer.ID)))
        {
            var record = player.Run.PreciseGiftData.GiftList[offer.GiftID];
            if (record.EndTime != uint.MaxValue && record.EndTime + loginSeconds > EndOf(offer, server.Now))
                SendOpened(session, offer, record);
        }
    }

    /// <summary>
    /// Begins the offers of the weekend and those of the month. Whenever the player comes, they end with the weekend or the month.
    /// </summary>
    public static void BeginDay(GameServer server, Character player, Session? session)
    {
        var today = DateTime.UnixEpoch.AddDays(player.Progress.Day);
        if (today.DayOfWeek is DayOfWeek.Saturday or DayOfWeek.Sunday)
            BeginUntil(today.AddDays(today.DayOfWeek == DayOfWeek.Saturday ? 2 : 1), OnWeekends);
        BeginUntil(today.AddDays(1 - today.Day).AddMonths(1), OfMonth);

        void BeginUntil(DateTime day, int kind)
        {
            var endTime = (uint)(day - DateTime.UnixEpoch).TotalSeconds;
            foreach (var offer in FindOffers(server, player, offer => offer.ShowType == kind))
                if (player.Run.PreciseGiftData.GiftList[offer.GiftID].EndTime != endTime)
                    OpenUntil(player, session, offer, endTime);
        }
    }

    /// <summary>Forgets what the pedlar has sold once his offers are over, so that he brings it again the next time.</summary>
    public static void RestockPedlar(Request request)
    {
        var buyer = request.GetBuyer();
        foreach (var offer in FindOffers(request.Server, request.Player, static offer => offer.ShowType == AfterDefeats))
            if (buyer.RecordOf(offer).BuyCount > 0 && !buyer.IsActive(offer))
                ClearOffer(request, buyer, offer);
    }

    /// <summary>
    /// Lets no offer stay open longer than if it had been opened now, and none wait for a day on which a wrong clock has opened the last
    /// one. Those of the weekend and of the month begin anew.
    /// </summary>
    public static void CorrectLaterTimes(GameServer server, Character player)
    {
        foreach (var offer in FindOffers(server, player, static _ => true))
        {
            var record = player.Run.PreciseGiftData.GiftList[offer.GiftID];
            if (record.EndTime != uint.MaxValue)
                record.EndTime = Math.Min(record.EndTime, EndOf(offer, server.Now));
        }

        var slots = player.Settings.CustomData;
        slots[PlayerSlot.HelpTime] = Math.Min(slots[PlayerSlot.HelpTime], (int)server.Now);
        var daysOpen = (int)((server.Now - server.OpenTime) / TimeOfDay.Day);
        for (var slot = PlayerSlot.MilestoneDay; slot < PlayerSlot.MilestoneDay + PlayerSlot.MilestoneKinds; slot++)
            slots[slot] = Math.Min(slots[slot], daysOpen);
        slots[PlayerSlot.PaidGiftDay] = Math.Min(slots[PlayerSlot.PaidGiftDay], daysOpen - 1); // today's gift is still to come
        BeginDay(server, player, session: null);
    }

    private static void HandleOffer(Request request)
    {
        var action = request.Argument(0, min: Open, max: Clean);
        var giftID = request.Argument(1, max: OfferRecords - 1);
        var buyer = request.GetBuyer();
        var offer = request.Server.Rules.PreciseGift.GetAllBeans().Find(row => row.GiftID == giftID)
            ?? throw new Refusal(RefusalCode.Closed, $"there is no offer {giftID}");
        switch (action)
        {
            case Open:
                OpenEarned(request, buyer, offer);
                break;
            case Buy:
                Sell(request, buyer, offer);
                break;
            case Clean when CanClear(buyer, offer):
                ClearOffer(request, buyer, offer);
                break;
            case Clean when buyer.RecordOf(offer).BuyCount == 0:
                break; // the client has not heard yet that the offer was opened anew, and there is nothing to clear
            default: throw new Refusal(RefusalCode.Argument, $"offer {offer.ID} stays as it is");
        }
    }

    /// <summary>Opens an offer that the player has earned.</summary>
    private static void OpenEarned(Request request, Buyer buyer, PreciseGift offer)
    {
        // One deed can ask for an offer twice. Only the pedlar's offers open again once they are over.
        var isOpen = buyer.IsCurrent(offer) && (offer.ShowType != AfterDefeats || buyer.IsActive(offer));
        if (isOpen)
            return;
        if (offer.IsOpen != 1 || !IsEarned(request, buyer, offer) || buyer.SecondsLeft(offer) <= 0)
            throw new Refusal(RefusalCode.NotDone, $"offer {offer.ID} does not open");
        OpenUntil(request.Player, request.Session, offer, EndOf(offer, request.Server.Now));
    }

    /// <summary>Sells an offer. Those that cost leaves are paid at the stall, so the client is only told that it may order there.</summary>
    private static void Sell(Request request, Buyer buyer, PreciseGift offer)
    {
        CheckOnSale(buyer, offer);
        if (offer.PayType == ForLeaves && offer.Price > 0)
        {
            request.Answer(CMD_PRECISE_GIFT_CHECK_RESULT, offer.GiftID, 0);
            return;
        }

        request.Pay(offer.Cost.Costs());
        Give(request, offer);
    }

    /// <summary>Whether the record of an offer can be cleared. An offer that is still open, or that opens only once, keeps it.</summary>
    private static bool CanClear(Buyer buyer, PreciseGift offer)
    {
        var opensAgain = offer.ShowType is AfterDefeats or AtMilestones;
        return !buyer.IsCurrent(offer) || (opensAgain && !buyer.IsActive(offer));
    }

    private static void ClearOffer(Request request, Buyer buyer, PreciseGift offer)
    {
        buyer.RecordOf(offer).CleanUp();
        request.Answer(CMD_PRECISE_GIFT_DATA_UPDATA, Cleaned, offer.GiftID);
    }

    private static IEnumerable<PreciseGift> FindOffers(GameServer server, Character player, Func<PreciseGift, bool> matches)
    {
        PrepareEntry(player);
        return server.Rules.PreciseGift.GetAllBeans().Where(offer => offer.IsOpen == 1 && matches(offer) && offer.GiftID < OfferRecords);
    }

    private static uint EndOf(PreciseGift offer, uint now) => now + (uint)Math.Max(offer.Hours, 1) * TimeOfDay.Hour;

    private static void OpenUntil(Character player, Session? session, PreciseGift offer, uint endTime)
    {
        var record = player.Run.PreciseGiftData.GiftList[offer.GiftID];
        if (record.BuyCount > 0)
            session?.SendResult(CMD_PRECISE_GIFT_DATA_UPDATA, Cleaned, offer.GiftID);
        record.BuyCount = 0;
        record.EndTime = endTime;
        record.UpdateTime = (uint)offer.UpdateTime;
        SendOpened(session, offer, record);
    }

    private static void SendOpened(Session? session, PreciseGift offer, LuaPreciseGiftDataInfo record) =>
        session?.SendResult(CMD_PRECISE_GIFT_DATA_UPDATA, Opened, offer.GiftID, record.EndTime, record.UpdateTime);

    /// <summary>Whether the player has earned an offer. Only the client knows which equipment he has been told of.</summary>
    private static bool IsEarned(Request request, Buyer buyer, PreciseGift offer)
    {
        if (offer.ShowType == AfterDefeats)
            return request.Player.Settings.CustomData[PlayerSlot.DefeatsSinceHelp] > 0;
        return offer.Condition is [{ StrValue: FoundEquipment }, ..] || buyer.IsMet(offer.Condition);
    }

    private static void CheckOnSale(Buyer buyer, PreciseGift offer)
    {
        if (!buyer.IsCurrent(offer) || !buyer.IsOnSale(offer))
            throw new Refusal(RefusalCode.Closed, $"offer {offer.ID} is not open");
        if (buyer.IsSoldOut(offer))
            throw new Refusal(RefusalCode.SoldOut, $"offer {offer.ID} was bought {offer.LimitCount} times");
    }

    private static void Give(Request request, PreciseGift offer)
    {
        var record = request.Player.Run.PreciseGiftData.GiftList[offer.GiftID];
        record.BuyCount++;
        request.GiveWithMessage(offer.Reward.Rewards());
        request.Answer(CMD_PRECISE_GIFT_DATA_UPDATA, Bought, offer.GiftID, record.BuyCount);
        request.Count(Deed.StallBargain);
    }

    private static Buyer BuyerOf(GameServer server, Character player) => new(server.Rules, player.Run,
        player.Buildings.List, player.Settings.CustomData.GetBuf(), player.Progress.Level,
        player.Vip.FirstCharge.FirstChargeTime != uint.MaxValue, server.OpenTime, server.Now);
}
