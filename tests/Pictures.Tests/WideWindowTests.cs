using System.Numerics;
using Desktop;
using Engine;

namespace Pictures.Tests;

public sealed class WideWindowTests : IDisposable
{
    public void Dispose() => Singletons.Reset();

    [Theory]
    [InlineData(200, 120, 55)]
    [InlineData(90, 120, 0)]
    public void A_wide_window_shows_the_game_in_its_middle_and_touches_land_there(int width, int height, int edge)
    {
        Engine.Catalogue.Register();
        using var window = new Window("test", (width, height), isHeadless: true, maxAspect: 3f / 4);
        Assert.Equal((90, 120, edge), (window.Graphics.Width, window.Graphics.Height, window.Graphics.SideMargin));
        Assert.Equal(new Vector2(0.5f, 0.3f), window.ToPicture(new(0.5f, 0.3f)));
        Assert.Equal(0, window.ToPicture(new((float)edge / width, 0)).X, 0.001);
        Assert.Equal(1, window.ToPicture(new(1 - (float)edge / width, 0)).X, 0.001);
    }
}
