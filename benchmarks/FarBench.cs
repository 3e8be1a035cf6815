/*
 * Run cuts the work for the given seeds into parts, short lists of words that begin with a kind of
 * trial and end with a seed, and hands them to workers through Crew. In a worker, Play picks the
 * trial by the first word, and the trial prints faults and counts as lines whose fields are parted
 * by tabs. Run reads these lines back, sums the counts and groups the faults by their first field.
 * So Parts and Play must agree on the words and their order, and Tell and Count must print the
 * fields that Run looks for.
 */
using System.Collections.Concurrent;
using Battles;
using ClientLogic.GameCommon;
using Com.Config;
using Com.Main;
using Far;
using Presses;

namespace Benchmarks;

/// <summary>
/// Plays against a far server: at home players press on before it has answered, and whole evenings, battles and first minutes go over a line that
/// breaks. It tells what goes wrong then, with what has led there. Others look whether they pay and get what they have agreed to, and read of all
/// that comes when they have left before the answer.
/// </summary>
public static class FarBench
{
    public const string Player = "player-far-away";

    private const string AtHome = "home", Evenings = "evening", Battles = "battle", Starts = "start", Deals = "deal", Leavers = "leaver";

    /// <summary>With so many he can set off all evening.</summary>
    private const int Keys = 100;

    /// <summary>A level of the pass lacks more of them.</summary>
    private const int StampsOnPass = 30;

    /// <summary>How often each is done for a seed.</summary>
    private const int TriesAtHome = 10, PlacesPerLeaver = 6, BattlesPerEvening = 3, PressesPerBattle = 25, BattlesPerMode = 2,
        StartsPerPlayer = 10;

    /// <summary>On one of them each event is open.</summary>
    private static readonly int[] days = [1, 4, 9, 12, 16, 18, 24, 28, 30];

    /// <returns>How many kinds of faults there are.</returns>
    public static int Run(string[] seeds)
    {
        var counts = new ConcurrentDictionary<string, int>();
        var faults = new ConcurrentDictionary<string, ConcurrentBag<string>>();
        // Without seeds, seed 1 is played. Parts differ much in length, so threads take them one
        // at a time: with buffering, one thread could hold several long parts while others have
        // nothing left to do.
        var parts = Partitioner.Create(seeds is [] ? Parts("1") : seeds.SelectMany(Parts), EnumerablePartitionerOptions.NoBuffering);
        Parallel.ForEach(parts, new() { MaxDegreeOfParallelism = Environment.ProcessorCount }, part =>
        {
            foreach (var told in Crew.Ask([Player, .. part]))
                if (told is ["count", var what, var count])
                    counts.AddOrUpdate(what, int.Parse(count), (_, sum) => sum + int.Parse(count));
                else
                    faults.GetOrAdd(told[0], static _ => []).Add($"{string.Join(' ', part)}: {string.Join(' ', told[1..])}");
        });
        Console.WriteLine(string.Join(", ", counts.OrderBy(static count => count.Key).Select(static count => $"{count.Value} {count.Key}")));
        Console.WriteLine($"{faults.Count} kinds of faults");
        // The commonest kind comes first, with its shortest occurrence as the example. A kind told
        // forty times still adds only one to the result.
        foreach (var (kind, occurrences) in faults.OrderByDescending(static fault => fault.Value.Count))
            Console.WriteLine($"\n{occurrences.Count} times {kind}\n  {occurrences.MinBy(static occurrence => occurrence.Length)}");
        return faults.Count;
    }

    /// <summary>Does one part of it, and tells of it line by line.</summary>
    public static void Play(string[] part)
    {
        switch (part)
        {
            case [AtHome, var player, var day, var seed]:
                PressAtHome(player, int.Parse(day), ulong.Parse(seed));
                break;
            case [Deals, var player, var day, var seed]:
                MakeDeals(player, int.Parse(day), ulong.Parse(seed));
                break;
            case [Leavers, var player, var day, var seed]:
                LeaveEarly(player, int.Parse(day), ulong.Parse(seed));
                break;
            case [Evenings, var player, var seed]:
                LiveEvening(player, ulong.Parse(seed));
                break;
            case [Battles, var mode, var seed]:
                Fight(mode, ulong.Parse(seed));
                break;
            case [Starts, var seed]:
                Start(ulong.Parse(seed));
                break;
        }
    }

    private static IEnumerable<string[]> Parts(string seed)
    {
        foreach (var player in Players.All.Keys)
            yield return [Evenings, player, seed];
        foreach (var mode in ModeNames())
            yield return [Battles, mode, seed];
        yield return [Starts, seed];
        // The beginner has only his evening. The others also get three trials on each of nine
        // days, 27 parts a seed.
        foreach (var player in Players.All.Keys.Where(static player => player != Players.Beginner))
            foreach (var day in days)
            {
                yield return [AtHome, player, $"{day}", seed];
                yield return [Deals, player, $"{day}", seed];
                yield return [Leavers, player, $"{day}", seed];
            }
    }

