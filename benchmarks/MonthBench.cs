using ClientLogic;
using ClientLogic.GameCommon;
using Engine;

namespace Benchmarks;

/// <summary>Three players live through their first months: how far they come, what they earn, and whether they can use it.</summary>
public static class MonthBench
{
    public const string Player = "month-player", Battle = "battle", Still = "still", Room = "room", Blow = "blow", Second = "second", Boss = "boss",
        Hurt = "hurt", Presence = "presence";

    private const string LastRoom = "10";
    private const string Head =
        "day  level  chapter   won  attack    life  of what it asks  quality  stars  places  improved, and what lies idle";

    /// <summary>
    /// By so many chapters the model may differ from what fights show: so far does luck alone take a player from the middle one.
    /// </summary>
    private const int Tolerance = 2;

    /// <summary>Fights are held against the middle one of so many players of the model.</summary>
    private const int Lots = 7;

    /// <summary>
    /// What lies there for more days than these is of no use; gold, diamonds and stardust never do so for longer than a week.
    /// </summary>
    private const double LongestIdle = 3, Week = 7;

    /// <summary>So long no chapter holds a player for ten days, and so long he can improve three things a day.</summary>
    private const int NoWalls = 45, AlwaysMore = 60, LeastImproved = 3;

    private const int KeysOfBattle = 5;

    internal const int Regular = 1; // among the lives

    /// <summary>The days after which the ways of all currencies are told.</summary>
    private static readonly int[] reports = [1, 3, 7, 14, 30, 60, 90];

    private static readonly (int Currency, string Name)[] names =
    [
        (Currency.Gold, "gold"), (Currency.Diamonds, "diamonds"), (Currency.Stardust, "stardust"), (Currency.TalentKeys, "talent stones"),
        (Currency.PetFood, "pet food"), (Currency.ForgeKeys, "forge stones"), (Currency.StoneKeys, "stone"), (Currency.WoodKeys, "wood"),
    ];

    internal static readonly Life[] Lives =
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
        var lines = ChapterBench.Play(
            Lives.Index().Reverse().Select(life => new[] { $"{life.Index}", $"{days}", $"{seed}", $"{from}" }), Player)
            .ToLookup(static line => line[0], static line => line[1..]);
        foreach (var fault in lines["fault"])
            Console.WriteLine($"FAULT: {string.Join(", ", fault)}");
        var deaths = lines[Still].Select(static battle => $"{battle[2]} in chapter {battle[0]}");
        Console.WriteLine($"\nwho never moves on the first day falls behind these rooms: {string.Join(", ", deaths)}");
        PrintRooms(lines[Room]);
        PrintBlows("the hardest blow", lines[Blow]);
        PrintBlows("the worst second", lines[Second]);
        PrintChances(lines[Battle]);
        var model = MiddleChapters(days, seed);
        Console.WriteLine($"\nday{string.Concat(Lives.Select(static life => $"{life.Name,16}: fights, model"))}");
        for (var day = from; day <= days; day++)
            Console.WriteLine($"{day,3}{string.Concat(Lives.Select(life => Compare(life.Name, day)))}");

