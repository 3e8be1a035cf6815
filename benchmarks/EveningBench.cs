using Game.Save;

namespace Benchmarks;

/// <summary>What three players read on their first evenings about the next day.</summary>
public static class EveningBench
{
    /// <returns>How many evenings promise nothing.</returns>
    public static int Run(int days, int seed)
    {
        var poorEvenings = 0;
        foreach (var life in MonthBench.Lives)
        {
            Console.WriteLine($"\n{life.Name}");
            poorEvenings += Live(life, days, seed);
        }

        return poorEvenings;
    }

    private static int Live(MonthBench.Life life, int days, int seed)
    {
        var poorEvenings = 0;
        using var game = new LivedGame(seed);
        for (var day = 1; day <= days; day++)
        {
            game.Live(player =>
            {
                if (day > 1)
                    player.Sleep();
                MonthBench.LiveDay(player, life);
            });

            // He only looks: what the game notes meanwhile does not count.
            game.Visit(_ =>
            {
                var promise = LocalSave.Instance.Arrivals.Sentence;
                Console.WriteLine($"{day,3}  {promise}");
                poorEvenings += promise.Length > 0 ? 0 : 1;
            }, isKept: false);
        }

        return poorEvenings;
    }
}
