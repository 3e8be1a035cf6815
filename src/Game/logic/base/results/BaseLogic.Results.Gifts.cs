/*
 * Turns results about sold gifts into changes of the player's gift data and of the offers on show.
 * There are two kinds: pay gifts, found by reset type and number, and precise gifts, found by
 * number alone. When a purchase is allowed, the open row of the gift is looked up and its price,
 * name and product go to the scripts through Pay. The other handlers store counts, times or
 * refusals, then send a notice at once or schedule one of the shared refreshes. A new end time
 * also puts the gift into one of the lists in Save, chosen by its "ShowType".
 */
using ClientLogic.GameCommon;
using ClientLogic.NetPacket;
using Com.Define;
using Game.App;
using Game.Save;
using Game.Services;
using static ClientLogic.GameCommon.PRECISE_GIFT_UPDATA;

namespace ClientLogic.Logic;

/// <summary>Gifts that are sold. Some are there for everyone; others are offered to this player for a while.</summary>
public sealed partial class BaseLogic
{
    /// <summary>
    /// Numbers from 0 to 99 are accepted. OnPreciseGift tests this before it uses the number as an
    /// index into GiftList and DenyList.
    /// </summary>
    private const int MaxOffers = 100;

    /// <summary>Lets the scripts take the money, when the server has checked the gift.</summary>
    private void OnPayGiftAllowed(PDWorldClientToClientSC result)
    {
        var period = result.GetArg_BYTE(0);
        var giftID = result.GetArg_BYTE(1);
        var isAllowed = result.GetArg(2) == 0;
        // The number alone does not decide the gift: the reset type has to match too. A value of 0
        // in argument 2 means allowed, and argument 3 is handed on to the scripts untouched.
        var row = FindOpenRow("PayGift", entry => entry.GetByte("ResetType", 255) == period && entry.GetByte("GiftID", 255) == giftID);
        if (isAllowed && row is not null)
            Pay(row, "Name", period, giftID, 1, result.GetArg(3));
    }

    /// <summary>
    /// Sends -1 and 0 where a pay gift sends its reset type and 1, and leaves out the last value,
    /// so the scripts get eight values here and nine for a pay gift.
    /// </summary>
    private void OnPreciseGiftAllowed(PDWorldClientToClientSC result)
    {
        var giftID = result.GetArg_BYTE(0);
        var isAllowed = result.GetArg(1) == 0;
        var row = FindOpenRow("PreciseGift", entry => entry.GetByte("GiftID", 255) == giftID);
        if (isAllowed && row is not null)
            Pay(row, "GiftName", -1, giftID, 0);
    }

    /// <summary>
    /// Gives the first match, or null when the table is missing or no open row fits. A row without
    /// "IsOpen" counts as closed.
    /// </summary>
    private RowData? FindOpenRow(string table, Predicate<RowData> isWanted) =>
        GetClientConfig().GetTable(table)?.AllData.Find(row => row.GetByte("IsOpen", 0) == 1 && isWanted(row));

    /// <summary>
    /// The column with the name differs between the two tables, so the caller passes it. The
    /// scripts receive the values by position, so the order of the list must stay, with the extra
    /// values at its end.
    /// </summary>
    private static void Pay(RowData row, string nameColumn, params ReadOnlySpan<object?> moreArgs)
    {
        var name = LanguageManager.Instance.GetLanguageByTID(row.GetString(nameColumn) ?? "");
        Notice.TellScripts(UI_EVENT_TYPE.UI_EVENT_ACCOUNT_CHARGE,
            [0, row.GetFloat("Price", 0), name, row.GetInt("ProductID", -1), row.GetString("SKUAndroid"), .. moreArgs]);
    }

    private void OnPayGiftCount(PDWorldClientToClientSC result)
    {
        // The count is stored before the model is asked, so it is kept even when the model knows
        // no such gift. In that case no notice goes out.
        Run.PayGiftData.GiftTypeList[result.GetArg(0)].FlagList.Set(result.GetArg_BYTE(1), result.GetArg_BYTE(2));
        if (LocalModelManager.Instance.PayGift.GetPayGiftInfo(result.GetArg(0), result.GetArg(1)) is { } gift)
            Notice.Send(NotifyConst.Update_BuyDiscountGift_OnCall, gift.ID);
    }

    private void OnPayGiftReset(PDWorldClientToClientSC result)
    {
        // Argument 0 picks the group of gifts and argument 1 the gift in it. Its count goes back
        // to 0, and argument 2 becomes its new update value.
        var gifts = Run.PayGiftData.GiftTypeList[result.GetArg_BYTE(0)];
        gifts.FlagList.Set(result.GetArg_BYTE(1), 0);
        gifts.FlagUpdateList.Set(result.GetArg_BYTE(1), result.GetArg(2));
        packResetRefresh.Schedule();
    }

