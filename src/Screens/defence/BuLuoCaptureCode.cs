using Screens.Shared;

namespace Screens.Defence;

/// <summary>A piece of booty on sale. It is locked until its day has come and the player has enough renown.</summary>
public sealed partial class BuLuoCaptureItem : ShopRow
{
    [View] private SceneObject LockObj = null!;
    [View] private Label LockText = null!, RewardName = null!;

    private readonly Countdown openingClock = new();

    protected override bool SellsSeveral => true;

    /// <summary>The setting that stops the question before a purchase. It is the same for all shops of events.</summary>
    protected override string DontAskKey => "Ingore_SaiJiDuiHuan_Tips";

    public override void Show(FestivalShop offer)
    {
        base.Show(offer);
        if (PreviewOf(offer) is not null)
            DuiHuanBtn.SetEnable(true); // the button only shows what is in the box
        RewardName.Text = offer.RewardList.Rewards().FirstOrDefault()?.NameOf() ?? "";
        openingClock.Stop();
        ShowLock();
        var seconds = Spoils.SecondsUntil(offer);
        if (seconds > 0)
            openingClock.Start(seconds, _ => ShowLock(), () => Show(offer));

        void ShowLock()
        {
            LockText.Text = (Spoils.HasRenownFor(offer) ? null : Spoils.RenownText(offer)) ?? Spoils.SaleTimeText(offer) ?? "";
            LockObj.SetActive(LockText.Text.Length > 0);
            if (LockObj.ActiveSelf)
                DuiHuanBtn.SetEnable(false);
        }
    }

    protected override void OnDisable() => openingClock.Stop();

    /// <summary>An action that opens the window in which a box is sold; null for goods that are no boxes.</summary>
    protected override Action? PreviewOf(FestivalShop offer)
    {
        if (offer.RewardList.Rewards() is not [{ type: 0 } box, ..] || !LocalSave.EquipOne.IsNeedTreasure(box.id))
            return null;
        return () => WindowUI.ShowWindow(WindowID.WindowID_BuLuoBoxUI, new EquipInfoModuleProxy(new()
        {
            one = new() { EquipID = box.id },
            BuyBuLuoShopID = offer.ID,
            BuLuoBoxNowBuyCount = Save.GetFestivalShopBought(offer.ID),
        }));
    }

    protected override void Buy(FestivalShop offer)
    {
        if (PreviewOf(offer) is { } openPreview)
            openPreview();
        else
            base.Buy(offer);
    }
}

public sealed class BuLuoCaptureInfinity : InfinityBase<BuLuoCaptureItem>;

/// <summary>The page on which merit buys what the attackers left behind.</summary>
public sealed partial class BuLuoCaptureCode() : DefencePage("战功兑换", slogan: "战功兑换文字描述")
{
    private const int IconSize = 36;

    [View] private Label GoldNumText = null!;
    [View] private BuLuoCaptureInfinity mInfinity = null!;
    [View] private SceneObject CaptureCopyItem = null!;

    protected override void Show(bool isOpening)
    {
        var offers = Tables.FestivalShop.GetAllBeans()
            .Where(static offer => offer.ShopType == Edition.MeritShop && offer.CarnivalID == Edition.Event)
            .OrderBy(static offer => offer.IdSort)
            .ToArray();
        GoldNumText.Text = Text("货币图标大小", Save.CurrencyData[Currency.Merit], Currency.Merit, IconSize);
        mInfinity.Show(CaptureCopyItem, offers, static (row, offer) => row.Show(offer), isOpening, ShopRow.IsGone);
    }
}
