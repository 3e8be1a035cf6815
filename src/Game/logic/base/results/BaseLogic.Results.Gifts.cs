using ClientLogic.GameCommon;
using ClientLogic.NetPacket;
using Com.Define;
using Game.App;
using Game.Save;
using Game.Services;
using static ClientLogic.GameCommon.PRECISE_GIFT_UPDATA;

namespace ClientLogic.Logic;

/// <summary>Gifts that are sold, those that are there for everyone and those offered to this player for a while.</summary>
public sealed partial class BaseLogic
{
    private const int MaxOffers = 100;

    /// <summary>The server has checked the gift: the scripts may take the money.</summary>
    private void OnPayGiftAllowed(PDWorldClientToClientSC r)
    {
        var period = r.GetArg_BYTE(0);
        var gift = r.GetArg_BYTE(1);
        if (r.GetArg(2) == 0
            && RowWhere("PayGift", row => row.GetByte("ResetType", 255) == period && row.GetByte("GiftID", 255) == gift) is { } row)
            Pay(row, "Name", period, gift, 1, r.GetArg(3));
    }

    private void OnPreciseGiftAllowed(PDWorldClientToClientSC r)
    {
        var gift = r.GetArg_BYTE(0);
        if (r.GetArg(1) == 0 && RowWhere("PreciseGift", row => row.GetByte("GiftID", 255) == gift) is { } row)
            Pay(row, "GiftName", -1, gift, 0);
    }

    private RowData? RowWhere(string table, Predicate<RowData> isWanted) =>
        GetClientConfig().GetTable(table)?.AllData.Find(row => row.GetByte("IsOpen", 0) == 1 && isWanted(row));

    private static void Pay(RowData row, string name, params ReadOnlySpan<object?> rest) => Notice.Tell(UI_EVENT_TYPE.UI_EVENT_ACCOUNT_CHARGE,
    [
        0, row.GetFloat("Price", 0), LanguageManager.Instance.GetLanguageByTID(row.GetString(name) ?? ""), row.GetInt("ProductID", -1),
        row.GetString("SKUAndroid"), .. rest,
    ]);

    private void OnPayGiftCount(PDWorldClientToClientSC r)
    {
        Run.PayGiftData.GiftTypeList[r.GetArg(0)].FlagList.Set(r.GetArg_BYTE(1), r.GetArg_BYTE(2));
        if (LocalModelManager.Instance.PayGift.GetPayGiftInfo(r.GetArg(0), r.GetArg(1)) is { } gift)
            Notice.Send(NotifyConst.Update_BuyDiscountGift_OnCall, gift.ID);
    }

    private void OnPayGiftReset(PDWorldClientToClientSC r)
    {
        var gifts = Run.PayGiftData.GiftTypeList[r.GetArg_BYTE(0)];
        gifts.FlagList.Set(r.GetArg_BYTE(1), 0);
        gifts.FlagUpdateList.Set(r.GetArg_BYTE(1), r.GetArg(2));
        packsReset.Arm();
    }

    private void OnPreciseGift(PDWorldClientToClientSC r)
    {
        var id = r.GetArg(1);
        if (id is < 0 or >= MaxOffers)
            return;
        var gift = Run.PreciseGiftData.GiftList[id];
        switch ((PRECISE_GIFT_UPDATA)r.GetArg(0))
        {
            case PRECISE_GIFT_UPDATA_COUNT:
                gift.BuyCount = r.GetArg_BYTE(2);
                CountDeathGift(Local.GetPreciseDataByGiftID(id)?.GetInt("ID", -1) ?? -1);
                Notice.Send(NotifyConst.Precise_Gift_Buy_OnCall, id);
                break;
            case PRECISE_GIFT_UPDATA_TIME:
                gift.EndTime = (uint)r.GetArg(2);
                gift.UpdateTime = (uint)r.GetArg(3);
                if (Local.GetPreciseDataByGiftID(id) is { } row)
                    Offer(row);
                offers.Arm();
                break;
            case PRECISE_GIFT_UPDATA_DENY: Run.PreciseGiftData.DenyList[id] = r.GetArg(2) == 1; break;
            case PRECISE_GIFT_UPDATA_CLEAN:
                gift.CleanUp();
                offersGone.Arm();
                break;
            case PRECISE_GIFT_UPDATA_TIME2:
                gift.UpdateTime = (uint)r.GetArg(2);
                offerTimes.Arm();
                break;
        }
    }

    /// <summary>A gift for many deaths in a week keeps in a slot how often it was bought.</summary>
    private void CountDeathGift(int id)
    {
        if (id < 1)
            return;
        foreach (var row in GetClientConfig().GetTable("WeeksDieGift")?.AllData ?? [])
            foreach (var column in (string[])["WeekGiftID", "StageGiftID"])
                if (row.GetSubFirstDBC(column)?.IntArray is { Length: > 3 } gift && gift[0] == id)
                {
                    UpdateCustomData(gift[2], GetMainPlayer().GetSetting().CustomData[gift[2]] + 1, false);
                    return;
                }
    }

    /// <summary>Puts an offer where its window looks for it.</summary>
    private static void Offer(RowData row)
    {
        var id = row.GetInt("ID", -1);
        switch (row.GetInt("ShowType", -1))
        {
            case 1 when id >= 1: AddOnce(Local.ForwardPreciseIDList, id); break;
            case 2: OfferForward(row, id); break;
            case 4: AddOnce(Local.ForwardPreciseIDList4, id); break;
            case 7: OpenOffers.ShowMilestone(id); break;
            case 9 when id >= 1: AddOnce(Local.CardPreciseIDList, id); break;
        }
    }

    /// <summary>Only one of these waits: the one that comes first in the order of the table.</summary>
    private static void OfferForward(RowData row, int id)
    {
        var order = row.GetInt("Sort", -1);
        var waiting = Local.ForwardPreciseID < 0 ? null : Local.GetTableRowData("PreciseGift", Local.ForwardPreciseID);
        if (waiting is null || order >= 0 && order < waiting.GetInt("Sort", -1))
            Local.ForwardPreciseID = id;
    }

    private static void AddOnce(List<int> list, int id)
    {
        if (!list.Contains(id))
            list.Add(id);
    }
}