    private void OnPreciseGift(PDWorldClientToClientSC result)
    {
        var id = result.GetArg(1);
        if (id is < 0 or >= MaxOffers)
            return;
        var gift = Run.PreciseGiftData.GiftList[id];
        switch ((PRECISE_GIFT_UPDATA)result.GetArg(0))
        {
            case PRECISE_GIFT_UPDATA_COUNT:
                gift.BuyCount = result.GetArg_BYTE(2);
                // A gift without a row gives -1, which CountDeathGift ignores. The buy notice
                // below is sent all the same.
                CountDeathGift(Save.GetPreciseDataByGiftID(id)?.GetInt("ID", -1) ?? -1);
                Notice.Send(NotifyConst.Precise_Gift_Buy_OnCall, id);
                break;
            case PRECISE_GIFT_UPDATA_TIME:
                gift.EndTime = (uint)result.GetArg(2);
                gift.UpdateTime = (uint)result.GetArg(3);
                // The times are kept even when the gift has no row, but without a row it cannot be
                // sorted into a list by AddOffer.
                if (Save.GetPreciseDataByGiftID(id) is { } row)
                    AddOffer(row);
                offerRefresh.Schedule();
                break;
            case PRECISE_GIFT_UPDATA_DENY: Run.PreciseGiftData.DenyList[id] = result.GetArg(2) == 1; break;
            case PRECISE_GIFT_UPDATA_CLEAN:
                gift.CleanUp();
                goneOfferRefresh.Schedule();
                break;
            case PRECISE_GIFT_UPDATA_TIME2:
                gift.UpdateTime = (uint)result.GetArg(2);
                offerTimeRefresh.Schedule();
                break;
        }
    }

    /// <summary>Counts how often a gift for many deaths was bought. Its entry names the slot of custom data that keeps the count.</summary>
    private void CountDeathGift(int id)
    {
        if (id < 1)
            return;
        foreach (var row in GetClientConfig().GetTable("WeeksDieGift")?.AllData ?? [])
            foreach (var column in (string[])["WeekGiftID", "StageGiftID"])
            {
                // An entry needs at least four numbers: the first is the gift, the third the slot.
                // With [12, 1, 40, 5] and id 12, slot 40 goes up by one. Shorter or missing
                // entries are skipped.
                if (row.GetSubFirstDBC(column)?.IntArray is not [var giftID, _, var slot, _, ..] || giftID != id)
                    continue;
                UpdateCustomData(slot, GetMainPlayer().GetSetting().CustomData[slot] + 1, resetsDaily: false);
                // Stops at the first match, so one purchase raises one counter even if a later row
                // names the same gift.
                return;
            }
    }

    /// <summary>Puts an offer into the list that its window shows.</summary>
    private static void AddOffer(RowData row)
    {
        var id = row.GetInt("ID", -1);
        switch (row.GetInt("ShowType", -1))
        {
            case OpenOffers.Several when id >= 1: AddOnce(Save.ForwardPreciseIDList, id); break;
            case OpenOffers.Single: SetSingleOffer(row, id); break;
            case OpenOffers.AfterDefeats: AddOnce(Save.ForwardPreciseIDList4, id); break;
            case OpenOffers.AtMilestones: OpenOffers.ShowMilestone(id); break;
            case OpenOffers.Cards when id >= 1: AddOnce(Save.CardPreciseIDList, id); break;
        }
    }

    /// <summary>Keeps an offer of which only one is shown: the one with the lowest number in column "Sort".</summary>
    private static void SetSingleOffer(RowData row, int id)
    {
        var sortNumber = row.GetInt("Sort", -1);
        // A negative ForwardPreciseID means that no offer is shown yet.
        var shownOffer = Save.ForwardPreciseID < 0 ? null : Save.GetTableRowData("PreciseGift", Save.ForwardPreciseID);
        // If the shown offer has 3 in "Sort", a new one with 2 replaces it, while one with 3 or 4
        // does not. An offer without "Sort" reads as -1 and gets in only when none is shown.
        if (shownOffer is null || sortNumber >= 0 && sortNumber < shownOffer.GetInt("Sort", -1))
            Save.ForwardPreciseID = id;
    }

    /// <summary>
    /// New times can arrive for an offer that is already listed, and it must not appear twice.
    /// </summary>
    private static void AddOnce(List<int> list, int id)
    {
        if (!list.Contains(id))
            list.Add(id);
    }
}