        string Compare(string life, int day)
        {
            var lived = lines[life].FirstOrDefault(line => line[0] == $"{day}");
            var real = lived is null ? 0 : int.Parse(lived[1]);
            var said = model[(life, day)];
            return $"{real,24},{said,5}{(Math.Abs(real - said) > Tolerance ? '!' : ' ')}";
        }
    }

    /// <summary>How chapters treat who comes there with all his gifts.</summary>
    private static void PrintRooms(IEnumerable<string[]> visits)
    {
        Console.WriteLine("\nchapter   fighting   seconds of fight in each room, and life lost");
        foreach (var chapter in visits.GroupBy(static visit => int.Parse(visit[0])).OrderBy(static chapter => chapter.Key))
        {
            var share = chapter.Sum(static visit => double.Parse(visit[3])) / chapter.Sum(static visit => double.Parse(visit[2]));
            var rooms = chapter.GroupBy(static visit => int.Parse(visit[1])).Where(static room => room.Key > 0)
                .OrderBy(static room => room.Key)
                .Select(static room => $"{room.Average(static visit => double.Parse(visit[3])),3:F0} "
                    + $"{room.Average(static visit => double.Parse(visit[4])),-5:P0}");
            Console.WriteLine($"{chapter.Key,7}   {share,8:P0}   {string.Join("  ", rooms)}");
        }
    }

    private static void PrintBlows(string name, IEnumerable<string[]> blows)
    {
        Console.WriteLine($"\nchapter   {name} of each room, of a full life");
        foreach (var chapter in blows.GroupBy(static blow => int.Parse(blow[0])).OrderBy(static chapter => chapter.Key))
            Console.WriteLine($"{chapter.Key,7}   {string.Join("; ", ChapterBench.LargestBlows(chapter.Select(static blow => blow[1..])))}");
    }

    /// <summary>How many battles were won by who was so strong, and how many the model gives him.</summary>
    private static void PrintChances(IEnumerable<string[]> battles)
    {
        Console.WriteLine("\nstrength of what a chapter asks   battles   won   said");
        var fought = battles.Select(static battle => (Strength: double.Parse(battle[1]), IsWon: battle[2] == LastRoom));
        foreach (var alike in fought.GroupBy(static battle => Math.Floor(battle.Strength * 10) / 10).OrderBy(static alike => alike.Key))
        {
            var won = alike.Average(static battle => battle.IsWon ? 1 : 0);
            var said = alike.Average(static battle => MonthPlayer.ChanceOf(battle.Strength));
            Console.WriteLine($"{alike.Key,31:P0}   {alike.Count(),7}   {won,3:P0}   {said,4:P0}");
        }
    }

    /// <summary>Where the middle one of several players stands on each day, as the model has it.</summary>
    private static Dictionary<(string Life, int Day), int> MiddleChapters(int days, int seed)
    {
        var lived = new List<(string Life, int Day, int Chapter)>();
        Model(days, Enumerable.Range(seed, Lots), (life, day, chapter, _) => lived.Add((life, day, chapter)));
        return lived.GroupBy(static entry => (entry.Life, entry.Day), static entry => entry.Chapter)
            .ToDictionary(static entry => entry.Key, static entry => entry.Order().ElementAt(entry.Count() / 2));
    }

    /// <summary>One player of <see cref="Fight"/>: his name, the day and his chapter, and beside it all that is told of the day.</summary>
    public static void FightAlone(int number, int days, int seed, int from)
    {
        var folder = Traveller.Begin();
        using (var server = Traveller.Serve())
        {
            var fighter = new MonthFighter(server, seed);
            fighter.Arrive(seed);
            Live(Lives[number], days, seed, (fighter, from), static (life, day, chapter, line) =>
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

    /// <summary>Who comes home some times a day, as he is on the evening of a day.</summary>
    internal static MonthPlayer LiveUntil(int day, int seed)
    {
        var player = new MonthPlayer(seed);
        for (var lived = 1; lived <= day; lived++)
        {
            if (lived > 1)
                player.Sleep();
            LiveDay(player, Lives[Regular]);
        }

        return player;
    }

    /// <summary>Loads the tables, without which nobody can live.</summary>
    internal static void Prepare(string folder)
    {
        WholeGame.Prepare(folder);
        var isReady = false;
        GameTable.Instance.CacheConfig(() => isReady = true);
        while (!isReady)
            Singletons.Get<GameLoop>().RunFrame();
    }

    /// <param name="tell">Hears who it is, the day, his chapter, and a line about them.</param>
    private static void Model(int days, IEnumerable<int> seeds, Action<string, int, int, string> tell)
    {
        var folder = Directory.CreateTempSubdirectory("mirel-bench-");
        Prepare(folder.FullName);
        foreach (var seed in seeds)
            foreach (var life in Lives)
                Live(life, days, seed, fights: null, tell);
        folder.Delete(recursive: true);
    }

    private static void Live(Life life, int days, int seed, (MonthFighter Fighter, int From)? fights, Action<string, int, int, string> tell)
    {
        using var player = new MonthPlayer(seed);
        tell(life.Name, 0, 0, $"\n{life.Name}, {life.Runs} runs a day\n{Head}");
        var savings = new Savings(player);
        var stays = new Dictionary<int, int>();
        var poorDays = 0;
        var foughtBefore = 0;
        for (var day = 1; day <= days; day++)
        {
            if (day > 1)
                player.Sleep();
            if (day == fights?.From)
                player.Fighter = fights.Value.Fighter;
            var wonBefore = player.Won;
            var lostBefore = player.Lost;
            LiveDay(player, life);
            var idle = savings.FindIdle(day);
            if (day <= NoWalls)
                stays[player.Chapter] = stays.GetValueOrDefault(player.Chapter) + 1;
            if (day <= AlwaysMore && player.Improved.Count < LeastImproved)
                poorDays++;
            var won = player.Won - wonBefore;
            var battles = $"{won,2}/{won + player.Lost - lostBefore,-2}";
            Tell(day, $"{day,3}  {player.Me.Progress.Level,5}  {player.Chapter,7}  {battles}  {Describe(player)}{idle}");
            if (!reports.Contains(day))
                continue;
            foreach (var (currency, name) in names)
                Tell(day, $"       {name} {player.Me.Purse.GetAmount(currency)}: {FlowOf(player, currency)}");
            var foughtSince = player.Won + player.Lost - foughtBefore;
            Tell(day, $"       keys {player.Me.Purse.GetAmount(Currency.Stamina)}: {FlowOf(player, Currency.Stamina)}; "
                + WorthOfKeys(player, foughtSince));
            foughtBefore += foughtSince;
            player.Flow.Clear();
        }

        var (chapter, longest) = stays.MaxBy(static stay => stay.Value);
        Tell(days, $"longest stay until day {NoWalls}: {longest} days in chapter {chapter}; "
            + $"days until {AlwaysMore} with less than {LeastImproved} things to improve: {poorDays}; "
            + $"with something unused for over a week: {savings.Unused}");
        Tell(days, $"used on the day on which it came: {player.Uses}");
        if (player.Fighter is { } fighter)
            Tell(days, $"in the endless run he comes to room {fighter.Endure(player.Me)}");

        void Tell(int day, string line) => tell(life.Name, day, player.Chapter, line);
    }

    /// <summary>Comes home as often as his life says, and does all that he can.</summary>
    internal static void LiveDay(MonthPlayer player, Life life)
    {
        for (var visit = 0; visit < life.Visits; visit++)
        {
            if (visit > 0)
                player.Wait(hours: 4);
            player.Tidy(life.IsEager);
            for (var run = 0; run < life.Runs / life.Visits && player.Run(triesNext: run == 0); run++)
                player.Dress();
        }

        player.PlayEvents();
        if (life.Visits > 1)
            player.PlayBeside(life.IsEager);
        player.Tidy(life.IsEager);
        player.HuntWithKeys();
    }

    /// <summary>The gold that a key brings: more to who plays than to who sends the hunters.</summary>
    private static string WorthOfKeys(MonthPlayer player, int battles)
    {
        var fought = player.Flow.GetValueOrDefault((Currency.Gold, MonthPlayer.Runs));
        var hunted = player.Flow.GetValueOrDefault((Currency.Gold, MonthPlayer.KeyHunts));
        var spent = -player.Flow.GetValueOrDefault((Currency.Stamina, MonthPlayer.KeyHunts));
        return $"one brings {fought / Math.Max(1, battles * KeysOfBattle)} gold in a battle, {hunted / Math.Max(1, spent)} in a hunt";
    }

    /// <summary>How strong he is, what he wears, and what he has improved today.</summary>
    private static string Describe(MonthPlayer player)
    {
        var (attack, health, _) = player.Strength;
        var quality = player.Qualities.DefaultIfEmpty().Average();
        return $"{attack,6}  {health,6}  {player.ShareOf(player.Chapter),14:P0}  {quality,7:F1}  {player.Stars,5}  "
            + $"{player.PlaceLevels.Average(),6:F0}  {player.Improved.Count}: {string.Join(", ", player.Improved)}";
    }

    private static string FlowOf(MonthPlayer player, int currency)
    {
        var flows = player.Flow.Where(flow => flow.Key.Currency == currency && flow.Value != 0);
        return string.Join(", ", flows.OrderByDescending(static flow => flow.Value)
            .Select(static flow => $"{flow.Key.What} {flow.Value:+0;-0}"));
    }

    /// <summary>What lies in his purse without use, held against what he earned in the last week.</summary>
    private sealed class Savings(MonthPlayer player)
    {
        private readonly Dictionary<int, Queue<long>> earned =
            names.ToDictionary(static entry => entry.Currency, static _ => new Queue<long>());

        /// <summary>On how many days something lay there for over a week.</summary>
        private readonly Dictionary<string, int> unused = [];

        public string Unused => string.Join(", ", unused.Select(static leftover => $"{leftover.Key} {leftover.Value}"));

        /// <summary>What is idle at the end of a day; to be called once for each.</summary>
        public string FindIdle(int day)
        {
            var idle = new List<string>();
            foreach (var (currency, name) in names)
            {
                var days = DaysOf(currency);
                if (days > LongestIdle)
                    idle.Add($"{name} {days:F0} days");
                if (days > Week && day <= AlwaysMore && currency is Currency.Gold or Currency.Diamonds or Currency.Stardust)
                    unused[name] = unused.GetValueOrDefault(name) + 1;
            }

            return idle.Count > 0 ? $"; idle: {string.Join(", ", idle)}" : "";
        }

        /// <summary>For how many days' earnings his stock stands.</summary>
        private double DaysOf(int currency)
        {
            var week = earned[currency];
            week.Enqueue(player.TakeEarned(currency));
            if (week.Count > 7)
                week.Dequeue();
            return player.Me.Purse.GetAmount(currency) / Math.Max(1, week.Average());
        }
    }

    /// <param name="IsEager">He also buys for diamonds, and plays what lies beside the chapters.</param>
    internal sealed record Life(string Name, int Runs, int Visits, bool IsEager);
}
