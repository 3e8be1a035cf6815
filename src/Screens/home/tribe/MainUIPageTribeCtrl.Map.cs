namespace Screens.Home;

/// <summary>The tribe's island and the sky around it.</summary>
public sealed partial class MainUIPageTribeCtrl
{
    [View] private List<Image> mtribeBgIcon = null!;
    [View] private RectTransform FarClouds = null!, NearClouds = null!, Island = null!;

    /// <summary>What stands on the island beside the signs that belong to a building itself.</summary>
    private BuildingSign[] islandSigns = [];

    /// <summary>The island; null while the page does not show it.</summary>
    internal Transform? VisibleIsland => window.Exists() && window.SceneObject.ActiveInHierarchy ? Island : null;

    /// <summary>Lets the clouds move with the island, and names and signs fade where they would lie below the buttons at the sides.</summary>
    private void InitScenery()
    {
        var scenery = ItemParent.SceneObject.GetComponent<TribeMoveCtrl>()!;
        scenery.move_03 = NearClouds;
        scenery.move_05 = FarClouds;
        islandSigns = [new((RectTransform)MainHouse_Btn.Transform), new((RectTransform)mHeroCopyOne.Transform), new((RectTransform)mGodsPlaceOne.Transform)];
        scenery.PositionChanged = _ => KeepColumnsFree();
    }

    private void KeepColumnsFree()
    {
        var page = window.ScreenRect;
        var left = Events.ScreenRect;
        var right = Offers.ScreenRect;
        foreach (var sign in islandSigns)
            sign.KeepFree(page, left, right);
        foreach (var building in tribeItemList)
            building.KeepFree(page, left, right);
    }
}
