using Battles;
using Engine;
using Films;

namespace Benchmarks;

/// <summary>
/// Looks between the pictures of battles in each mode: falls, revivals, new levels, meetings, results and ways home. Everything is played twice,
/// with the same luck. The first time tells what blinks, and when the whole picture becomes another; those frames are filmed the second time.
/// </summary>
public static class BattleBlinkBench
{
    public const string Player = "player-of-blinking-battles";

    /// <summary>Frames that are filmed before and after a moment.</summary>
    private const int Before = 4, After = 19;

    /// <summary>The same when the whole picture becomes another.</summary>
    private const int BeforeTurn = 16, AfterTurn = 40;

    /// <summary>How many cells of a picture flash up when that is no part of the fight.</summary>
    private const int ManyCells = 500;

    /// <param name="chosen">Names of modes, and a folder for the pictures of what is found; all modes when none is named.</param>
    /// <returns>How often something was seen for a moment only.</returns>
    public static int Run(string[] chosen)
    {
        Environment.SetEnvironmentVariable("GALLIUM_NOOP", null); // the players have to see something
        Environment.SetEnvironmentVariable("LP_NUM_THREADS", "1"); // they draw side by side
        var folder = chosen.FirstOrDefault(static word => word.Contains('/')) ?? "";
        var modes = CampaignBench.Names();
        var named = modes.Intersect(chosen, StringComparer.OrdinalIgnoreCase).ToArray();
        var faults = 0;
        Parallel.ForEach(named is [] ? modes : named, new() { MaxDegreeOfParallelism = Environment.ProcessorCount }, mode =>
        {
            foreach (var told in Crew.Ask(Player, mode, folder))
            {
                Interlocked.Increment(ref faults);
                Console.WriteLine(string.Join("  ", told));
            }
        });
        Console.WriteLine($"{faults} faults in battles");
        return faults;
    }

    /// <summary>Plays all battles of a mode, and tells what was seen.</summary>
    public static void Look(string mode, string folder)
    {
        var watch = Play(mode, static _ => { });
        var scenes = watch.Diary.Turns.Select(static turn => (First: turn - BeforeTurn, Last: turn + AfterTurn))
            .Concat(watch.Faults.Select(static fault => (First: fault.Frame - Before, Last: fault.Frame + After))).ToList();
        var shots = new SortedDictionary<int, Shot>();
        Play(mode, camera =>
        {
            var frame = 0;
            Singletons.Get<GameLoop>().AfterFrame += () =>
            {
                frame++;
                if (scenes.Exists(scene => scene.First <= frame && frame <= scene.Last))
                    shots[frame] = camera.Take();
            };
        });
        foreach (var fault in watch.Faults.Concat(FindFlashes(shots, watch.Diary)))
        {
            Console.WriteLine($"{mode}\tframe {fault.Frame}\t{fault.What.ReplaceLineEndings(" ").Replace('\t', ' ')}");
            if (folder.Length > 0)
                Sheet.Save(Path.Combine(Directory.CreateDirectory(folder).FullName, $"{mode}-{fault.Frame}.png"),
                    [.. shots.Where(shot => shot.Key >= fault.Frame - Before && shot.Key <= fault.Frame + After).Select(static shot => shot.Value)]);
        }
    }

    /// <summary>What flashes up over a large part of the picture.</summary>
    private static IEnumerable<BattleFault> FindFlashes(SortedDictionary<int, Shot> shots, BattleDiary diary)
    {
        // Frames that follow each other have the same distance to their index.
        foreach (var scene in shots.Index().GroupBy(static shot => shot.Item.Key - shot.Index, static shot => shot.Item).Select(static scene => scene.ToArray()))
            foreach (var blink in Blink.FindAll([.. scene.Select(static shot => shot.Value)]).Where(static blink => blink.Cells.Length > ManyCells))
            {
                var first = scene[blink.First].Key;
                yield return new(first, $"a large part of the picture flashes up for {blink.Last - blink.First + 1} frames, after {diary.TellUntil(first)}");
            }
    }

    /// <summary>Plays the battles once.</summary>
    /// <param name="begin">Called when the player is at home.</param>
    private static BattleWatch Play(string name, Action<Camera> begin)
    {
        var folder = Directory.CreateTempSubdirectory("mirel-bench-").FullName;
        WholeGame.MakePlayer(folder, Mode.Open);
        try
        {
            using var camera = new Camera();
            using var server = WholeGame.StartAlike(folder);
            WholeGame.Do(Campaign.LogIn);
            using var watch = new BattleWatch();
            begin(camera);
            var tour = new BattleTour(new(folder, () => server.Game, WholeGame.Do, static _ => { }), watch.Diary, WholeGame.Do);
            var mode = Mode.All().First(mode => mode.Name == name);
            tour.Lose(mode);
            tour.Meet(mode);
            tour.Win(mode);
            return watch;
        }
        finally
        {
            Directory.Delete(folder, recursive: true); // only now: the server writes until it ends
        }
    }
}
