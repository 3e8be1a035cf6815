using Game.App;
using static Game.App.NotifyConst;
using static Game.Ui.WindowID;

namespace Screens.Home;

/// <summary>Offers that the player's milestones have opened, and the windows of new offers, which open by themselves.</summary>
public sealed partial class MainUIPageTribeCtrl
{
    private const float OfferDelaySeconds = 1;

    [View] private List<HomeButton> LimitGiftBtnList = null!;

    private Sequence? offerTimer;

    /// <summary>Whether new offers may open by themselves. They may not once the player has gone somewhere else.</summary>
    private bool canShowOffers = true;

    private void InitGifts()
    {
        foreach (var (source, button) in LimitGiftBtnList.Index())
            AddOffer(button, new(WindowID_LimitNewGiftUI, "限时礼包")
            {
                SecondsLeft = () => SecondsLeftAt(source),
                NameAndIcon = () => OfferAt(source) is { } offer ? (offer.GiftName, offer.Icon) : default,
                Effect = GiftLight,
                Open = () => ShowGift(source),
            });
    }

    private static PreciseGift? OfferAt(int source) => Tables.PreciseGift.GetBeanById(Save.Offers.CurrentMilestone(source));

    private static int SecondsLeftAt(int source)
    {
        if (OfferAt(source) is not { } offer || Save.Buyer.IsSoldOut(offer))
            return -1;
        return (int)(Save.Buyer.RecordOf(offer).EndTime - (long)TimeAPI.GetTime());
    }

    private static void ShowGift(int source)
    {
        if (OfferAt(source) is { } offer)
            WindowUI.ShowWindow(WindowID_LimitNewGiftUI, new LimitNewGiftProxy(new() { Type = source, PreciseID = offer.ID }));
    }

    /// <summary>Updates what depends on a table that the server has changed.</summary>
    private void UpdateForTable(INotification notification)
    {
        switch (notification.Body)
        {
            case "Config_config":
                foreach (var item in tribeItemList)
                    item.UpdateBuildItemShow();
                break;
            case "PreciseGift":
                Save.Offers.ForgetOldEditions();
                Save.Offers.TriggerReached();
                if (!bOpened || !canShowOffers || !Save.Offers.HasNews)
                    break;
                offerTimer?.Kill();
                offerTimer = Tweens.After(OfferDelaySeconds, ShowNewOffer);
                break;
            case "PayGift":
                Save.Packs.ResetCounts();
                break;
            case "ContAccMoneySmall":
                Notice.Send(Get_BlessUpdate_OnCall);
                break;
        }
    }

    private void StopOffers()
    {
        offerTimer?.Kill();
        canShowOffers = false;
    }

    private static void ShowNewOffer()
    {
        if (WindowUI.IsWindowOpened(WindowID_Account))
            return;
        if (Save.Offers.OpenIdsOf(CardOfferKind, withoutSoldOut: true) is [_, ..] cards)
            Save.ShowGiftCardPanel(isCompareBuyCount: true, cards);
        else
            Save.ShowForwardGift3(isCompareBuyCount: true);
    }
}
