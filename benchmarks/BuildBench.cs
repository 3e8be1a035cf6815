namespace Benchmarks;

/// <summary>
/// Whether skills that belong together win more often than as many that chance offers: beginners who have them from the start.
/// </summary>
public static class BuildBench
{
    /// <summary>With so many, each figure is known within four points.</summary>
    private const int Players = 144;

    /// <summary>So many play in one process, one after the other: only the first of them finds it cold.</summary>
    private const int Together = 8;

    private static readonly (string Name, int[] Skills)[] builds =
    [
        ("any four", [ChapterPlayer.Any, ChapterPlayer.Any, ChapterPlayer.Any, ChapterPlayer.Any]),
        ("Thunderhead", [1000200, 1000201, 1000206, 1009613]),
        ("Soup kitchen", [1000700, 1000800, 9800002, 1009611]),
        ("Compost heap", [1001100, 1001102, 1001105, 1009618]),
        ("Laundry day", [1000500, 1000503, 1000510, 1009623]),
        ("Lance drill", [1000600, 1000606, 1000611, 1009607]),
        ("Sawmill", [1000601, 1000604, 1000605, 1009605]),
        ("Rock garden", [1009610, 1007300, 3003, 1000917]),
        ("Marathon", [1000921, 1036, 1014, 1009530]),
        ("Hedgehog", [1000304, 1000007, 1009588, 1021000]),
        ("Last candle", [1081, 1009534, 1008100, 1021010]),
        ("Parade", [1000006, 1009562, 1009571, 9000522]),
        ("Sniper", [1000901, 9000370, 1009503, 9004024]),
        ("One-hit wonder", [9003009, 1009100, 1002009, 1009617]),
    ];

    /// <param name="only">Some of them by name, or single skills by number; all builds when there is none.</param>
    public static void Run(int chapter, string[] only)
    {
        Console.WriteLine(
            $"Chapter {chapter}, {Players} beginners with each, one try, and how often they would have to heal up on the way:");
        var alone = only.Where(static word => int.TryParse(word, out _)).Select(static id => (id, (int[])[int.Parse(id)]));
        foreach (var (name, skills) in builds.Where(build => only.Length == 0 || only.Any(build.Name.StartsWith)).Concat(alone))
        {
            var players = Enumerable.Range(0, Players / Together)
                .Select(part => (string[])
                [
                    $"{part * Together + 1}", $"{(part + 1) * Together}", "1", "False", $"{chapter}",
                    .. skills.Select(static id => $"{id}"),
                ]);
            var lines = ChapterBench.Play(players);
            var wins = lines.Count(static line => line is ["try", _, _, "won", ..]);
            // Only some come to the last rooms, so each room counts by what it costs those who do.
            var lives = lines.Where(static line => line[0] == "room").GroupBy(static line => line[2])
                .Sum(static room => room.Average(static line => int.Parse(line[4]))) / 100;
            Console.WriteLine($"  {name,-16} {100 * wins / Players,3} % won  {lives,5:F2}");
            // Whoever could not play to the end has not lost.
            foreach (var fault in lines.Where(static line => line[0] == "fault"))
                Console.WriteLine($"    FAULT: {string.Join(", ", fault[1..])}");
        }
    }
}
