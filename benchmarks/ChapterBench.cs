namespace Benchmarks;

/// <summary>
/// How a chapter, or a stage of another mode, treats beginners. About a hundred runs, seeded, by players who try again until they win, and
/// tell their tries line by line.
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
        var parts = Enumerable.Range(0, (Players + Together - 1) / Together)
            .Select(i => Words(i * Together + 1, Math.Min((i + 1) * Together, Players), stands: false, $"{chapter}"))
            .Append(Words(Players + 1, Players + Standing, stands: true, $"{chapter}"));
        Print(chapter, [.. Play(parts).OrderBy(static line => int.Parse(line[1]))]);
    }

    /// <summary>The words that ask a process for some players, by their seeds.</summary>
    private static string[] Words(int first, int last, bool stands, string stage) =>
        [$"{first}", $"{last}", $"{Tries}", $"{stands}", stage];

    /// <summary>
    /// For each chapter: how many win at once and within three tries, where they die, who has hurt them most there, how long the rooms
    /// take, and what their bosses do.
    /// </summary>
    /// <param name="stages">As <see cref="Destination"/> reads them; all chapters when none is named.</param>
    public static void Compare(int players, string[] stages)
    {
        Console.WriteLine($"    stage  first try  within {Tries}  deaths by room, and what killed");
        foreach (var stage in stages is [] ? Enumerable.Range(1, Chapters).Select(static chapter => $"{chapter}") : stages)
        {
            var lines = Play(Enumerable.Range(0, Processes).Select(part =>
                Words(part * players / Processes + 1, (part + 1) * players / Processes, stands: false, stage)));
            var kinds = lines.ToLookup(static line => line[0], static line => line[2..]);
            var won = kinds["try"].Where(static attempt => attempt[1] == "won").ToList();
            var atOnce = won.Count(static attempt => attempt[0] == "1");
            var deaths = kinds["killed"].GroupBy(static death => int.Parse(death[0])).OrderBy(static room => room.Key).Select(KillersIn);
            Console.WriteLine(
                $"{stage,9}  {100 * atOnce / players,7} %  {100 * won.Count / players,6} %  {string.Join("; ", deaths)}");
            Console.WriteLine($"         largest blows, of a full life: {string.Join("; ", LargestBlows(kinds["blow"]))}");
            Console.WriteLine($"         worst seconds: {string.Join("; ", LargestBlows(kinds["second"]))}");
            Console.WriteLine("         seconds of fight, of them without danger, of them with the last monster, and foes at once: "
                + string.Join("; ", Fights(kinds["fight"])));
            foreach (var boss in Bosses(kinds["boss"]))
                Console.WriteLine($"         {boss}");
            foreach (var fault in lines.Where(static line => line[0] is "fault" or "still"))
                Console.WriteLine($"         FAULT, player {string.Join(", ", fault[1..])}");
        }
    }

    /// <summary>Each room with the most that anybody has lost there in one blow, or in one second, and who took it.</summary>
    internal static IEnumerable<string> LargestBlows(IEnumerable<string[]> blows) =>
        blows.GroupBy(static blow => int.Parse(blow[0])).OrderBy(static room => room.Key)
            .Select(static room => (room.Key, Blow: room.MaxBy(static blow => int.Parse(blow[2]))!))
            .Select(static room => $"{room.Key}: {room.Blow[2]} % by {room.Blow[1]}");

    private static IEnumerable<string> Fights(IEnumerable<string[]> fights) =>
        fights.GroupBy(static fight => int.Parse(fight[0])).Where(static room => room.Key > 0).OrderBy(static room => room.Key)
            .Select(static room => $"{room.Key}: {Mean(room, 1):F0}, {Mean(room, 2):F0}, {Mean(room, 3):F0}, {Mean(room, 4):F1}");

    private static IEnumerable<string> Bosses(IEnumerable<string[]> bosses) =>
        bosses.GroupBy(static boss => (Room: int.Parse(boss[0]), Kind: boss[1])).OrderBy(static boss => boss.Key.Room)
            .Select(static boss => $"boss {boss.Key.Kind} in room {boss.Key.Room} lives {Mean(boss, 2):F0} s, walks {Mean(boss, 3):F0} m, "
                + $"shoots {Mean(boss, 4):F0} times and takes {Mean(boss, 5):F0} % of a life");

    private static double Mean(IEnumerable<string[]> lines, int column) => lines.Average(line => double.Parse(line[column]));

    private static string KillersIn(IGrouping<int, string[]> room)
    {
        var killers = room.CountBy(static death => death[1]).OrderByDescending(static killer => killer.Value);
        return $"{room.Key}: {string.Join(", ", killers.Select(static killer => $"{killer.Value} by {killer.Key}"))}";
    }

    /// <summary>Lets players play in processes of their own, and returns the lines that they tell.</summary>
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
        foreach (var tries in kinds["try"].GroupBy(static attempt => int.Parse(attempt[0])).OrderBy(static tries => tries.Key))
            Console.WriteLine($"  try {tries.Key}: {tries.Count(static attempt => attempt[1] == "won"),3} of {tries.Count(),3} won");
        PrintRooms(kinds["room"]);
        PrintHurts(kinds["hurt"], kinds["room"]);
        Console.WriteLine("  skills: times taken, and how many of those runs were won");
        foreach (var runs in kinds["skill"].GroupBy(static run => run[0]).OrderByDescending(static runs => runs.Count()))
        {
            var won = 100.0 * runs.Count(static run => run[1] == "won") / runs.Count();
            Console.WriteLine($"  {runs.Key,-24} {runs.Count(),4}  {won,4:F0} %");
        }

        var standing = still.Count(static line => int.Parse(line[1]) > Players);
        Console.WriteLine($"  rooms in which nothing happened for 15 s: {still.Count}, {standing} of them with a hero who stood still");
        foreach (var line in still)
            Console.WriteLine($"    player {line[1]}, room {line[2]}, {line[3]}");
        foreach (var fault in lines.Where(static line => line[0] == "fault").GroupBy(static line => line[2]))
            Console.WriteLine($"  FAULT, player {string.Join(", ", fault.Select(static line => line[1]).Distinct().Take(8))}: {fault.Key}");
    }

    private static void PrintRooms(IEnumerable<string[]> visits)
    {
        Console.WriteLine("  room  visits  seconds  longest  health lost  deaths");
        foreach (var room in visits.GroupBy(static visit => int.Parse(visit[0])).OrderBy(static room => room.Key))
        {
            var seconds = room.Select(static visit => double.Parse(visit[1])).ToList();
            var lost = room.Average(static visit => int.Parse(visit[2]));
            var deaths = room.Count(static visit => visit[3] == "died");
            Console.WriteLine(
                $"  {room.Key,4}  {seconds.Count,6}  {seconds.Average(),7:F1}  {seconds.Max(),7:F1}  {lost,9:F0} %  {deaths,6}");
        }
    }

    private static void PrintHurts(IEnumerable<string[]> hurts, IEnumerable<string[]> visits)
    {
        Console.WriteLine("  what hurt most, in per cent of his health for each visit to the room");
        var times = visits.CountBy(static visit => visit[0]).ToDictionary();
        var shares = hurts.GroupBy(static hurt => (Room: hurt[0], Who: hurt[1]), static hurt => int.Parse(hurt[2]))
            .Select(hurt => (hurt.Key.Room, hurt.Key.Who, Share: hurt.Sum() / times[hurt.Key.Room]));
        foreach (var (room, who, share) in shares.OrderByDescending(static hurt => hurt.Share).Take(10))
            Console.WriteLine($"  {room,4}  {share,4} %  {who}");
    }
}
