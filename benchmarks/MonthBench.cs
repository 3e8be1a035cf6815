using ClientLogic;
using ClientLogic.GameCommon;
using Engine;

namespace Benchmarks;

/// <summary>Three players live through their first months: how far they come, what they earn, and whether they can use it.</summary>
public static class MonthBench
{
    public const string Player = "month-player", Battle = "battle", Still = "still";

    private const string LastRoom = "10";

    /// <summary>By so many chapters the model may differ from what fights show.</summary>
    private const int Tolerance = 2;

    /// <summary>
    /// Luck alone parts two such players by a chapter or two, so it is the middle one of several whom fights are held against.
    /// </summary>
    private const int Lots = 7;

    /// <summary>
    /// What lies there for more days than these is of no use; gold, diamonds and stardust never do so for longer than a week.
    /// </summary>
    private const double LongestIdle = 3, Week = 7;

    /// <summary>So long no chapter holds a player for ten days, and so long he can improve three things a day.</summary>
    private const int NoWalls = 45, AlwaysMore = 60, LeastImproved = 3;

    private const int KeysOfBattle = 5;

    /// <summary>The days after which the ways of all currencies are told.</summary>
    private static readonly int[] reports = [1, 3, 7, 14, 30, 60, 90];

    private static readonly (int Currency, string Name)[] names =
    [
        (Currency.Gold, "gold"), (Currency.Diamonds, "diamonds"), (Currency.Stardust, "stardust"), (Currency.TalentKeys, "talent stones"),
        (Currency.PetFood, "pet food"), (Currency.ForgeKeys, "forge stones"), (Currency.StoneKeys, "stone"), (Currency.WoodKeys, "wood"),
    ];

    private static readonly Life[] lives =
    [
        new("casual", Runs: 2, Visits: 1, IsEager: false), new("regular", Runs: 6, Visits: 3, IsEager: false),
        new("eager", Runs: 12, Visits: 4, IsEager: true),
    ];

    /// <summary>Takes a minute: whether a room is won follows from how strong the hero is.</summary>
    public static void Run(int days, int seed) => Model(days, [seed], static (_, _, _, line) => Console.WriteLine(line));

