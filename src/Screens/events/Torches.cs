using System.Globalization;
using ClientLogic.Common.ConfigBase;
using ClientLogic.Data;
using ClientNet.Common.Collection;
using Screens.Shared;

namespace Screens.Events;

/// <summary>The player's progress on a path of torches. Days are counted from 1.</summary>
/// <param name="LitDays">The days with a purchase: they have a small gift.</param>
/// <param name="TakenDays">The days whose small gift was taken.</param>
/// <param name="GreatDays">The days on which enough was spent: they have a great gift.</param>
/// <param name="TakenGreatDays">The days whose great gift was taken.</param>
/// <param name="SpentToday">What was spent on the day of the last torch.</param>
/// <param name="LastLitTime">When the day of the last torch began.</param>
public sealed record TorchRecord(CustomBitArray LitDays, CustomBitArray TakenDays,
    CustomBitArray GreatDays, CustomBitArray TakenGreatDays, float SpentToday, int LastLitTime)
{
    /// <summary>The day whose torch was lit today, else the one that can be lit next.</summary>
    public int NowDayIndex
    {
        get
        {
            var litDays = Enumerable.Range(1, LitDays.GetMaxNum()).TakeWhile(day => LitDays[day]).Count();
            var isLitToday = LastLitTime == (int)TimeAPI.GetDailyTime(TimeAPI.GetTime(), offset: 0);
            return isLitToday ? litDays : litDays + 1;
        }
    }

    public static TorchRecord Of(NewAccMoneyData paid) =>
        new(paid.AccFlag, paid.AccReward, paid.AccBigRewardFlag, paid.AccBigReward, paid.DayMoneyNum, paid.DayMoneyTime);
}

/// <summary>
/// A page with a path of torches. Any purchase lights the next torch, one a day. Below the path, the page shows the great gift of the
/// chosen day, which needs a certain sum.
/// </summary>
public abstract partial class TorchTab : EventTab
{
    private const int GreatGiftEffect = 10008226;

    /// <summary>How long a torch flares up, and how long the page waits after that before it shows the gift.</summary>
    private const float FlareSeconds = 0.5f, GiftDelaySeconds = 1;

    [View] private BlessingItemInfinity mInfinity = null!;
    [View]
    private SceneObject CopyItem = null!, GreatTran = null!, BoxEffectTran = null!, DueObj = null!,
        AskObj = null!, RewardShowPanel = null!, RewardShowTran = null!, RewardShowCopy = null!;
    [View] private RewardZhanShiOne GreatCopyItem = null!;
    [View] private ButtonCtrl BigRewardBtn = null!, GotoChargeBtn = null!, RewardCloseBtn = null!, RewardSureBrn = null!;
    [View]
    private Label BigRewardText = null!, BigRewardTip = null!, GotoChargeText = null!,
        RewardShowTitle = null!, RewardShowDesc = null!, RewardSureText = null!;
    [View] private RedNodeCtrl BoxRedNode = null!;

    private readonly Lights lights = new();
    private RewardCells greatGiftCells = null!;
    private RewardLines gifts = null!;
    private Sheet previewSheet = null!;
    private Sequence? rewardSteps;

    public abstract TorchRecord Record { get; }

    /// <summary>Whether glow cubes count in place of leaves.</summary>
    public virtual bool CountsShovels => false;

    /// <summary>The last day of the path.</summary>
    public int ContDay => DayRows.Count;

    /// <summary>The day whose great gift is shown.</summary>
    public int BigRewardIndex { get; private set; }

    /// <summary>The rows of the path's days, in their order.</summary>
    protected abstract IReadOnlyList<ContAccMoneySmall> DayRows { get; }

    private List<BlessingItem> Rows => mInfinity.Shown;

    public abstract void Claim(int day, bool isGreat);

    /// <summary>The row of a day.</summary>
    public ContAccMoneySmall GetDataConf(int day) => DayRows[day - 1];

    public virtual (DBCKeyValue[]? Small, DBCKeyValue[]? Great) GiftsOf(int day)
    {
        var row = GetDataConf(day);
        var small = row.ShowAccMoneyReward is { Length: > 0 } shownSmall ? shownSmall : row.AccMoneyReward;
        var great = row.ShowDayAccMoneyReward is { Length: > 0 } shownGreat ? shownGreat : row.DayAccMoneyReward;
        return (small, great);
    }

    public bool HasGreatGiftDue(int day) => Record.GreatDays[day] && !Record.TakenGreatDays[day];

    public override void OnLanguageChange()
    {
        base.OnLanguageChange();
        GotoChargeText.Text = Text("前往充值");
        RewardSureText.Text = Text("确定");
    }

