using ClientLogic.Data;
using Game.App;
using Game.Battle;
using Game.Save;

namespace ClientLogic.Logic;

/// <summary>Updates of screens that run once for a burst of results.</summary>
public sealed partial class BaseLogic
{
    private readonly Refresh badgeRefresh = new(1, static () => Save.Badges.Refresh());
    private readonly Refresh slotLevelRefresh = new(0, OnSlotLevelsDone);
    private readonly Refresh slotStarRefresh = new(1, OnSlotStarsDone);
    private readonly Refresh offerRefresh = new(0.5f, OnOffers);
    private readonly Refresh offerTimeRefresh = new(0.5f, static () => Save.Offers.TriggerReached());
    private readonly Refresh goneOfferRefresh = new(0.5f, static () => Notice.Send(NotifyConst.Precise_Gift_Active_OnCall));
    private readonly Refresh packResetRefresh = new(0.5f, static () => Notice.Send(NotifyConst.Update_BuyDiscountGift_OnCall));

    /// <summary>A pet that changes its place first leaves the old one, and a plan of pets changes many places.</summary>
    private readonly Refresh petAttributeRefresh = new(0.2f, GameLogic.AttributeChangeTips);

    private readonly Refresh decomposeRefresh;
    private readonly Refresh removedGemRefresh;
    private readonly Refresh[] refreshes;

    private List<LocalSave.RewardData> decomposeRewards = [];
    private DItem? gemItem;

    public BaseLogic()
    {
        decomposeRefresh = new(1, () =>
        {
            var rewards = decomposeRewards;
            decomposeRewards = [];
            Notice.Send(NotifyConst.Equip_Decompose_OnCall, rewards);
        });
        removedGemRefresh = new(0.5f, () => Notice.Send(NotifyConst.Remove_Gem_OnCall, gemItem));
        refreshes =
        [
            badgeRefresh, slotLevelRefresh, slotStarRefresh, offerRefresh, offerTimeRefresh, goneOfferRefresh, packResetRefresh,
            petAttributeRefresh, decomposeRefresh, removedGemRefresh,
        ];
    }

    private static void OnSlotLevelsDone()
    {
        Save.EquipCanClickUp = true;
        Notice.Send(NotifyConst.Update_Equip_Level_Info);
        Save.Badges.Refresh();
        Notice.Send(NotifyConst.MainUI.MainUI_EquipRedCountUpdate);
    }

    private static void OnSlotStarsDone()
    {
        // Even if the player has left the page that sent the request.
        Save.EquipCanClickUp = true;
        Notice.Send(NotifyConst.Update_Equip_Star_Info);
        Notice.Send(NotifyConst.Equip_StarUp_CallBack);
        Notice.Send(NotifyConst.MainUI.MainUI_EquipRedCountUpdate);
        Save.Badges.Refresh();
    }

    /// <summary>Shows one of all new offers, but none in a battle.</summary>
    private static void OnOffers()
    {
        Notice.Send(NotifyConst.Precise_Gift_Active_OnCall);
        if (!GameLogic.InGame)
            Notice.Send(NotifyConst.Windows.Offers);
    }
}
