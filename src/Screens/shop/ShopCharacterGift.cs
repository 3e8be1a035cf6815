using Game.App;
using Screens.Shared;

namespace Screens.Shop;

/// <summary>
/// Gifts for chapters that were won, on the journeys and on the hero road. Each gift has its own page. The player turns pages with the
/// arrows or by swiping.
/// </summary>
public sealed partial class ShopCharacterGift : ShopOneBase
{
    /// <summary>The tabs: gifts for chapters of the journeys, and for those of the hero road.</summary>
    internal const int JourneysTab = 0, HeroRoadTab = 1;

    private const int GiftEffect = 10008403;
    private const int FirstJourneyRow = 10021, HiddenLanguagesRow = 10024; // of the configuration

    /// <summary>The rows of the configuration that list the gifts of the journeys and of the hero road.</summary>
    private static readonly int[] giftRows = [10022, 10023];

    private static readonly Color[] descriptionColors = [new(68 / 255f, 18 / 255f, 68 / 255f), new(111 / 255f, 66 / 255f, 0)];

    [View] private List<Toggle> ModeBtnList = [];
    [View] private List<Label> ModeBtnTextList = [];
    [View] private ButtonCtrl LeftArrowBtn = null!, RightArrowBtn = null!;
    [View] private Image LeftArrowBtnImg = null!, RightArrowBtnImg = null!;
    [View] private Label DescText = null!;
    [View] private UIPageScroll mGiftUIPage = null!;
    [View] private ShopChaGiftOne mGiftCopyItem = null!;
    [View] private SceneObject mEffectTran = null!;

    private readonly EffectLoader giftEffect = new();
    private readonly int[] pageByTab = new int[2];
    private CopiedCells<ShopChaGiftOne> cells = null!;
    private int shownMode;

    /// <summary>Whether there is a gift to show.</summary>
    public static bool IsCharacterGiftShow()
    {
        if (!Save.Progress.HasReachedJourney(FirstJourneyRow))
            return false;
        var hiddenLanguages = Tables.Config_config.GetValueList(HiddenLanguagesRow);
        if (GameConfig.IsShowAllLang && hiddenLanguages.Contains(LanguageManager.Instance.GetLanguageID()))
            return false;
        return OffersOf(JourneysTab).Count > 0 || OffersOf(HeroRoadTab).Count > 0;
    }

    public override void OnLanguageChange()
    {
        DescText.Text = Text("章节礼包广告语");
        foreach (var (tab, label) in ModeBtnTextList.Index())
            label.Text = Text($"冒险模式名称_{tab}");
        ShowSelectedTab();
    }

    public override void UpdateNet()
    {
        foreach (var gift in cells.Shown)
            gift.Refresh();
    }

    protected override void Awake()
    {
        cells = new(mGiftCopyItem);
        mGiftUIPage.OnPageChanged = OnPageChanged;
        LeftArrowBtn.onClick = () => mGiftUIPage.CurrentPage--;
        RightArrowBtn.onClick = () => mGiftUIPage.CurrentPage++;
        foreach (var (tab, toggle) in ModeBtnList.Index())
            toggle.ValueChanged = isOn =>
            {
                if (!isOn || shownMode == tab)
                    return;
                shownMode = tab;
                ShowSelectedTab();
            };
    }

    protected override void OnInit(int id)
    {
        ChooseFirstPages();
        if (OffersOf(shownMode).Count == 0)
            shownMode = shownMode == JourneysTab ? HeroRoadTab : JourneysTab;
        giftEffect.PlayUIEffect(GiftEffect, mEffectTran.Transform);
        OnLanguageChange();
    }

    protected override void OnDeinit()
    {
        shownMode = JourneysTab;
        giftEffect.StopLoad();
    }

    /// <summary>The gifts that are open on a tab.</summary>
    private static List<Offer> OffersOf(int mode) =>
    [
        .. Tables.Config_config.GetValueList(giftRows[mode]).Distinct()
            .Select(static id => Offer.Of(id))
            .OfType<Offer>()
            .Where(static gift => gift.SecondsLeft > 0),
    ];

    /// <summary>Shows the tabs that have gifts, and turns each to the first gift that can still be bought.</summary>
    private void ChooseFirstPages()
    {
        foreach (var (tab, toggle) in ModeBtnList.Index())
        {
            var gifts = OffersOf(tab);
            var firstLeft = gifts.FindIndex(static gift => gift.PurchasesLeft != 0);
            pageByTab[tab] = firstLeft >= 0 ? firstLeft : Math.Max(0, gifts.Count - 1);
            toggle.SceneObject.SetActive(gifts.Count > 0);
        }
    }

    private void ShowSelectedTab()
    {
        foreach (var (tab, toggle) in ModeBtnList.Index())
            toggle.SetQuietly(tab == shownMode);
        DescText.Color = descriptionColors[shownMode];
        foreach (var arrow in (Image[])[LeftArrowBtnImg, RightArrowBtnImg])
            SpriteManager.GetBattle(shownMode == JourneysTab ? "Shop_50" : "Shop_53", arrow);
        cells.Show(OffersOf(shownMode), (cell, gift) => cell.Show(gift, shownMode));
        mGiftUIPage.CurrentPage = pageByTab[shownMode];
        OnPageChanged(pageByTab[shownMode]);
    }

    private void OnPageChanged(int page)
    {
        pageByTab[shownMode] = page;
        LeftArrowBtn.SetEnable(page > 0);
        RightArrowBtn.SetEnable(page < cells.Shown.Count() - 1);
    }
}

/// <summary>The page of one gift.</summary>
public sealed partial class ShopChaGiftOne : WareCard
{
    [View] private Image Ground = null!;
    [View] private SceneObject mRewards = null!;
    [View] private ShopGiftItemOne ItemCopy = null!;
    [View] private Label UseText = null!;

    private CopiedCells<ShopGiftItemOne>? items;

    /// <param name="mode">The tab of the gift. Each tab has colours of its own.</param>
    public void Show(Offer gift, int mode)
    {
        SpriteManager.GetBattle(mode == ShopCharacterGift.JourneysTab ? "Shop_47" : "Shop_52", Ground);
        var last = gift.Rewards.Count - 1;
        items ??= new(ItemCopy, mRewards);
        items.Show([.. gift.Rewards.Index()], (item, reward) => item.Show(reward.Item, reward.Index < last, mode));
        UseText.Text = gift.Rewards.Count == 1 ? gift.Rewards[0].DescriptionOf() : ""; // there is room beside a single thing
        Show(gift);
    }
}

/// <summary>One reward of a gift.</summary>
public sealed partial class ShopGiftItemOne : Component
{
    private static readonly Color honeyColor = new(1, 206 / 255f, 64 / 255f);

    [View] private Image BgImg = null!;
    [View] private RewardZhanShiOne Prize = null!;
    [View] private Label NameText = null!, AddText = null!;

    public void Show(LocalSave.RewardData reward, bool hasPlus, int mode)
    {
        BgImg.Color = mode == ShopCharacterGift.JourneysTab ? Color.White : honeyColor;
        Prize.InitData(reward);
        NameText.Text = reward.NameOf();
        AddText.Text = hasPlus ? "+" : "";
    }
}