    public override void OnHandleNotification(INotification notification)
    {
        switch (notification)
        {
            case { Name: NotifyConst.Get_BlessSmallReward_OnCall, Body: int and > 0 and var day }:
                PlayGetSmallReward(day);
                rewardSteps?.Kill();
                rewardSteps = Tweens.New().InRealTime().Wait(FlareSeconds).Call(Refresh).Wait(GiftDelaySeconds).Call(() =>
                {
                    SoundManager.Instance?.PlayUI(Sounds.Gift);
                    ShowSmallReward(day);
                });
                break;
            case { Name: NotifyConst.Get_BlessBigReward_OnCall, Body: int and > 0 and var day }:
                SoundManager.Instance?.PlayUI(Sounds.Gift);
                Refresh();
                ShowBigReward(day);
                break;
            default:
                Refresh();
                break;
        }
    }

    public void PlayGetSmallReward(int day)
    {
        foreach (var row in Rows)
            row.PlayGetRewardEffect(day);
    }

    public void ShowSmallReward(int day) =>
        ShowGifts(GiftsOf(day).Small, CountsShovels ? "每日获得小铲子奖励" : "每日充值奖励", Text(PageInfo.Slogan));

    public void ShowBigReward(int day)
    {
        var neededAmount = AmountText(GetDataConf(day).AccMoneyNum);
        ShowGifts(GiftsOf(day).Great, CountsShovels ? "每日累计获得小铲子奖励" : "每日累充奖励",
            CountsShovels ? Text("当日累计获得%s1个小铲子可获得奖励", neededAmount) : Text("当日累计充值%s1可获得奖励", Text("元", neededAmount)));
    }

    /// <summary>Shows the great gift of a day.</summary>
    public void SelectDay(int day)
    {
        BigRewardIndex = day;
        foreach (var row in Rows)
            row.UpdateBoxRedState(day);
        BigRewardText.Text = Text("第几天", day);
        BigRewardTip.Text = GreatGiftTip(day);
        greatGiftCells.Show(GiftsOf(day).Great.Rewards(), Record.TakenGreatDays[day], onTap: HasGreatGiftDue(day) ? OnGreatGiftClick : null);
        DueObj.SetActive(HasGreatGiftDue(day));
        BoxRedNode.ShowWarning(HasGreatGiftDue(day));
        lights.Show(GreatGiftEffect, BoxEffectTran.Transform, HasGreatGiftDue(day));
    }

    protected override void OnInit()
    {
        base.OnInit();
        greatGiftCells = new(GreatTran, GreatCopyItem);
        gifts = new(RewardShowTran, RewardShowCopy);
        previewSheet = AddSheet(RewardShowPanel, RewardCloseBtn);
        RewardSureBrn.onClick = previewSheet.Close;
        BigRewardBtn.onClick = OnGreatGiftClick;
        GotoChargeBtn.onClick = TierTab.OfferShop;
    }

    protected override void OnClose()
    {
        base.OnClose();
        rewardSteps?.Kill();
        lights.StopAll();
    }

    /// <summary>Shows the path, with the first day at the bottom.</summary>
    protected override void Fill(bool isOpening)
    {
        if (ContDay == 0)
            return;
        // The day whose gift was just claimed stays chosen.
        if (isOpening || BigRewardIndex < 1 || BigRewardIndex > ContDay)
            BigRewardIndex = Math.Clamp(Record.NowDayIndex, 1, ContDay);
        // The player is only asked for a purchase while today's torch isn't lit.
        var today = Record.NowDayIndex;
        AskObj.SetActive(today <= ContDay && !Record.LitDays[today]);
        mInfinity.Show(CopyItem, [.. Enumerable.Range(1, ContDay).Reverse()], (row, day) => row.InitData(day, this), scrollsToTop: false);
        if (isOpening)
            mInfinity.ScrollToItem(ContDay - BigRewardIndex);
        SelectDay(BigRewardIndex);
    }

    private string GreatGiftTip(int day)
    {
        if (Record.GreatDays[day])
            return Text(Record.TakenGreatDays[day] ? "已领取" : "可领奖");
        if (day < Record.NowDayIndex)
            return Text("已过期");
        return day > Record.NowDayIndex ? Text("未开始") : MissingText(day);
    }

    /// <summary>The text that says how much is still to be spent for the great gift of a day.</summary>
    private string MissingText(int day)
    {
        var amountLeft = AmountText(GetDataConf(day).AccMoneyNum - (Record.LitDays[day] ? Record.SpentToday : 0));
        return CountsShovels ? Text("继续获得%s1个小铲子可领奖", amountLeft) : Text("继续充值%s1可领奖", Text("元", amountLeft));
    }

    /// <summary>An amount of leaves, with two decimals if it is not whole.</summary>
    private static string AmountText(float amount) => amount.ToString(float.IsInteger(amount) ? "0" : "0.00", CultureInfo.InvariantCulture);

