using Screens.Home;
using Screens.Shared;

namespace Screens.Shop;

/// <summary>The stall on the home screen. Its sections lie below each other in a fixed order, whichever of them is loaded first.</summary>
public sealed partial class ShopUICtrl : MediatorCtrlBase
{
    private const string DiamondSection = "ShopOneDiamond", GiftSection = "ShopCharacterGift", FirstGiftSection = "shopfirstrecharge";
    private const float Top = 70, Bottom = 250, ScrollSeconds = 0.3f;

    /// <summary>At midnight several events begin and end, one after the other.</summary>
    private const float EventsSeconds = 0.2f;

    [View] private ScrollRectBase mScrollRect = null!;

    private readonly Dictionary<string, ShopOneBase> sections = [];
    private DelayedCall eventsRefresh = null!;
    private Sequence? scrolling;
    private string awaitedSection = "";

    /// <summary>How many sections are still loading, plus 1 while <see cref="InitUI"/> goes through the list.</summary>
    private int loadingCount;

    /// <summary>
    /// The keys of all sections in their order, each with a function that tells whether the section is open. A key can end with the id of a
    /// currency.
    /// </summary>
    private static IEnumerable<(string Key, Func<bool> IsOpen)> Sections =>
    [
        (GiftSection, ShopCharacterGift.IsCharacterGiftShow),
        ("ShopOneStageDiscount", ShopOneStageDiscount.IsValid),
        ("shopChongWuBaoKu", Save.PetCare.IsBasketOpen),
        ("ShopOneDiamondBox", static () => true),
        ("shoponesales", static () => ShopOneSales.IsSalesShow() || ShopOneSales.IsSalesShow2()),
        (DiamondSection, Save.IsShowCharge),
        (FirstGiftSection, Save.IsShowCharge),
        ("ShopOneGold", static () => true),
        ("specialshopparent", static () => true),
        .. FestivalSections(),
    ];

    public override void OnLanguageChange()
    {
        foreach (var section in sections.Values)
            section.OnLanguageChange();
    }

    public override void OnHandleNotification(INotification notification)
    {
        switch (notification.Name)
        {
            case NotifyConst.PUB_NETCONNECT_UPDATE or NotifyConst.Wishing_Change_OnCall:
            case NotifyConst.PUB_UI_UPDATE_CURRENCY or NotifyConst.OnReset_Daily_OnCall when bOpened:
                UpdateNet();
                break;
            case NotifyConst.MainUI.MainUI_GotoShop when notification.Body is string name
                && (name != DiamondSection || Save.IsShowCharge()):
                Goto(name, isPlaying: true);
                break;
            case NotifyConst.ShopUI.ShopUI_Update when bOpened:
                InitUI();
                break;
            case NotifyConst.Update_ChargedFlag_OnCall:
                get_one(DiamondSection)?.UpdateNet();
                break;
            case NotifyConst.Pay_Start_Charge_OnCall when notification.Body is int product:
                get_one(DiamondSection)?.AddFlyCurrency(product);
                break;
            case NotifyConst.Update_FirstCharge_OnCall when bOpened:
                get_one(FirstGiftSection)?.UpdateNet();
                break;
            case NotifyConst.Precise_Gift_Buy_OnCall:
                get_one(GiftSection)?.UpdateNet();
                break;
            case NotifyConst.On_ShopSalesUpdate_OnCall or NotifyConst.Reload_DiscountGift_OnCall when bOpened:
                InitUI();
                break;
            case NotifyConst.Get_SeasonRefresh_OnCall when bOpened:
                eventsRefresh.Schedule();
                break;
        }
    }

    public void UpdateNet()
    {
        foreach (var section in sections.Values)
            section.UpdateNet();
    }

    /// <summary>A section by its key; null until it is loaded.</summary>
    public ShopOneBase? get_one(string section) => sections.GetValueOrDefault(section);

