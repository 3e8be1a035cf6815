namespace Benchmarks;

/// <summary>
/// How a chapter treats beginners. About a hundred runs, seeded, by players who try again until they win: each is a process of
/// its own, and tells its tries line by line.
/// </summary>
public static class ChapterBench
{
    public const string Player = "chapter-player";
    private const int Players = 46, Tries = 3;

    /// <summary>Others who never move of their own accord: they find the rooms in which nothing happens then.</summary>
    private const int Standing = 12;

    public static void Run(int chapter)
    {
        var lines = new List<string[]>();
        Parallel.For(1, Players + Standing + 1, new() { MaxDegreeOfParallelism = Math.Max(1, Environment.ProcessorCount / 3) }, seed =>
        {
            using var player = Again.Start(Player, $"{seed}", $"{Tries}", $"{seed > Players}", $"{chapter}");
            var told = player.StandardOutput.ReadToEnd().Split('\n', StringSplitOptions.RemoveEmptyEntries).Select(static line => line.Split('\t')).ToList();
            player.WaitForExit();
            lock (lines)
                lines.AddRange(player.ExitCode == 0 ? told : [.. told, ["fault", $"{seed}", $"ended with {player.ExitCode}"]]);
        });
        Print(chapter, [.. lines.OrderBy(static line => int.Parse(line[1]))]);
    }

    private static void Print(int chapter, List<string[]> lines)
    {
        var still = lines.Where(static line => line[0] == "still").ToList();
        var kinds = lines.Where(static line => int.Parse(line[1]) <= Players).ToLookup(static line => line[0], static line => line[2..]);
        Console.WriteLine($"Chapter {chapter}, {kinds["try"].Count()} runs of {Players} beginners:");
        foreach (var tries in kinds["try"].GroupBy(static t => int.Parse(t[0])).OrderBy(static t => t.Key))
            Console.WriteLine($"  try {tries.Key}: {tries.Count(static t => t[1] == "won"),3} of {tries.Count(),3} won");
        Console.WriteLine("  room  visits  seconds  longest  health lost  deaths");
        foreach (var visits in kinds["room"].GroupBy(static v => int.Parse(v[0])).OrderBy(static v => v.Key))
            Console.WriteLine($"  {visits.Key,4}  {visits.Count(),6}  {visits.Average(Seconds),7:F1}  {visits.Max(Seconds),7:F1}  {visits.Average(static v => int.Parse(v[2])),9:F0} %  {visits.Count(static v => v[3] == "died"),6}");
        Console.WriteLine("  skills: times taken, and how many of those runs were won");
        foreach (var skill in kinds["skill"].GroupBy(static s => s[0]).OrderByDescending(static s => s.Count()))
            Console.WriteLine($"  {skill.Key,-24} {skill.Count(),4}  {100.0 * skill.Count(static s => s[1] == "won") / skill.Count(),4:F0} %");
        Console.WriteLine($"  rooms in which nothing happened for 15 s: {still.Count}, {still.Count(static line => int.Parse(line[1]) > Players)} of them with a hero who stood still");
        foreach (var line in still)
            Console.WriteLine($"    player {line[1]}, room {line[2]}, {line[3]}");
        foreach (var fault in lines.Where(static line => line[0] == "fault").GroupBy(static line => line[2]))
            Console.WriteLine($"  FAULT, player {string.Join(", ", fault.Select(static line => line[1]).Distinct().Take(8))}: {fault.Key}");

        static double Seconds(string[] visit) => double.Parse(visit[1]);
    }
}
