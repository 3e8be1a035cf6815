using Engine;
using Engine.Ui;
using Game.Ui;

namespace Screens.Tests;

public sealed class LightTests : ScreenTest
{
    private readonly EffectLoader loader = new();

    [Fact]
    public void A_light_that_stays_shines_on_when_its_screen_is_drawn_anew()
    {
        ComeHome();
        const int frame = 10008226, flash = 10008212;
        var one = Place();
        var other = Place();
        Assert.Equal((false, true, false, false), (GoesOn(frame, one), GoesOn(frame, one), GoesOn(frame, other), GoesOn(flash, other)));
        Assert.False(GoesOn(flash, other));
    }

    private static SceneObject Place() => new("Place", new RectTransform());

    private bool GoesOn(int effect, SceneObject place)
    {
        loader.PlayUIEffect(effect, place.Transform);
        var age = place.GetComponentInChildren<UiEffect>()!.Age;
        Run(5);
        return age > 0;
    }
}
