using ClientLogic;
using ClientLogic.GameCommon;
using Engine;

namespace Benchmarks;

/// <summary>Three players live through their first months: how far they come, what they earn, and whether they can use it.</summary>
public static class MonthBench
{
    public const string Player = "month-player";

    /// <summary>By so many chapters the model may differ from what fights show.</summary>
    private const int Tolerance = 2;

    /// <summary>What lies there for more days than these is of no use.</summary>
    private const double LongestIdle = 3;

    /// <summary>The days after which the ways of all currencies are told.</summary>
    private static readonly int[] reports = [1, 3, 7, 14, 30, 60, 90];

    private static readonly (int Currency, string Name)[] names =
    [
        (Currency.Gold, "gold"), (Currency.Diamonds, "diamonds"), (Currency.Stardust, "stardust"), (Currency.TalentKeys, "talent stones"),
        (Currency.PetFood, "pet food"), (Currency.ForgeKeys, "forge stones"), (Currency.StoneKeys, "stone"), (Currency.WoodKeys, "wood"),
    ];

    private static readonly Life[] lives = [new("casual", Runs: 2, Visits: 1, IsEager: false), new("regular", Runs: 6, Visits: 3, IsEager: false), new("eager", Runs: 12, Visits: 4, IsEager: true)];

    /// <summary>Takes a minute: whether a room is won follows from how strong the hero is.</summary>
    public static void Run(int days, int seed) => Model(days, seed, static (_, _, _, line) => Console.WriteLine(line));

    /// <summary>Takes an hour: all battles are fought. Then it holds the model against them.</summary>
    public static void Fight(int days, int seed)
    {
        // Who plays most begins first.
        var fought = ChapterBench.Play(lives.Index().Reverse().Select(life => new[] { Player, $"{life.Index}", $"{days}", $"{seed}" })).ToDictionary(static line => (line[0], int.Parse(line[1])), static line => int.Parse(line[2]));
        var model = new Dictionary<(string Life, int Day), int>();
        Model(days, seed, (life, day, chapter, _) => model.TryAdd((life, day), chapter));
        Console.WriteLine($"\nday{string.Concat(lives.Select(static life => $"{life.Name,16}: fights, model"))}");
        for (var day = 1; day <= days; day++)
            Console.WriteLine($"{day,3}{string.Concat(lives.Select(life => (life.Name, day)).Select(key => (Real: fought.GetValueOrDefault(key), Said: model[key]))
                .Select(static chapter => $"{chapter.Real,24},{chapter.Said,5}{(Math.Abs(chapter.Real - chapter.Said) > Tolerance ? '!' : ' ')}"))}");
    }

    /// <summary>One player of <see cref="Fight"/>: his name, the day and his chapter, and beside it all that is told of the day.</summary>
    public static void FightAlone(int number, int days, int seed)
    {
        var folder = Traveller.Begin();
        using (var server = Traveller.Serve())
        {
            var fighter = new MonthFighter(server, seed);
            fighter.Arrive(seed);
            Live(lives[number], days, seed, fighter, static (life, day, chapter, line) =>
            {
                Console.Error.WriteLine($"{life,-8}{line}");
                if (line.StartsWith($"{day,3}  ", StringComparison.Ordinal))
                    Console.WriteLine($"{life}\t{day}\t{chapter}");
            });
        }

        folder.Delete(recursive: true);
    }

    /// <param name="tell">Hears who it is, the day, his chapter, and a line about them.</param>
    private static void Model(int days, int seed, Action<string, int, int, string> tell)
    {
        var folder = Directory.CreateTempSubdirectory("mirel-bench-");
        WholeGame.Prepare(folder.FullName);
        var isReady = false;
        GameTable.Instance.CacheConfig(() => isReady = true);
        while (!isReady)
            Singletons.Get<GameLoop>().Frame();
        foreach (var life in lives)
            Live(life, days, seed, fighter: null, tell);
        folder.Delete(recursive: true);
    }

    private static void Live(Life life, int days, int seed, MonthFighter? fighter, Action<string, int, int, string> tell)
    {
        var (_, runs, visits, isEager) = life;
        using var player = new MonthPlayer(seed, fighter);
        tell(life.Name, 0, 0, $"\n{life.Name}, {runs} runs a day\nday  level  chapter   won  attack    life  of what it asks  quality  stars  places  improved, and what lies idle");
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

            var (attack, health, _) = player.Strength;
            tell(life.Name, day, player.Chapter, $"{day,3}  {player.Me.Progress.Level,5}  {player.Chapter,7}  {player.Won - won,2}/{player.Won + player.Lost - fought,-2}  {attack,6}  {health,6}  {player.ShareOf(player.Chapter),14:P0}  {player.Qualities.DefaultIfEmpty().Average(),7:F1}  {player.Stars,5}  {player.PlaceLevels.Average(),6:F0}  {player.Improved.Count}: {string.Join(", ", player.Improved)}{(idle.Count > 0 ? $"; idle: {string.Join(", ", idle)}" : "")}");
            if (!reports.Contains(day))
                continue;
            foreach (var (currency, what) in names)
                tell(life.Name, day, player.Chapter, $"       {what} {player.Me.Purse.GetAmount(currency)}: {string.Join(", ", player.Flow.Where(flow => flow.Key.Currency == currency && flow.Value != 0).OrderByDescending(static flow => flow.Value).Select(static flow => $"{flow.Key.What} {flow.Value:+0;-0}"))}");
            player.Flow.Clear();
        }
    }

    /// <param name="IsEager">He also buys for diamonds, and plays what lies beside the chapters.</param>
    private sealed record Life(string Name, int Runs, int Visits, bool IsEager);
}
