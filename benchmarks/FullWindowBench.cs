using System.Diagnostics;
using ClientLogic.Data;
using Desktop;
using Engine;
using Engine.Ui;
using TableTool;
using Game.Save;
using Game.Ui;

namespace Benchmarks;

/// <summary>The same in the whole game, where windows fill their lists: with three hundred things in the bag, five hundred letters and a hundred in each ranking.</summary>
public static class FullWindowBench
{
    private const int Things = 300, Letters = 500, Ranked = 100;

    public static void Run()
    {
        var folder = Directory.CreateTempSubdirectory("mirel-windows-");
        using (WholeGame.Start(folder.FullName))
        {
            using var window = new Window("bench", (720, 1280), headless: true);
            var layer = new UiLayer(window.Graphics);
            // On the way home the player waits anyway: that is when most of the pictures get their room.
            WholeGame.Do("wait Account 30");
            Time(window, layer, static () => { });
            WholeGame.Do(WholeGame.ComeHome);
            Time(window, layer, static () => { });
            WindowUI.CloseWindow(WindowID.WindowID_CreateName);
            Fill();
            var times = TourBench.Windows.Select(id => Open(window, layer, id)).ToList();
            Console.WriteLine("The ten slowest windows in the game, first opening and the next one:");
            foreach (var (id, first, next) in times.OrderByDescending(static t => t.First).Take(10).Union(times.Where(static t => t.Id is WindowID.WindowID_Mail or WindowID.WindowID_WarriorRank)))
                Console.WriteLine($"  {first,6:F1} ms  {next,6:F1} ms  {id}");
            layer.Dispose();
        }

        Singletons.Reset();
        folder.Delete(recursive: true);
    }

    private static void Fill()
    {
        var save = LocalSave.Instance;
        var kinds = LocalModelManager.Instance.Equip_equip.GetAllBeans();
        for (var i = 0; i < Things; i++)
            save.mEquip.equipbag_box.Add(new DItem { ItemID = (uint)kinds[i * kinds.Count / Things].Id, ItemGUID = long.MaxValue - (ulong)i, StackCount = 1 });
        var first = save.GetMailList().Values.First();
        for (var i = save.GetMailList().Count; i < Letters; i++)
        {
            var letter = new DMailInfo();
            letter.CopyFrom(first);
            letter.MailID = int.MaxValue + (long)i;
            save.GetMailList()[letter.MailID] = letter;
        }

        WholeGame.Do("open WarriorRank\nrun 1\nclose WarriorRank\nrun 1");
        foreach (byte kind in (ReadOnlySpan<byte>)[1, 2, 3])
            if (save.Rank_lg.GetRank(kind)?.RankData is { } ranks && !ranks.IsEmpty())
                while (ranks.GetSize() < Ranked)
                    ranks.Add(ranks[0]);
    }

    private static (WindowID Id, double First, double Next) Open(Window window, UiLayer layer, WindowID id)
    {
        GC.Collect();
        var first = Time(window, layer, () => WindowUI.ShowWindow(id));
        Close(id);
        var next = Time(window, layer, () => WindowUI.ShowWindow(id));
        Close(id);
        return (id, first, next);
    }

    private static void Close(WindowID id)
    {
        WindowUI.CloseWindow(id);
        WholeGame.Do("run 0.5");
    }

    /// <summary>Without the painting itself: the home screen lies below each window, and a machine without a graphics card paints it for 20 ms.</summary>
    private static double Time(Window window, UiLayer layer, Action change)
    {
        var start = Stopwatch.GetTimestamp();
        change();
        Singletons.Get<GameLoop>().Frame();
        layer.Draw(window.Graphics, 1);
        var time = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        window.Graphics.Gl.Finish();
        return time;
    }
}
