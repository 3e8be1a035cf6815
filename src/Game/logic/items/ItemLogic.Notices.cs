using ClientLogic.NetPacket;
using Game.App;
using Game.Battle;
using Game.Save;
using Game.Services;
using Game.Ui;

namespace ClientLogic.Logic;

/// <summary>Gathers rewards that the server tells in parts, so that they are shown together.</summary>
public sealed partial class ItemLogic
{
    private readonly PDItemRewardNoticeResult[] notices =
        [.. Enumerable.Range(0, (int)ITEM_NOTICE_TYPE.INT_NOTICE_TYPE_MAX).Select(_ => new PDItemRewardNoticeResult())];

    /// <summary>The notice of a kind. Its ClientItemList holds the rewards that were gathered.</summary>
    public PDItemRewardNoticeResult GetNoticeItem(byte noticeType) => notices[noticeType];

    /// <summary>Adds a reward to a notice. Amounts of the same currency add up, while items and draws stay separate.</summary>
    public ItemRewardNotice AddNoticeItem(byte noticeType, ItemRewardNotice noticeItem)
    {
        var notice = notices[noticeType];
        var isItem = noticeItem.DataType == (byte)REWARD_DATA_TYPE.RDT_ITEM;
        var isDraw = (ITEM_NOTICE_TYPE)noticeType
            is ITEM_NOTICE_TYPE.INT_LOTTERY_BABY_REWARD or ITEM_NOTICE_TYPE.INT_NOTICE_NOT_NEED_MERGE;
        if (!isItem && !isDraw && notice.FindClientItemList(noticeItem) is { } existing)
        {
            existing.ItemNum += noticeItem.ItemNum;
            return existing;
        }

        var entry = new ItemRewardNotice();
        entry.CopyFrom(noticeItem);
        notice.ClientItemList.Add(entry);
        return entry;
    }

    /// <summary>
    /// Asks for something that a page shows when the server has drawn or made it. Who has left the page by then reads a list instead.
    /// </summary>
    public void RequestForPage(Action request, ITEM_NOTICE_TYPE noticeType = ITEM_NOTICE_TYPE.INT_OFFFINE_RWARD)
    {
        notices[(int)noticeType].ClientItemList.Clear(); // an older one is not listed if the server refuses
        request();
        GetLogicBox().GetLogic<BaseLogic>().AfterAnswer(() =>
        {
            if (ServerWait.HasPlayerLeft)
                ListNotice(noticeType);
        });
    }

    /// <summary>Lists in a window what a notice tells, and forgets it.</summary>
    public void ListNotice(ITEM_NOTICE_TYPE noticeType = ITEM_NOTICE_TYPE.INT_OFFFINE_RWARD)
    {
        var rewards = notices[(int)noticeType].ClientItemList;
        var gains = rewards.Where(static reward => reward.ItemID != uint.MaxValue)
            .Select(static reward => new LocalSave.RewardData(reward.DataType, (int)reward.ItemID, reward.ItemNum)).ToList();
        rewards.Clear();
        if (gains.Count == 0)
            return;
        Notice.Send(NotifyConst.Windows.Gains, gains);
        GainTips.WarnIfBagFull();
    }

    private void OnRewardItemMessageOnResult(PDItemRewardNoticeResult packet)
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
        notice.NoticeType = packet.NoticeType;
        notice.NoticeState = packet.NoticeState;
        GetGraphicInterface().OnRewardItemMessage(packet);
        ShowRaidReward(notice);
    }

    private static void ShowRaidReward(PDItemRewardNoticeResult notice)
    {
        var hasOwnWindow = (ITEM_NOTICE_TYPE)notice.NoticeType is ITEM_NOTICE_TYPE.INT_OFFFINE_RWARD
            or ITEM_NOTICE_TYPE.INT_LOTTERY_BABY_REWARD or ITEM_NOTICE_TYPE.INT_NOTICE_NOT_NEED_MERGE;
        if (!GameLogic.InGame && !hasOwnWindow)
            Notice.Send(NotifyConst.Windows.Swept, notice.ClientItemList, notice.NoticeType);
    }
}
