using Engine;
using Engine.Ui;
using Game.Ui;
using TableTool;

namespace Screens.Tests;

public sealed class LightTests : ScreenTest
{
    private readonly EffectLoader loader = new();

    [Fact]
    public void A_light_that_stays_shines_on_when_its_screen_is_drawn_anew()
    {
        ComeHome();
        const int frame = 10008226, flash = 10008212;
        var firstHolder = MakeHolder();
        var secondHolder = MakeHolder();
        Assert.Equal((false, true, false, false),
            (GoesOn(frame, firstHolder), GoesOn(frame, firstHolder), GoesOn(frame, secondHolder), GoesOn(flash, secondHolder)));
        Assert.False(GoesOn(flash, secondHolder));
    }

    [Fact]
    public void A_light_that_shone_over_a_row_shines_in_the_middle_of_its_next_place()
    {
        ComeHome();
        const int flash = 10008212;
        var row = MakeHolder();
        row.AddComponent<RowLayout>();
        loader.PlayUIEffect(flash, row.Transform);
        Run(2);
        var holder = MakeHolder();
        loader.PlayUIEffect(flash, holder.Transform);
        Assert.Equal(holder.Transform.Position, holder.GetComponentInChildren<UiEffect>()!.Transform.Position);
    }

    [Fact]
    public void A_box_that_can_be_opened_shines_until_somebody_opens_it()
    {
        ComeHome();
        var lights = LocalModelManager.Instance.FestivalScore.GetAllBeans()
            .SelectMany(static boxes => boxes.RewardBoxEffect ?? []).Select(static box => box.IntValue).Distinct();
        Assert.All(lights, light =>
        {
            var holder = MakeHolder();
            loader.PlayUIEffect(light, holder.Transform);
            Assert.True(holder.GetComponentInChildren<UiEffect>()!.IsEndless);
        });
    }

    private static SceneObject MakeHolder() => new("Place", new RectTransform());

    private bool GoesOn(int effect, SceneObject holder)
    {
        loader.PlayUIEffect(effect, holder.Transform);
        var age = holder.GetComponentInChildren<UiEffect>()!.Age;
        Run(5);
        return age > 0;
    }
}
