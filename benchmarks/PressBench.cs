using System.Collections.Concurrent;
using Engine;
using Game.Ui;
using LocalServer;
using Presses;
using Screens.Home;

namespace Benchmarks;

/// <summary>
/// Players in many states press all buttons, from each page of home three windows deep, on days with events of all kinds, and play
/// whatever lies behind them. It tells what a player would call wrong, with the presses that lead there, and the windows that nobody met.
/// </summary>
public static class PressBench
{
    public const string Player = "player-of-presses";

    /// <summary>Nobody finds so much to press: whoever does goes round in circles.</summary>
    private const int Most = 8000;

    private const string Way = "way ";

    private const string Name = "type Name_InputField Acorn\nclick TrueButton\nrun 1.5";

    /// <summary>The chief greets a new player, asks for his name, and points at the way into his first battle.</summary>
    private const string Lesson =
        $"run 2\nclick closeButton\nrun 1\n{Name}\nclick closeButton\nrun 1\nclick closeButton\nrun 1\nclick closeButton\nrun 1";

    /// <summary>
    /// The first day, then for each of the two seasons its eve, its first days, a festival with the defence, and its truce.
    /// </summary>
    private static readonly int[] days = [1, 4, 9, 12, 16, 18, 24, 28, 30];

    /// <param name="chosen">Names of players and pages, and numbers of days; none for all.</param>
    public static int Run(string[] chosen)
    {
        var count = 0;
        var faults = new ConcurrentDictionary<string, ConcurrentBag<string>>();
        var met = new ConcurrentDictionary<WindowID, string>();
        var runs = Partitioner.Create(Runs(chosen), EnumerablePartitionerOptions.NoBuffering); // each takes minutes
        Parallel.ForEach(runs, new() { MaxDegreeOfParallelism = Math.Max(1, Environment.ProcessorCount * 3 / 4) }, run =>
        {
            foreach (var line in Play(run.Player, run.Day, chosen))
                if (int.TryParse(line, out var presses))
                {
                    Interlocked.Add(ref count, presses);
                    Console.WriteLine($"{run.Player} player, day {run.Day}: {presses} presses");
                }
                else if (line.StartsWith(Way))
                    met.TryAdd((WindowID)int.Parse(line.Split(' ')[1]), line);
                else if (line.Contains(": "))
                    faults.GetOrAdd(line.Split(" > ")[^1], static _ => []).Add($"{run.Player} {run.Day}\t{line}");
        });
        Console.WriteLine($"\n{count} presses, {faults.Count} kinds of faults");
        foreach (var (kind, occurrences) in faults.OrderBy(static fault => fault.Key))
        {
            Console.WriteLine($"\n{kind}\n  {occurrences.Min()!.Replace("\t", ": ")}");
            var players = occurrences.Select(static occurrence => occurrence.Split('\t')[0]).Distinct().Order().Take(8);
            if (occurrences.Count > 1)
                Console.WriteLine($"  also {string.Join(", ", players)}");
        }

        // Whoever has chosen some players or days knows that the others are missing.
        var missed = chosen is [] ? Missed(met.Keys) : [];
        missed.ForEach(Console.WriteLine);
        return faults.IsEmpty && missed.Count == 0 ? 0 : 1;
    }

    /// <summary>
    /// Half of the players come on each day, the others on the next: so nobody
    /// misses a season, a festival or a defence. Who is chosen comes on all days.
    /// </summary>
    private static IEnumerable<(string Player, int Day)> Runs(string[] chosen)
    {
        var dates = chosen.Where(static word => int.TryParse(word, out _)).Select(int.Parse).ToArray();
        return from player in Chosen(Players.All.Keys, chosen).Index()
               from day in (dates is [] ? days : dates).Index()
               where chosen is not [] || day.Index % 2 == player.Index * 2 / Players.All.Count
               select (player.Item, day.Item);
    }

    private static List<string> Missed(ICollection<WindowID> met)
    {
        Desktop.Catalogues.Register();
        return
        [
            .. UIResourceDefine.Ids.Except(met).Except(Absent.All).Select(static window => $"Nobody met window {(int)window}, {window}."),
            .. Absent.All.Intersect(met).Select(static window => $"{window} is not absent: somebody met it."),
        ];
    }

    /// <summary>One player on one day, in a process of its own.</summary>
    public static void Press(string player, int day, string[] chosen)
    {
        var folder = Directory.CreateTempSubdirectory("mirel-bench-").FullName;
        var isNew = player is Players.Beginner or Players.Settler;
        using (var server = Start(folder, day: 1, isNew))
        {
            WholeGame.Do($"{(isNew ? Lesson : Name)}\nday {day}\nrun 1");
            var me = server.Game.Players.Values.Single().Character!;
            Players.All[player](me, server.Game);
            server.Game.Characters.NoteChanges(me);
        }

        // What is done on one page can spoil another: each day begins elsewhere.
        var pages = Chosen(Enum.GetValues<PAGE_TYPE>(), chosen);
        var first = day % pages.Length;
        var count = 0;
        var faults = new List<string>();
        Visit(day, presser =>
        {
            presser.PressAll();
            presser.LoseLine();
            presser.SetOff();
        });
        Visit(day + 1, static presser => presser.ComeBack());
        Visit(day + 2, static presser => presser.Arrive());
        foreach (var (window, way) in Diary.Met)
            Console.WriteLine($"{Way}{(int)window} {window} {way}");
        Console.WriteLine($"{count}\n{string.Join('\n', faults.Select(static fault => fault.ReplaceLineEndings(" ")))}");
        Singletons.Reset();
        Directory.Delete(folder, recursive: true);

        void Visit(int today, Action<Presser> act)
        {
            Singletons.Reset();
            using var server = Start(folder, today, isTaught: player == Players.Settler);
            var presser = new Presser(server.Game)
            {
                Plays = true,
                IsStrong = player != Players.Beginner,
                Most = Most,
                Pages = [.. pages[first..], .. pages[..first]],
            };
            act(presser);
            count += presser.Count;
            faults.AddRange(presser.Faults);
        }
    }

    /// <summary>Those that are named; all when none is.</summary>
    private static T[] Chosen<T>(IEnumerable<T> all, string[] names) =>
        all.Where(candidate => names.Contains($"{candidate}", StringComparer.OrdinalIgnoreCase)).ToArray() is { Length: > 0 } named
            ? named
            : [.. all];

    private static InnerServer Start(string folder, int day, bool isTaught = false)
    {
        Desktop.Catalogues.Register();
        Diary.Begin();
        var server = WholeGame.StartAlike(folder, isTaught);
        Presser.LookAtLogin();
        WholeGame.Do($"day {day}");
        WholeGame.Do($"{WholeGame.ComeHome}\nrun 0.5");
        return server;
    }

    private static string[] Play(string player, int day, string[] chosen)
    {
        using var game = Again.Start([Player, player, $"{day}", .. chosen]);
        var said = game.StandardOutput.ReadToEnd();
        game.WaitForExit();
        return game.ExitCode == 0 ? said.Split('\n') : [$"{player} {day}: the game ended with {game.ExitCode}"];
    }
}
