using static Game.App.NotifyConst;

namespace Screens.Equipment;

/// <summary>Handles notifications. They also come while the page is closed.</summary>
public sealed partial class CharUICtrl
{
    private const int GemEffect = 10009069;

    [View] private Transform DecEffectTran = null!;

    private readonly EffectLoader takingEffect = new();

    public override void OnHandleNotification(INotification notification)
    {
        tabs.HandleNotification(notification);
        placeTabs.HandleNotification(notification);
        switch (notification.Name)
        {
            case MainUI.MainUI_TouchPage when IsOpen && TakeTaskTab() is { } tab:
                tabs.Select(tab);
                break;
            case Update_Equip_Level_Info:
                OnPlaceRaised();
                break;
            case Equip_StarUp_CallBack when IsOpen && placeTabs.Page is EquipStarUpUICtrl stars:
                stars.succList.ForEach(InitBgEffect);
                mHeroCtrl.Cheer();
                RereshPanelRed();
                UpdateUpShow();
                UpdateSuitAttribute();
                UpdateAttribute();
                break;
            case Tribe_RedNode_Update_OnCall when IsOpen: // follows each new level and change of the bag, such as by a chest over this page
                UpdateAttribute();
                UpdateEquipsList();
                RedrawPlaces();
                RereshPanelRed();
                UpdateUpShow();
                UpdateSuitAttribute();
                break;
            case CurrencyNum_Change_OnCall when IsOpen:
                ShowNextStep();
                if (IsPlaceTab)
                    UpdateSuitAttribute();
                break;
            case On_WearEquip_OnCall when IsOpen:
                // These can be seen on the hero.
                UpdateEquipsList(notification.Body is WornPlace.Weapon or WornPlace.Cap or WornPlace.Clothes);
                RedrawPlaces();
                RereshPanelRed();
                break;
            case Use_ItemBox_OnCall or On_EquipLock_Update_OnCall or Equip_Decompose_OnCall when IsOpen:
                ShowDecomposeReward(notification);
                RedrawPlaces();
                UpdateEquipsList();
                break;
            case Fashion_Buy_OnCall or Fashion_Use_OnCall or Fashion_LevelUp_OnCall
                or On_FashionQualityUp or On_Wing_UnLock_OnCall or On_Wing_Wear_OnCall
                or On_YiChu_UnLock_OnCall or On_YiChu_Wear_OnCall when IsOpen:
                RereshPanelRed();
                break;
            case On_CangKu_Update_OnCall when IsOpen && WindowUI.IsWindowOpened(WindowID.WindowID_CangKuUI):
                UpdateEquipsList();
                break;
            case Get_SeasonRefresh_OnCall when IsOpen: // what is left of an event goes with it
                UpdateEquipsList();
                break;
            case On_StartColorGemDecompose_OnCall when IsOpen:
                takingEffect.PlayUIEffect(GemEffect, DecEffectTran);
                break;
            case Equip_StarUp_OnCall when IsOpen:
                UpdateEquipsList();
                UpdateAttribute();
                RedrawPlaces();
                break;
            case Equip_StageUp_OnCall when IsOpen:
                UpdateEquipsList(notification.Body is null);
                UpdateAttribute();
                RedrawPlaces();
                break;
        }
    }

    /// <summary>Shows the rewards for items that were taken apart. The window for taking apart shows them itself if it is open.</summary>
    private void ShowDecomposeReward(INotification notification)
    {
        if (notification is not { Name: Equip_Decompose_OnCall, Body: List<LocalSave.RewardData> { Count: > 0 } rewards }
            || WindowUI.IsWindowOpened(WindowID.WindowID_EquipDecompose))
            return;
        takingEffect.StopLoad();
        WindowUI.ShowWindow(WindowID.WindowID_DecomposeRewardUI,
            new ShowLieRewardProxy(new() { RewardDataList = PropCells.MergeEqual(rewards) }));
    }

    /// <summary>Called when a place has got a new level.</summary>
    private void OnPlaceRaised()
    {
        if (IsOpen)
        {
            if (raisedPlaces.Count > 0) // each of several levels has its own answer, and the first one is heard for all
            {
                SoundManager.Instance?.PlayUI(Sounds.PlaceLevelUp);
                mHeroCtrl.Cheer();
            }

            UpdateEquipsList();
            UpdateUpShow();
            raisedPlaces.ForEach(InitBgEffect);
            RereshPanelRed();
            UpdateAttribute();
        }

        raisedPlaces.Clear();
    }

    private void RedrawPlaces()
    {
        foreach (var slot in mEquipBGList)
            slot.UpdateBGShow(PageIndex);
    }
}
