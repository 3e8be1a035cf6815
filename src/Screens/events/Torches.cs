using ClientLogic.Common.ConfigBase;
using ClientLogic.Data;
using ClientNet.Common.Collection;
using Screens.Shared;

namespace Screens.Events;

/// <summary>How far the player has come on a path of torches. Days are counted from 1.</summary>
/// <param name="Lit">Days with any purchase, and whose small gift can be taken.</param>
/// <param name="Won">Days whose aim was reached, and whose great gift can be taken.</param>
/// <param name="Today">Paid on the day of the last torch.</param>
/// <param name="LitOn">The beginning of that day.</param>
public sealed record TorchRecord(CustomBitArray Lit, CustomBitArray Taken, CustomBitArray Won, CustomBitArray WonTaken, float Today, int LitOn)
{
    /// <summary>The day whose torch burns since today, else the one that can be lit next.</summary>
    public int Now => Enumerable.Range(1, Lit.GetMaxNum()).TakeWhile(day => Lit[day]).Count() + (LitOn == (int)TimeAPI.GetDailyTime(TimeAPI.GetTime(), 0) ? 0 : 1);

    public static TorchRecord Of(NewAccMoneyData paid) => new(paid.AccFlag, paid.AccReward, paid.AccBigRewardFlag, paid.AccBigReward, paid.DayMoneyNum, paid.DayMoneyTime);
}

/// <summary>One torch, with a small gift for lighting it and a great one for the aim of its day.</summary>
public sealed partial class BlessingItem : Component
{
    [View] private Label DayText = null!, TipText = null!, ClaimBtnText = null!;
    [View] private SceneObject Flame = null!, SmallTran = null!, GreatTran = null!, EffectTran = null!, BoxEffectTran = null!;
    [View] private RewardZhanShiOne RewardCopyItem = null!;
    [View] private ButtonCtrl ClaimBtn = null!;
    [View] private RedNodeCtrl ClaimBtnRed = null!;

    /// <summary>How a torch is lit: the first of the path, the last, and those between.</summary>
    private const int FirstLight = 10008211, LastLight = 10008219, Light = 10008215;

    /// <summary>Added to them.</summary>
    private const int Taken = 0, Flare = 1, Due = 2, Next = 3;

    private const int GreatLight = 10008226;

    private readonly EffectLoader state = new(), flare = new(), greatLight = new();
    private RewardCells small = null!, great = null!;
    private int mIndex, lights;

    /// <param name="last">The last day of the path.</param>
    public void InitData(int day, int last, TorchTab path)
    {
        (mIndex, lights) = (day, day == 1 ? FirstLight : day == last ? LastLight : Light);
        var (record, (first, second)) = (path.Record, path.GiftsOf(day));
        var (isDue, isWonDue) = (record.Lit[day] && !record.Taken[day], record.Won[day] && !record.WonTaken[day]);
        DayText.Text = day == last ? Text("终极宝藏") : Text(path.CountsShovels ? "累计获得小铲子%s1天" : "累计充值%s1天", day);
        Flame.SetActive(record.Lit[day]);
        if (record.Lit[day] || day == record.Now)
            state.PlayUIEffect(lights + (isDue ? Due : record.Lit[day] ? Taken : Next), EffectTran.Transform);
        else
            state.StopLoad();
        if (isWonDue)
            greatLight.PlayUIEffect(GreatLight, BoxEffectTran.Transform);
        else
            greatLight.StopLoad();
        small.Show(first.Rewards(), record.Taken[day]);
        great.Show(second.Rewards(), record.WonTaken[day]);
        TipText.Text = record.Won[day] ? "" : day < record.Now ? Text("已过期") : day > record.Now ? Text("未开始") : path.Missing(day);
        ClaimBtn.SceneObject.SetActive(isDue || isWonDue);
        ClaimBtnText.Text = Text("领取");
        ClaimBtnRed.Warn(isDue || isWonDue);
        ClaimBtn.onClick = ClickEvent;

        void ClickEvent()
        {
            if (isDue)
                path.Claim(day, isGreat: false);
            if (isWonDue)
                path.Claim(day, isGreat: true);
        }
    }

    /// <summary>Flares up when the small gift of this day was taken.</summary>
    public void PlayGetRewardEffect(int Index)
    {
        if (Index == mIndex)
            flare.PlayUIEffect(lights + Flare, EffectTran.Transform);
    }

    protected override void Awake() => (small, great) = (new(SmallTran, RewardCopyItem), new(GreatTran, RewardCopyItem));
}

public sealed class BlessingItemInfinity : InfinityBase<BlessingItem>;

/// <summary>A path of torches. Whoever buys anything lights the next one, one a day.</summary>
public abstract partial class TorchTab : EventTab
{
    [View] private BlessingItemInfinity mInfinity = null!;
    [View] private SceneObject CopyItem = null!;
    [View] private ButtonCtrl GotoChargeBtn = null!;
    [View] private Label GotoChargeText = null!;

