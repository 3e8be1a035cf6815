namespace Screens.Home;

/// <summary>The sky beside the screen of a wide window: while the islands are there, it is night when it is night over them.</summary>
public sealed partial class SkyBeside : Component, ILateUpdate
{
    [View] private Image Left = null!, Right = null!;

    private string shownSky = "home.sky";

    public void LateUpdate()
    {
        var page = Singletons.Find<MainUIPageBattleCtrl>();
        var isHere = page.Exists() && MathF.Abs(page.Transform.Position.X) < Singletons.Get<UiScreen>().Size.X / 2;
        var sky = isHere ? page!.SkyName : "home.sky";
        if (sky == shownSky)
            return;
        shownSky = sky;
        SpriteManager.GetMain(sky, Left);
        SpriteManager.GetMain(sky, Right);
    }
}
