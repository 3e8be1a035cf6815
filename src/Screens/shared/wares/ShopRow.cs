namespace Screens.Shared;

/// <summary>
/// An offer of the festival shop, with its price, its contents, and how often it can still be bought. If there is no limit, the player is
/// asked how many he wants.
/// </summary>
public partial class ShopRow : Component
{
    [View] private SceneObject MatItemTran = null!, RewardItemTran = null!;
    [View] private RewardZhanShiOne RewardCopyItem = null!;

    private RewardCells costCells = null!, goodsCells = null!;

    /// <summary>Says how often the offer can still be bought.</summary>
    [View] protected Label DuiHuanNumText = null!;

    [View] protected Label DuiHuanBtnText = null!;

    [View] protected ButtonCtrl DuiHuanBtn = null!;

    [View] protected RedNodeCtrl DuiHuanRed = null!;

    /// <inheritdoc cref="FestivalWare.SellsSeveral"/>
    protected virtual bool SellsSeveral => false;

    /// <summary>The setting that keeps whether the player does not want to be asked again today; empty where nothing is asked.</summary>
    protected virtual string DontAskKey => "";

    /// <summary>The offers of a shop in the order of the page. Those that are sold out or of no more use to the player come last.</summary>
    /// <param name="carnival">The event to which the offers belong; -1 for any.</param>
    public static List<FestivalShop> Offers(int shop, [IdOf("EventCalendar")] int carnival = -1)
    {
        var journey = Save.RunData.GetMaxWeeks(Station.Story);
        return
        [
            .. Tables.FestivalShop.GetAllBeans()
                .Where(offer => offer.ShopType == shop && (carnival < 0 || offer.CarnivalID == carnival) && offer.IsOpenIn(journey))
                .OrderByDescending(static offer => PurchasesLeftOf(offer) >= 1 && offer.RoleBuyLimit != -1)
                .ThenBy(static offer => !IsOfUse(offer))
                .ThenBy(static offer => offer.IdSort)
                .ThenBy(static offer => offer.ID),
        ];
    }

    /// <summary>Whether an offer is sold out, or of no more use to the player.</summary>
    public static bool IsGone(FestivalShop offer) => PurchasesLeftOf(offer) < 1 || !IsOfUse(offer);

    /// <summary>Whether the player can pay for an offer.</summary>
    public static bool IsMatEnough(int shopID) =>
        Tables.FestivalShop.GetBeanById(shopID) is { } offer && offer.ConsumeSet.Costs().TrueForAll(Save.IsCovered);

    public virtual void Show(FestivalShop offer)
    {
        var purchasesLeft = PurchasesLeftOf(offer);
        var prices = offer.ConsumeSet.Costs();
        DuiHuanNumText.Text = offer.RoleBuyLimit == -1 ? "" : Text("剩余可兑换数量：%s1", purchasesLeft);
        var isUseful = IsOfUse(offer);
        var button = isUseful ? "兑换" : "已拥有";
        DuiHuanBtnText.Text = Text(purchasesLeft == 0 ? "已兑换" : button);
        var isOn = purchasesLeft > 0 && isUseful && IsMatEnough(offer.ID);
        DuiHuanBtn.SetEnable(isOn);
        DuiHuanBtn.onClick = () => Buy(offer);
        DuiHuanRed.ShowWarning(isOn && Save.Badges.ShowsBargains);
        ShowRewardsAndPrices(offer.RewardList.Rewards(), prices, PreviewOf(offer));
    }

    /// <param name="onLook">What a tap on a reward does; null to show its details.</param>
    protected void ShowRewardsAndPrices(List<LocalSave.RewardData> rewards, List<LocalSave.RewardData> prices, Action? onLook = null)
    {
        costCells.Show(prices, writeAmount: Prices.WriteOwned);
        goodsCells.Show(rewards, onTap: onLook);
    }

    protected override void Awake()
    {
        costCells = new(MatItemTran, RewardCopyItem);
        goodsCells = new(RewardItemTran, RewardCopyItem);
    }

    /// <summary>Opens a preview of what is sold; null if the offer has none.</summary>
    protected virtual Action? PreviewOf(FestivalShop offer) => null;

    /// <summary>Called when the player has decided to buy.</summary>
    protected virtual void Buy(FestivalShop offer) =>
        new FestivalWare(offer)
        {
            SellsSeveral = SellsSeveral,
            AsksBeforePaying = DontAskKey.Length > 0,
            DontAskKey = DontAskKey,
            IsEarned = true,
        }.Buy();

    private static int PurchasesLeftOf(FestivalShop offer) => new FestivalWare(offer).PurchasesLeft ?? int.MaxValue;

    private static bool IsOfUse(FestivalShop offer) => Save.Wardrobe.NeedsAnyOf(offer.RewardList.Rewards());
}