    /// <summary>Another number for each player on each day.</summary>
    private static int TurnOf(string player, int day) => Players.All.Keys.ToList().IndexOf(player) * days.Length + Array.IndexOf(days, day);

    private static string[] ModeNames()
    {
        TableBench.Start();
        // The names become strings before the reset, while the tables they are made from are still
        // loaded.
        string[] names = [.. Mode.All().Select(static mode => $"{mode}")];
        Engine.Singletons.Reset();
        return names;
    }

    private static void PressAtHome(string player, int day, ulong seed)
    {
        using var game = new FarGame(seed);
        game.KeepPlayer(Players.All[player], day);
        var trial = new HasteTrial(game, seed);
        // The turn is the player's place times nine plus the day's place: the third player on day
        // 9 has 2 * 9 + 2 = 20. The day must be one of the listed ones, as any other would get the
        // number of the preceding player's last day.
        foreach (var beginning in Beginning.Draw(seed, TurnOf(player, day), TriesAtHome))
            Tell(trial.Try(beginning));
        // Read only after all tries, since the trial adds up its presses over them.
        Count("presses at home", trial.Presses);
    }

    private static void MakeDeals(string player, int day, ulong seed)
    {
        using var game = new FarGame(seed);
        game.KeepPlayer((character, server) =>
        {
            Players.All[player](character, server);
            // Set after the player's own preparation, which could otherwise overwrite it.
            character.Vip.Passport.Exp = StampsOnPass;
        }, day);
        var trial = new DealTrial(game, seed);
        foreach (var beginning in Beginning.Draw(seed, TurnOf(player, day), TriesAtHome))
            Tell(trial.Try(beginning));
        Count("deals", trial.Deals);
    }

    private static void LeaveEarly(string player, int day, ulong seed)
    {
        using var game = new FarGame(seed);
        game.KeepPlayer(Players.All[player], day);
        var trial = new LeaverTrial(game, seed);
        // The trial keeps what the search finds, so this must come before Leave.
        trial.Search(Beginning.Draw(seed, TurnOf(player, day), PlacesPerLeaver));
        Tell(trial.Leave());
        Count("gains", trial.Gains);
    }

    private static void LiveEvening(string player, ulong seed)
    {
        var isNew = player is Players.Beginner or Players.Settler;
        // Declared before the game that uses it, and therefore disposed after it.
        using var updates = new Updates();
        using var game = new FarGame(seed, hasLessons: isNew, updates);
        // The beginner gets no prepared save and sets out with nothing.
        if (player != Players.Beginner)
            game.KeepPlayer((character, server) =>
            {
                Players.All[player](character, server);
                character.Purse.SetAmount(Currency.Stamina, Keys);
            }, day: 1);
        var evening = new Evening(game, seed);
        for (var battles = 0; battles < BattlesPerEvening; battles++)
            evening.LiveOn(PressesPerBattle);
        Tell(evening.Faults);
        Count("evenings", 1);
        // Fight counts under the same word, so Run prints one sum: for each seed, three battles a
        // player and two a mode.
        Count("battles", BattlesPerEvening);
    }

    private static void Fight(string mode, ulong seed)
    {
        using var game = new FarGame(seed);
        game.KeepPlayer(Mode.Open, day: 1);
        var evening = new Evening(game, seed);
        for (var battles = 0; battles < BattlesPerMode; battles++)
        {
            if (!evening.Fight(mode))
                Tell([$"{mode} is never open"]);
            Tell(evening.Faults);
        }

        Count("battles", BattlesPerMode);
    }

    private static void Start(ulong seed)
    {
        using var updates = new Updates();
        using var game = new FarGame(seed, updates: updates);
        var evening = new Evening(game, seed);
        for (var starts = 0; starts < StartsPerPlayer; starts++)
        {
            evening.Arrive();
            // Looked at after each arrival: by then no newer resources may be waiting if the game
            // checks for updates.
            if (AppFacade.getInstance().GameMgr!.IsCheckUpdate() && ServerConfig.HasNewResources)
                Tell(["an update is not installed"]);
        }

        Tell(evening.Faults);
        Count("starts", StartsPerPlayer);
    }

    private static void Tell(IEnumerable<string> faults)
    {
        // Run takes each line for one fault, so a message of several lines, such as a stack trace,
        // would fall apart into false kinds. Tabs stay, as they part the kind from its details.
        foreach (var fault in faults)
            Console.WriteLine(fault.ReplaceLineEndings(" "));
    }

    /// <summary>
    /// Run knows a count by its first field and exactly three fields, so no kind of fault may be
    /// called "count".
    /// </summary>
    private static void Count(string what, int count) => Console.WriteLine($"count\t{what}\t{count}");
}
