namespace Screens.Home;

/// <summary>
/// Continues the tribe's island in the room that a wide window has beside the screen. On the screen itself, the page of the tribe covers
/// this picture.
/// </summary>
public sealed partial class IslandBeside : Component, ILateUpdate
{
    [View] private Image Land = null!;

    public void LateUpdate()
    {
        var hasRoomBeside = Singletons.Get<UiScreen>().Area.Min.X > 0;
        var island = hasRoomBeside ? Singletons.Find<MainUIPageTribeCtrl>()?.VisibleIsland : null;
        Land.SceneObject.SetActive(island is not null);
        if (island is not null)
            Transform.Position = island.Position;
    }
}
