using Engine;
using TableTool;

namespace Benchmarks;

/// <summary>
/// Whether a beginner who steps aside wins each dare and the duel against the computer, and who never moves loses them, on the day on which
/// they open to a player who comes home some times a day.
/// </summary>
public static class DareBench
{
    public const string Player = "dare-player";

    private const int Dares = 12, Stands = -1;

    /// <summary>
    /// The first dare that nobody wins without a step. Those before it are for heroes who have hardly begun: harder monsters would beat
    /// them though they step aside.
    /// </summary>
    private const int FirstAwake = 5;

    /// <summary>Stands for the duel, and the first day on which it is open to everybody.</summary>
    private const int Duel = 0, DuelDay = 3;

    /// <param name="chosen">Dares by their number, 0 for the duel; all of them when none is named.</param>
    /// <returns>How many of them nobody wins, or are won without a step.</returns>
    public static int Run(int tries, int[] chosen)
    {
        int[] dares = chosen is [] ? [.. Enumerable.Range(1, Dares), Duel] : chosen;
        var players = Enumerable.Range(1, tries).Select(seed => string.Join(' ', [seed, .. dares]).Split(' '));
        var lines = ChapterBench.Play(players, Player).ToLookup(static line => line[0], static line => line[1..]);
        Console.WriteLine($"dare  won of {tries} by who steps aside  by who never moves  what stopped who steps aside");
        var faultCount = 0;
        foreach (var dare in dares)
        {
            var battles = lines["dare"].Where(battle => battle[0] == $"{dare}").ToLookup(static battle => battle[1] == $"{Stands}");
            var awake = battles[false].Count(IsWon);
            var asleep = battles[true].Count(IsWon);
            // The duel may be won by luck, but not always.
            var isWonAsleep = dare == Duel ? asleep == tries : asleep > 0 && dare >= FirstAwake;
            var isFault = awake == 0 || isWonAsleep;
            faultCount += isFault ? 1 : 0;
            var ends = battles[false].Where(static battle => !IsWon(battle)).Select(static battle => battle[3]);
            Console.WriteLine($"{(dare == Duel ? "duel" : dare),4}  {awake,27}  {asleep,18}{(isFault ? '!' : ' ')}  {string.Join("; ", ends)}");
        }

        foreach (var fault in lines["fault"])
            Console.WriteLine($"FAULT, player {string.Join(", ", fault)}");
        return faultCount + lines["fault"].Count();

        static bool IsWon(string[] battle) => battle[2] == "True";
    }

    /// <summary>A player who tries each dare once with open eyes, and once without a step.</summary>
    public static void Try(int seed, int[] dares)
    {
        var folder = Traveller.Begin();
        using (var server = Traveller.Serve())
        {
            var fighter = new MonthFighter(server, seed);
            fighter.Arrive(seed);
            foreach (var dare in dares)
            {
                using var player = MonthBench.LiveUntil(dare == Duel ? DuelDay : 1, seed);
                foreach (var glance in (double[])[ChapterPlayer.Glance, Stands])
                {
                    var (isWon, end) = dare == Duel
                        ? fighter.Duel(player.Me, glance)
                        : fighter.Dare(player.Me, Stage_Level_activity.BeforeChallenges + dare, glance);
                    Console.WriteLine($"dare\t{dare}\t{glance}\t{isWon}\t{end}");
                }
            }
        }

        // The next player may play in the same process.
        Singletons.Reset();
        folder.Delete(recursive: true);
    }
}
