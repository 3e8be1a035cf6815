/*
 * Gives scripts fixed names for asking about offers and opening them, and passes nearly all calls
 * on to Offers, OpenOffers, Buyer or Notice. ChangeFirstChargeDay does work here: it marks today's
 * gift as taken and queues its currencies in Purse. The triggers report an event to Offers, and
 * the getters read back what is open and for how long.
 */
using Game.App;

namespace Game.Save;

/// <summary>Offers by the names that scripts know.</summary>
public sealed partial class LocalSave
{
    /// <summary>The gifts for payments change every day. This is the number of days after which they repeat.</summary>
    private const int PaidGiftDays = 8;

    /// <summary>Notes that the player has taken today's gift for a payment, and lets its currencies fly to the bar.</summary>
    public void ChangeFirstChargeDay()
    {
        // Read once, so the stored mark and the chosen gift use the same day number.
        var day = GetOpenDayNum();
        // Writes only when the mark differs, which spares a write on a repeated call. The loop
        // below runs either way.
        if (CustomData[PlayerSlot.PaidGiftDay] != day)
            SetCustomData(PlayerSlot.PaidGiftDay, day);
        // Rows run from 1 to 8: day 7 gives row 8, and day 8 gives row 1 again. A missing list
        // counts as empty. An entry must have exactly three parts and begin with 1, so "1,2,500"
        // awaits 500 of currency 2; entries of another shape are skipped silently.
        foreach (var gift in LocalModelManager.Instance.Charge_First.GetDrop(day % PaidGiftDays + 1) ?? [])
            if (gift.Split(',') is ["1", var money, var count] && int.TryParse(money, out var id))
                Purse.AwaitGain(new(id, count, default));
    }

    public void AwakeLimitGiftBaby(int BabyID)
    {
        // No pet wakes an offer.
    }

    /// <summary>
    /// The id is looked up in PayGift, whereas GetPreciseLimitTime finds its row through
    /// OpenOffers.
    /// </summary>
    public bool GetServerDayLimit(int ID) => Buyer.IsInServerDays(LocalModelManager.Instance.PayGift.GetBeanById(ID));

    /// <summary>
    /// A null offer becomes a null condition, so Buyer.IsMet decides what that means.
    /// </summary>
    public bool IsCompleteCondition(PreciseGift? offer) => Buyer.IsMet(offer?.Condition);

    /// <summary>Seconds for which an offer is sold; -1 when it is not.</summary>
    public int GetPreciseLimitTime(int ID) => (int)Math.Min(Buyer.SecondsLeft(OpenOffers.FindRow(ID)), int.MaxValue);

    public void ShowForwardGift() => Notice.Send(NotifyConst.Windows.Offers, body: null, OpenOffers.Single);

    public void ShowForwardGift2() => Notice.Send(NotifyConst.Windows.Offers, body: null, OpenOffers.Several);

    public void ShowForwardGift4() => Notice.Send(NotifyConst.Windows.Offers, body: null, OpenOffers.AfterDefeats);

    public void ShowGiftCradPanel() => Notice.Send(NotifyConst.Windows.Offers, body: null, OpenOffers.Cards);

    public List<int> GetPreciseIDList(int showType, bool IsCompareBuyCount) => Offers.OpenIdsOf(showType, IsCompareBuyCount);

    public PreciseGift? GetForwardGiftData(int showType) => Offers.FirstOf(showType);

    /// <summary>
    /// Asks about two kinds together, while PreciseGiftLeftTime2 asks about the one kind that the
    /// caller names.
    /// </summary>
    public int PreciseGiftLeftTime() => Offers.SecondsLeft(OpenOffers.Several, OpenOffers.Single);

    public int PreciseGiftLeftTime2(int showType) => Offers.SecondsLeft(showType);

    public int PreciseGiftLeftTime4() => Offers.HelpSecondsLeft;

    public bool PreciseGift5IsOpen(List<int> IDList) => Offers.IsAnyOfCharacter(IDList);

    public bool IsNeedShowForwardGift3() => Offers.HasNews;

    public void PreciseGiftActive(string condition, int value) => Offers.Trigger(condition, value);

    public void ActivePreciseGift() => Offers.TriggerReached();

    public void CleanPreciseGift() => Offers.ForgetOldEditions();

    public int GetNowBuLuoGiftID() => Offers.CurrentDefencePack;

    public void CleanBuLuoGift() => Offers.OpenDefencePacks();

    /// <summary>
    /// Only the station type and the week reach Offers; die_count has no influence on the result.
    /// </summary>
    public void ActiveWeekDieGift(int station_type, int die_count, int week) => Offers.OfferHelp(station_type, week);

    public int GetNowMonthGiftID() => Offers.CurrentMonthPack;

    public void AwakeLimitGiftBuild(int BuildType, int BuildLevel) => Offers.OnBuildingRaised(BuildType, BuildLevel);

    public void AwakeLimitGiftEquip(int EquipID) => Offers.OnEquipmentFound(EquipID);

    public void AwakeLimitGiftArtizan(int SlotIndex, int SlotLevel) => Offers.OnArtifactSlotRaised(SlotIndex, SlotLevel);

    public void AwakeLimitGift(int limitID, int PreciseID) => Offers.TriggerMilestone(limitID, PreciseID);

    public int GetAwakeLimitGiftID(int ID) => Offers.CurrentMilestone(ID);

    public void ShowLimitGiftPanel(int PreciseID) => OpenOffers.ShowMilestone(PreciseID);
}
