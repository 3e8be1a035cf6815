using System.Collections.Concurrent;
using Heroes;

namespace Benchmarks;

/// <summary>
/// Plays all chapters, and each other mode, to the end, while the game is closed and opened again at the open doors of every room, and once
/// on the next day: nobody finds shut doors, meets again whom he has beaten, or is paid twice, and whoever waited for him still does. And
/// whatever he has learned or wears, he is the same afterwards. Others play them with a thread of fate at each door.
/// </summary>
public static class RunBench
{
    private static readonly string[][] skills =
        [.. Enumerable.Range(0, SameHero.Groups).Select(static group => new[] { RunPlayer.Skills, $"{group}" })];

    /// <summary>
    /// The first and the last stage of each mode. The longest runs come first, so that nobody waits for them at the end. Practice is left for
    /// good, and cannot be taken up again.
    /// </summary>
    private static readonly string[] others =
    [
        "20001", "13001", "ELITE:1", "ELITE:40", "SECRET:1", "SECRET:20",
        "14001", "14010", "15001", "15010", "11001", "11010", "12001", "12010",
    ];

    private static IEnumerable<string> Stages =>
        others.Concat(Enumerable.Range(1, ChapterBench.Chapters).Select(static chapter => $"{chapter}"));

    /// <param name="chosen">
    /// Stages as <see cref="Destination"/> reads them, and "skills"; behind "threads" they are played with a thread at each door. Without
    /// any it is all of them.
    /// </param>
    /// <returns>How often something went wrong.</returns>
    public static int Run(string[] chosen)
    {
        var runs = chosen switch
        {
            [] => Stages.Select(static stage => new[] { stage }).Concat(skills).Concat(WithThreads(Stages)),
            [ThreadPlayer.Free] => WithThreads(Stages),
            [ThreadPlayer.Free, .. var stages] => WithThreads(stages),
            _ => chosen.SelectMany(static choice => choice == RunPlayer.Skills ? skills : [[choice]]),
        };
        var won = 0;
        var closed = 0;
        var threads = 0;
        var faults = 0;
        Console.WriteLine("stage      rooms  closed  end");
        Parallel.ForEach(Partitioner.Create(runs,
            EnumerablePartitionerOptions.NoBuffering), new() { MaxDegreeOfParallelism = ChapterBench.Processes }, words =>
        {
            foreach (var line in Crew.Ask([RunPlayer.Kind, .. words]))
                lock (Console.Out)
                    if (line is ["run", var stage, var rooms, var times, var end])
                    {
                        Console.WriteLine($"{stage,-9}  {rooms,5}  {times,6}  {end}");
                        closed += int.Parse(times);
                        won += end == "won" ? 1 : 0;
                    }
                    else if (line is [ThreadPlayer.Free, _, var paid])
                    {
                        threads += int.Parse(paid);
                    }
                    else
                    {
                        Console.WriteLine($"FAULT: {string.Join(", ", line[1..])}");
                        faults++;
                    }
        });
        Console.WriteLine($"{won} runs won, {closed} times closed, {threads} threads paid, {faults} faults");
        return faults;
    }

    private static IEnumerable<string[]> WithThreads(IEnumerable<string> stages) =>
        stages.SelectMany(static stage => new[] { new[] { ThreadPlayer.Free, stage }, [ThreadPlayer.Faithful, stage] });
}
