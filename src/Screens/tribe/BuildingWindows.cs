namespace Screens.Tribe;

// Each of these buildings has a window of its own beside its place in the window of the tribe.

public sealed class MainHouseUICtrl() : BuildingPanel(0, "酋长屋", WindowID.WindowID_MainHouse);

public sealed class AggregationUICtrl() : BuildingPanel(1, "集结号角", WindowID.WindowID_Aggregation);

public sealed class WarriorBattalionUICtrl() : BuildingPanel(2, "勇士营", WindowID.WindowID_WarriorBattalion);

public sealed class WoodHouseUICtrl() : BuildingPanel(3, "伐木场", WindowID.WindowID_WoodHouse);

/// <summary>The kitchen lives on what the mill makes.</summary>
public sealed class FoodHouseUICtrl() : BuildingPanel(3, "美食屋", WindowID.WindowID_FoodHouse);

public sealed class StoneHouseUICtrl() : BuildingPanel(4, "采石场", WindowID.WindowID_StoneHouse);
