using ClientLogic.Data;
using ClientNet.Common.Collection;
using Screens.Shared;

namespace Screens.Events;

/// <summary>
/// A page with a basket for each day on which the player buys something at the stall. A button leads to the stall until he has done so.
/// </summary>
public abstract partial class BasketTab([IdOf("EventCalendar")] int eventID) : SignTab
{
    /// <summary>Effects over the baskets. Baskets of later days have one each, from the first to the last.</summary>
    private const int FirstLight = 10008245, LastLight = 10008249, DueLight = 10008250,
        TakenLight = 10008251, ClaimLight = 10008254, ChosenLight = 10008255;

    [View] private ButtonCtrl SignBtn = null!;
    [View] private Label SignBtnText = null!, SignTimeText = null!;

    /// <summary>
    /// The day whose basket the button takes or pays for. If nothing is left to do today, the day whose basket was taken last.
    /// </summary>
    private int chosenDay;

    protected override EventPage PageInfo { get; } = new(eventID, "充值豪礼", "充值豪礼活动描述", RuleText: "充值豪礼规则描述", Effect: 10008253);

    protected override string CountedText => "充值豪礼";

    protected override IReadOnlyList<int> Days => [.. Rows.Select(static row => row.Day).Order()];

    protected static PlayerDBVipBox Vip => Save.base_lg.GetVipBox();

    /// <summary>The days of this round.</summary>
    protected abstract IEnumerable<ContAccMoneySmall> Rows { get; }

    /// <summary>The paid days, the days whose basket was taken, what was spent today, and whether that is enough.</summary>
    protected abstract (CustomBitArray Paid, CustomBitArray Taken, float Spent, bool IsMet) Account { get; }

    public override void OnHandleNotification(INotification notification)
    {
        base.OnHandleNotification(notification);
        var isBasketNews = notification.Name is NotifyConst.On_LuckyRecharge_OnCall
            or NotifyConst.On_LuckyRechargeNew_OnCall or NotifyConst.On_LuckyRechargeNew_OnCall2;
        if (isBasketNews && notification.Body is int day && day > 0)
            PlayGetRewardEffect(day, ClaimLight);
    }

    protected override int LightEffectOf(int day) => StateOf(day) switch
    {
        QuestSource.Done => DueLight,
        QuestSource.Taken => TakenLight,
        _ => Math.Min(FirstLight + day - 1, LastLight),
    };

    protected override int MarkEffectOf(int day) => day == chosenDay ? ChosenLight : 0;

    protected override int StateOf(int day)
    {
        if (Account.Taken[day])
            return QuestSource.Taken;
        return Account.Paid[day] ? QuestSource.Done : QuestSource.Running;
    }

    protected override IReadOnlyList<LocalSave.RewardData> RewardsOf(int day)
    {
        if (Rows.FirstOrDefault(row => row.Day == day) is not { } row)
            return [];
        var entries = row.ShowAccMoneyReward is [_, ..] shownEntries ? shownEntries : row.AccMoneyReward;
        return entries.Rewards();
    }

    protected override void Fill(bool isOpening)
    {
        var days = Days;
        var (_, _, spent, isMet) = Account;
        var dueDay = days.FirstOrDefault(day => StateOf(day) == QuestSource.Done);
        var nextRow = isMet || dueDay > 0
            ? null
            : Rows.Where(row => StateOf(row.Day) == QuestSource.Running).MinBy(static row => row.Day);
        chosenDay = dueDay > 0 ? dueDay : nextRow?.Day ?? days.LastOrDefault(day => StateOf(day) == QuestSource.Taken);
        base.Fill(isOpening);
        var buttonText = nextRow is null ? "已领取" : "充值";
        SignBtnText.Text = Text(dueDay > 0 ? "领取" : buttonText);
        SignBtn.SetEnable(dueDay > 0 || nextRow is not null);
        SignBtn.onClick = dueDay > 0 ? () => Claim(dueDay) : TierTab.OfferShop;
        SignTimeText.Text = nextRow is null
            ? Text("已完成充值目标")
            : Text("今日已充值%s1，只需在充值%s2即可获取奖励",
                PriceTag.LeavesText(spent), PriceTag.LeavesText(Math.Max(nextRow.AccMoneyCount - spent, 0)));
    }
}

/// <summary>The baskets that come in rounds. Each round has baskets of its own.</summary>
public sealed class LuckyRechargeCode() : BasketTab(0)
{
    protected override int SecondsLeft
    {
        get
        {
            if (!Save.Badges.IsPicnicOpen())
                return 0;
            var roundDays = Tables.ContAccMoneySmall2.GetBeanById(1)!.Option![0].IntArray![0];
            return (int)(RoundRecord.AccDayBeginTime + TimeAPI.Day * roundDays - TimeAPI.GetTime());
        }
    }

    protected override IEnumerable<ContAccMoneySmall> Rows =>
        Tables.ContAccMoneySmall2.GetAllBeans().Where(static row => row.AccNo == RoundRecord.AccDayNo);

    protected override (CustomBitArray Paid, CustomBitArray Taken, float Spent, bool IsMet) Account =>
        (RoundRecord.AccFlag, RoundRecord.AccReward, RoundRecord.DayMoneyNum, RoundRecord.DayMoneyTime >= 0);

    private static NewAccMoneyData2 RoundRecord => Vip.MoneyData2;

    protected override void RequestGift(int day) => Save.base_lg.Money_GetDayChargeReward2(day);

    protected override void Fill(bool isOpening)
    {
        base.Fill(isOpening);
        var round = RoundRecord.AccDayNo + 1; // counted from 1, since 0 means that the player has seen none
        if (Save.CustomData[PlayerSlot.SeenPicnicBasket] != round)
            Save.SetCustomData(PlayerSlot.SeenPicnicBasket, round);
    }
}

public sealed class LuckyRechargeCodeNew() : BasketTab(GameEvent.Basket)
{
    protected override IEnumerable<ContAccMoneySmall> Rows => Tables.ContAccMoneySmall4.GetAllBeans();

    protected override (CustomBitArray Paid, CustomBitArray Taken, float Spent, bool IsMet) Account =>
        (Vip.MoneyData4.AccFlag, Vip.MoneyData4.AccReward, Vip.MoneyData4.DayMoneyNum, Vip.MoneyData4.DayMoneyTime >= 0);

    protected override void RequestGift(int day) => Save.base_lg.Money_GetDayChargeReward4(day);
}

public sealed class LuckyRechargeCodeNew2() : BasketTab(GameEvent.Basket2)
{
    protected override IEnumerable<ContAccMoneySmall> Rows => Tables.ContAccMoneySmall5.GetAllBeans();

    protected override (CustomBitArray Paid, CustomBitArray Taken, float Spent, bool IsMet) Account =>
        (Vip.MoneyData5.AccFlag, Vip.MoneyData5.AccReward, Vip.MoneyData5.DayMoneyNum, Vip.MoneyData5.DayMoneyTime >= 0);

    protected override void RequestGift(int day) => Save.base_lg.Money_GetDayChargeReward5(day);
}
