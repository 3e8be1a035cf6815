using static Game.App.NotifyConst;

namespace Screens.Defence;

public sealed class BuLuoMediator() : MediatorBase("BuLuoUIPanel", "BaoWeiBuLuo/", On_GuardTribeRenown_GetReward_OnCall, Equip_Decompose_OnCall, Update_RankUI_Info, Update_IsGet_Rank_Reward,
    On_GuardTribeLogistics_TimesReward_OnCall, On_GuardTribeLogistics_Unlock_OnCall, On_GuardTribeGameStart_Reward_OnCall, On_Festival_DuiHuan_OnCall,
    Precise_Gift_Buy_OnCall, Precise_Gift_Active_OnCall, Quick_Raid_OnCall, Change_ZhouMu_OnCall, On_GuardTribe_ProcessType_Change_OnCall);

public sealed class BuLuoBoxMediator() : MediatorBase("BuLuoBoxPanel", "BaoWeiBuLuo/", Update_Equip_Level_Info, Use_ItemBox_OnCall, On_EquipLock_Update_OnCall);
