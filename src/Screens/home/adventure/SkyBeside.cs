namespace Screens.Home;

/// <summary>The sky on both sides of the screen in a wide window. It is the same as over the islands while these are shown.</summary>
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
