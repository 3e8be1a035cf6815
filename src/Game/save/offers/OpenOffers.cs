using Game.Battle;
using static ClientLogic.GameCommon.PRECISE_GIFT_OPT;

namespace Game.Save;

/// <summary>The offers that are open for the player, and which of them wake. The server opens them: here it is asked to.</summary>
public sealed partial class OpenOffers(LocalSave save)
{
    /// <summary>Where offers are shown.</summary>
    public const int Several = 1, Single = 2, Weekend = 3, AfterDefeats = 4,
        OfCharacter = 5, AtMilestones = 7, OfTheMonth = 8, Cards = 9, InDefence = 12;

    private const int MostOffers = 100;

    private const int PacksOfTheMonth = 10035, PacksInDefence = 10097, HelpPause = 8201;

    private static IEnumerable<PreciseGift> All => Tables.PreciseGift.GetAllBeans().Where(static offer => offer.GiftID < MostOffers);

    private static List<int> DefencePacks => Tables.Config_config.GetValueList(PacksInDefence);

    private static LocalModelManager Tables => LocalModelManager.Instance;

    /// <summary>The pack of the month; -1 when none is open.</summary>
    public int NowOfTheMonth
    {
        get
        {
            var buyer = save.Buyer;
            var packs = Tables.Config_config.GetValueList(PacksOfTheMonth);
            return packs.FirstOrDefault(id => Row(id) is { IsOpen: 1, ShowType: OfTheMonth, GiftID: < MostOffers } offer
                && buyer.RecordOf(offer).UpdateTime != uint.MaxValue && !buyer.IsSoldOut(offer) && buyer.IsOnSale(offer), -1);
        }
    }

    /// <summary>
    /// The pack that comes by cart while the tribe is attacked, one after another; -1 for none. The last one stays when it is sold out.
    /// </summary>
    public int NowInDefence
    {
        get
        {
            var buyer = save.Buyer;
            var packs = DefencePacks;
            return packs.FirstOrDefault(id => Row(id) is { IsOpen: 1, ShowType: InDefence, GiftID: < MostOffers } offer
                && buyer.RecordOf(offer).UpdateTime != uint.MaxValue
                && (id == packs[^1] || !buyer.IsSoldOut(offer)) && buyer.IsOnSale(offer), -1);
        }
    }

    /// <summary>Seconds until the help after defeats ends; -1 when there is none.</summary>
    public int SecondsOfHelp => save.CustomData[PlayerSlot.Help] > 0 ? SecondsLeft(AfterDefeats) : -1;

    /// <summary>Set until the player has seen the offers of this weekend, and again when there are new ones.</summary>
    public bool HasNews
    {
        get
        {
            var buyer = save.Buyer;
            return !save.HaveShowForwardGift3
                || All.DistinctBy(static offer => offer.GiftID)
                    .Any(offer => offer.ShowType is Weekend or Cards && buyer.IsActive(offer) && !buyer.IsCurrent(offer));
        }
    }

    public static PreciseGift? Row(int id) => Tables.PreciseGift.GetBeanById(id);

    /// <summary>Whether an offer is still open, and something of it left.</summary>
    public bool CanBuy(int id)
    {
        var buyer = save.Buyer;
        return Row(id) is { } offer && buyer.IsOnSale(offer) && !buyer.IsSoldOut(offer);
    }

    /// <summary>The open offers of a kind in their order.</summary>
    public List<int> Of(int kind, bool withoutSoldOut)
    {
        var buyer = save.Buyer;
        return [.. Open(buyer, kind).Where(offer => !withoutSoldOut || !buyer.IsSoldOut(offer))
            .OrderBy(static offer => offer.Sort).Select(static offer => offer.ID)];
    }

    /// <summary>The offer that the home screen names; null when there is none.</summary>
    public PreciseGift? First(int kind)
    {
        var buyer = save.Buyer;
        return All.Where(offer => offer.IsOpen == 1 && offer.ShowType == kind && buyer.IsOnSale(offer)).MinBy(static offer => offer.Sort);
    }

    /// <summary>Seconds until the first of the open offers ends; -1 when none is open.</summary>
    public int SecondsLeft(params int[] kinds)
    {
        var buyer = save.Buyer;
        return (int)Open(buyer, kinds).Where(offer => !kinds.Contains(AfterDefeats) || !buyer.IsSoldOut(offer))
            .Select(buyer.TimeOf).DefaultIfEmpty(-1).Min();
    }

    [ForScripts]
    public bool IsAnyOfCharacter(List<int> ids)
    {
        var buyer = save.Buyer;
        return All.Any(offer => offer is { IsOpen: 1, ShowType: OfCharacter }
            && ids.Contains(offer.ID) && buyer.IsCurrent(offer) && buyer.SecondsLeft(offer) > 0);
    }

    /// <summary>Something has happened that offers may wait for.</summary>
    public void Wake(string condition, int value) =>
        WakeAll((buyer, offer) => offer.Condition is [var first, ..] && buyer.IsMetBy(first, condition, value));

    /// <summary>Looks for all that the player has reached already.</summary>
    public void WakeReached() => WakeAll(static (buyer, offer) => buyer.IsMet(offer.Condition));

