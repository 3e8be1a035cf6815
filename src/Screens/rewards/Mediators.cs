using static Game.App.NotifyConst;

namespace Screens.Rewards;

public sealed class BoxOpenSingleMediator() : MediatorBase("BoxOpenSingleUIPanel", "", Wishing_Change_OnCall, On_Lottery2EXP_Updata_OnCall, On_Festival_GetScoreReward_OnCall);

public sealed class BoxOpenModuleMediator() : MediatorBase("BoxOpenUIPanel");

public sealed class RewardBoxOpenMediator() : MediatorBase("rewardboxopenpanel");

public sealed class RewardSelectMediator() : MediatorBase("SelectWeaponPanel", "BlessingUIPanel/");

public sealed class RewardBoxNumMediator() : MediatorBase("RewardBoxNumpanel");

public sealed class BoxRewardMediator() : MediatorBase("boxrewarduipanel");

public sealed class DropRewardShowMediator() : MediatorBase("DropRewardShowPanel", "XinSaiJi/");

public sealed class BoxChooseMediator() : MediatorBase("BoxChooseUIPanel");

public sealed class TreasureModuleMediator() : MediatorBase("SuiJiBaoXiangViewPanel", "", Update_Equip_Level_Info, Use_ItemBox_OnCall, On_EquipLock_Update_OnCall);

public sealed class RaidRewardMediator() : MediatorBase("RaidRewardPanel", "", Get_RaidReward_OnCall);
