namespace Screens.Home;

/// <summary>The tribe's island and the sky around it.</summary>
public sealed partial class MainUIPageTribeCtrl
{
    [View] private List<Image> mtribeBgIcon = null!;
    [View] private RectTransform FarClouds = null!, NearClouds = null!, Island = null!;

    /// <summary>The island; null while the page does not show it.</summary>
    internal Transform? VisibleIsland => window.Exists() && window.SceneObject.ActiveInHierarchy ? Island : null;

    /// <summary>The height on the screen up to which no button lies over the island.</summary>
    internal float FreeHeight => Events.ScreenRect.Min.Y;

    /// <summary>Lets the clouds move with the island, and names make way at the edges of the page.</summary>
    private void InitScenery()
    {
        var scenery = ItemParent.SceneObject.GetComponent<TribeMoveCtrl>()!;
        scenery.move_03 = NearClouds;
        scenery.move_05 = FarClouds;
        scenery.PositionChanged = _ => KeepWordsOnPage();
    }

    private void KeepWordsOnPage()
    {
        var page = window.ScreenRect;
        foreach (var building in tribeItemList)
            building.KeepWordsOn(page);
    }
}
