using ClientLogic.GameCommon;

namespace Benchmarks;

/// <summary>
/// Plays all chapters, and each other mode, to the end, while the game is closed and opened again at the open doors of every room: nobody
/// finds shut doors, meets again whom he has beaten, or is paid twice.
/// </summary>
public static class RunBench
{
    /// <param name="chosen">Chapters; without any all of them, and the other modes.</param>
    /// <returns>How often something went wrong.</returns>
    public static int Run(string[] chosen)
    {
        var others = Enum.GetValues<STATION_TYPE>().Except([STATION_TYPE.NORMAL, STATION_TYPE.TRAINING]); // practice is left for good
        // The longest runs come first, so that nobody waits for them at the end.
        var runs = chosen.Length > 0 ? chosen.Select(static chapter => new[] { $"{STATION_TYPE.NORMAL}", chapter })
            : others.Select(static mode => new[] { $"{mode}", $"{RunPlayer.First}" }).Concat(Enumerable.Range(1, ChapterBench.Chapters).Select(static chapter => new[] { $"{STATION_TYPE.NORMAL}", $"{chapter}" }));
        var lines = ChapterBench.Play(runs, RunPlayer.Kind);
        Console.WriteLine("mode          stage  rooms  closed  end");
        foreach (var run in lines.Where(static line => line[0] == "run").OrderBy(static line => Enum.Parse<STATION_TYPE>(line[1])).ThenBy(static line => int.Parse(line[2])))
            Console.WriteLine($"{run[1],-12}  {run[2],5}  {run[3],5}  {run[4],6}  {run[5]}");
        var faults = lines.Where(static line => line[0] == "fault").ToList();
        foreach (var fault in faults)
            Console.WriteLine($"FAULT: {string.Join(", ", fault[1..])}");
        Console.WriteLine($"{lines.Count(static line => line is ["run", .., "won"])} runs won, {lines.Where(static line => line[0] == "run").Sum(static line => int.Parse(line[4]))} times closed, {faults.Count} faults");
        return faults.Count;
    }
}
