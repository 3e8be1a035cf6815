namespace Benchmarks;

/// <summary>Whether skills that belong together win more often than skills that chance picks: beginners who have three of them from the start.</summary>
public static class BuildBench
{
    private const int Players = 24;

    private static readonly (string Name, int[] Skills)[] builds =
    [
        ("any three", [ChapterPlayer.Any, ChapterPlayer.Any, ChapterPlayer.Any]),
        ("Thunderhead", [1000200, 1000201, 1000204]),
        ("Soup kitchen", [1000700, 1000800, 9800002]),
        ("Compost heap", [1001100, 1001102, 1001105]),
        ("Laundry day", [1000500, 1000503, 1000510]),
        ("Lance drill", [1000600, 1000606, 1000611]),
        ("Sawmill", [1000601, 1000604, 1000605]),
        ("Rock garden", [1009610, 1007300, 3003]),
        ("Marathon", [1000913, 1036, 1014]),
        ("Hedgehog", [1000304, 1000007, 1009588]),
        ("Last candle", [1081, 1009534, 1008100]),
        ("Parade", [1000006, 1009562, 1009571]),
        ("Sniper", [1000901, 9000370, 1009503]),
        ("One-hit wonder", [9003009, 1009100, 1002009]),
    ];

    public static void Run(int chapter)
    {
        Console.WriteLine($"Chapter {chapter}, {Players} beginners with each, one try:");
        foreach (var (name, skills) in builds)
        {
            var wins = ChapterBench.Play(Enumerable.Range(0, 3).Select(part => (string[])[$"{part * Players / 3 + 1}", $"{(part + 1) * Players / 3}", "1", "False", $"{chapter}", .. skills.Select(static id => $"{id}")])).Count(static line => line is ["try", _, _, "won", ..]);
            Console.WriteLine($"  {name,-16} {100 * wins / Players,3} % won");
        }
    }
}
