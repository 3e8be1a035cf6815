/*
 * Measures opening and closing some windows, and then drawing one that stands still against the
 * same one while a part of it moves. Views hang under one canvas, and a headless window supplies
 * the graphics.
 */
using Desktop;
using Engine;
using Engine.Ui;

namespace Benchmarks;

/// <summary>Opening windows, and drawing them while something in them moves.</summary>
public static class ViewBench
{
    private static readonly string[] windows =
    [
        "UIPanel/MainUI/Char", "UIPanel/MainUI/StarUp/StarUpPanel", "UIPanel/MainUI/Battle/battle", "UIPanel/GetSkillListUIPanel",
    ];

    public static void Run()
    {
        Catalogues.Register();
        var loop = Singletons.Get<GameLoop>();
        var views = new ViewTemplates();
        var root = new SceneObject("Canvas", new RectTransform());
        root.AddComponent<Canvas>();
        foreach (var path in windows)
            Measure.Print($"open and close {Path.GetFileName(path)}", 10, () =>
            {
                var view = views.MakeSample(path)!;
                view.Transform.SetParent(root.Transform, keepWorldPlace: false);
                // A frame runs after the opening and another after Destroy, so the work that each
                // leaves to the game loop is counted too.
                loop.RunFrame();
                view.Destroy();
                loop.RunFrame();
            });

        var page = views.MakeSample(windows[0])!;
        page.Transform.SetParent(root.Transform, keepWorldPlace: false);
        using var window = new Window("bench", (720, 1280), isHeadless: true);
        var layer = new UiLayer(window.Graphics);
        var moved = (RectTransform)page.FindDeep("mHeroCtrl")!.Transform;
        Measure.Print("a picture of a window that stands still", 50, () => Draw(layer, window));
        Measure.Print("a picture of a window that moves", 50, () =>
        {
            // A tiny shift before each picture is enough to make the layout differ from the last
            // one drawn.
            moved.AnchoredPosition += new System.Numerics.Vector2(0.01f, 0);
            Draw(layer, window);
        });
        // The layer was made with the window's graphics, so it goes first; the window is disposed
        // at the end of the method.
        layer.Dispose();
        Singletons.Reset();
    }

    private static void Draw(UiLayer layer, Window window)
    {
        layer.Draw(window.Graphics, 1);
        // Waits until the graphics commands are carried out; otherwise only the time to issue them
        // would be measured.
        window.Graphics.Gl.Finish();
    }
}
