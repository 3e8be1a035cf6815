using static Game.App.NotifyConst;

namespace Screens.Seasons;

public abstract class SeasonHubMediator(string view, string folder) : MediatorBase(view, folder, MainUI.MainUI_LayerUpdate, Change_ZhouMu_OnCall, On_AprilPassportUpdate_OnCall,
    Update_RankUI_Info, On_Festival_DuiHuan_OnCall, On_Festival_GetScoreReward_OnCall, On_QuestGoto_OnCall, Update_IsGet_Rank_Reward, On_SaiJiInfoUpdate_OnCall,
    On_SaiJiAdditionUpdate_OnCall, On_SaiJiStarNum_Update_OnCall, On_SaiJiStar_Open_OnCall, Update_BuyDiscountGift_OnCall, Reload_DiscountGift_OnCall);

public sealed class SaiJiMediator() : SeasonHubMediator("MatchPanel", "XinSaiJi/");

public sealed class NewSaiJiMediator() : SeasonHubMediator("MatchPanel2", "XinSaiJi2/");

public sealed class SaiJiEnterMediator() : MediatorBase("SaiJiEnterPanel", "XinSaiJi/");

public sealed class NewSaiJiEnterMediator() : MediatorBase("SaiJiEnterPanel2", "XinSaiJi2/");

public sealed class SaiJiEveMediator() : MediatorBase("SaiJiQianXi_XuanChuanPanel", "XinSaiJi/");

public sealed class NewSaiJiEveMediator() : MediatorBase("SaiJiQianXi_XuanChuanPanel2", "XinSaiJi2/");

public sealed class SaiJiOverMediator() : MediatorBase("SaiJiOverPanel", "XinSaiJi/");

public sealed class OffSaiJiMediator() : MediatorBase("SaiJiZhuTiPanel", "XinSaiJi/", On_SaiJiEndRewardUpdate_OnCall);

public sealed class NewOffSaiJiMediator() : MediatorBase("SaiJiZhuTiPanel2", "XinSaiJi2/", On_SaiJiEndRewardUpdate_OnCall);

public sealed class SaiJiStarOpenMediator() : MediatorBase("KaiQiXingJiPanel", "XinSaiJi/");

public sealed class SaiJiStarOpen2Mediator() : MediatorBase("KaiQiXingJiPanel2", "XinSaiJi2/");

public sealed class XuanZeShiZhuangMediator() : MediatorBase("XuanZeShiZhuangPanel", "battleui/", BattleReborn_Reborn_OnCall, PUB_UI_UPDATE_CURRENCY);

public sealed class SaiJiPauseMediator() : MediatorBase("SaiJiPauseuipanel", "XinSaiJi/");

public sealed class SaiJiGodSkillMediator() : MediatorBase("SaiJiShenSkillPanel", "XinSaiJi/");

public sealed class SaiJiStarSelectMediator() : MediatorBase("SaiJiXingJiPanel", "XinSaiJi/", On_SaiJiStarNum_Update_OnCall);

public sealed class SaiJiStarSelect2Mediator() : MediatorBase("SaiJiXingJiPanel2", "XinSaiJi2/", On_SaiJiStarNum_Update_OnCall);

public sealed class SaiJiStarAchieveMediator() : MediatorBase("SaiJiXingJiChengJiuPanel", "XinSaiJi/", On_Festival_GetScoreReward_OnCall);

public sealed class SaiJiStarAchieve2Mediator() : MediatorBase("SaiJiXingJiChengJiuPanel2", "XinSaiJi2/", On_Festival_GetScoreReward_OnCall);
