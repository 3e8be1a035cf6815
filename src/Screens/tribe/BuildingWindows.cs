using Screens.Pets;
using Screens.Shared;

namespace Screens.Tribe;

// Each of these buildings has a window of its own, in addition to its pages in the window of the tribe.

[Window(WindowID.WindowID_MainHouse, "MainUI/Tribe/mainhouse", IsPop = false)]
public sealed class MainHouseUICtrl() : BuildingPanel(Building.ChiefsHut, "酋长屋", WindowID.WindowID_MainHouse);

[Window(WindowID.WindowID_Aggregation, "MainUI/Tribe/Aggregation", IsPop = false)]
public sealed class AggregationUICtrl() : BuildingPanel(Building.Lookout, "集结号角", WindowID.WindowID_Aggregation);

[Window(WindowID.WindowID_WarriorBattalion, "MainUI/Tribe/WarriorBattalion", IsPop = false)]
public sealed class WarriorBattalionUICtrl() : BuildingPanel(Building.CampFire, "勇士营", WindowID.WindowID_WarriorBattalion);

[Window(WindowID.WindowID_WoodHouse, "MainUI/Tribe/woodhouse", IsPop = false)]
public sealed class WoodHouseUICtrl() : BuildingPanel(Building.LumberMill, "伐木场", WindowID.WindowID_WoodHouse);

/// <summary>The woodpile of the mill, which shows the same building as the window above.</summary>
[Window(WindowID.WindowID_FoodHouse, "MainUI/Tribe/foodhouse", IsPop = false)]
public sealed class FoodHouseUICtrl() : BuildingPanel(Building.LumberMill, "美食屋", WindowID.WindowID_FoodHouse);

[Window(WindowID.WindowID_StoneHouse, "MainUI/Tribe/stonehouse", IsPop = false)]
public sealed class StoneHouseUICtrl() : BuildingPanel(Building.Quarry, "采石场", WindowID.WindowID_StoneHouse);

/// <summary>The pen as a page of the home screen, with its pets.</summary>
public sealed partial class MainUIPage5Ctrl() : BuildingPanel(Building.PetHouse, "兽栏")
{
    private const int PetsTab = 2;

    [View] private Toggle Baby_Btn = null!;
    [View] private SceneObject BabyParent = null!;

    protected override IEnumerable<Tab> OtherTabs =>
        [new(PetsTab, Baby_Btn, () => new(PenPetsCtrl.View, BabyParent)) { Name = "宠物" }];
}

/// <summary>The hunting ground as a page of the home screen, where the hunters are at work.</summary>
public sealed partial class MainUIPageOnLineCtrl() : BuildingPanel(Building.HuntingGround, "狩猎场")
{
    private const int HuntTab = 2;

    [View] private Toggle Battle_Btn = null!;
    [View] private SceneObject BattleParent = null!;

    protected override int FirstTab => HuntTab;

    protected override string StoreView => "TribeViewpanel2";

    protected override IEnumerable<Tab> OtherTabs => [new(HuntTab, Battle_Btn, HuntersPage) { Name = "狩猎" }];

    private TabPage HuntersPage() =>
        new("MainUI/Tribe/TribeBattlepanel", BattleParent, static page => ((TribeBattleCtrl)page).OnCloseAction = OpenQuickHunt);

    private static void OpenQuickHunt() =>
        WindowUI.ShowWindow(WindowID.WindowID_TribeInfo, new TribeWindowProxy(new() { mBuildType = Building.HuntingGround }));
}
