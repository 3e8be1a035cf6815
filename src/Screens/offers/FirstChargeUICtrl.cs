using Com.Main;
using Game.Battle;
using Screens.Shared;

namespace Screens.Offers;

/// <summary>The gift of the day for everybody who buys something. It comes by letter.</summary>
public sealed partial class FirstChargeUICtrl : MediatorCtrlBase
{
    private const int Gifts = 8, LastPaidGift = 6;

    [View] private Label Desc_Text = null!, Title_Text = null!, Text_Content = null!, Text_Charge = null!;
    [View] private ButtonCtrl Button_Charge = null!, Button_Close = null!;
    [View] private SceneObject m_ItemParent = null!;
    [View] private RewardZhanShiOne RewardCopyItem = null!;

    private static LocalSave Save => LocalSave.Instance;

    public override void OnLanguageChange() => (Desc_Text.Text, Title_Text.Text, Text_Content.Text) = (Text("首充更划算！"), Text("首充优惠"), Text("充值任意金额即送"));

    protected override void OnInit()
    {
        ClosePanelAction = Button_Close.onClick = Leave;
        Button_Charge.onClick = static () =>
        {
            Leave();
            ShopWay.GoForDiamonds();
        };
    }

    protected override void OnOpen()
    {
        var day = Save.GetOpenDayNum();
        var gifts = LocalModelManager.Instance.Charge_First.GetGifts(day % Gifts + 1);
        new RewardCells(m_ItemParent, RewardCopyItem).Show(gifts);
        var isTaken = Save.CustomData[LastPaidGift] == day;
        Button_Charge.SetEnable(!isTaken);
        Text_Charge.Text = Text(isTaken ? "已领取" : "前往");
    }

    private static void Leave() => WindowUI.CloseWindow(WindowID.WindowID_FirstCharge);
}

/// <summary>One of the weapons to choose from, with what comes beside it.</summary>
public sealed partial class FirstChargeItem : Component
{
    [View] private ButtonCtrl GetRewardBtn = null!;
    [View] private Label GetRewardText = null!, WeaponNameText = null!;
    [View] private SceneObject RewardTran = null!;
    [View] private RewardZhanShiOne RewardCopyItem = null!;

    private RewardCells cells = null!;

    /// <param name="isTaken">It is the one that the player has chosen.</param>
    /// <param name="claim">Null while it cannot be taken.</param>
    public void Show(List<LocalSave.RewardData> gifts, bool isTaken, Action? claim)
    {
        cells.Show(gifts, isTaken);
        WeaponNameText.Text = gifts is [var weapon, ..] ? weapon.Name() : "";
        GetRewardText.Text = Text(isTaken ? "已领取" : "领取");
        GetRewardBtn.SetEnable(claim is not null);
        GetRewardBtn.onClick = claim;
    }

    protected override void Awake() => cells = new(RewardTran, RewardCopyItem);
}

/// <summary>The first purchase of all brings something on three days: a weapon of three, and two more gifts.</summary>
public sealed partial class FirstChargeNewUICtrl : MediatorCtrlBase
{
    private const int Days = 3, None = byte.MaxValue;

    [View] private Label TitleText = null!, DescText1 = null!, DescText2 = null!, ChargeText = null!, GetText = null!;
    [View] private ButtonCtrl ChargeBtn = null!, GetButton = null!, mCloseBtn = null!;
    [View] private List<Toggle> mDayToggleList = [];
    [View] private List<Label> mDayTextList = [];
    [View] private List<RedNodeCtrl> mDayRedNodeList = [];
    [View] private SceneObject RewardItemTran = null!, RewardItemTran2 = null!;
    [View] private FirstChargeItem CopyItem = null!;
    [View] private RewardZhanShiOne ImageCopyItem = null!;

    private CopiedCells<FirstChargeItem> weapons = null!;
    private RewardCells gifts = null!;
    private int nowIndex;

    private static LocalSave Save => LocalSave.Instance;

    private static ClientLogic.Data.FirstChargeInfo FirstCharge => Save.base_lg.GetVipBox().FirstCharge;

    /// <summary>The day whose gift comes next, from 0.</summary>
    private static int Next => (int)FirstCharge.LastFirstChargeRewardIndex + 1;

    public override void OnLanguageChange()
    {
        (TitleText.Text, ChargeText.Text) = (Text("首充大礼包"), Text("充值"));
        foreach (var (day, label) in mDayTextList.Index())
            label.Text = Text("第几天", day + 1);
        InitUI();
    }

