using static Game.App.NotifyConst;
using static Game.App.NotifyConst.MainUI;

namespace Screens.Home;

/// <summary>Handles notifications. Each one also goes to all pages, even to those that are not shown.</summary>
public sealed partial class MainModuleMediator
{
    protected override void OnHandleNotification(INotification notification)
    {
        if (Home.mPageDatas.Count == 0)
            return;
        if (notification is { Name: MainUI_TouchPage, Body: int page } && !TryOpenPage(page))
            return;
        OnNews(notification);
        foreach (var pageData in Home.mPageDatas)
            pageData.PageCtrl.HandleNotification(notification);
        Home.Beacon.Schedule();
    }

    /// <summary>Opens a page for another screen. Returns false when that page is locked.</summary>
    private bool TryOpenPage(int page)
    {
        if (page is < 0 or > (int)PAGE_TYPE.SHOP || page == Save.MainUICurrPage)
            return true;
        var isLocked = IsLocked(page);
        if (isLocked)
            Debug.Log($"pageIndex:{page},isLock:{isLocked}");
        else
            TouchPage(page);
        return !isLocked;
    }

    private void OnNews(INotification notification)
    {
        switch (notification.Name)
        {
            case MainUI_GetGold when notification.Body is int and > 0 and var gold && ComponentView is not null:
                CurrencyFlyCtrl.PlayGet(CurrencyType.Gold, gold);
                break;
            case MainUI_GotoShop when !Equals(notification.Body, "ShopOneDiamond") || Save.IsShowCharge():
                CloseWindowsOverPages();
                ClickPage(PAGE_TYPE.SHOP);
                break;
            case MainUI_GotoTribe when Save.MainUICurrPage != (int)PAGE_TYPE.TRIBE:
                TouchPage((int)PAGE_TYPE.TRIBE);
                break;
            case MainUI_SetOff:
                ClickPage(PAGE_TYPE.WORD);
                break;
            case MainUI_Update_Guide:
                PointAtPages();
                TryStartGuideWord();
                TryStartGuideEquip();
                break;
            case MainUI_UpdateExp or MainUI_UpdatePage:
                UpdatePage();
                break;
            case Update_Custom_Data: // the progress of the guide is among it
                ShowAdventureButton();
                break;
            case MainUI_ShowDown_True when notification.Body is bool isShown:
                Home.mDownCtrl?.SceneObject.SetActive(isShown);
                break;
            case MainUI_SetDown_Canvas:
                SetBarOrder(notification.Body as int?);
                break;
            case Build_JieSuo_OnCall when notification.Body is Building.PetHouse:
                Home.mDownCtrl?.UpdateUI();
                Home.mDownCtrl?.PlayUnLockEffect((int)PAGE_TYPE.PET);
                break;
            case MainUI_LayerUpdate or Change_ZhouMu_OnCall:
                ShowAdventureBadge();
                break;
            case MainUI_TribeRedCountUpdate or MainUI_MailUpdate or OnReset_Daily_OnCall
                or Update_MonthCardInfo_OnCall or On_RoleIcon_UnLock_OnCall
                or On_QuestMoney_Updata_OnCall or ShouLie_GetReward_OnCall
                or On_DaGongJiang_Tiqu_OnCall or On_GetArtizanHandBookReward_OnCall:
                ShowTribeBadge();
                break;
            case Update_IsGet_Rank_Reward:
                ShowEquipmentBadge();
                ShowTribeBadge();
                break;
            case On_BabyWakeLevelUpdate_OnCall or On_BabyWakeStageUpdate_OnCall
                or On_Baby_SoulSkill_Update_OnCall or On_Baby_Achieve_Update_OnCall:
                ShowTribeBadge();
                ShowPetBadge();
                break;
            case Tribe_RedNode_Update_OnCall: // follows each change of the purse and of the bag
                ShowPetBadge();
                ShowShopBadge();
                ShowEquipmentBadge();
                break;
            case Baby_Level_OnCall:
            case CurrencyNum_Change_OnCall when notification.Body is Currency.PetFood or Currency.Gold:
                ShowPetBadge();
                break;
            case MainUI_ShopRedCountUpdate or On_Lottery2EXP_Updata_OnCall or On_Festival_GetScoreReward_OnCall:
                ShowShopBadge();
                break;
            case MainUI_EquipRedCountUpdate or Equip_StarUp_OnCall or Fashion_Use_OnCall
                or On_Wing_UnLock_OnCall or On_YiChu_UnLock_OnCall:
                ShowEquipmentBadge();
                break;
        }
    }
}
