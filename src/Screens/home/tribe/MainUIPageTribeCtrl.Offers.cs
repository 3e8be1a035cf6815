using Game.App;
using static Game.Ui.WindowID;

namespace Screens.Home;

/// <summary>
/// What is sold for a while. All of it lies behind one button, in a menu of its own, but for the gifts for the first purchase: they are the
/// best that a new player can have.
/// </summary>
public sealed partial class MainUIPageTribeCtrl
{
    [View] private HomeButton FirstChargeBtn = null!, DiscountBtn = null!, PreciseBtn = null!,
        WeekGiftBtn = null!, GiftCradBtn = null!, RecommendBtn = null!, SuperVipBtn = null!;
    [View] private HomeButton OffersBtn = null!;
    [View] private ButtonCtrl OffersMask = null!;
    [View] private RectTransform OffersMenu = null!;

    private readonly List<HomeButton> offerButtons = [];
    private FoldingMenu offersMenu = null!;

    private void AddOffers()
    {
        Add(FirstChargeBtn, new(WindowID_FirstChargeNew, "首充")
        {
            IsLive = ShowsFirstCharge,
            IsDue = Save.Packs.HasFirstPurchaseGift,
            Effect = GiftLight,
        });
        AddOffer(DiscountBtn, new(WindowID_DiscountGift, "特权礼包")
        {
            IsLive = Save.Packs.IsAnyOnSale,
            IsDue = static () => Save.Packs.HasCardGift() || Save.Packs.HasNews(),
        });
        AddOffer(PreciseBtn, new(WindowID_PreciseGift, "精准礼包")
        {
            IsLive = static () => HasOfferLeft(OpenOffers.Several) || HasOfferLeft(OpenOffers.Single),
            SecondsLeft = static () => Save.Offers.SecondsLeft(OpenOffers.Several, OpenOffers.Single),
            Clock = static secondsLeft => Amounts.Clock(secondsLeft),
        });
        AddOffer(WeekGiftBtn, OfferLink(WindowID_ForwardGift2, "周末礼包", OpenOffers.Weekend,
            static () => Save.ShowForwardGift3(isCompareBuyCount: false)));
        AddOffer(GiftCradBtn,
            OfferLink(WindowID_GiftCradUI, "限时礼包", CardOfferKind, static () => Save.ShowGiftCardPanel(isCompareBuyCount: false)));
        AddOffer(RecommendBtn, new(WindowID_RecommendGoodsUI, "部落游商") { SecondsLeft = static () => Save.Offers.HelpSecondsLeft });
        AddOffer(SuperVipBtn, new(WindowID_SuperVipUI, "超级VIP福利专区") { IsLive = HasBoughtALot });
    }

    private void InitOffersMenu()
    {
        offersMenu = new(OffersMenu.SceneObject, OffersMask, arrow: null, ShowNextIntroduction);
        offersMenu.Close();
        Add(OffersBtn, new(WindowID_Main, "优惠")
        {
            IsLive = () => offerButtons.Exists(static button => button.IsLive),
            IsDue = () => offerButtons.Exists(static button => button.IsCalling),
            Open = UnfoldOffers,
        });
    }

    /// <summary>Unfolds the menu. A single offer opens at once.</summary>
    private void UnfoldOffers()
    {
        var liveButtons = offerButtons.FindAll(static button => button.IsLive);
        if (liveButtons is [var onlyButton])
        {
            onlyButton.Open();
            return;
        }

        FitMenu(OffersMenu, liveButtons.Count, buttonsInRow: 3, rowHeight: 162);
        OffersMenu.AnchoredPosition = OffersMenu.AnchoredPosition with { Y = Offers.AnchoredPosition.Y - Offers.Size.Y };
        offersMenu.Unfold();
    }

    private void AddOffer(HomeButton button, TribeLink destination)
    {
        offerButtons.Add(button);
        Add(button, FromMenu(destination));
    }

    /// <summary>Leads to the offers of a kind. The first of them gives the button its name and picture.</summary>
    private static TribeLink OfferLink(WindowID window, string name, int kind, Action open) => new(window, name)
    {
        IsLive = () => HasOfferLeft(kind),
        SecondsLeft = () => Save.Offers.SecondsLeft(kind),
        NameAndIcon = () => Save.Offers.FirstOf(kind) is { } offer ? (offer.MainBtnName, offer.Icon) : default,
        Effect = OfferLight,
        Open = open,
    };

    /// <summary>Whether there is an open offer of a kind that the player has not bought out.</summary>
    private static bool HasOfferLeft(int kind) => Save.Offers.OpenIdsOf(kind, withoutSoldOut: true).Count > 0;

    /// <summary>Whether the player has spent so much that the publisher offers him a service of his own.</summary>
    private static bool HasBoughtALot()
    {
        if (!HasThankYouOffers() || Language is not (English or TraditionalChinese) || !Save.IsShowCharge())
            return false;
        var needed = GameConfig.GetValue<int>(ThankedSpendingRow);
        var spent = Vip.TotalMoneyNum;
        return needed > 0 && spent < uint.MaxValue && spent >= needed;
    }

    /// <summary>
    /// Whether the first purchase is offered: to players who never paid from a certain level on, to others until they have its last gift.
    /// </summary>
    private static bool ShowsFirstCharge() => Save.IsShowCharge()
        && (Save.FirstSteps.HasNeverPaid()
            ? Save.GetLevel() >= GameConfig.GetValue<int>(FirstChargeLevelRow)
            : !Vip.FirstCharge.HasAll);
}
