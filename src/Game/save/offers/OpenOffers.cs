using Game.Battle;
using static ClientLogic.GameCommon.PRECISE_GIFT_OPT;

namespace Game.Save;

/// <summary>
/// The offers that are open for the player. When something happens that an offer waits for, the server is asked to open it.
/// </summary>
public sealed partial class OpenOffers(LocalSave save)
{
    /// <summary>The ShowType of an offer: where or when it is shown.</summary>
    public const int Several = 1, Single = 2, Weekend = 3, AfterDefeats = 4,
        OfCharacter = 5, AtMilestones = 7, OfTheMonth = 8, Cards = 9, InOpeningDays = 11, InDefence = 12;

    /// <summary>The server keeps records only for offers with a GiftID below this number.</summary>
    private const int MaxOffers = 100;

    /// <summary>Rows of Config_config: two lists of packs, and the seconds between two offers of help.</summary>
    private const int MonthPacksRow = 10035, DefencePacksRow = 10097, HelpPauseRow = 8201;

    private static IEnumerable<PreciseGift> All => Tables.PreciseGift.GetAllBeans().Where(static offer => offer.GiftID < MaxOffers);

    private static List<int> DefencePacks => Tables.Config_config.GetValueList(DefencePacksRow);

    private static LocalModelManager Tables => LocalModelManager.Instance;

    /// <summary>The pack of the month; -1 when none is open.</summary>
    public int CurrentMonthPack
    {
        get
        {
            var buyer = save.Buyer;
            var packs = Tables.Config_config.GetValueList(MonthPacksRow);
            return packs.FirstOrDefault(id => FindOpen(buyer, id, OfTheMonth) is { } offer && !buyer.IsSoldOut(offer), -1);
        }
    }

    /// <summary>
    /// The pack that is sold while the tribe is attacked; -1 for none. When one is sold out the next one follows. The last one stays.
    /// </summary>
    public int CurrentDefencePack
    {
        get
        {
            var buyer = save.Buyer;
            var packs = DefencePacks;
            return packs.FirstOrDefault(IsNext, -1);

            bool IsNext(int id) => FindOpen(buyer, id, InDefence) is { } offer && (id == packs[^1] || !buyer.IsSoldOut(offer));
        }
    }

    /// <summary>Seconds until the help after defeats ends; -1 when there is none.</summary>
    public int HelpSecondsLeft => save.CustomData[PlayerSlot.HelpOffer] > 0 ? SecondsLeft(AfterDefeats) : -1;

    /// <summary>Set until the player has seen the offers of this weekend, and again when there are new ones.</summary>
    public bool HasNews
    {
        get
        {
            if (!save.HaveShowForwardGift3)
                return true;
            var buyer = save.Buyer;
            return All.DistinctBy(static offer => offer.GiftID)
                .Any(offer => offer.ShowType is Weekend or Cards && buyer.IsActive(offer) && !buyer.IsCurrent(offer));
        }
    }

    public static PreciseGift? FindRow(int id) => Tables.PreciseGift.GetBeanById(id);

    /// <summary>Whether an offer is open and not sold out.</summary>
    public bool CanBuy(int id)
    {
        var buyer = save.Buyer;
        return FindRow(id) is { } offer && buyer.IsOnSale(offer) && !buyer.IsSoldOut(offer);
    }

    /// <summary>The open offers of a kind in their order.</summary>
    public List<int> OpenIdsOf(int kind, bool withoutSoldOut)
    {
        var buyer = save.Buyer;
        return [.. Open(buyer, kind).Where(offer => !withoutSoldOut || !buyer.IsSoldOut(offer))
            .OrderBy(static offer => offer.Sort).Select(static offer => offer.ID)];
    }

    /// <summary>The first of the open offers of a kind, which the home screen shows; null when there is none.</summary>
    public PreciseGift? FirstOf(int kind)
    {
        var buyer = save.Buyer;
        return All.Where(offer => offer.IsOpen == 1 && offer.ShowType == kind && buyer.IsOnSale(offer)).MinBy(static offer => offer.Sort);
    }

