namespace Screens.Home;

/// <summary>
/// A wide window has room beside the screen: there the tribe's island goes on. Where it is on the screen, its page lies over it.
/// </summary>
public sealed partial class IslandBeside : Component, ILateUpdate
{
    [View] private Image Land = null!;

    public void LateUpdate()
    {
        var island = Singletons.Get<UiScreen>().Area.Min.X > 0 ? Singletons.Find<MainUIPageTribeCtrl>()?.VisibleIsland : null;
        Land.SceneObject.SetActive(island is not null);
        if (island is not null)
            Transform.Position = island.Position;
    }
}
