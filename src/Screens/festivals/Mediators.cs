using static Game.App.NotifyConst;

namespace Screens.Festivals;

public sealed class AprilFestMediator() : MediatorBase("AprilFestivalUiPanel", "AprilFestival/", On_AprilFestQuest_Update_OnCall,
    On_Festival_GetScoreReward_OnCall, Precise_Gift_Buy_OnCall, On_AprilPassportUpdate_OnCall, On_AprilTurnTableUpdate_OnCall,
    Reload_DiscountGift_OnCall);

public sealed class FestivalMediator() : MediatorBase("FestivalUiPanel", "Festival/", On_FestivalQuest_Update_OnCall, On_Festival_DuiHuan_OnCall,
    Update_BuyDiscountGift_OnCall, On_Festival_GetScoreReward_OnCall, Update_IsGet_Rank_Reward, Update_RankUI_Info, Reload_DiscountGift_OnCall);

public sealed class Festival2Mediator() : MediatorBase("FestivalUiPanel2", "Festival2/", On_FestivalQuest_Update_OnCall, On_Festival_DuiHuan_OnCall,
    Update_BuyDiscountGift_OnCall, On_Festival_GetScoreReward_OnCall, Update_IsGet_Rank_Reward, Update_RankUI_Info, Reload_DiscountGift_OnCall);
