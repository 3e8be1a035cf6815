namespace Benchmarks;

/// <summary>
/// How a chapter treats beginners. About a hundred runs, seeded, by players who try again until they win, and tell their tries
/// line by line.
/// </summary>
public static class ChapterBench
{
    public const string Player = "chapter-player";
    public const int Chapters = 40;
    private const int Players = 46, Tries = 3;

    /// <summary>Others work on the same machine.</summary>
    public static readonly int Processes = Math.Max(1, Environment.ProcessorCount / 3);

    /// <summary>So many play in one process, one after the other: only the first of them finds it cold.</summary>
    private const int Together = 6;

    /// <summary>Others who never move of their own accord: they find the rooms in which nothing happens then.</summary>
    private const int Standing = 12;

    public static void Run(int chapter)
    {
        var firsts = Enumerable.Range(0, (Players + Together - 1) / Together)
            .Select(static i => (Seed: i * Together + 1, Last: Math.Min((i + 1) * Together, Players), Stands: false))
            .Append((Seed: Players + 1, Last: Players + Standing, Stands: true));
        Print(chapter, [.. Play(firsts.Select(part => new[] { $"{part.Seed}", $"{part.Last}", $"{Tries}", $"{part.Stands}", $"{chapter}" }))
            .OrderBy(static line => int.Parse(line[1]))]);
    }

    /// <summary>
    /// A line for each chapter: how many win at once and within three tries, where they die, and who has hurt them most there.
    /// </summary>
    /// <param name="chapters">All of them when none is named.</param>
    public static void Compare(int players, int[] chapters)
    {
        Console.WriteLine($"chapter  first try  within {Tries}  deaths by room, and what killed");
        foreach (var chapter in chapters is [] ? Enumerable.Range(1, Chapters) : chapters)
        {
            var lines = Play(Enumerable.Range(0, Processes)
                .Select(part => new[]
                {
                    $"{part * players / Processes + 1}",
                    $"{(part + 1) * players / Processes}",
                    $"{Tries}",
                    "False",
                    $"{chapter}",
                }));
            var kinds = lines.ToLookup(static line => line[0], static line => line[2..]);
            var won = kinds["try"].Where(static t => t[1] == "won").ToList();
            var deaths = kinds["killed"].GroupBy(static k => int.Parse(k[0])).OrderBy(static k => k.Key)
                .Select(static room => $"{room.Key}: {string.Join(", ", room.CountBy(static k => k[1]).OrderByDescending(static who => who.Value).Select(static who => $"{who.Value} by {who.Key}"))}");
            Console.WriteLine(
                $"{chapter,7}  {100 * won.Count(static t => t[0] == "1") / players,7} %  {100 * won.Count / players,6} %  {string.Join("; ", deaths)}");
            foreach (var fault in lines.Where(static line => line[0] is "fault" or "still"))
                Console.WriteLine($"         FAULT, player {string.Join(", ", fault[1..])}");
        }
    }

    /// <summary>What players tell who get these words.</summary>
    public static List<string[]> Play(IEnumerable<string[]> all, string kind = Player)
    {
        var lines = new List<string[]>();
        Parallel.ForEach(all, new ParallelOptions { MaxDegreeOfParallelism = Processes }, words =>
        {
            var told = Crew.Ask([kind, .. words]);
            lock (lines)
                lines.AddRange(told);
        });
        return lines;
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
            Console.WriteLine(
                $"  {visits.Key,4}  {visits.Count(),6}  {visits.Average(Seconds),7:F1}  {visits.Max(Seconds),7:F1}  {visits.Average(static v => int.Parse(v[2])),9:F0} %  {visits.Count(static v => v[3] == "died"),6}");
        Console.WriteLine("  what hurt most, in per cent of his health for each visit to the room");
        foreach (var hurt in kinds["hurt"].GroupBy(static h => (Room: int.Parse(h[0]), Who: h[1]))
            .Select(hurt => (hurt.Key, Share: hurt.Sum(static h => int.Parse(h[2])) / kinds["room"].Count(v => v[0] == $"{hurt.Key.Room}")))
            .OrderByDescending(static hurt => hurt.Share).Take(10))
            Console.WriteLine($"  {hurt.Key.Room,4}  {hurt.Share,4} %  {hurt.Key.Who}");
        Console.WriteLine("  skills: times taken, and how many of those runs were won");
        foreach (var skill in kinds["skill"].GroupBy(static s => s[0]).OrderByDescending(static s => s.Count()))
            Console.WriteLine(
                $"  {skill.Key,-24} {skill.Count(),4}  {100.0 * skill.Count(static s => s[1] == "won") / skill.Count(),4:F0} %");
        Console.WriteLine(
            $"  rooms in which nothing happened for 15 s: {still.Count}, {still.Count(static line => int.Parse(line[1]) > Players)} of them with a hero who stood still");
        foreach (var line in still)
            Console.WriteLine($"    player {line[1]}, room {line[2]}, {line[3]}");
        foreach (var fault in lines.Where(static line => line[0] == "fault").GroupBy(static line => line[2]))
            Console.WriteLine($"  FAULT, player {string.Join(", ", fault.Select(static line => line[1]).Distinct().Take(8))}: {fault.Key}");

        static double Seconds(string[] visit) => double.Parse(visit[1]);
    }
}
