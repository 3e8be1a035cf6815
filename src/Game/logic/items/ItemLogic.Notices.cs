using ClientLogic.NetPacket;
using Game.App;
using Game.Battle;

namespace ClientLogic.Logic;

/// <summary>Rewards that the server tells in parts, to be shown together.</summary>
public sealed partial class ItemLogic
{
    private readonly PDItemRewardNoticeResult[] notices =
        [.. Enumerable.Range(0, (int)ITEM_NOTICE_TYPE.INT_NOTICE_TYPE_MAX).Select(_ => new PDItemRewardNoticeResult())];

    /// <summary>The rewards of a kind: what was gathered stands in its ClientItemList.</summary>
    public PDItemRewardNoticeResult GetNoticeItem(byte notice_type) => notices[notice_type];

    /// <summary>Amounts of one thing add up, but items and draws stay apart.</summary>
    public ItemRewardNotice AddNoticeItem(byte notice_type, ItemRewardNotice notice_item)
    {
        var notice = notices[notice_type];
        var isApart = (ITEM_NOTICE_TYPE)notice_type is ITEM_NOTICE_TYPE.INT_LOTTERY_BABY_REWARD or ITEM_NOTICE_TYPE.INT_NOTICE_NOT_NEED_MERGE || notice_item.DataType == 0;
        if (!isApart && notice.FindClientItemList(notice_item) is { } known)
        {
            known.ItemNum += notice_item.ItemNum;
            return known;
        }

        var entry = new ItemRewardNotice();
        entry.CopyFrom(notice_item);
        notice.ClientItemList.Add(entry);
        return entry;
    }

    private void OnRewardItemMessage_OnResult(PDItemRewardNoticeResult packet)
    {
        if (packet.NoticeType >= notices.Length)
            return;
        var notice = notices[packet.NoticeType];
        if (packet.NoticeState == (byte)ITEM_NOTICE_STATE.INS_START)
        {
            notice.CleanUp();
            notice.ClientItemList.Clear();
        }

        if (packet.NoticeState is not ((byte)ITEM_NOTICE_STATE.INS_RECEIVE or (byte)ITEM_NOTICE_STATE.INS_COMPLETE))
            return;
        foreach (var entry in packet.ItemList.AsSpan())
            AddNoticeItem(packet.NoticeType, entry);
        if (packet.NoticeState != (byte)ITEM_NOTICE_STATE.INS_COMPLETE)
            return;
        (notice.NoticeType, notice.NoticeState) = (packet.NoticeType, packet.NoticeState);
        GetGraphicInterface().OnRewardItemMessage(packet);
        ShowRaidReward(notice);
    }

    private static void ShowRaidReward(PDItemRewardNoticeResult notice)
    {
        if (!GameLogic.InGame && (ITEM_NOTICE_TYPE)notice.NoticeType
            is not (ITEM_NOTICE_TYPE.INT_OFFFINE_RWARD or ITEM_NOTICE_TYPE.INT_LOTTERY_BABY_REWARD or ITEM_NOTICE_TYPE.INT_NOTICE_NOT_NEED_MERGE))
            Notice.Send(NotifyConst.Windows.Swept, notice.ClientItemList, notice.NoticeType);
    }
}
