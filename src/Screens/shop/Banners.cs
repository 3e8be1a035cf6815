using Game.App;
using Screens.Events;
using Screens.Home;
using Screens.Shared;

namespace Screens.Shop;

/// <summary>Leads to the gift of the day for players who buy something. Once the gift is claimed, says when the next one comes.</summary>
public sealed partial class ShopFirstCharge : ShopOneBase
{
    [View] private Label Text_Title = null!, Text_Time = null!, Text_Content = null!,
        Text_Content1 = null!, Text_Content2 = null!, Text_New = null!;
    [View] private ButtonCtrl Click_Btn = null!;
    [View] private SceneObject Obj_New = null!;

    private readonly Countdown clock = new();

    public override void OnLanguageChange()
    {
        Text_Title.Text = Text("首充优惠");
        Text_Content.Text = Text("充值任意金额即送");
        Text_Content1.Text = Text("更多好礼等着你！");
        Text_Content2.Text = Text("立即前往");
        Text_New.Text = Text("新");
        UpdateNet();
    }

    public override void UpdateNet()
    {
        var day = Save.GetOpenDayNum();
        if (Save.CustomData[PlayerSlot.PaidGiftDay] != day)
        {
            ShowRenewed();
            return;
        }

        var secondsLeft = (day + 1L) * TimeAPI.Day + Save.GetServerOpenTime() - TimeAPI.GetTime();
        clock.Start((int)Math.Max(0, secondsLeft), seconds => ShowTime(Amounts.TimeLeft(seconds), isNew: false), ShowRenewed);
    }

    protected override void Awake() => Click_Btn.onClick = static () => WindowUI.ShowWindow(WindowID.WindowID_FirstCharge);

    protected override void OnInit(int id) => OnLanguageChange();

    protected override void OnDeinit() => clock.Stop();

    private void ShowRenewed()
    {
        clock.Stop();
        ShowTime(Text("奖励已刷新"), isNew: true);
    }

    private void ShowTime(string text, bool isNew)
    {
        Text_Time.Text = text;
        Obj_New.SetActive(isNew);
    }
}

/// <summary>Leads to the snail's shop.</summary>
public sealed partial class SpecialShopParent : ShopOneBase
{
    [View] private Label Text_Title = null!, Text_Content1 = null!, Text_Content2 = null!;
    [View] private ButtonCtrl Click_Btn = null!;

    public override void OnLanguageChange()
    {
        Text_Title.Text = Text("神秘商店");
        Text_Content1.Text = Text("更多神秘好礼等着你");
        Text_Content2.Text = Text("立即前往");
    }

    protected override void Awake() => Click_Btn.onClick = static () => WindowUI.ShowWindow(WindowID.WindowID_SpecialShop);

    protected override void OnInit(int id) => OnLanguageChange();
}

/// <summary>A pack of the weekend, with the texts and the picture that advertise it in the shop.</summary>
public sealed class WeekendPack(PayGift row, Weekend weekend) : Pack(row)
{
    private const int PackEffect = 10008553;

    /// <summary>How many of the packs have a light, from the first on.</summary>
    private const int LitPacks = 2;

    /// <summary>The position of the pack among all packs of the weekend, including those that are no longer on sale.</summary>
    private readonly int index = Tables.Config_config.GetValueList(weekend.PacksRow).Distinct().ToList().IndexOf(row.ID);

    public override string Name => Text($"每周特卖标题{weekend.Texts}_{index}");

    public override string Tip => Text($"每周特卖描述{weekend.Texts}_{index}");

    public override string? Background =>
        Tables.Config_config.GetDBCKeyValueList(weekend.BackgroundsRow).ElementAtOrDefault(index)?.StrValue;

    public override int Effect => index < LitPacks ? PackEffect : 0;

    /// <summary>The page of events where it is sold.</summary>
    public int Page => weekend.Page + index;
}

/// <summary>An advertisement for a pack of the weekend. Its button leads to the page of events that sells the pack.</summary>
public sealed partial class ShopOneSalesItem : WareCard
{
    [View] private Label GotoBtnText = null!;

    protected override (string Text, bool IsOn) ButtonFace => (Ware!.Price.CurrentText, true);

    public override void Refresh()
    {
        base.Refresh();
        GotoBtnText.Text = Text("前往");
    }

    protected override void Buy()
    {
        Notice.Send(NotifyConst.MainUI.MainUI_TouchPage, (int)PAGE_TYPE.TRIBE);
        WindowUI.ShowWindow(WindowID.WindowID_BlessingUI, new QuestGotoProxy(new() { ChildIndex = (Ware as WeekendPack)?.Page ?? 0 }));
    }
}

/// <summary>What is sold at the weekends of an event.</summary>
/// <param name="PacksRow">The row of the configuration that names the packs.</param>
/// <param name="BackgroundsRow">The row of the configuration with a background picture for each pack.</param>
/// <param name="Page">The page of events that sells the first pack. The others follow.</param>
/// <param name="Texts">The letter before the number of the pack in its text ids; empty for none.</param>
public sealed record Weekend([IdOf("EventCalendar")] int Event, [IdOf("Config_config")] int PacksRow,
    [IdOf("Config_config")] int BackgroundsRow, int Page, string Texts);

/// <summary>The packs of the weekend.</summary>
public sealed partial class ShopOneSales : ShopOneBase
{
    private const int Top = 96, RowHeight = 208;

    private static readonly Weekend[] weekends =
    [
        new(GameEvent.Weekend, Tuning.WeekendPacks, BackgroundsRow: 10016, (int)BlessingUICtrl.CHILD_TYPE.RechargeGift, Texts: ""),
        new(GameEvent.Weekend2, Tuning.WeekendPacks2, BackgroundsRow: 10060, (int)BlessingUICtrl.CHILD_TYPE.RechargeGiftB, "B"),
    ];

    [View] private Label TitleText = null!;
    [View] private SceneObject ItemParent = null!;
    [View] private ShopOneSalesItem SalesItemCopy = null!;

    private CopiedCells<ShopOneSalesItem> cells = null!;

    /// <summary>The first weekend that is open and has something to sell.</summary>
    private static Weekend? CurrentWeekend => Array.Find(weekends, IsShown);

    public static bool IsSalesShow() => IsShown(weekends[0]);

    public static bool IsSalesShow2() => IsShown(weekends[1]);

    public override void OnLanguageChange() => OnInit(id: -1);

    public override void UpdateNet()
    {
        foreach (var cell in cells.Shown)
            cell.Refresh();
    }

    protected override void Awake() => cells = new(SalesItemCopy, ItemParent);

    private static bool IsShown(Weekend weekend) => Save.IsCarnivalOpen(weekend.Event) && Pack.OnSaleIn(weekend.PacksRow).Count > 0;

    protected override void OnInit(int id)
    {
        TitleText.Text = Text("宠物主题特卖");
        List<WeekendPack> packs = CurrentWeekend is { } weekend
            ? Pack.OnSaleIn(weekend.PacksRow).ConvertAll(pack => new WeekendPack(pack.Row, weekend))
            : [];
        cells.Show(packs, static (cell, pack) => cell.Show(pack));
        mRectTransform.Size = mRectTransform.Size with { Y = Top + packs.Count * RowHeight };
    }
}
