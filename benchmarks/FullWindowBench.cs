/*
 * Measures how long windows take to open in a running game whose save has been stuffed with items,
 * mail and ranking entries. The game starts in a temporary folder and comes home, the lists are
 * filled, and only then is each window of TourBench.Windows opened and closed twice. The averages
 * of both openings are printed, then the slowest windows.
 */
using System.Diagnostics;
using ClientLogic.Data;
using Engine;
using TableTool;
using Game.Save;
using Game.Ui;

namespace Benchmarks;

/// <summary>
/// What windows cost in the whole game, where they fill their lists: with
/// three hundred things in the bag, five hundred letters and a hundred
/// in each ranking. Nothing is drawn.
/// </summary>
public static class FullWindowBench
{
    private const int Things = 300, Letters = 500, Ranked = 100;

    public static void Run()
    {
        var folder = Directory.CreateTempSubdirectory("mirel-windows-");
        using (WholeGame.Start(folder.FullName))
        {
            WholeGame.Do(WholeGame.ComeHome);
            WindowUI.CloseWindow(WindowID.WindowID_CreateName);
            Fill();
            var times = TourBench.Windows.Select(Open).ToList();
            Measure.Print($"{times.Count} windows in the game, first opening on average", times.Average(static t => t.First));
            Measure.Print("the same, next opening", times.Average(static t => t.Next));
            Console.WriteLine("The ten slowest windows in the game, first opening and the next one:");
            // Union compares the tuples by value, so the mail and ranking windows are added only
            // if they are not among the ten already: ten to twelve lines when there are enough
            // windows.
            foreach (var (id, first, next) in times.OrderByDescending(static t => t.First)
                .Take(10).Union(times.Where(static t => t.Id is WindowID.WindowID_Mail or WindowID.WindowID_WarriorRank)))
                Console.WriteLine($"  {first,6:F1} ms  {next,6:F1} ms  {id}");
        }

        Singletons.Reset();
        folder.Delete(recursive: true);
    }

    private static void Fill()
    {
        var save = LocalSave.Instance;
        var kinds = LocalModelManager.Instance.Equip_equip.GetAllBeans();
        // The index spreads the items evenly over all kinds: with 600 kinds every second one is
        // taken, with 100 each comes three times. The GUIDs count down from the largest long, so
        // no two of these are alike.
        for (var i = 0; i < Things; i++)
            save.mEquip.equipbag_box.Add(new DItem
            {
                ItemID = (uint)kinds[i * kinds.Count / Things].Id,
                ItemGUID = long.MaxValue - (ulong)i,
                StackCount = 1,
            });
        var first = save.GetMailList().Values.First();
        // Starts at the present count, so the box ends with 500 letters rather than 500 more. At
        // least one letter must exist to be copied. The sum is made in long, as int would
        // overflow.
        for (var i = save.GetMailList().Count; i < Letters; i++)
        {
            var letter = new DMailInfo();
            letter.CopyFrom(first);
            letter.MailID = int.MaxValue + (long)i;
            save.GetMailList()[letter.MailID] = letter;
        }

        // Opening the ranking window once lets its lists arrive before they are padded. An empty
        // list is left alone, since its first entry is what gets repeated.
        WholeGame.Do("open WarriorRank\nrun 1\nclose WarriorRank\nrun 1");
        foreach (byte kind in (ReadOnlySpan<byte>)[1, 2, 3])
            if (save.Rank_lg.GetRank(kind)?.RankData is { } ranks && !ranks.IsEmpty())
                while (ranks.GetSize() < Ranked)
                    ranks.Add(ranks[0]);
    }

    private static (WindowID Id, double First, double Next) Open(WindowID id)
    {
        // Collects the garbage of earlier windows now, so that it weighs less on the times
        // measured next.
        GC.Collect();
        var first = Time(() => WindowUI.ShowWindow(id));
        Close(id);
        var next = Time(() => WindowUI.ShowWindow(id));
        Close(id);
        return (id, first, next);
    }

    private static void Close(WindowID id)
    {
        WindowUI.CloseWindow(id);
        // Lets the closing play out between the two measurements, outside both.
        WholeGame.Do("run 0.5");
    }

    /// <summary>
    /// Counts the call and one whole frame after it, so work that a window puts off until the next
    /// frame is included.
    /// </summary>
    private static double Time(Action change)
    {
        var start = Stopwatch.GetTimestamp();
        change();
        Singletons.Get<GameLoop>().RunFrame();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }
}
