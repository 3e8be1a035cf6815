using Game.Battle;

namespace Game.Save;

/// <summary>Offers that answer to what the player does. The server opens them; here it is asked to, and looked which are open.</summary>
public sealed partial class LocalSave
{
    private const int Activate = 0, Clean = 3, Places = 100;
    private const int AtMilestones = 7, AfterDefeats = 4, OfCharacter = 5, InDefence = 12;

    /// <summary>Something has happened that offers may wait for.</summary>
    public void PreciseGiftActive(string condition, int value) => ActivateAll((buyer, offer) => offer.Condition is [var first, ..] && buyer.IsMetBy(first, condition, value));

    /// <summary>Looks for all that the player has reached already.</summary>
    public void ActivePreciseGift() => ActivateAll(static (buyer, offer) => buyer.IsMet(offer.Condition));

    /// <summary>Forgets offers of which there is a new edition.</summary>
    public void CleanPreciseGift()
    {
        var buyer = Buyer;
        foreach (var offer in Offers.Where(offer => buyer.RecordOf(offer).UpdateTime != uint.MaxValue && !buyer.IsCurrent(offer)))
            base_lg.PreciseGift_Opt(Clean, offer.GiftID, -1);
    }

    /// <summary>The pack that comes by cart while the tribe is attacked, one after another; -1 for none. The last one stays when it is sold out.</summary>
    public int GetNowBuLuoGiftID()
    {
        var (buyer, packs) = (Buyer, DefencePacks);
        return packs.Find(id => OfferRow(id) is { IsOpen: 1, ShowType: InDefence, GiftID: < Places } offer && buyer.RecordOf(offer).UpdateTime != uint.MaxValue
            && (id == packs[^1] || !buyer.IsSoldOut(offer)) && buyer.IsActive(offer) && buyer.SecondsLeft(offer) > 0) is > 0 and var now ? now : -1;
    }

    /// <summary>The defence has begun: its packs are there anew.</summary>
    public void CleanBuLuoGift()
    {
        var buyer = Buyer;
        foreach (var offer in DefencePacks.Select(OfferRow).OfType<PreciseGift>())
        {
            if (offer is not { IsOpen: 1, ShowType: InDefence } || !buyer.IsMet(offer.Condition))
                return;
            if (offer.GiftID != byte.MaxValue && !buyer.IsCurrent(offer) && buyer.SecondsLeft(offer) > 0)
                Renew(buyer, offer);
        }
    }

    /// <summary>After some defeats in a journey help is offered, once a day at most.</summary>
    public void ActiveWeekDieGift(int station_type, int die_count, int week)
    {
        var stage = station_type switch { 0 => CustomData[PlayerSlot.Chapter], 1 => CustomData[PlayerSlot.HeroStage] + 1, _ => 0 };
        var (now, last, opened) = ((long)TimeAPI.GetTime(), (long)CustomData[PlayerSlot.HelpTime], (long)GetServerOpenTime());
        if (stage < 1 || now < last + GameConfigValue(8201) || (now - opened) / TimeAPI.Day <= (last - opened) / TimeAPI.Day)
            return;
        if (LocalModelManager.Instance.WeeksDieGift.GetAllBeans().Find(row => row.StationType == station_type && row.WeekID == RunData.GetMaxWeeks(station_type) + 1 && row.WeekGiftIDNew is { Length: > 0 })
            is not { WeekGiftIDNew: [{ IntArray: { Length: > 1 } gifts } first, ..] } help || CustomData[PlayerSlot.DefeatsSinceHelp] < first.KeyInt || GameLogic.Random(0, 10_000) > gifts[^1])
            return;
        var (buyer, places) = (Buyer, new List<int>());
        foreach (var id in gifts[..^1].Append(first.IntValue).Where(static id => id > 0).Distinct())
        {
            if (OfferRow(id) is not { IsOpen: 1, ShowType: AfterDefeats, GiftID: not byte.MaxValue } offer || buyer.IsActive(offer))
                continue;
            if (buyer.IsSoldOut(offer))
            {
                SetCustomData(PlayerSlot.Help, 0);
                SetCustomData(PlayerSlot.HelpSort, 0);
                return;
            }

            if (buyer.SecondsLeft(offer) > 0)
                places.Add(offer.GiftID);
        }

        if (places.Count == 0)
            return;
        foreach (var place in places)
            base_lg.PreciseGift_Opt(Activate, place, -1);
        SetCustomData(PlayerSlot.HelpTime, (int)now);
        SetCustomData(PlayerSlot.Help, help.ID);
        SetCustomData(PlayerSlot.HelpSort, help.Sort);
        SetCustomData(PlayerSlot.DefeatsSinceHelp, 0);
        base_lg.DieTimes_Reset(station_type, week, -1);
    }

    private static IEnumerable<PreciseGift> Offers => LocalModelManager.Instance.PreciseGift.GetAllBeans().Where(static offer => offer.GiftID < Places);

    private static List<int> DefencePacks => LocalModelManager.Instance.Config_config.GetValueList(10097);

    private static PreciseGift? OfferRow(int id) => LocalModelManager.Instance.PreciseGift.GetBeanById(id);

    private static int GameConfigValue([IdOf("Config_config")] int id) => LocalModelManager.Instance.Config_config.GetValue<int>(id);

    private void ActivateAll(Func<Buyer, PreciseGift, bool> isReached)
    {
        var buyer = Buyer;
        foreach (var offer in Offers.Where(offer => offer is { IsOpen: 1, ShowType: not AtMilestones } && !buyer.IsCurrent(offer) && isReached(buyer, offer) && buyer.SecondsLeft(offer) > 0))
            base_lg.PreciseGift_Opt(Activate, offer.GiftID, -1);
    }

    private void Renew(Buyer buyer, PreciseGift offer)
    {
        if (buyer.RecordOf(offer).UpdateTime != uint.MaxValue)
            base_lg.PreciseGift_Opt(Clean, offer.GiftID, 1);
        base_lg.PreciseGift_Opt(Activate, offer.GiftID, -1);
    }
}
