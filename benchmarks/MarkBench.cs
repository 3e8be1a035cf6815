using Com.Main;
using Engine;
using LocalServer;

namespace Benchmarks;

/// <summary>
/// Whether a player who only follows the marks gets on as well as one who knows the game; what he leaves undone, what his presses are for,
/// and which marks lead to nothing.
/// </summary>
public static class MarkBench
{
    private const int BattlesPerDay = 2;

    private static readonly DateTime firstDay = new(2026, 3, 4, 12, 0, 0, DateTimeKind.Utc);

    /// <summary>A visit at home takes a second or two. Both players have the same battles, and chance decides those.</summary>
    public static void Run(int days, int seed)
    {
        var folder = Directory.CreateTempSubdirectory("mirel-bench-").FullName;
        PrepareTables(folder);
        var known = LiveAsExpert(days, seed);
        var home = new FollowedHome(folder, seed, firstDay);
        for (var day = 1; day <= days; day++)
        {
            for (var battle = 0; battle < BattlesPerDay; battle++)
            {
                home.Visit();
                home.Leave(player => player.Run(triesNext: battle == 0));
            }

            home.Visit();
            home.Leave(static player => player.PlayEvents());
            home.Visit();
            Console.WriteLine($"{day,3}  knows the game     {known[day - 1]}");
            home.Leave(player =>
            {
                Console.WriteLine($"     follows the marks  {Describe(player)}  {home.TakePresses()} presses");
                player.Tidy(buys: false);
                Console.WriteLine($"     had he done all    {Describe(player)}  {string.Join(", ", player.Improved)}");
            }, isKept: false);
            home.Leave(static player =>
            {
                player.HuntWithKeys();
                player.Sleep();
            });
        }

        home.Report();
        Singletons.Reset();
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>How he stands on each evening.</summary>
    private static List<string> LiveAsExpert(int days, int seed)
    {
        using var expert = new MonthPlayer(seed);
        var evenings = new List<string>();
        for (var day = 1; day <= days; day++)
        {
            MonthBench.LiveDay(expert, MonthBench.Lives[0]);
            evenings.Add(Describe(expert));
            expert.Sleep();
        }

        return evenings;
    }

    private static string Describe(MonthPlayer player)
    {
        var (attack, life, _) = player.Strength;
        return $"level {player.Me.Progress.Level,2}  chapter {player.Chapter,2}  attack {attack,4}  life {life,5}";
    }

    private static void PrepareTables(string folder)
    {
        Singletons.Reset();
        MonthBench.Prepare(folder);
    }

    /// <summary>A saved game that is played by marks at home, and by <see cref="MonthPlayer"/> elsewhere.</summary>
    private sealed class FollowedHome(string folder, int seed, DateTime begin)
    {
        private readonly string file = Path.Combine(folder, "server.db");
        private readonly List<MarkFollower.Way> ways = [];
        private readonly List<KeyValuePair<string, string>> duds = [];
        private DateTime now = begin;
        private string account = "";
        private int leaves, presses;

        public int TakePresses()
        {
            var taken = presses;
            presses = 0;
            return taken;
        }

        public void Visit()
        {
            Singletons.Reset();
            using var server = Start();
            var follower = new MarkFollower(server.Game);
            follower.Follow();
            ways.AddRange(follower.Ways);
            duds.AddRange(follower.Duds);
            presses += follower.Ways.Sum(static way => way.Presses);
            account = server.Game.Players.Values.Single().Account!;
            now = server.Game.Clock.GetUtcNow().UtcDateTime;
        }

        /// <param name="isKept">Whether what happens counts.</param>
        public void Leave(Action<MonthPlayer> act, bool isKept = true)
        {
            PrepareTables(folder);
            var played = isKept ? file : Path.Combine(folder, "copy.db");
            if (!isKept)
                File.Copy(file, played, overwrite: true);
            using var player = new MonthPlayer(seed * 1000 + leaves++, new(played, account, now));
            act(player);
            if (isKept)
                now = player.Now;
        }

        public void Report()
        {
            Console.WriteLine("\npresses  times  stronger  diamonds    gold  by what he pressed first");
            foreach (var way in ways.GroupBy(static way => way.First).OrderByDescending(static alike => alike.Sum(static way => way.Presses)))
                Console.WriteLine($"{way.Sum(static way => way.Presses),7}  {way.Count(),5}  {way.Sum(static way => way.Power),8:P0}  "
                    + $"{way.Sum(static way => way.Diamonds),8}  {way.Sum(static way => way.Gold),6}  {way.Key}");
            Console.WriteLine("\nvisits on which a mark shone on, though it led to nothing, and what he pressed then");
            foreach (var dud in duds.GroupBy(static dud => dud.Key).OrderByDescending(static alike => alike.Count()))
                Console.WriteLine($"{dud.Count(),6}  {dud.Key}: {dud.Last().Value}");
        }

        private InnerServer Start()
        {
            var isNew = !File.Exists(file);
            WholeGame.Prepare(folder);
            var server = new InnerServer(ServerOptions.OfThisGame() with { Clock = new FrameClock(now), Seed = (ulong)seed, DataFile = file });
            AppStartUp.StartUp();
            WholeGame.Do($"seed {seed}\n{WholeGame.ComeHome}\nrun 2");
            if (isNew)
                WholeGame.Do("type Name_InputField Acorn\nclick TrueButton\nrun 1.5");
            return server;
        }
    }
}
