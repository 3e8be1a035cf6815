using ClientNet.Network;
using Com.Config;
using Engine;
using Game.Core;

namespace LocalServer;

/// <summary>
/// The servers inside the game's own process: bytes go through memory, each turn follows a game frame, and the time is that
/// of the game. So a driven or tested game runs as fast as it can, and the same way each time.
/// </summary>
public sealed class InnerServer : IDisposable
{
    private readonly GameLoop loop = Singletons.Get<GameLoop>();
    private readonly RandomSource random = Singletons.Get<RandomSource>();
    private readonly Server server;

    /// <summary>For a test that has to look behind the answers.</summary>
    public GameServer Game => server.Game;

    public InnerServer(ServerOptions options)
    {
        server = new(options);
        Singletons.Get<Dialer>().Dial = _ =>
        {
            var (client, other) = MemoryLink.Pair();
            server.Connect(other);
            return client;
        };
        Singletons.Set(new WebAccess(new MemoryWeb(server.Web)));
        ServerConfig.ChangeMainURL("http://127.0.0.1/");
        loop.AfterFrame += server.Turn;
        random.Seeded += server.Game.Seed;
    }

    public void Dispose()
    {
        loop.AfterFrame -= server.Turn;
        random.Seeded -= server.Game.Seed;
        server.Dispose();
    }
}

/// <summary>A clock that the game frames move.</summary>
public sealed class FrameClock(DateTimeOffset start) : TimeProvider
{
    public override long TimestampFrequency => TimeSpan.TicksPerSecond;

    public override DateTimeOffset GetUtcNow() => start.AddSeconds(GameTime.Real);

    public override long GetTimestamp() => GetUtcNow().Ticks;
}
