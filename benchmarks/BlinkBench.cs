using System.Collections.Concurrent;
using Films;
using Presses;

namespace Benchmarks;

/// <summary>
/// Looks between the pictures: players in many states press what there is at home, and each picture that follows is held against those before
/// and after it. It tells of what is seen for a moment and belongs to neither.
/// </summary>
public static class BlinkBench
{
    public const string Player = "player-who-looks-on";

    private const int PressesPerDay = 200;

    /// <param name="chosen">Names of players, all when there is none, and a folder for pictures of what is found: ./blinks.</param>
    /// <returns>How many kinds of faults there are.</returns>
    public static int Run(string[] chosen)
    {
        Environment.SetEnvironmentVariable("GALLIUM_NOOP", null); // with it nothing is painted
        Environment.SetEnvironmentVariable("LP_NUM_THREADS", "1"); // all players draw at the same time
        var folder = Array.Find(chosen, static word => word.Contains('/')) ?? "";
        if (folder.Length > 0)
            Directory.CreateDirectory(folder);
        var named = chosen.Where(static word => !word.Contains('/')).ToArray();
        var films = 0;
        var faults = new ConcurrentDictionary<string, ConcurrentBag<string>>();
        var runs = Partitioner.Create(named is [] ? Players.All.Keys : named, EnumerablePartitionerOptions.NoBuffering); // each takes minutes
        Parallel.ForEach(runs, new() { MaxDegreeOfParallelism = Environment.ProcessorCount }, player =>
        {
            foreach (var told in Crew.Ask(Player, player, folder))
                if (told is [var count])
                    Interlocked.Add(ref films, int.Parse(count));
                else
                    faults.GetOrAdd(told[0], static _ => []).Add($"{player} player, {string.Join(' ', told[1..])}");
        });
        Console.WriteLine($"{films} films, {faults.Count} kinds of faults");
        foreach (var (seen, occurrences) in faults.OrderByDescending(static fault => fault.Value.Count))
            Console.WriteLine($"\n{occurrences.Count} times {seen}\n  {occurrences.MinBy(static occurrence => occurrence.Length)}");
        return faults.Count;
    }

    /// <summary>One player on all days with events.</summary>
    public static void Look(string player, string folder)
    {
        var filmed = new HashSet<string>();
        foreach (var day in Home.EventDays)
        {
            using var home = new FilmedHome(player, day);
            home.PressAll(PressesPerDay, filmed, (blink, film, way) =>
            {
                var picture = folder.Length > 0 ? Path.Combine(folder, $"{player}-{filmed.Count}.png") : "";
                Console.WriteLine($"{film.NameOf(blink)}\tday {day}, frames {blink.First} to {blink.Last}, {way.Replace('\t', ' ')}\t{picture}");
                if (folder.Length > 0)
                    Sheet.Save(picture, film.Cut(blink));
            });
        }

        Console.WriteLine(filmed.Count);
    }
}
