namespace Screens.Home;

/// <summary>Parts of the island that are heavy: they can be made ready before they are needed, or be spared.</summary>
public sealed partial class MainUIPageTribeCtrl
{
    [View] private List<Image> mtribeBgIcon = null!;
    [View] private RectTransform FarClouds = null!, NearClouds = null!, Island = null!;

    /// <summary>Null while the page is away.</summary>
    internal Transform? VisibleIsland => window.Exists() && window.SceneObject.ActiveInHierarchy ? Island : null;

    /// <summary>The sky moves with the island, but not as fast.</summary>
    private void InitScenery()
    {
        var scenery = ItemParent.SceneObject.GetComponent<TribeMoveCtrl>()!;
        scenery.move_03 = NearClouds;
        scenery.move_05 = FarClouds;
        scenery.Moved = offset =>
        {
            foreach (var house in tribeItemList)
                house.ShowName(offset);
        };
    }
}
