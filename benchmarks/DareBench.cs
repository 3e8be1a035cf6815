using TableTool;

namespace Benchmarks;

/// <summary>
/// Whether each dare can be won by a beginner who steps aside, and not by who never moves, on the day on which the dares open to a player
/// who comes home now and then.
/// </summary>
public static class DareBench
{
    public const string Player = "dare-player";

    private const int Dares = 12, Stands = -1;

    /// <summary>Stands for the duel against the computer.</summary>
    private const int Duel = 0;

    /// <summary>The first that nobody wins without a step.</summary>
    private const int FirstAwake = 5;

    /// <param name="dares">All of them when none is named.</param>
    /// <returns>How many dares nobody wins, or are won asleep.</returns>
    public static int Run(int tries, int day, int[] dares)
    {
        if (dares is [])
            dares = [.. Enumerable.Range(1, Dares)];
        var lines = ChapterBench.Play(Enumerable.Range(1, tries).Select(seed => (string[])[$"{seed}", $"{day}", .. dares.Select(static dare => $"{dare}")]), Player)
            .ToLookup(static line => line[0]);
        foreach (var fault in lines["fault"])
            Console.WriteLine($"FAULT: {string.Join(", ", fault[1..])}");
        Console.WriteLine($"dare  won of {tries} by who steps aside   by who never moves     what stopped who steps aside");
        var faults = lines["fault"].Count();
        foreach (var dare in dares)
        {
            var awake = CountWon(dare, ChapterPlayer.Glance);
            var asleep = CountWon(dare, Stands);
            var isFault = awake == 0 || (asleep > 0 && dare >= FirstAwake);
            faults += isFault ? 1 : 0;
            var ends = lines["dare"].Where(line => line[1..4] is [var number, not "-1", "False"] && number == $"{dare}")
                .Select(static line => line[4]);
            Console.WriteLine($"{dare,4}  {awake,28}  {asleep,19}{(isFault ? "  !" : "   ")}  {string.Join("; ", ends)}");
        }

        return faults;

        int CountWon(int dare, double glance) => lines["dare"].Count(line => line[1..] is [var number, var look, "True", _]
            && number == $"{dare}" && look == $"{glance}");
    }

    /// <summary>A player who tries each dare once with open eyes, and once asleep.</summary>
    public static void Try(int seed, int day, IEnumerable<int> dares)
    {
        var folder = Traveller.Begin();
        using (var server = Traveller.Serve())
        {
            var fighter = new MonthFighter(server, seed);
            fighter.Arrive(seed);
            using var player = MonthBench.LiveUntil(day, seed);
            foreach (var dare in dares)
                foreach (var glance in (double[])[ChapterPlayer.Glance, Stands])
                {
                    var (isWon, end) = dare == Duel ? fighter.Duel(player.Me, glance)
                        : fighter.Dare(player.Me, Stage_Level_activity.BeforeChallenges + dare, glance);
                    Console.WriteLine($"dare\t{dare}\t{glance}\t{isWon}\t{end}");
                }
        }

        Engine.Singletons.Reset();
        folder.Delete(recursive: true);
    }
}
