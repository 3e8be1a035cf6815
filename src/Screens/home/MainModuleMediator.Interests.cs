using static Game.App.NotifyConst;
using static Game.App.NotifyConst.MainUI;

namespace Screens.Home;

/// <summary>Lists the notifications that the home screen and its pages handle.</summary>
public sealed partial class MainModuleMediator
{
    protected override IReadOnlyList<string> OnListNotificationInterests =>
    [
        PUB_UI_UPDATE_CURRENCY, BATTLE_ON_SERVER_PRE_GAMESTART, MainUI_GetGold, MainUI_UpdateExp, MainUI_GotoShop,
        MainUI_MailUpdate, MainUI_LayerUpdate, MainUI_TimeBoxUpdate, MainUI_TribeRedCountUpdate, MainUI_ShopRedCountUpdate,
        MainUI_BabyRedCountUpdate, MainUI_EquipRedCountUpdate, MainUI_CardRedCountUpdate, MainUI_UpdatePage,
        MainUI_HarvestUpdate, MainUI_ShowDown_True, ShopUI.ShopUI_Update, Update_Custom_Data, Get_Rank_Reward,
        Update_IsGet_Rank_Reward, Update_RankUI_Info, Get_First_Charge_Reward, Equip_StarUp_CallBack, MainUI_FullScreen,
        MainUI_InitStageItem, MainUI_StartGuideCard, MainUI_StartGuideBaby, MainUI_Update_Guide, Update_BabyInfo_List,
        Baby_UnLock_OnCall, Baby_Level_OnCall, Baby_TalentUnLock_Update, Reset_Talent_OnCall, MainUI_TouchPage, MainUI_SetOff,
        Baby_Combat_OnCall, Build_LevelUp_OnCall, Build_GetReward_OnCall, Build_Complete_OnCall, Update_Equip_Level_Info,
        Update_Equip_Star_Info, Forge_UpdateSlot_OnCall, Forge_UpdatePlan_OnCall, OnLine_RanPlayGet, Update_Guide_Tribe,
        Build_QuickLevelUp_OnCall, Tribe_RedNode_Update_OnCall, Change_ZhouMu_OnCall, Use_ItemBox_OnCall, PUB_LANGUAGE_UPDATE,
        Update_TribePage_OnCall, Update_ChargedFlag_OnCall, Update_FirstCharge_OnCall, Update_MonthCardInfo_OnCall,
        Update_BuyDiscountGift_OnCall, Reload_DiscountGift_OnCall, Pay_Start_Charge_OnCall, FirstCharge_Update_OnCall,
        OnReset_Daily_OnCall, OnChange_BuildType_OnCall, GodMusic_Update_OnCall, MainUI_GotoTribe, Equip_StarUp_OnCall,
        Equip_StageUp_OnCall, Equip_Decompose_OnCall, Fashion_Buy_OnCall, Fashion_Use_OnCall, Fashion_LevelUp_OnCall,
        Baby_UnLockSolt_OnCall, CurrencyNum_Change_OnCall, On_FashionQualityUp, On_FashionSlotUnlock, On_FashionSlotSelect,
        Build_JieSuo_OnCall, Passport_GetReward_OnCall, Passport_BuyCard_OnCall, Passport_Carnival_Reset_OnCall,
        ShouLie_GetReward_OnCall, Achieve_Updata_OnCall, Quest_Updata_OnCall, Get_QuestBoxReward_OnCall,
        Precise_Gift_Active_OnCall, Precise_Gift_Buy_OnCall, Clean_ForwardGiftTimer_OnCall, UnLock_NormalWeek_OnCall,
        Get_BlessUpdate_OnCall, Get_BlessSmallReward_OnCall, Get_BlessBigReward_OnCall, Get_TotalChargeReward_OnCall,
        Bind_GoogleOrFacebook_OnCall, On_WearEquip_OnCall, On_LuckyRecharge_OnCall, On_Lottery2EXP_Updata_OnCall,
        On_Music_GetBigReward_OnCall, On_RoleIcon_UnLock_OnCall, On_QuestMoney_Updata_OnCall, On_FestivalQuest_Update_OnCall,
        On_Festival_DuiHuan_OnCall, On_Festival_GetScoreReward_OnCall, Get_SeasonRefresh_OnCall, MainUI_SetDown_Canvas,
        On_LuckyRechargeNew_OnCall, On_ShopSalesUpdate_OnCall, On_DaGongJiang_Tiqu_OnCall, On_GetArtizanHandBookReward_OnCall,
        On_BabyWakeLevelUpdate_OnCall, On_BabyWakeStageUpdate_OnCall, On_LuckyRechargeNew_OnCall2,
        On_AprilFestQuest_Update_OnCall, On_BabyDuiHuan_OnCall, On_AprilTurnTableUpdate_OnCall, On_EquipLock_Update_OnCall,
        On_CangKu_Update_OnCall, On_KaiFuSign_Update_OnCall, On_TouTaoBaoLi_OnCall, On_ChangeDayDiscountIndex_OnCall,
        Wishing_Change_OnCall, On_AprilPassportUpdate_OnCall, Shop_Buy_OnCall, On_OnCarnivalStatusList_OnCall,
        On_Wing_UnLock_OnCall, On_Wing_Wear_OnCall, VoskGameServiceInfo_OnCall, On_Baby_SoulSkill_Update_OnCall,
        On_Baby_Achieve_Update_OnCall, On_YiChu_UnLock_OnCall, On_YiChu_Wear_OnCall, On_StartColorGemDecompose_OnCall,
    ];
}
