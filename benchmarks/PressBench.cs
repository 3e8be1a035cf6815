using System.Collections.Concurrent;
using System.Text.RegularExpressions;
using Engine;
using LocalServer;
using Presses;
using Screens.Home;

namespace Benchmarks;

/// <summary>
/// Players in many states press all buttons, from each page of home three windows deep, on days with events of all kinds. It tells
/// what a player would call wrong, with the presses that lead there.
/// </summary>
public static partial class PressBench
{
    public const string Player = "player-of-presses";

    private const int MostMinutes = 6;

    private const string Way = "way ";


    /// <summary>The first day, seasons, a festival with the defence, a day between, and the other festival.</summary>
    private static readonly int[] days = [1, 8, 14, 20, 30];

    /// <param name="chosen">Names of players and pages, and numbers of days; none for all.</param>
    public static int Run(string[] chosen)
    {
        var dates = chosen.Where(static word => int.TryParse(word, out _)).Select(int.Parse).DefaultIfEmpty(-1).ToArray();
        var runs = from player in Chosen(Players.All.Keys, chosen) from day in dates is [-1] ? days : dates select (player, day);
        var (count, faults) = (0, new ConcurrentDictionary<string, ConcurrentBag<string>>());
        Parallel.ForEach(runs, new() { MaxDegreeOfParallelism = Math.Max(1, Environment.ProcessorCount / 2) }, run =>
        {
            foreach (var line in Play(run.player, run.day, chosen))
                if (int.TryParse(line, out var presses))
                {
                    Interlocked.Add(ref count, presses);
                    Console.WriteLine($"{run.player} player, day {run.day}: {presses} presses");
                }
                else if (line.Contains(": "))
                    faults.GetOrAdd(Kind().Replace(line, "$1"), static _ => []).Add($"{run.player} {run.day}\t{line}");
        });
        Console.WriteLine($"\n{count} presses, {faults.Count} kinds of faults");
        foreach (var (kind, where) in faults.OrderBy(static fault => fault.Key))
            Console.WriteLine($"\n{kind}\n  {where.Min()!.Replace("\t", ": ")}{(where.Count > 1 ? $"\n  also {string.Join(", ", where.Select(static one => one.Split('\t')[0]).Distinct().Order().Take(8))}" : "")}");
        return faults.IsEmpty ? 0 : 1;
    }

    /// <summary>One player on one day, in a process of its own.</summary>
    public static void Press(string player, int day, string[] chosen)
    {
        var folder = Directory.CreateTempSubdirectory("mirel-bench-").FullName;
        using (var first = Start(folder))
        {
            var me = first.Game.Players.Values.Single().Character!;
            Players.All[player](me, first.Game);
            first.Game.Characters.Keep(me);
        }

        Singletons.Reset();
        Presser presser;
        using (var server = Start(folder))
        {
            WholeGame.Do($"day {day}\nrun 1");
            presser = new(server.Game) { Longest = TimeSpan.FromMinutes(MostMinutes), Pages = Chosen(Enum.GetValues<PAGE_TYPE>(), chosen) };
            presser.PressAll();
            presser.GoEverywhere(isStrong: player != Players.Beginner);
            Presser.SetOff();
        }

        Singletons.Reset();
        using (Start(folder))
            Presser.ComeBack();
        foreach (var (window, way) in Diary.Met)
            Console.WriteLine($"{Way}{(int)window} {window} {way}");
        Console.WriteLine($"{presser.Count}\n{string.Join('\n', presser.Faults.Select(static fault => fault.ReplaceLineEndings(" ")))}");
        Singletons.Reset();
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>Those that are named; all when none is.</summary>
    private static T[] Chosen<T>(IEnumerable<T> all, string[] names) =>
        all.Where(one => names.Contains($"{one}", StringComparer.OrdinalIgnoreCase)).ToArray() is { Length: > 0 } named ? named : [.. all];

    private static InnerServer Start(string folder)
    {
        Desktop.Catalogues.Register();
        Diary.Begin();
        var server = WholeGame.StartAlike(folder);
        WholeGame.Do($"{WholeGame.ComeHome}\nclose CreateName\nrun 0.5");
        return server;
    }

    private static string[] Play(string player, int day, string[] chosen)
    {
        using var game = Again.Start([Player, player, $"{day}", .. chosen]);
        var said = game.StandardOutput.ReadToEnd();
        game.WaitForExit();
        return game.ExitCode == 0 ? said.Split('\n') : [$"{player} {day}: the game ended with {game.ExitCode}"];
    }

    /// <summary>The last press and what was wrong, without the way and without numbers.</summary>
    [GeneratedRegex(@"^.* > ([^>]*)$")]
    private static partial Regex Kind();
}
