namespace Screens.Home;

/// <summary>The tribe's island and the sky around it.</summary>
public sealed partial class MainUIPageTribeCtrl
{
    [View] private List<Image> mtribeBgIcon = null!;
    [View] private RectTransform FarClouds = null!, NearClouds = null!, Island = null!;

    /// <summary>The island; null while the page does not show it.</summary>
    internal Transform? VisibleIsland => window.Exists() && window.SceneObject.ActiveInHierarchy ? Island : null;

    /// <summary>Lets the clouds move with the island, and the names of the buildings fade near the sides of the screen.</summary>
    private void InitScenery()
    {
        var scenery = ItemParent.SceneObject.GetComponent<TribeMoveCtrl>()!;
        scenery.move_03 = NearClouds;
        scenery.move_05 = FarClouds;
        scenery.PositionChanged = islandX =>
        {
            foreach (var building in tribeItemList)
                building.ShowName(islandX);
        };
    }
}