    /// <summary>Scrolls to a section. If it is not loaded yet, returns false and scrolls there later, once it is.</summary>
    /// <param name="isPlaying">Whether the scrolling is animated.</param>
    public bool Goto(string name, bool isPlaying = false)
    {
        awaitedSection = sections.ContainsKey(name) ? "" : name;
        if (!sections.TryGetValue(name, out var section) || mScrollRect.Content is not { } content)
            return false;
        var maxScroll = Math.Max(0, content.Rect.Height - ((RectTransform)mScrollRect.Transform).Rect.Height);
        var startY = content.AnchoredPosition.Y;
        var endY = Math.Clamp(-section.mRectTransform.AnchoredPosition.Y - Top, 0, maxScroll);
        scrolling?.Kill();
        mScrollRect.StopMovement();
        if (isPlaying && bOpened)
            scrolling = Tweens.New().InRealTime()
                .Change(ScrollSeconds, progress => Scroll(startY + (endY - startY) * progress)).EndWith(this);
        else
            Scroll(endY);
        return true;

        void Scroll(float height) => content.AnchoredPosition = content.AnchoredPosition with { Y = height };
    }

    protected override void OnSetArgs(params object?[] args)
    {
        var inside = mScrollRect.SceneObject.GetComponent<MainUIScrollRectInsideCtrl>()
            ?? mScrollRect.SceneObject.AddComponent<MainUIScrollRectInsideCtrl>();
        inside.anotherScrollRect = args.FirstOrDefault() as ScrollRectBase;
    }

    protected override void OnInit() => eventsRefresh = new(EventsSeconds, InitUI);

    protected override void OnOpen()
    {
        ((RectTransform)Transform).OffsetMax = new(0, -WindowUI.NotchHeight);
        SdkManager.send_event_iap("SHOW", ShopOpenSource.ESHOP_PAGE, product: "", result: "", reason: "");
        var askedSection = awaitedSection;
        InitUI();
        Goto(Sections.First(static section => section.IsOpen()).Key);
        if (askedSection.Length > 0)
            Goto(askedSection);
    }

    protected override void OnClose()
    {
        eventsRefresh.Cancel();
        foreach (var section in sections.Values)
            section.Deinit();
    }

    /// <summary>The sections of the festival shop, in the order of its table: one for each currency, and one for items.</summary>
    private static IEnumerable<(string Key, Func<bool> IsOpen)> FestivalSections() =>
        from row in Tables.FestivalShop.GetAllBeans()
        where row.ShopType == FestivalShop.MaterialShop
        let first = row.RewardList.Rewards().FirstOrDefault()
        where first is not null
        group row by first.type == (int)PropType.eCurrency ? $"ShopFestCurrency_{first.id}" : "ShopFestItem" into section
        select (section.Key, new Func<bool>(() => section.Any(IsFestivalOfferOpen)));

    private static bool IsFestivalOfferOpen(FestivalShop row) => row.IsShow == 1 && row.IsOpenIn(Save.RunData.GetMaxWeeks(Station.Story));

    private void InitUI()
    {
        loadingCount++;
        foreach (var (key, isOpen) in Sections)
            if (sections.TryGetValue(key, out var section))
                section.SceneObject.SetActive(isOpen());
            else if (isOpen())
                LoadSection(key);
        OnSectionLoaded();
    }

    private void LoadSection(string section)
    {
        loadingCount++;
        Singletons.Get<Templates>().Load($"UIPanel/ShopUI/{section.Split('_')[0]}", sectionObject => Add(section, sectionObject));
    }

    private void Add(string key, SceneObject sectionObject)
    {
        if (sections.ContainsKey(key) || !SceneObject.Exists() || sectionObject.GetComponent<ShopOneBase>() is not { } section)
            sectionObject.Destroy();
        else
        {
            sectionObject.Transform.SetParent(mScrollRect.Content!, keepWorldPlace: false);
            sections[key] = section;
        }

        OnSectionLoaded();
    }

    /// <summary>Fills and places the sections, but only once the last one is loaded.</summary>
    private void OnSectionLoaded()
    {
        loadingCount--;
        if (loadingCount > 0 || !SceneObject.Exists())
            return;
        PlaceSections();
        if (awaitedSection.Length > 0)
            Goto(awaitedSection);
    }

    private void PlaceSections()
    {
        var height = Top;
        foreach (var (key, _) in Sections)
        {
            if (get_one(key) is not { SceneObject.ActiveSelf: true } section)
                continue;
            section.Init(key.Split('_') is [_, var number] ? int.Parse(number) : -1);
            section.mRectTransform.AnchoredPosition = new(0, -height);
            height += section.mRectTransform.Rect.Height;
        }

        SetScrollRectSize(height);
    }

    private void SetScrollRectSize(float height) =>
        mScrollRect.Content!.SizeDelta = mScrollRect.Content.SizeDelta with { Y = height + Bottom };
}
