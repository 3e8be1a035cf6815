using static Game.App.NotifyConst;

namespace Screens.Events;

public sealed class BlessingMediator() : MediatorBase("BlessingUIPanel", "BlessingUIPanel/", Get_BlessUpdate_OnCall, Get_BlessSmallReward_OnCall,
    Get_BlessBigReward_OnCall, Pay_Start_Gift_OnCall, Update_BuyDiscountGift_OnCall, OnReset_Daily_OnCall, Get_TotalChargeReward_OnCall,
    On_LuckyRecharge_OnCall, On_LuckyRechargeNew_OnCall, On_LuckyRechargeNew_OnCall2, On_AprilPassportUpdate_OnCall,
    On_AprilTurnTableUpdate_OnCall, On_Festival_GetScoreReward_OnCall, Precise_Gift_Buy_OnCall, On_TouTaoBaoLi_OnCall, On_KaiFuSign_Update_OnCall,
    On_QuestGoto_OnCall, On_ChengZhangJiJin_Update_OnCall, MainUI.MainUI_UpdateExp, On_ChangeDayDiscountIndex_OnCall, Reload_DiscountGift_OnCall,
    On_DingZhiZhouKa_Update_OnCall, Update_MonthCardInfo_OnCall, On_RanSeExpUpdate_OnCall, On_RanSeChargeUpdate_OnCall, Shop_Buy_OnCall,
    Update_RankUI_Info, Update_IsGet_Rank_Reward, On_CollectPearlBuyUpdate_OnCall, On_FishTimes_Update_OnCall, On_FishCurrency_Update_OnCall,
    On_Festival_DuiHuan_OnCall, On_Feedback_Update_OnCall);

public sealed class ZhouNianActivityMediator() : MediatorBase("ZhouNianQingFestivalUiPanel", "ZhouNianQing/", On_KaiFuSign_Update_OnCall, OnReset_Daily_OnCall);

public sealed class KaiFuActivityMediator() : MediatorBase("KaiFuUIPanel", "KaiFu/", Update_RankUI_Info, Update_IsGet_Rank_Reward,
    Shop_Buy_OnCall, Precise_Gift_Buy_OnCall, Reload_DiscountGift_OnCall, On_KaiFuSign_Update_OnCall, Get_TotalChargeReward_OnCall);

public sealed class FineFoodRankMediator() : MediatorBase("FineFoodRankPanel", "Food/", Update_RankUI_Info, Update_IsGet_Rank_Reward);

public sealed class FineFoodRewardMediator() : MediatorBase("FineFoodTipsPanel", "Food/", On_AprilPassportUpdate_OnCall);