    /// <summary>Forgets offers of which there is a new edition.</summary>
    public void ForgetOld()
    {
        var buyer = save.Buyer;
        foreach (var offer in All.Where(offer => buyer.RecordOf(offer).UpdateTime != uint.MaxValue && !buyer.IsCurrent(offer)))
            save.base_lg.PreciseGift_Opt(PRECISE_GIFT_OPT_CLEAN, offer.GiftID, -1);
    }

    /// <summary>The defence has begun: its packs are there anew.</summary>
    public void RenewDefence()
    {
        var buyer = save.Buyer;
        foreach (var offer in DefencePacks.Select(Row).OfType<PreciseGift>())
        {
            if (offer is not { IsOpen: 1, ShowType: InDefence } || !buyer.IsMet(offer.Condition))
                return;
            if (offer.GiftID != byte.MaxValue && !buyer.IsCurrent(offer) && buyer.SecondsLeft(offer) > 0)
                Renew(buyer, offer);
        }
    }

    /// <summary>After some defeats in a journey help is offered, once a day at most.</summary>
    public void HelpAfter(int station, int week)
    {
        var now = (long)TimeAPI.GetTime();
        if (!MayHelp(station, now))
            return;
        var journey = save.RunData.GetMaxWeeks(station) + 1;
        var help = Tables.WeeksDieGift.GetAllBeans()
            .Find(row => row.StationType == station && row.WeekID == journey && row.WeekGiftIDNew is { Length: > 0 });
        if (help is not { WeekGiftIDNew: [{ IntArray: { Length: > 1 } gifts } first, ..] }
            || save.CustomData[PlayerSlot.DefeatsSinceHelp] < first.KeyInt || GameLogic.Random(0, 10_000) > gifts[^1])
            return;
        var offers = StartHelp([.. gifts[..^1], first.IntValue]);
        if (offers.Count == 0)
            return;
        foreach (var offer in offers)
            save.base_lg.PreciseGift_Opt(PRECISE_GIFT_OPT_ACTIVE, offer, -1);
        save.SetCustomData(PlayerSlot.HelpTime, (int)now);
        save.SetCustomData(PlayerSlot.Help, help.ID);
        save.SetCustomData(PlayerSlot.HelpSort, help.Sort);
        save.SetCustomData(PlayerSlot.DefeatsSinceHelp, 0);
        save.base_lg.DieTimes_Reset(station, week, -1);
    }

    /// <summary>Whether a stage is chosen, and no help was offered today or just before.</summary>
    private bool MayHelp(int station, long now)
    {
        var stage = station switch
        {
            Station.Story => save.CustomData[PlayerSlot.Chapter],
            Station.HeroRoad => save.CustomData[PlayerSlot.HeroStage] + 1,
            _ => 0,
        };
        var last = (long)save.CustomData[PlayerSlot.HelpTime];
        var opened = (long)save.GetServerOpenTime();
        return stage >= 1 && now >= last + Tables.Config_config.GetValue<int>(HelpPause)
            && (now - opened) / TimeAPI.Day > (last - opened) / TimeAPI.Day;
    }

    /// <summary>Looks for offers that can help. When the player has bought one that is not open any more, the help is over.</summary>
    /// <returns>The offers that can be opened now.</returns>
    private List<int> StartHelp(int[] ids)
    {
        var buyer = save.Buyer;
        var offers = new List<int>();
        foreach (var id in ids.Where(static id => id > 0).Distinct())
        {
            if (Row(id) is not { IsOpen: 1, ShowType: AfterDefeats, GiftID: not byte.MaxValue } offer || buyer.IsActive(offer))
                continue;
            if (buyer.IsSoldOut(offer))
            {
                save.SetCustomData(PlayerSlot.Help, 0);
                save.SetCustomData(PlayerSlot.HelpSort, 0);
                return [];
            }

            if (buyer.SecondsLeft(offer) > 0)
                offers.Add(offer.GiftID);
        }

        return offers;
    }

    private static IEnumerable<PreciseGift> Open(Buyer buyer, params int[] kinds) =>
        All.Where(offer => offer.IsOpen == 1 && kinds.Contains(offer.ShowType) && buyer.IsCurrent(offer) && buyer.IsOnSale(offer));

    private void WakeAll(Func<Buyer, PreciseGift, bool> isReached)
    {
        var buyer = save.Buyer;
        foreach (var offer in All.Where(offer => offer is { IsOpen: 1, ShowType: not AtMilestones }
            && !buyer.IsCurrent(offer) && isReached(buyer, offer) && buyer.SecondsLeft(offer) > 0))
            save.base_lg.PreciseGift_Opt(PRECISE_GIFT_OPT_ACTIVE, offer.GiftID, -1);
    }

    private void Renew(Buyer buyer, PreciseGift offer)
    {
        if (buyer.RecordOf(offer).UpdateTime != uint.MaxValue)
            save.base_lg.PreciseGift_Opt(PRECISE_GIFT_OPT_CLEAN, offer.GiftID, 1);
        save.base_lg.PreciseGift_Opt(PRECISE_GIFT_OPT_ACTIVE, offer.GiftID, -1);
    }
}
