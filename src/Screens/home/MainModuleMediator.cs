using Com.Main;
using Game.App;
using Game.Battle;
using Game.Core;

namespace Screens.Home;

/// <summary>The home screen, with five pages side by side, a bar of buttons for them below, and the bar of currencies above.</summary>
[Window(WindowID.WindowID_Main, Layer = eRoot, IsPop = false, Place = WindowPlace.Page)]
public sealed partial class MainModuleMediator() : WindowMediator("MainUIPanel")
{
    private const int BarOrderRow = 26; // in Config_config

    /// <summary>The mediator that other screens use. It also works while the home screen is closed.</summary>
    public static MainModuleMediator Instance => Home._instance ??= new();

    private static HomeScreen Home => Singletons.Get<HomeScreen>();

    public ScrollRectBase? GetScrollRect() => Home.mScrollRect;

    public override object? GetEvent(string eventName)
    {
        foreach (var page in Home.mPageDatas)
            if (page.PageCtrl.OnGetEvent(eventName) is { } answer)
                return answer;
        return null;
    }

    protected override void OnRegisterOnce()
    {
        var view = ComponentView!;
        var scroll = Home.mScrollRect = view.Find("ScrollView/ScrollView")!.GetComponent<ScrollRectBase>()!;
        var parent = scroll.Content!;
        var down = view.Find("Down");
        Home.mDownCtrl = down?.GetComponent<MainDownCtrl>();
        Home.mDownCtrl?.SetScrollRect(scroll);
        Home.mDownCanvas = down?.GetComponent<Canvas>();
        Home.mPageDatas.Clear();
        foreach (var page in Enum.GetValues<PAGE_TYPE>())
        {
            Debug.LogFormat("value:{0}", page);
            var button = down?.Find($"Scroll View/Viewport/Content/Button_{(int)page}");
            var pageData = new PageData(page, button, MakePage(page, parent, scroll));
            Home.mPageDatas.Add(pageData);
            pageData.Init();
        }

        Home.mButtonFront = down?.Find("Front")?.Transform as RectTransform;
        scroll.SetWhole(parent.SceneObject.GetComponent<GridLayout>()!, Home.mPageDatas.Count);
    }

    protected override void OnRegisterEvery()
    {
        AppFacade.getInstance().CameraMgr?.gameCamera.SetCameraUnShake();
        SetBarOrder(order: null);
        // The home screen is there, so nothing is loading any more.
        AppFacade.getInstance().PanelMgr?.CloseLoading();
        AppFacade.getInstance().PanelMgr?.ShowWaiting(false);
        SdkManager.send_event_page_show((int)WindowID.WindowID_Main, "SHOW");
        if (ApplicationEvent.Instance is { } events)
            events.OnOnlyMain += OnOnlyMain;
        WindowUI.OnInGameWindowOpen += MakeWay;
        GameLogic.ResetMaxResolution();
        SoundManager.Instance?.ReturnToHomeMusic();
        WindowUI.ShowCurrency(WindowID.WindowID_Currency);
        foreach (var page in Home.mPageDatas)
            page.AddButtonClick(() => ClickPage(page.Page));
        Home.mDownCtrl?.AdventureButton?.onClick = () => ClickPage(PAGE_TYPE.WORD);
        Home.mScrollRect!.BeginDrag = BeginDragItem;
        Home.mScrollRect.EndDragItem = EndDragItem;
        TryStartGuideName();
        ShowFirstPage();
        Home.Beacon.Schedule();
        UpdatePage();
        PointAtPages();
        if (WaitingOffers.IsPlayerPassing)
            return; // the chief would still be talking in the next battle
        TryStartGuideWord();
        TryStartGuideEquip();
    }

    protected override void OnRemoveAfter()
    {
        tribeBadgeUpdate.Cancel();
        Home.Beacon.Cancel();
        if (ApplicationEvent.Instance is { } events)
            events.OnOnlyMain -= OnOnlyMain;
        WindowUI.OnInGameWindowOpen -= MakeWay;
        WindowUI.CloseCurrency();
    }

    protected override void OnLanguageChange()
    {
        foreach (var page in Home.mPageDatas)
            page.PageCtrl.OnLanguageChange();
        Home.mDownCtrl?.OnLanguageChange();
        ShowEquipmentBadge(); // it may hold the word "new"
    }

    private static UIBase MakePage(PAGE_TYPE page, Transform parent, ScrollRectBase scroll) => page switch
    {
        PAGE_TYPE.TRIBE => new MainUIPageTribe(parent, scroll),
        PAGE_TYPE.EQUIP => new MainUIPageChar(parent, scroll),
        PAGE_TYPE.WORD => new MainUIPageBattle(parent, scroll),
        PAGE_TYPE.PET => new MainUIPagePet(parent, scroll),
        _ => new MainUIPageShop(parent, scroll),
    };

    /// <summary>Sets how far in front the bar is drawn. Null or a number below 0 restores the usual order.</summary>
    private static void SetBarOrder(int? order) =>
        Home.mDownCanvas?.SortingOrder = order >= 0 ? order.Value : GameConfig.GetValue<int>(BarOrderRow);

    private static void OnOnlyMain()
    {
        // The guide was talking when a new level was reached, or the player left the battle before he was told.
        if (Save.ShowUpLevel >= 1)
            Save.OpenLevelUpPanel(delay: 0.5f, onClose: null);
        if (Home.mPageDatas[(int)PAGE_TYPE.WORD].Button is { } button)
            Save.mGuideData.CheckDiamondBox(button.SceneObject, step: 0);
        if (WaitingOffers.Instance.IsGreetingDue)
            WaitingOffers.Instance.ShowNext();
        Singletons.Get<MainUIPageTribeCtrl>().OnMapFree();
    }
}
