/*
 * Holds what the tests with a running server share: one game loop that drives client and server, a
 * server that Serve starts, and a player that Enter brings in. Time passes only through Run, so
 * Serve comes first, then Enter, then requests followed by Run.
 */
namespace Server.Tests;

/// <summary>Client and server in one process, which exchange bytes once a game frame.</summary>
public abstract class ServerTest : IDisposable
{
    protected static readonly DateTimeOffset Start = new(2026, 3, 4, 12, 0, 0, TimeSpan.Zero);

    protected List<string> Said { get; } = [];

    private readonly GameLoop loop;
    private InnerServer? server;

    /// <summary>
    /// Fails until Serve has been called.
    /// </summary>
    protected GameServer Game => server!.Game;

    protected ServerTest()
    {
        Singletons.Get<LogBook>().ConsoleLevel = LogLevel.Error + 1;
        Singletons.Get<LogBook>().Written += (_, text) => Said.Add(text);
        loop = Singletons.Get<GameLoop>();
        loop.BeforeFrame += () => TestClient.GetSingleton().HeartBeat();
    }

    public virtual void Dispose()
    {
        server?.Dispose();
        // Clears loop, log and client, so that the next test starts with its own.
        Singletons.Reset();
        GC.SuppressFinalize(this);
    }

    protected void Serve(string? file = null, DateTimeOffset? start = null, TimeProvider? clock = null)
    {
        // A second call ends the running server first, so a test can restart it on the same file.
        server?.Dispose();
        server = new(ServerOptions.OfThisGame() with
        {
            DataFile = file,
            Clock = clock ?? new FrameClock(start ?? Start),
            Seed = 1,
            QuerySalt = "a",
            ReplySalt = "b",
        });
    }

    protected void Run(float seconds)
    {
        // Sixty frames a second, with fractions cut off: 0.1 gives 6 frames, and less than a
        // sixtieth gives none.
        for (var frames = (int)(seconds * 60); frames > 0; frames--)
            loop.RunFrame();
    }

    /// <summary>The money and the things of a player.</summary>
    protected static string WealthOf(Character player) => $"{string.Join(' ', Enumerable.Range(0, CurrencyHelper.CharCurrencyNum).Select(player.Purse.GetAmount))}; "
        + string.Join(", ",
            player.Bag.GetItemList().Where(static item => item.IsValid())
                .Select(static item => $"{item.ItemID} x {item.StackCount}").Order());

    internal TestPlayer Enter(TestPlayer? player = null)
    {
        player ??= new TestPlayer();
        TestClient.GetSingleton().Start("127.0.0.1", 1);
        Run(0.5f);
        Assert.NotNull(player.World);
        return player;
    }
}
