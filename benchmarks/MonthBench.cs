using ClientLogic;
using ClientLogic.GameCommon;
using Engine;

namespace Benchmarks;

/// <summary>Three players live through their first months within a minute: how far they come, what they earn, and whether they can use it.</summary>
public static class MonthBench
{
    /// <summary>What lies there for more days than these is of no use.</summary>
    private const double LongestIdle = 3;

    /// <summary>The days after which the ways of all currencies are told.</summary>
    private static readonly int[] reports = [1, 3, 7, 14, 30, 60, 90];

    private static readonly (int Currency, string Name)[] names =
    [
        (Currency.Gold, "gold"), (Currency.Diamonds, "diamonds"), (Currency.Stardust, "stardust"), (Currency.TalentKeys, "talent stones"),
        (Currency.PetFood, "pet food"), (Currency.ForgeKeys, "forge stones"), (Currency.StoneKeys, "stone"), (Currency.WoodKeys, "wood"),
    ];

    public static void Run(int days, int seed)
    {
        var folder = Directory.CreateTempSubdirectory("mirel-bench-");
        WholeGame.Prepare(folder.FullName);
        var isReady = false;
        GameTable.Instance.CacheConfig(() => isReady = true);
        while (!isReady)
            Singletons.Get<GameLoop>().Frame();
        Live("casual", days, runs: 2, visits: 1, isEager: false, seed);
        Live("regular", days, runs: 6, visits: 3, isEager: false, seed);
        Live("eager", days, runs: 12, visits: 4, isEager: true, seed);
        folder.Delete(recursive: true);
    }

    /// <param name="isEager">He also buys for diamonds, and plays what lies beside the chapters.</param>
    private static void Live(string name, int days, int runs, int visits, bool isEager, int seed)
    {
        using var player = new MonthPlayer(seed);
        Console.WriteLine($"\n{name}, {runs} runs a day\nday  level  chapter   won  attack    life  of what it asks  quality  stars  places  improved, and what lies idle");
        var earned = names.ToDictionary(static one => one.Currency, static _ => new Queue<long>());
        for (var day = 1; day <= days; day++)
        {
            if (day > 1)
                player.Sleep();
            var (won, fought) = (player.Won, player.Won + player.Lost);
            for (var visit = 0; visit < visits; visit++)
            {
                if (visit > 0)
                    player.Wait(hours: 4);
                player.Tidy(isEager);
                for (var run = 0; run < runs / visits && player.Run(triesNext: run == 0); run++)
                    player.Dress();
            }

            if (isEager)
                player.PlayBeside();
            player.Tidy(isEager);
            var idle = new List<string>();
            foreach (var (currency, what) in names)
            {
                earned[currency].Enqueue(player.TakeEarned(currency));
                if (earned[currency].Count > 7)
                    earned[currency].Dequeue();
                if (player.Me.Purse.GetAmount(currency) / Math.Max(1, earned[currency].Average()) is > LongestIdle and var idleFor)
                    idle.Add($"{what} {idleFor:F0} days");
            }

            var (attack, life, _) = player.Strength;
            Console.WriteLine($"{day,3}  {player.Me.Progress.Level,5}  {player.Chapter,7}  {player.Won - won,2}/{player.Won + player.Lost - fought,-2}  {attack,6}  {life,6}  {player.ShareOf(player.Chapter),14:P0}  {player.Qualities.DefaultIfEmpty().Average(),7:F1}  {player.Stars,5}  {player.PlaceLevels.Average(),6:F0}  {player.Improved.Count}: {string.Join(", ", player.Improved)}{(idle.Count > 0 ? $"; idle: {string.Join(", ", idle)}" : "")}");
            if (!reports.Contains(day))
                continue;
            foreach (var (currency, what) in names)
                Console.WriteLine($"       {what} {player.Me.Purse.GetAmount(currency)}: {string.Join(", ", player.Flow.Where(flow => flow.Key.Currency == currency && flow.Value != 0).OrderByDescending(static flow => flow.Value).Select(static flow => $"{flow.Key.What} {flow.Value:+0;-0}"))}");
            player.Flow.Clear();
        }
    }
}