    /// <summary>Takes an hour: all battles are fought. Then it holds the model against them.</summary>
    /// <param name="from">Until this day chance decides.</param>
    public static void Fight(int days, int seed, int from)
    {
        // Who plays most begins first.
        var told = ChapterBench.Play(
            lives.Index().Reverse().Select(life => new[] { $"{life.Index}", $"{days}", $"{seed}", $"{from}" }), Player)
            .ToLookup(static line => line[0], static line => line[1..]);
        foreach (var fault in told["fault"])
            Console.WriteLine($"FAULT: {string.Join(", ", fault)}");
        Console.WriteLine(
            $"\nwho never moves on the first day falls behind these rooms: {string.Join(", ", told[Still].Select(static battle => $"{battle[2]} in chapter {battle[0]}"))}");
        Console.WriteLine("\nstrength of what a chapter asks   battles   won   said");
        foreach (var battles in told[Battle].GroupBy(static battle => Math.Floor(double.Parse(battle[1]) * 10) / 10)
            .OrderBy(static battles => battles.Key))
            Console.WriteLine(
                $"{battles.Key,31:P0}   {battles.Count(),7}   {battles.Average(static battle => battle[2] == LastRoom ? 1 : 0),3:P0}   {battles.Average(static battle => MonthPlayer.ChanceOf(double.Parse(battle[1]))),4:P0}");

        var lived = new List<(string Life, int Day, int Chapter)>();
        Model(days, Enumerable.Range(seed, Lots), (life, day, chapter, _) => lived.Add((life, day, chapter)));
        var model = lived.GroupBy(static entry => (entry.Life, entry.Day), static entry => entry.Chapter)
            .ToDictionary(static entry => entry.Key, static entry => entry.Order().ElementAt(entry.Count() / 2));
        Console.WriteLine($"\nday{string.Concat(lives.Select(static life => $"{life.Name,16}: fights, model"))}");
        for (var day = from; day <= days; day++)
            Console.WriteLine($"{day,3}{string.Concat(lives.Select(life => (Real: told[life.Name].Where(line => line[0] == $"{day}").Select(static line => int.Parse(line[1])).FirstOrDefault(), Said: model[(life.Name, day)]))
                .Select(static chapter => $"{chapter.Real,24},{chapter.Said,5}{(Math.Abs(chapter.Real - chapter.Said) > Tolerance ? '!' : ' ')}"))}");
    }

    /// <summary>One player of <see cref="Fight"/>: his name, the day and his chapter, and beside it all that is told of the day.</summary>
    public static void FightAlone(int number, int days, int seed, int from)
    {
        var folder = Traveller.Begin();
        using (var server = Traveller.Serve())
        {
            var fighter = new MonthFighter(server, seed);
            fighter.Arrive(seed);
            Live(lives[number], days, seed, (fighter, from), static (life, day, chapter, line) =>
            {
                Console.Error.WriteLine($"{life,-8}{line}");
                if (line.StartsWith($"{day,3}  ", StringComparison.Ordinal))
                    Console.WriteLine($"{life}\t{day}\t{chapter}");
            });
        }

        // The next life may be lived in the same process.
        Singletons.Reset();
        folder.Delete(recursive: true);
    }

    /// <param name="tell">Hears who it is, the day, his chapter, and a line about them.</param>
    private static void Model(int days, IEnumerable<int> seeds, Action<string, int, int, string> tell)
    {
        var folder = Directory.CreateTempSubdirectory("mirel-bench-");
        WholeGame.Prepare(folder.FullName);
        var isReady = false;
        GameTable.Instance.CacheConfig(() => isReady = true);
        while (!isReady)
            Singletons.Get<GameLoop>().Frame();
        foreach (var seed in seeds)
            foreach (var life in lives)
                Live(life, days, seed, fights: null, tell);
        folder.Delete(recursive: true);
    }

    private static void Live(Life life, int days, int seed, (MonthFighter Fighter, int From)? fights, Action<string, int, int, string> tell)
    {
        var (_, runs, visits, isEager) = life;
        using var player = new MonthPlayer(seed);
        tell(life.Name, 0, 0,
            $"\n{life.Name}, {runs} runs a day\nday  level  chapter   won  attack    life  of what it asks  quality  stars  places  improved, and what lies idle");
        var earned = names.ToDictionary(static entry => entry.Currency, static _ => new Queue<long>());
        var stays = new Dictionary<int, int>();
        var poor = new List<int>();
        var unused = new Dictionary<string, int>();
        var battles = 0;
        for (var day = 1; day <= days; day++)
        {
            if (day > 1)
                player.Sleep();
            if (day == fights?.From)
                player.Fighter = fights.Value.Fighter;
            var won = player.Won;
            var fought = player.Won + player.Lost;
            for (var visit = 0; visit < visits; visit++)
            {
                if (visit > 0)
                    player.Wait(hours: 4);
                player.Tidy(isEager);
                for (var run = 0; run < runs / visits && player.Run(triesNext: run == 0); run++)
                    player.Dress();
            }

            player.PlayEvents();
            if (visits > 1)
                player.PlayBeside(isEager);
            player.Tidy(isEager);
            player.HuntWithKeys();
            battles += player.Won + player.Lost - fought;
            var idle = new List<string>();
            foreach (var (currency, what) in names)
            {
                earned[currency].Enqueue(player.TakeEarned(currency));
                if (earned[currency].Count > 7)
                    earned[currency].Dequeue();
                var idleFor = player.Me.Purse.GetAmount(currency) / Math.Max(1, earned[currency].Average());
                if (idleFor > LongestIdle)
                    idle.Add($"{what} {idleFor:F0} days");
                if (idleFor > Week && day <= AlwaysMore && currency is Currency.Gold or Currency.Diamonds or Currency.Stardust)
                    unused[what] = unused.GetValueOrDefault(what) + 1;
            }

            if (day <= NoWalls)
                stays[player.Chapter] = stays.GetValueOrDefault(player.Chapter) + 1;
            if (day <= AlwaysMore && player.Improved.Count < LeastImproved)
                poor.Add(day);

            var (attack, health, _) = player.Strength;
            tell(life.Name, day, player.Chapter,
                $"{day,3}  {player.Me.Progress.Level,5}  {player.Chapter,7}  {player.Won - won,2}/{player.Won + player.Lost - fought,-2}  {attack,6}  {health,6}  {player.ShareOf(player.Chapter),14:P0}  {player.Qualities.DefaultIfEmpty().Average(),7:F1}  {player.Stars,5}  {player.PlaceLevels.Average(),6:F0}  {player.Improved.Count}: {string.Join(", ", player.Improved)}{(idle.Count > 0 ? $"; idle: {string.Join(", ", idle)}" : "")}");
            if (!reports.Contains(day))
                continue;
            foreach (var (currency, what) in names)
                tell(life.Name, day, player.Chapter,
                    $"       {what} {player.Me.Purse.GetAmount(currency)}: {string.Join(", ", player.Flow.Where(flow => flow.Key.Currency == currency && flow.Value != 0).OrderByDescending(static flow => flow.Value).Select(static flow => $"{flow.Key.What} {flow.Value:+0;-0}"))}");
            var hunted = player.Flow.GetValueOrDefault((Currency.Gold, MonthPlayer.KeyHunts));
            var keys = -player.Flow.GetValueOrDefault((Currency.Stamina, MonthPlayer.KeyHunts));
            tell(life.Name, day, player.Chapter,
                $"       keys {player.Me.Purse.GetAmount(Currency.Stamina)}: a battle's brought {player.Flow.GetValueOrDefault((Currency.Gold, MonthPlayer.Runs)) / Math.Max(1, battles)} gold, and as many brought {hunted * KeysOfBattle / Math.Max(1, keys)} in hunts, {keys} in all");
            player.Flow.Clear();
            battles = 0;
        }

        var (chapter, longest) = stays.MaxBy(static stay => stay.Value);
        tell(life.Name, days, player.Chapter,
            $"longest stay until day {NoWalls}: {longest} days in chapter {chapter}; days until {AlwaysMore} with less than {LeastImproved} things to improve: {poor.Count}; with something unused for over a week: {string.Join(", ", unused.Select(static leftover => $"{leftover.Key} {leftover.Value}"))}");
        if (player.Fighter is { } fighter)
            tell(life.Name, days, player.Chapter, $"in the endless run he comes to room {fighter.Endure(player.Me)}");
    }

    /// <param name="IsEager">He also buys for diamonds, and plays what lies beside the chapters.</param>
    private sealed record Life(string Name, int Runs, int Visits, bool IsEager);
}
