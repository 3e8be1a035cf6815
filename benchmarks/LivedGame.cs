using Com.Main;
using Desktop;
using Engine;
using LocalServer;

namespace Benchmarks;

/// <summary>A saved game that is visited in its windows, and lived by <see cref="MonthPlayer"/> in between.</summary>
internal sealed class LivedGame : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("mirel-bench-").FullName;
    private readonly int seed;
    private string account = "";
    private DateTime now = new(2026, 3, 4, 12, 0, 0, DateTimeKind.Utc);
    private int lives, copies;

    /// <summary>A player comes home for the first time, and says his name.</summary>
    public LivedGame(int seed)
    {
        this.seed = seed;
        Visit(server =>
        {
            WholeGame.Do("type Name_InputField Acorn\nclick TrueButton\nrun 1.5");
            account = server.Players.Values.Single().Account!;
        });
    }

    private string DataFile => Path.Combine(folder, "server.db");

    /// <summary>Comes home as a player does, and goes again.</summary>
    /// <param name="isKept">Whether what happens counts.</param>
    public void Visit(Action<GameServer> act, bool isKept = true)
    {
        Singletons.Reset();
        WholeGame.Prepare(folder);
        var options = ServerOptions.OfThisGame() with { Clock = new FrameClock(now), Seed = (ulong)seed, DataFile = FileFor(isKept) };
        using var server = new InnerServer(options);
        KnownPlayer.LogIn(server.Game.Accounts.InitialNames);
        AppStartUp.StartUp();
        WholeGame.Do($"{WholeGame.ComeHome}\nrun 2");
        act(server.Game);
        if (isKept)
            now = server.Game.Clock.GetUtcNow().UtcDateTime;
    }

    /// <inheritdoc cref="Visit"/>
    public void Live(Action<MonthPlayer> act, bool isKept = true)
    {
        Singletons.Reset();
        MonthBench.Prepare(folder);
        using var player = new MonthPlayer(seed * 1000 + lives++, new(FileFor(isKept), account, now));
        act(player);
        if (isKept)
            now = player.Now;
    }

    public void Dispose()
    {
        Singletons.Reset();
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>What does not count happens in a copy.</summary>
    private string FileFor(bool isKept)
    {
        if (isKept)
            return DataFile;
        var copy = Path.Combine(folder, $"copy{copies++}.db");
        File.Copy(DataFile, copy);
        return copy;
    }
}
