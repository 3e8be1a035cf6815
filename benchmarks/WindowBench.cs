using System.Diagnostics;
using Desktop;
using Engine;
using Engine.Drawing;
using Engine.Ui;

namespace Benchmarks;

/// <summary>How long the player waits for a window, from the tap to its first picture: for the first time and from then on.</summary>
public static class WindowBench
{
    public static void Run()
    {
        Catalogues.Register();
        var root = new SceneObject("Canvas", new RectTransform());
        root.AddComponent<Canvas>();
        using var window = new Window("bench", (720, 1280), headless: true);
        using var layer = new UiLayer(window.Graphics);
        var views = new ViewTemplates();
        // The first window of all pays for what all share.
        Open(views, "UIPanel/MaskUIPanel", root, layer, window);
        var times = Singletons.Get<ContentFolder>().Paths("views").Where(static p => p.StartsWith("UIPanel/", StringComparison.OrdinalIgnoreCase))
            .Select(path => (path, First: Open(views, path, root, layer, window), Second: Open(views, path, root, layer, window))).ToList();
        Console.WriteLine("The ten slowest windows, first and second opening:");
        foreach (var (path, first, second) in times.OrderByDescending(static t => t.First).Take(10))
            Console.WriteLine($"  {first,6:F1} ms  {second,6:F1} ms  {path}");
        layer.Dispose();
        Singletons.Reset();
    }

    private static double Open(ViewTemplates views, string path, SceneObject root, UiLayer layer, Window window)
    {
        var start = Stopwatch.GetTimestamp();
        var view = views.MakeSample(path)!;
        view.Transform.SetParent(root.Transform, keepWorldPlace: false);
        Singletons.Get<GameLoop>().Frame();
        layer.Draw(window.Graphics, 1);
        window.Graphics.Gl.Finish();
        var time = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        view.Destroy();
        Singletons.Get<GameLoop>().Frame();
        return time;
    }
}
