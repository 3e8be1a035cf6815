using Com.Main;
using Desktop;
using Engine;
using Game.Save;
using LocalServer;

namespace Benchmarks;

/// <summary>What three players read on their first evenings about the next day.</summary>
public static class EveningBench
{
    private const string FileName = "server.db";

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
        var folder = Directory.CreateTempSubdirectory("mirel-bench-").FullName;
        var file = Path.Combine(folder, FileName);
        var now = new DateTime(2026, 3, 4, 12, 0, 0, DateTimeKind.Utc);
        var account = "";
        Visit(folder, now, server =>
        {
            WholeGame.Do("type Name_InputField Acorn\nclick TrueButton\nrun 1.5");
            account = server.Players.Values.Single().Account!;
        });
        for (var day = 1; day <= days; day++)
        {
            MonthBench.Prepare(folder);
            using (var player = new MonthPlayer(seed * days + day, new(file, account, now.AddMinutes(1))))
            {
                if (day > 1)
                    player.Sleep();
                MonthBench.LiveDay(player, life);
                now = player.Now;
            }

            // He only looks: what the game notes meanwhile does not count.
            var copy = Directory.CreateTempSubdirectory("mirel-bench-").FullName;
            File.Copy(file, Path.Combine(copy, FileName));
            Visit(copy, now, _ =>
            {
                var promise = LocalSave.Instance.Arrivals.Sentence;
                Console.WriteLine($"{day,3}  {promise}");
                poorEvenings += promise.Length > 0 ? 0 : 1;
            });
            Directory.Delete(copy, recursive: true);
        }

        Directory.Delete(folder, recursive: true);
        return poorEvenings;
    }

    /// <summary>Comes home as a player does, and goes again.</summary>
    private static void Visit(string folder, DateTime now, Action<GameServer> act)
    {
        Singletons.Reset();
        WholeGame.Prepare(folder);
        var options = ServerOptions.OfThisGame() with { Clock = new FrameClock(now), Seed = 1, DataFile = Path.Combine(folder, FileName) };
        using (var server = new InnerServer(options))
        {
            KnownPlayer.LogIn(server.Game.Accounts.InitialNames);
            AppStartUp.StartUp();
            WholeGame.Do($"{WholeGame.ComeHome}\nrun 2");
            act(server.Game);
        }

        Singletons.Reset();
    }
}
