using System.Collections.Concurrent;
using ClientLogic.GameCommon;
using Heroes;

namespace Benchmarks;

/// <summary>
/// Plays all chapters, and each other mode, to the end, while the game is closed and opened again at the open doors of every room: nobody
/// finds shut doors, meets again whom he has beaten, or is paid twice. And whatever he has learned or wears, he is the same afterwards.
/// </summary>
public static class RunBench
{
    private static readonly string[][] skills =
        [.. Enumerable.Range(0, SameHero.Groups).Select(static group => new[] { RunPlayer.Skills, $"{group}" })];

    /// <param name="chosen">Chapters by their number, other modes by their name, "skills"; without any it is all of them.</param>
    /// <returns>How often something went wrong.</returns>
    public static int Run(string[] chosen)
    {
        var others = Enum.GetValues<STATION_TYPE>().Except([STATION_TYPE.NORMAL, STATION_TYPE.TRAINING]); // practice is left for good
        // The longest runs come first, so that nobody waits for them at the end.
        var runs = chosen.Length > 0
            ? chosen.SelectMany(static choice => choice == RunPlayer.Skills ? skills
                : [int.TryParse(choice, out _) ? [$"{STATION_TYPE.NORMAL}", choice] : [choice, $"{RunPlayer.First}"]])
            : others.Select(static mode => new[] { $"{mode}", $"{RunPlayer.First}" })
                .Concat(Enumerable.Range(1, ChapterBench.Chapters)
                    .Select(static chapter => new[] { $"{STATION_TYPE.NORMAL}", $"{chapter}" }))
                .Concat(skills);
        var won = 0;
        var closed = 0;
        var faults = 0;
        Console.WriteLine("mode          stage  rooms  closed  end");
        Parallel.ForEach(Partitioner.Create(runs,
            EnumerablePartitionerOptions.NoBuffering), new() { MaxDegreeOfParallelism = ChapterBench.Processes }, words =>
        {
            foreach (var line in Crew.Ask([RunPlayer.Kind, .. words]))
                lock (Console.Out)
                    if (line is ["run", var mode, var stage, var rooms, var times, var end])
                    {
                        Console.WriteLine($"{mode,-12}  {stage,5}  {rooms,5}  {times,6}  {end}");
                        closed += int.Parse(times);
                        won += end == "won" ? 1 : 0;
                    }
                    else
                    {
                        Console.WriteLine($"FAULT: {string.Join(", ", line[1..])}");
                        faults++;
                    }
        });
        Console.WriteLine($"{won} runs won, {closed} times closed, {faults} faults");
        return faults;
    }
}