    public abstract TorchRecord Record { get; }

    /// <summary>Glow cubes count in place of leaves.</summary>
    public virtual bool CountsShovels => false;

    /// <summary>The rows of its days, in their order.</summary>
    protected abstract IReadOnlyList<ContAccMoneySmall> Days { get; }

    public abstract void Claim(int day, bool isGreat);

    /// <summary>The row of a day.</summary>
    public ContAccMoneySmall GetDataConf(int Index) => Days[Index - 1];

    public virtual (DBCKeyValue[]? Small, DBCKeyValue[]? Great) GiftsOf(int day) => GetDataConf(day) is var row
        ? (row.ShowAccMoneyReward is { Length: > 0 } small ? small : row.AccMoneyReward, row.ShowDayAccMoneyReward is { Length: > 0 } great ? great : row.DayAccMoneyReward) : default;

    /// <summary>What is short for the aim of the day.</summary>
    public string Missing(int day)
    {
        var rest = GetDataConf(day).AccMoneyNum - (Record.Lit[day] ? Record.Today : 0);
        return CountsShovels ? Text("继续获得%s1个小铲子可领奖", rest) : Text("继续充值%s1可领奖", Text("元", rest));
    }

    public override void OnLanguageChange()
    {
        base.OnLanguageChange();
        GotoChargeText.Text = Text("前往充值");
    }

    public override void OnHandleNotification(Mvc.Interfaces.INotification notification)
    {
        base.OnHandleNotification(notification);
        if (notification is { Name: Game.App.NotifyConst.Get_BlessSmallReward_OnCall, Body: int and > 0 and var day })
            PlayGetSmallReward(day);
    }

    public void PlayGetSmallReward(int Index)
    {
        var rows = new List<BlessingItem>();
        mInfinity.SceneObject.GetComponentsInChildren(rows);
        foreach (var row in rows)
            row.PlayGetRewardEffect(Index);
    }

    protected override void OnInit()
    {
        base.OnInit();
        GotoChargeBtn.onClick = () => ShopWay.AskRecharge(() => SceneObject.GetComponentInParent<EventHub>()?.Leave());
    }

    protected override void Fill(bool isOpening) => mInfinity.Show(CopyItem, [.. Enumerable.Range(1, Days.Count)], (row, day) => row.InitData(day, Days.Count, this), isOpening);
}

/// <summary>A path with two editions, which take turns.</summary>
public abstract class TorchEventTab(int first, int second, string slogan) : TorchTab
{
    protected override EventPage About => new(IsSecond ? second : first, "祈福", slogan, Effect: 10008225);

    protected override IReadOnlyList<ContAccMoneySmall> Days => Tables.ContAccMoneySmall.GetAllBeans() is [var head, ..] all ? [.. all.Take(IsSecond ? head.ContDay2 : head.ContDay)] : [];

    private bool IsSecond => Save.IsCarnivalOpen(second);

    public override (DBCKeyValue[]? Small, DBCKeyValue[]? Great) GiftsOf(int day) => IsSecond ? (GetDataConf(day).AccMoneyReward2, GetDataConf(day).DayAccMoneyReward2) : base.GiftsOf(day);
}

public sealed class BlessingCode() : TorchEventTab(4, 5, "充值任意金额即可点燃火炬获得奖励")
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

public sealed class BlessingCode_Shovel() : TorchEventTab(64, 65, "获得任意数量小铲子即可点燃火炬获得奖励")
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

/// <summary>The same in rounds, each with gifts of its own.</summary>
public sealed class BlessingNewCode : TorchTab
{
    private const int SeenRound = 361, Day = 86400;

    public override TorchRecord Record => new(Paid.AccFlag, Paid.AccReward, Paid.AccBigRewardFlag, Paid.AccBigReward, Paid.DayMoneyNum, Paid.DayMoneyTime);

    protected override EventPage About { get; } = new(0, "祈福", "充值任意金额即可点燃火炬获得奖励", Effect: 10008225);

    protected override int SecondsLeft => Tables.ContAccMoneySmall3.GetAllBeans() is [{ Option: [var open, ..] }, ..] ? (int)(Paid.AccDayBeginTime + open.GetArg(0, 0) * Day - TimeAPI.GetTime()) : -1;

    protected override IReadOnlyList<ContAccMoneySmall> Days => [.. Tables.ContAccMoneySmall3.GetAllBeans().Where(static row => row.AccNo == Paid.AccDayNo).OrderBy(static row => row.Day)];

    private static NewAccMoneyData2 Paid => Save.base_lg.GetVipBox().MoneyData3;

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
        if (Save.CustomData[SeenRound] != Paid.AccDayNo + 1)
            Save.SetCustomData(SeenRound, Paid.AccDayNo + 1);
    }
}
