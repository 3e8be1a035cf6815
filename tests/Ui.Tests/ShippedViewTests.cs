using Engine;
using Engine.Ui;

namespace Ui.Tests;

public sealed class ShippedViewTests : UiTest
{
    [Fact]
    public void Every_view_has_what_its_classes_look_for()
    {
        Game.Catalogue.Register();
        Behaviours.Catalogue.Register();
        Screens.Catalogue.Register();
        var views = new ViewTemplates();
        Assert.Empty(Singletons.Get<ContentFolder>().Paths("views")
            .Where(static p => p is not ("theme" or "prefabs")).SelectMany(views.Check));
    }

    [Fact]
    public void Every_view_of_the_game_opens_with_its_samples()
    {
        var views = new ViewTemplates();
        var labels = new List<Label>();
        foreach (var path in Singletons.Get<ContentFolder>().Paths("views").Where(static p => p is not ("theme" or "prefabs")))
        {
            var view = views.MakeSample(path);
            Assert.NotNull(view);
            view.Transform.SetParent(Root.Transform, keepWorldPlace: false);
            Run(2);
            view.GetComponentsInChildren(labels, alsoInactive: true);
            view.Destroy();
            Run(1);
        }

        // Else a button would seem to ask for both prices.
        Assert.All(labels.Where(static label => label.SceneObject.Name == "OldPriceText"), static label => Assert.True(label.Look.StrikeWidth > 0));
        Assert.Empty(Errors);
        Assert.Single(Singletons.Get<Scene>().Objects, static left => !left.Name.EndsWith("(Singleton)"));
    }
}
