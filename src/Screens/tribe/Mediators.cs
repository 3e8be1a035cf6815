using static Game.App.NotifyConst;

namespace Screens.Tribe;

/// <summary>A window that hears what happens at the buildings.</summary>
public abstract class BuildingMediator(string view) : MediatorBase(view, "MainUI/Tribe/", Build_GetReward_OnCall, Build_LevelUp_OnCall, Build_Complete_OnCall);

public sealed class MainHouseMediator() : BuildingMediator("mainhouse");

public sealed class AggregationMediator() : BuildingMediator("Aggregation");

public sealed class WarriorBattalionMediator() : BuildingMediator("WarriorBattalion");

public sealed class WoodHouseMediator() : BuildingMediator("woodhouse");

public sealed class FoodHouseMediator() : BuildingMediator("foodhouse");

public sealed class StoneHouseMediator() : BuildingMediator("stonehouse");

public sealed class TribeBuildInfoModuleMediator() : BuildingMediator("TribeBuildInfo");

public sealed class CardModuleMediator() : MediatorBase("CardUIPanel", "", Build_GetReward_OnCall, Build_LevelUp_OnCall, Build_Complete_OnCall, Add_Talent_Point_OnCall, Reset_Talent_OnCall, CurrencyNum_Change_OnCall);

public sealed class CardLevelUpMediator() : MediatorBase("CardLevelUpUIPanel");

public sealed class BuildSuccessMediator() : BuildingMediator("BuildSuccessPanel");

public sealed class ShouLieRewardMediator() : MediatorBase("ShouLieReward", "MainUI/Tribe/");

public sealed class ShowGetRewardMediator() : MediatorBase("ShowGetReward", "MainUI/Tribe/");
