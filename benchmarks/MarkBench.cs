/*
 * Plays two saved games with the same seed day by day, one by the routine of MonthBench and one by
 * a MarkFollower who visits home between battles, and prints the strength of both each day.
 * LivedGame resets the singletons at every visit or life, so the two games take turns within one
 * process and share only what is on their own disks. What the follower pressed is gathered over
 * all days and reported at the end.
 */
namespace Benchmarks;

/// <summary>
/// Whether a player who only follows the marks gets on as well as one who knows the game; what he leaves undone, what his presses are for,
/// and which marks lead to nothing.
/// </summary>
public static class MarkBench
{
    private const int BattlesPerDay = 2;

    /// <summary>So many ways from home are told press by press: those that take the most.</summary>
    private const int DetailedWays = 12, DetailedSteps = 5;

    /// <summary>A visit at home takes a second or two. Both players have the same battles, and chance decides those.</summary>
    public static void Run(int days, int seed)
    {
        var ways = new List<MarkFollower.Way>();
        // Pairs in a list, not a dictionary, because the same mark may turn up again on another
        // visit.
        var duds = new List<KeyValuePair<string, string>>();
        var hidden = new List<string>();
        using var expert = new LivedGame(seed);
        using var followed = new LivedGame(seed);
        for (var day = 1; day <= days; day++)
        {
            // The line is printed before he sleeps, so it shows the state at the end of the day's
            // play.
            expert.Live(player =>
            {
                MonthBench.LiveDay(player, MonthBench.Lives[0]);
                Console.WriteLine($"{day,3}  knows the game     {Describe(player)}");
                player.Sleep();
            });
            var presses = 0;
            for (var battle = 0; battle < BattlesPerDay; battle++)
            {
                // Marks are followed before each battle, after the last one and after the events:
                // four visits a day with two battles. Only the first battle of a day is played
                // with triesNext.
                presses += FollowMarks();
                followed.Live(player => player.Run(triesNext: battle == 0));
            }

            presses += FollowMarks();
            followed.Live(static player => player.PlayEvents());
            presses += FollowMarks();
            // Runs on a copy of the save, and the clock does not move on either, so the tidying
            // shows what he left undone without helping him the next day.
            followed.Live(player =>
            {
                Console.WriteLine($"     follows the marks  {Describe(player)}  {presses} presses");
                player.Tidy(buys: false);
                Console.WriteLine($"     had he done all    {Describe(player)}  {string.Join(", ", player.Improved)}");
            }, isKept: false);
            followed.Live(static player =>
            {
                player.HuntWithKeys();
                player.Sleep();
            });
        }

        ReportWays(ways);
        ReportDuds(duds);
        Console.WriteLine($"\n{hidden.Count} marks on pages whose button in the bar had none");
        foreach (var (mark, times) in hidden.CountBy(static mark => mark))
            Console.WriteLine($"{times,6}  {mark}");

        // Each visit has a new follower, so marks that disappointed him earlier get another
        // chance. A mark counts as a dud at most once per visit.
        int FollowMarks()
        {
            var presses = 0;
            followed.Visit(server =>
            {
                var follower = new MarkFollower(server);
                follower.Follow();
                ways.AddRange(follower.Ways);
                duds.AddRange(follower.Duds);
                hidden.AddRange(follower.Hidden);
                presses = follower.Ways.Sum(static way => way.Steps.Count);
            });
            return presses;
        }
    }

    private static string Describe(MonthPlayer player)
    {
        var (attack, life, _) = player.Strength;
        return $"level {player.Me.Progress.Level,2}  chapter {player.Chapter,2}  attack {attack,4}  life {life,5}";
    }

    private static void ReportWays(List<MarkFollower.Way> ways)
    {
        Console.WriteLine("\npresses  times  stronger  diamonds    gold  by what he pressed first");
        // Every way has at least one step, because the follower records none that is empty. Groups
        // are ordered by their presses in total, not by how often they occurred.
        var byBegin = ways.GroupBy(static way => way.Steps[0]).OrderByDescending(static alike => alike.Sum(static way => way.Steps.Count));
        foreach (var (rank, alike) in byBegin.Index())
        {
            // The gains in strength are added, not compounded: ways of 0.05 and 0.03 are shown as
            // 8 per cent.
            Console.WriteLine($"{alike.Sum(static way => way.Steps.Count),7}  {alike.Count(),5}  {alike.Sum(static way => way.Power),8:P0}  "
                + $"{alike.Sum(static way => way.Diamonds),8}  {alike.Sum(static way => way.Gold),6}  {alike.Key}");
            if (rank >= DetailedWays)
                continue;
            // The first press is left out, as it already heads the group.
            var steps = alike.SelectMany(static way => way.Steps.Skip(1)).CountBy(static step => step);
            foreach (var (step, count) in steps.OrderByDescending(static step => step.Value).Take(DetailedSteps))
                Console.WriteLine($"{count,16}  then {step}");
        }
    }

    private static void ReportDuds(List<KeyValuePair<string, string>> duds)
    {
        Console.WriteLine($"\n{duds.Count} marks on as many visits shone on, though they led to nothing; how often, and what he pressed then");
        // Shows the way by which he came upon the mark on the latest visit where it was a dud.
        foreach (var dud in duds.GroupBy(static dud => dud.Key).OrderByDescending(static alike => alike.Count()))
            Console.WriteLine($"{dud.Count(),6}  {dud.Key}: {dud.Last().Value}");
    }
}
