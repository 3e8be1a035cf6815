using ClientLogic.Data;
using ClientLogic.Logic;
using ClientNet.Common.Collection;
using Screens.Shared;

namespace Screens.Events;

/// <summary>Baskets for days on which the player buys something at the stall.</summary>
/// <param name="Rows">The days of this round.</param>
/// <param name="Days">Those that are paid, those whose basket was taken, what was spent today, and whether that is enough.</param>
/// <param name="Claim">Asks for the basket of a day.</param>
public sealed record Baskets(Func<LocalModelManager, PlayerDBVipBox, IEnumerable<ContAccMoneySmall>> Rows, Func<PlayerDBVipBox, (CustomBitArray Paid, CustomBitArray Taken, float Spent, bool IsMet)> Days,
    Action<BaseLogic, int> Claim);

/// <summary>A basket a day for who spends a little; its button leads to the stall until then.</summary>
public abstract partial class BasketTab(Baskets baskets, [IdOf("EventCalendar")] int carnival) : SignTab
{
    /// <summary>Lights over the baskets: those to come have one each, from the first day on.</summary>
    private const int FirstLight = 10008245, LastLight = 10008249, DueLight = 10008250,
        TakenLight = 10008251, ClaimLight = 10008254, ChosenLight = 10008255;

    [View] private ButtonCtrl SignBtn = null!;
    [View] private Label SignBtnText = null!, SignTimeText = null!;

    /// <summary>
    /// The basket that the button is about: the first to be taken, else the next one, or the last one until there is a new day.
    /// </summary>
    private int chosen;

    protected override EventPage About { get; } = new(carnival, "充值豪礼", "充值豪礼活动描述", RuleText: "充值豪礼规则描述", Effect: 10008253);

    protected override string Counted => "充值豪礼";

    protected override IReadOnlyList<int> Days => [.. Rows.Select(static row => row.Day).Order()];

    private static PlayerDBVipBox Vip => Save.base_lg.GetVipBox();

    private IEnumerable<ContAccMoneySmall> Rows => baskets.Rows(Tables, Vip);

    public override void OnHandleNotification(Mvc.Interfaces.INotification notification)
    {
        base.OnHandleNotification(notification);
        if (notification is { Name: NotifyConst.On_LuckyRecharge_OnCall or NotifyConst.On_LuckyRechargeNew_OnCall
            or NotifyConst.On_LuckyRechargeNew_OnCall2, Body: int and > 0 and var day })
            PlayGetRewardEffect(day, ClaimLight);
    }

    protected override int LightOf(int day) => StateOf(day) switch
    {
        QuestSource.Done => DueLight,
        QuestSource.Taken => TakenLight,
        _ => Math.Min(FirstLight + day - 1, LastLight),
    };

    protected override int MarkOf(int day) => day == chosen ? ChosenLight : 0;

    protected override int StateOf(int day)
    {
        var (paid, taken, _, _) = baskets.Days(Vip);
        return taken[day] ? QuestSource.Taken : paid[day] ? QuestSource.Done : QuestSource.Running;
    }

    protected override IReadOnlyList<LocalSave.RewardData> RewardsOf(int day) =>
        Rows.FirstOrDefault(row => row.Day == day) is { } row
            ? (row.ShowAccMoneyReward is [_, ..] shown ? shown : row.AccMoneyReward).Rewards()
            : [];

    protected override void Ask(int day) => baskets.Claim(Save.base_lg, day);

    protected override void Fill(bool isOpening)
    {
        var days = Days;
        var (_, _, spent, isMet) = baskets.Days(Vip);
        var due = days.FirstOrDefault(day => StateOf(day) == QuestSource.Done);
        var next = isMet ? null : Rows.Where(row => StateOf(row.Day) == QuestSource.Running).MinBy(static row => row.Day);
        chosen = due > 0 ? due : next?.Day ?? days.LastOrDefault(day => StateOf(day) == QuestSource.Taken);
        base.Fill(isOpening);
        SignBtnText.Text = Text(due > 0 ? "领取" : next is null ? "已领取" : "充值");
        SignBtn.SetEnable(due > 0 || next is not null);
        SignBtn.onClick = due > 0
            ? () => Claim(due)
            : static () => ShopWay.AskRecharge(static () => WindowUI.CloseWindow(WindowID.WindowID_BlessingUI));
        SignTimeText.Text = next is null ? Text("已完成充值目标")
            : Text("今日已充值%s1，只需在充值%s2即可获取奖励", PriceTag.Leaves(spent), PriceTag.Leaves(Math.Max(next.AccMoneyCount - spent, 0)));
    }
}

/// <summary>It comes round after round, and each round has baskets of its own.</summary>
public sealed class LuckyRechargeCode() : BasketTab(new(static (tables, vip) =>
    tables.ContAccMoneySmall2.GetAllBeans().Where(row => row.AccNo == vip.MoneyData2.AccDayNo),
    static vip => (vip.MoneyData2.AccFlag, vip.MoneyData2.AccReward, vip.MoneyData2.DayMoneyNum, vip.MoneyData2.DayMoneyTime >= 0),
    static (logic, day) => logic.Money_GetDayChargeReward2(day)), 0)
{
    protected override int SecondsLeft => !Save.Badges.IsPicnicOpen() ? 0
        : (int)(Round.AccDayBeginTime
            + TimeAPI.Day * Tables.ContAccMoneySmall2.GetBeanById(1)!.Option![0].IntArray![0] - TimeAPI.GetTime());

    private static NewAccMoneyData2 Round => Save.base_lg.GetVipBox().MoneyData2;

    protected override void Fill(bool isOpening)
    {
        base.Fill(isOpening);
        if (Save.CustomData[PlayerSlot.SeenPicnicBasket] != Round.AccDayNo + 1)
            Save.SetCustomData(PlayerSlot.SeenPicnicBasket, Round.AccDayNo + 1);
    }
}

public sealed class LuckyRechargeCodeNew() : BasketTab(new(static (tables, _) => tables.ContAccMoneySmall4.GetAllBeans(),
    static vip => (vip.MoneyData4.AccFlag, vip.MoneyData4.AccReward, vip.MoneyData4.DayMoneyNum, vip.MoneyData4.DayMoneyTime >= 0),
    static (logic, day) => logic.Money_GetDayChargeReward4(day)), 10);

public sealed class LuckyRechargeCodeNew2() : BasketTab(new(static (tables, _) => tables.ContAccMoneySmall5.GetAllBeans(),
    static vip => (vip.MoneyData5.AccFlag, vip.MoneyData5.AccReward, vip.MoneyData5.DayMoneyNum, vip.MoneyData5.DayMoneyTime >= 0),
    static (logic, day) => logic.Money_GetDayChargeReward5(day)), 12);