    /// <summary>Seconds until the first of the open offers ends; -1 when none is open.</summary>
    public int SecondsLeft(params int[] kinds)
    {
        var buyer = save.Buyer;
        return (int)Open(buyer, kinds).Where(offer => !kinds.Contains(AfterDefeats) || !buyer.IsSoldOut(offer))
            .Select(buyer.OpenSecondsLeft).DefaultIfEmpty(-1).Min();
    }

    [ForScripts]
    public bool IsAnyOfCharacter(List<int> ids)
    {
        var buyer = save.Buyer;
        return All.Any(offer => offer is { IsOpen: 1, ShowType: OfCharacter }
            && ids.Contains(offer.ID) && buyer.IsCurrent(offer) && buyer.SecondsLeft(offer) > 0);
    }

    /// <summary>Opens the offers whose condition is met by what has just happened.</summary>
    /// <param name="condition">The kind of condition that it can meet.</param>
    /// <param name="value">The new number, for conditions that name a range.</param>
    public void Trigger(string condition, int value) =>
        TriggerAll((buyer, offer) => offer.Condition is [var first, ..] && buyer.IsMetBy(first, condition, value));

    /// <summary>Opens all offers whose conditions the player meets already.</summary>
    public void TriggerReached() => TriggerAll(static (buyer, offer) => buyer.IsMet(offer.Condition));

    /// <summary>Asks the server to forget its records of offers of which there is a new edition.</summary>
    public void ForgetOldEditions()
    {
        var buyer = save.Buyer;
        foreach (var offer in All.Where(offer => buyer.RecordOf(offer).UpdateTime != uint.MaxValue && !buyer.IsCurrent(offer)))
            save.base_lg.PreciseGift_Opt(PRECISE_GIFT_OPT_CLEAN, offer.GiftID, arg: -1);
    }

    /// <summary>Opens the packs that are sold while the tribe is attacked. Called when a defence begins.</summary>
    public void OpenDefencePacks()
    {
        var buyer = save.Buyer;
        foreach (var offer in DefencePacks.Select(FindRow).OfType<PreciseGift>())
        {
            if (offer is not { IsOpen: 1, ShowType: InDefence } || !buyer.IsMet(offer.Condition))
                return;
            var isOpen = buyer.IsCurrent(offer) && buyer.IsActive(offer);
            if (offer.GiftID != byte.MaxValue && !isOpen && buyer.SecondsLeft(offer) > 0)
                Reopen(buyer, offer);
        }
    }

    /// <summary>Offers help to a player who has lost several times in a journey, once a day at most.</summary>
    public void OfferHelp(int station, int week)
    {
        var now = (long)TimeAPI.GetTime();
        if (!CanOfferHelp(station, now))
            return;
        var journey = save.RunData.GetMaxWeeks(station) + 1;
        var help = Tables.WeeksDieGift.GetAllBeans()
            .Find(row => row.StationType == station && row.WeekID == journey && row.WeekGiftIDNew is { Length: > 0 });
        if (help is not { WeekGiftIDNew: [{ IntArray: { Length: > 1 } gifts } giftEntry, ..] })
            return;
        if (save.CustomData[PlayerSlot.DefeatsSinceHelp] < giftEntry.KeyInt)
            return;
        // After the single offers the last number is the chance, in ten thousandths.
        if (GameLogic.Random(0, 10_000) > gifts[^1])
            return;
        var offers = FindHelpOffers([.. gifts[..^1], giftEntry.IntValue]);
        if (offers.Count == 0)
            return;
        foreach (var offer in offers)
            save.base_lg.PreciseGift_Opt(PRECISE_GIFT_OPT_ACTIVE, offer, arg: -1);
        save.SetCustomData(PlayerSlot.HelpTime, (int)now);
        save.SetCustomData(PlayerSlot.HelpOffer, help.ID);
        save.SetCustomData(PlayerSlot.HelpSort, help.Sort);
        save.SetCustomData(PlayerSlot.DefeatsSinceHelp, 0);
        save.base_lg.DieTimes_Reset(station, week, stageID: -1);
    }