    private void OnGreatGiftClick()
    {
        SoundManager.Instance?.PlayOnce(Sounds.Page);
        if (HasGreatGiftDue(BigRewardIndex))
            Claim(BigRewardIndex, isGreat: true);
        else if (BigRewardIndex > 0)
            ShowBigReward(BigRewardIndex);
    }

    private void ShowGifts(DBCKeyValue[]? rewardEntries, [TextId] string title, string description)
    {
        RewardShowTitle.Text = Text(title);
        RewardShowDesc.Text = description;
        gifts.Show(rewardEntries.Rewards());
        TipsUIManager.Instance.Clear(); // a message like "You got Keys x5" would lie over the gift
        previewSheet.Open();
    }
}

/// <summary>A path of torches with two editions, which take turns.</summary>
public abstract class TorchEventTab([IdOf("EventCalendar")] int firstEvent,
    [IdOf("EventCalendar")] int secondEvent, [TextId] string title, [TextId] string slogan) : TorchTab
{
    protected override EventPage PageInfo => new(IsSecond ? secondEvent : firstEvent, title, slogan, Effect: 10008225);

    /// <summary>The rows of the open edition. The first row tells how many days each edition has.</summary>
    protected override IReadOnlyList<ContAccMoneySmall> DayRows
    {
        get
        {
            var days = Tables.ContAccMoneySmall.GetAllBeans();
            if (days.Count == 0)
                return [];
            var count = IsSecond ? days[0].ContDay2 : days[0].ContDay;
            return [.. days.Take(count)];
        }
    }

    private bool IsSecond => Save.IsCarnivalOpen(secondEvent);

    public override (DBCKeyValue[]? Small, DBCKeyValue[]? Great) GiftsOf(int day) =>
        IsSecond ? (GetDataConf(day).AccMoneyReward2, GetDataConf(day).DayAccMoneyReward2) : base.GiftsOf(day);
}

public sealed class BlessingCode() : TorchEventTab(GameEvent.Torches, GameEvent.Torches2, "祈福", "充值任意金额即可点燃火炬获得奖励")
{
    public override TorchRecord Record => TorchRecord.Of(Save.base_lg.GetVipBox().MoneyData);

    public override void Claim(int day, bool isGreat)
    {
        if (isGreat)
            Save.base_lg.Money_GetDayTotalChargeReward(day);
        else
            Save.base_lg.Money_GetDayChargeReward(day);
    }
}

public sealed class BlessingCode_Shovel()
    : TorchEventTab(GameEvent.GlowTorches, GameEvent.GlowTorches2, "祈福方块", "获得任意数量小铲子即可点燃火炬获得奖励")
{
    public override TorchRecord Record => TorchRecord.Of(Save.base_lg.GetVipBox().MoneyDataEnergy);

    public override bool CountsShovels => true;

    public override void Claim(int day, bool isGreat)
    {
        if (isGreat)
            Save.base_lg.Money_GetDayTotalChargeRewardEnergy(day);
        else
            Save.base_lg.Money_GetBlessShovelReward(day);
    }
}

/// <summary>A path of torches that starts again after some days, each time with other gifts.</summary>
public sealed class BlessingNewCode : TorchTab
{
    public override TorchRecord Record =>
        new(PaymentRecord.AccFlag, PaymentRecord.AccReward, PaymentRecord.AccBigRewardFlag,
            PaymentRecord.AccBigReward, PaymentRecord.DayMoneyNum, PaymentRecord.DayMoneyTime);

    protected override EventPage PageInfo { get; } = new(0, "祈福天数", "充值任意金额即可点燃火炬获得奖励", Effect: 10008225);

    protected override int SecondsLeft
    {
        get
        {
            if (Tables.ContAccMoneySmall3.GetAllBeans() is not [{ Option: [var round, ..] }, ..])
                return -1;
            var roundDays = round.GetArg(0, defaultValue: 0);
            return (int)(PaymentRecord.AccDayBeginTime + roundDays * TimeAPI.Day - TimeAPI.GetTime());
        }
    }

    protected override IReadOnlyList<ContAccMoneySmall> DayRows =>
        [.. Tables.ContAccMoneySmall3.GetAllBeans()
            .Where(static row => row.AccNo == PaymentRecord.AccDayNo).OrderBy(static row => row.Day)];

    private static NewAccMoneyData2 PaymentRecord => Save.base_lg.GetVipBox().MoneyData3;

    public override void Claim(int day, bool isGreat)
    {
        if (isGreat)
            Save.base_lg.Money_GetDayTotalChargeReward3(day);
        else
            Save.base_lg.Money_GetDayChargeReward3(day);
    }

    protected override void OnOpen()
    {
        base.OnOpen();
        var round = PaymentRecord.AccDayNo + 1; // counted from 1, since 0 means that the player has seen none
        if (Save.CustomData[PlayerSlot.SeenTorchDays] != round)
            Save.SetCustomData(PlayerSlot.SeenTorchDays, round);
    }
}