    public override void OnHandleNotification(Mvc.Interfaces.INotification notification) => InitUI();

    protected override void OnInit()
    {
        ClosePanelAction = mCloseBtn.onClick = static () =>
        {
            Leave();
            GameLogic.Hold.Guide.TryGuideWordAgain();
        };
        ChargeBtn.onClick = static () =>
        {
            Leave();
            ShopWay.GoForDiamonds();
        };
        GetButton.onClick = static () => Save.base_lg.ChargeFirst_GetReward(0);
        (weapons, gifts) = (new(CopyItem, RewardItemTran), new(RewardItemTran2, ImageCopyItem));
        foreach (var (day, toggle) in mDayToggleList.Index())
            toggle.ValueChanged = on =>
            {
                if (!on || nowIndex == day)
                    return;
                nowIndex = day;
                InitUI();
            };
    }

    protected override void OnOpen()
    {
        nowIndex = Save.GetNoFirstCharge() ? 0 : Math.Clamp(Save.HaveFirstChargeRed() ? Next : Next - 1, 0, Days - 1);
        AppFacade.getInstance().UIEventMgr?.OnGameEvent(Com.Define.UI_EVENT_TYPE.UI_EVENT_OPEN_FRIST_UI);
        GameLogic.Hold.Guide.mWord.CurrentOver(1);
        InitUI();
    }

    private static void Leave() => WindowUI.CloseWindow(WindowID.WindowID_FirstChargeNew);

    private void InitUI()
    {
        var (isDue, isFirstDay, hasPaid) = (Save.HaveFirstChargeRed(), nowIndex == 0, !Save.GetNoFirstCharge());
        foreach (var (day, toggle) in mDayToggleList.Index())
        {
            toggle.SetQuietly(day == nowIndex);
            mDayRedNodeList[day].SetType(RedNodeType.eWarning);
            mDayRedNodeList[day].SetValue(isDue && day == Next);
        }

        ChargeBtn.SceneObject.SetActive(!hasPaid);
        GetButton.SceneObject.SetActive(hasPaid && !isFirstDay);
        GetButton.SetEnable(isDue && nowIndex == Next);
        GetText.Text = Text(nowIndex < Next ? "已领取" : "领取");
        DescText1.Text = isFirstDay ? Text("首充提示文字") : "";
        DescText2.Text = Text($"首充描述文字_{nowIndex + 1}");
        RewardItemTran.SetActive(isFirstDay);
        RewardItemTran2.SetActive(!isFirstDay);
        var choices = LocalModelManager.Instance.Charge_First.GetBeanById(nowIndex + 1)?.FirstCharge.Select(static choice => choice.Rewards()).ToList() ?? [];
        if (isFirstDay)
            weapons.Show([.. choices.Index()], (cell, choice) =>
                cell.Show(choice.Item, FirstCharge.FirstDaySelectIndex == choice.Index, isDue && FirstCharge.FirstDaySelectIndex == None ? () => Ask(choice.Index, choice.Item) : null));
        else if (choices is [var all, ..])
            gifts.Show(all, taken: nowIndex < Next);
    }

    private static void Ask(int index, List<LocalSave.RewardData> choice) => WindowUI.ShowWindow(WindowID.WindowID_PopWindow, new PopWindowProxy(new()
    {
        title = Text("UICommon_Tip"), content = Text("首充三选一描述", choice[0].Name()), callback = () => Save.base_lg.ChargeFirst_GetReward(index),
    }));
}

/// <summary>First purchases bring more again, as a letter says.</summary>
public sealed partial class ChargeReSetTipsUICtrl : MediatorCtrlBase
{
    [View] private Label TitleText = null!, DescText1 = null!, DescText2 = null!, NoticeText = null!, GotoBtnText = null!;
    [View] private ButtonCtrl CloseBtn = null!, GotoBtn = null!;

    public override void OnLanguageChange() => (TitleText.Text, DescText1.Text, DescText2.Text, NoticeText.Text, GotoBtnText.Text) =
        (Text("首充重置"), Text("首充重置广告语1"), Text("首充重置广告语2"), Text("首充重置说明文字"), Text("前往商城"));

    protected override void OnInit()
    {
        ClosePanelAction = CloseBtn.onClick = Leave;
        GotoBtn.onClick = static () =>
        {
            Leave();
            ShopWay.GoForDiamonds();
        };
    }

    private static void Leave() => WindowUI.CloseWindow(WindowID.WindowID_ChargeReSetTipsUI);
}
