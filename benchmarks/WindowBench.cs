using System.Diagnostics;
using ClientLogic;
using Desktop;
using Engine;
using Engine.Ui;
using Game.Save;

namespace Benchmarks;

/// <summary>
/// How long the player waits for a window, from the tap to its first picture: for the first time, and when it comes back.
/// </summary>
public static class WindowBench
{
    private static readonly string[] onTheWayHome =
    [
        "Account/AccountUIPanel", "LoadingUIPanel", "MainUI/Tribe/TribePanel", "MainUI/Battle/battle", "MainUI/Char", "PopWindowUIPanel",
    ];

    public static void Run()
    {
        Catalogues.Register();
        // Texts come from the tables, as in the game.
        GameTable.Instance.CacheConfig(static () => { });
        // So has the player's save been read by then.
        _ = LocalSave.Instance.RunData;
        for (var i = 0; i < 100; i++)
            Singletons.Get<GameLoop>().RunFrame();
        var root = new SceneObject("Canvas", new RectTransform());
        root.AddComponent<Canvas>();
        using var window = new Window("bench", (720, 1280), isHeadless: true);
        var layer = new UiLayer(window.Graphics);
        // Those on the way home pay for what all share.
        foreach (var path in onTheWayHome)
            Open($"UIPanel/{path}");
        var times = Singletons.Get<ContentFolder>().Paths("views")
            .Where(static p => p.StartsWith("UIPanel/", StringComparison.OrdinalIgnoreCase)).Select(Open).ToList();
        Console.WriteLine("The ten slowest windows, first opening and the next one:");
        foreach (var (path, first, next) in times.OrderByDescending(static t => t.First).Take(10))
            Console.WriteLine($"  {first,6:F1} ms  {next,6:F1} ms  {path}");
        layer.Dispose();
        Singletons.Reset();

        (string Path, double First, double Next) Open(string path)
        {
            SceneObject view = null!;
            var read = Time(() => Singletons.Get<ViewFiles>().Load(path));
            // Samples stand for what the game knows by now.
            var filled = Singletons.Get<ViewTemplates>().Sample(path)!;
            // What the windows before it left behind is not its fault.
            GC.Collect();
            var first = read + Time(() =>
            {
                view = filled.Make(Path.GetFileName(path), active: true);
                view.Transform.SetParent(root.Transform, keepWorldPlace: false);
            });
            Time(() => view.SetActive(false));
            var next = Time(() => view.SetActive(true));
            view.Destroy();
            Singletons.Get<GameLoop>().RunFrame();
            return (path, first, next);
        }

        double Time(Action change)
        {
            var start = Stopwatch.GetTimestamp();
            change();
            Singletons.Get<GameLoop>().RunFrame();
            layer.Draw(window.Graphics, 1);
            window.Graphics.Gl.Finish();
            return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
    }
}
