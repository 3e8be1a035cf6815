/*
 * Holds the views in the content folder against the code that uses them. Three tests go through
 * the same list of paths: one checks the templates, one opens them with samples and runs frames,
 * one compares the screen places of buttons and their siblings. The last test opens a single panel
 * and shortens its list step by step. Opened views hang under the Root of the base class.
 */
using System.Numerics;
using Engine;
using Engine.Ui;

namespace Ui.Tests;

public sealed class ShippedViewTests : UiTest
{
    /// <summary>
    /// Only the exact paths "theme" and "prefabs" are left out; a path such as "theme/x" would stay
    /// in.
    /// </summary>
    private static IEnumerable<string> Views =>
        Singletons.Get<ContentFolder>().Paths("views").Where(static path => path is not ("theme" or "prefabs"));

    [Fact]
    public void Every_view_has_what_its_classes_look_for()
    {
        RegisterClasses();
        var views = new ViewTemplates();
        Assert.Empty(Views.SelectMany(views.Check));
    }

    [Fact]
    public void Every_view_of_the_game_opens_with_its_samples()
    {
        var views = new ViewTemplates();
        var labels = new List<Label>();
        foreach (var path in Views)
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
        // Exactly one object may be left besides the singletons, which leaves room for the Canvas
        // of the base class but for nothing that a destroyed view forgot.
        Assert.Single(Singletons.Get<Scene>().Objects, static left => !left.Name.EndsWith("(Singleton)"));
    }

    [Fact]
    public void No_button_lies_wholly_beneath_what_takes_its_touches()
    {
        RegisterClasses();
        var views = new ViewTemplates();
        var covered = new List<string>();
        foreach (var path in Views)
        {
            var view = views.Make(path)!;
            view.Transform.SetParent(Root.Transform, keepWorldPlace: false);
            var buttons = new List<Control>();
            view.GetComponentsInChildren(buttons, alsoInactive: true);
            // The "or" joins two type patterns and binds tighter than "&&", so both kinds of
            // button are tested for a cover. AddRange runs the query at once, while the view still
            // exists.
            covered.AddRange(buttons.Where(static button => button is Button or Game.Ui.ButtonCtrl && CoverOf(button) is not null)
                .Select(button => $"{path}: {button.SceneObject.Name} lies beneath {CoverOf(button)!.Name}"));
            view.Destroy();
        }

        Assert.Empty(covered);
    }

    /// <summary>Wherever the window ends: the arrow that says that there are more pets stands between two of them.</summary>
    [Fact]
    public void The_arrow_below_the_pets_covers_none_of_them()
    {
        RegisterClasses();
        var view = new ViewTemplates().MakeSample("UIPanel/MainUI/Baby/PetNew/PetNewPanel")!;
        view.Transform.SetParent(Root.Transform, keepWorldPlace: false);
        var pets = (RectTransform)view.FindDeep("PetItemTran")!.Transform;
        var list = pets.SceneObject.GetComponentInParent<ScrollView>()!;
        var arrow = list.SceneObject.FindDeep("After")!;
        var shown = 0;
        // Moves the lower edge by 5 units a step, 150 in all, with 30 frames to settle each time.
        for (var i = 0; i < 30; i++)
        {
            list.Rect.OffsetMin += new Vector2(0, 5);
            Run(30);
            if (!arrow.ActiveInHierarchy)
                continue;
            // Counted because the test would pass without checking anything if the arrow stayed
            // hidden at all 30 heights.
            shown++;
            var middle = ((RectTransform)arrow.FindDeep("Flag")!.Transform).ScreenRect.Center;
            for (var pet = 0; pet < pets.ChildCount; pet++)
                Assert.False(((RectTransform)pets.GetChild(pet)).ScreenRect.Contains(middle));
        }

        Assert.NotEqual(0, shown);
    }

    private static void RegisterClasses()
    {
        Game.Catalogue.Register();
        Behaviours.Catalogue.Register();
        Screens.Catalogue.Register();
    }

    /// <summary>
    /// Goes from the last sibling down to the button, so only those after it in child order count:
    /// for child 1 of 4 it looks at 3, then 2. Both corners must lie inside, so a partly covered
    /// button passes.
    /// </summary>
    private static SceneObject? CoverOf(Control button)
    {
        var parent = button.Transform.Parent!;
        for (var i = parent.ChildCount - 1; i >= 0 && parent.GetChild(i) != button.Transform; i--)
            if (parent.GetChild(i) is RectTransform cover && cover.SceneObject is { ActiveSelf: true } node
                && node.GetComponent<Graphic>() is { BlocksTouches: true }
                && cover.ScreenRect.Contains(button.Rect.ScreenRect.Min) && cover.ScreenRect.Contains(button.Rect.ScreenRect.Max))
                return node;
        return null;
    }
}