    /// <summary>Whether the player has chosen a stage, and help was offered neither today nor within the last pause.</summary>
    private bool CanOfferHelp(int station, long now)
    {
        var stage = station switch
        {
            Station.Story => save.CustomData[PlayerSlot.Chapter],
            Station.HeroRoad => save.CustomData[PlayerSlot.HeroStage] + 1,
            _ => 0,
        };
        var lastHelpTime = (long)save.CustomData[PlayerSlot.HelpTime];
        var opened = (long)save.GetServerOpenTime();
        return stage >= 1 && now >= lastHelpTime + Tables.Config_config.GetValue<int>(HelpPauseRow)
            && (now - opened) / TimeAPI.Day > (lastHelpTime - opened) / TimeAPI.Day;
    }

    /// <summary>
    /// Finds the offers of help that can be opened. When the player has bought one that has closed since, there is no help, and the last
    /// one is forgotten.
    /// </summary>
    /// <returns>The numbers by which the server keeps the offers.</returns>
    private List<int> FindHelpOffers(int[] ids)
    {
        var buyer = save.Buyer;
        var offers = new List<int>();
        foreach (var id in ids.Where(static id => id > 0).Distinct())
        {
            if (FindRow(id) is not { IsOpen: 1, ShowType: AfterDefeats, GiftID: not byte.MaxValue } offer || buyer.IsActive(offer))
                continue;
            if (buyer.IsSoldOut(offer))
            {
                save.SetCustomData(PlayerSlot.HelpOffer, 0);
                save.SetCustomData(PlayerSlot.HelpSort, 0);
                return [];
            }

            if (buyer.SecondsLeft(offer) > 0)
                offers.Add(offer.GiftID);
        }

        return offers;
    }

    /// <summary>An offer of a kind, if the server has opened it and it is on sale; null otherwise.</summary>
    private static PreciseGift? FindOpen(Buyer buyer, int id, int kind)
    {
        if (FindRow(id) is not { IsOpen: 1, GiftID: < MaxOffers } offer || offer.ShowType != kind)
            return null;
        var wasOpened = buyer.RecordOf(offer).UpdateTime != uint.MaxValue;
        return wasOpened && buyer.IsOnSale(offer) ? offer : null;
    }

    private static IEnumerable<PreciseGift> Open(Buyer buyer, params int[] kinds) =>
        All.Where(offer => offer.IsOpen == 1 && kinds.Contains(offer.ShowType) && buyer.IsCurrent(offer) && buyer.IsOnSale(offer));

    private void TriggerAll(Func<Buyer, PreciseGift, bool> isReached)
    {
        var buyer = save.Buyer;
        foreach (var offer in All.Where(offer => offer is { IsOpen: 1, ShowType: not AtMilestones }
            && !buyer.IsCurrent(offer) && isReached(buyer, offer) && buyer.SecondsLeft(offer) > 0))
            save.base_lg.PreciseGift_Opt(PRECISE_GIFT_OPT_ACTIVE, offer.GiftID, arg: -1);
    }

    /// <summary>Asks the server to open an offer, after it has forgotten the record of an earlier edition.</summary>
    private void Reopen(Buyer buyer, PreciseGift offer)
    {
        if (buyer.RecordOf(offer).UpdateTime != uint.MaxValue)
            save.base_lg.PreciseGift_Opt(PRECISE_GIFT_OPT_CLEAN, offer.GiftID, arg: 1);
        save.base_lg.PreciseGift_Opt(PRECISE_GIFT_OPT_ACTIVE, offer.GiftID, arg: -1);
    }
}
