using Game.App;
using Mvc.Patterns;
using Screens.Events;
using static Game.Ui.WindowID;

namespace Screens.Home;

/// <summary>Says what a currency is good for, or shows a title and attributes that another screen passes to it.</summary>
[Window(WindowID.WindowID_CurrencyInfo, "currencyinfouipanel", State = WindowState.Anywhere)]
public sealed partial class CurrencyInfoUICtrl : MediatorCtrlBase
{
    private const float HeightWithButton = 390, HeightWithoutButton = 262;
    private const string PlainFrame = "CharUI_Quality3";

    /// <summary>The events that give energy, and the page of each.</summary>
    private static readonly (int Event, BlessingUICtrl.CHILD_TYPE Page)[] energyEvents =
    [
        (GameEvent.Glow, BlessingUICtrl.CHILD_TYPE.KaiFuCharge),
        (GameEvent.GlowOfTheDay, BlessingUICtrl.CHILD_TYPE.KaiFuDayCharge),
        (GameEvent.GlowTorches, BlessingUICtrl.CHILD_TYPE.BlessShovel),
        (GameEvent.GlowTorches2, BlessingUICtrl.CHILD_TYPE.BlessShovel),
    ];

    [View] private Canvas mCanvas = null!;
    [View] private Label mTitleText = null!, InfoText = null!, InfoText2 = null!, GotoText = null!, Text_Buy = null!;
    [View] private ButtonCtrl mCloseBtn = null!, mMaskCloseBtn = null!, GotoBtn = null!, Button_Buy = null!;
    [View] private GoldTextCtrl mBuyGold = null!;
    [View] private RectTransform Panel = null!;
    [View] private Image IconImg = null!, InonBg = null!;

    private CurrencyInfoModuleProxy.Transfer? transfer;

    /// <summary>The page of the first event that gives energy now; 0 for none.</summary>
    private static int EnergyPage =>
        (int)energyEvents.FirstOrDefault(static energyEvent => Save.IsCarnivalOpen(energyEvent.Event)).Page;

    public override void OnLanguageChange()
    {
        GotoText.Text = Text("前往");
        Text_Buy.Text = Text("EquipUI_Buy");
    }

    protected override void OnInit()
    {
        ClosePanelAction = mCloseBtn.onClick = mMaskCloseBtn.onClick = static () => WindowUI.CloseWindow(WindowID_CurrencyInfo);
        GotoBtn.onClick = GoToEnergyPage;
        Button_Buy.onClick = Buy;
    }

    protected override void OnOpen()
    {
        transfer = CurrencyInfoModuleProxy.Arguments;
        SetLayer(mCanvas.SceneObject, transfer?.LayerNum ?? 0);
        if (transfer is { TitleStr.Length: > 0, AttrStr.Length: > 0 } given)
        {
            ShowAttributes(given.TitleStr, given.AttrStr);
            ShowOffer(offer: null);
        }
        else
        {
            var type = Save.ShowCurrencyType;
            if (type >= 0)
                ShowCurrency(type);
            ShowOffer(transfer?.buy_itemone);
        }

        var hasButton = GotoBtn.SceneObject.ActiveSelf || Button_Buy.SceneObject.ActiveSelf;
        Panel.Size = Panel.Size with { Y = hasButton ? HeightWithButton : HeightWithoutButton };
    }

    protected override void OnClose()
    {
        transfer?.closecallback?.Invoke();
        Facade.Instance.RemoveProxy(CurrencyInfoModuleProxy.NAME);
        transfer = null;
        Save.ShowCurrencyType = -1;
    }

    private void ShowCurrency(int type)
    {
        InfoText2.Text = "";
        GotoBtn.SceneObject.SetActive(type == Currency.Energy && EnergyPage > 0);
        if (Tables.Currency_Info.GetBeanById(type) is not { } row)
            return;
        mTitleText.Text = Text($"货币名称{type}");
        InfoText.Text = Text($"货币描述{type}");
        SpriteManager.GetUICommon(row.Icon ?? "", IconImg);
        SpriteManager.GetCharUI($"CharUI_Quality{row.Quality}", InonBg);
    }

    private void ShowAttributes(string title, string attributes)
    {
        mTitleText.Text = title;
        InfoText.Text = "";
        InfoText2.Text = attributes;
        SpriteManager.GetBattle("DaGongJiang37", IconImg);
        SpriteManager.GetCharUI(PlainFrame, InonBg);
        GotoBtn.SceneObject.SetActive(false);
    }

    /// <summary>Shows the price of an offer, in red when the player has less; null hides the button.</summary>
    private void ShowOffer(IOffer? offer)
    {
        Button_Buy.SceneObject.SetActive(offer is not null);
        if (offer is null)
            return;
        GotoBtn.SceneObject.SetActive(false);
        mBuyGold.SetCurrencyType(Save.GetCurrencyID(offer.PriceType));
        mBuyGold.SetValue(offer.Price);
        mBuyGold.SetTextRed(Save.CurrencyData[offer.PriceType] < offer.Price);
    }

    private void Buy()
    {
        if (transfer is not { buy_itemone: { } offer } sale)
            return;
        sale.buy_callback?.Invoke(offer);
        WindowUI.CloseWindow(WindowID_CurrencyInfo);
    }

    private static void GoToEnergyPage()
    {
        if (Save.ShowCurrencyType != Currency.Energy)
            return;
        var page = EnergyPage;
        if (page <= 0)
            return;
        var goal = new QuestGotoProxy(new() { ChildIndex = page });
        if (WindowUI.IsWindowOpened(WindowID_BlessingUI))
        {
            WindowUI.CloseWindow(WindowID_CurrencyInfo);
            Facade.Instance.RegisterProxy(goal);
            Notice.Send(NotifyConst.On_QuestGoto_OnCall);
            return;
        }

        CommonNews.ShowHomeScreen();
        WindowUI.ShowWindow(WindowID_BlessingUI, goal);
    }
}
