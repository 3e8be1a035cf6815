using ClientNet.Network;
using Com.Config;
using Engine;
using Game.Core;
using Game.Net;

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
    private readonly TimeProvider clock;

    public InnerServer(ServerOptions options) : this(new Server(options), options.Clock)
    {
    }

    public InnerServer(Server server, TimeProvider clock)
    {
        this.server = server;
        this.clock = clock;
        Singletons.Get<Dialer>().Dial = _ =>
        {
            var (client, other) = MemoryLink.Pair();
            server.Connect(other);
            return client;
        };
        Singletons.Get<MatchDialer>().Dial = () =>
        {
            var (client, other) = MemoryTextLink.Pair();
            server.Matches.Join(other);
            return client;
        };
        Singletons.Set(new WebAccess(new MemoryWeb(server.Web)));
        ServerConfig.ChangeMainURL("http://127.0.0.1/");
        loop.AfterFrame += server.Turn;
        random.Seeded += server.Game.Seed;
        Singletons.Get<DayStep>().GoTo = GoToDay;
    }

    /// <summary>For tests that look behind the answers.</summary>
    public GameServer Game => server.Game;

    public void Dispose()
    {
        loop.AfterFrame -= server.Turn;
        random.Seeded -= server.Game.Seed;
        server.Dispose();
    }

    /// <summary>Goes to the same time on a later day of the player's calendar; of the server's as long as nobody has come.</summary>
    private void GoToDay(int day)
    {
        var today = Game.Now / TimeOfDay.Day;
        var firstOfPlayer = Game.Players.Values.Select(static session => session.Character?.Progress.FirstDay)
            .FirstOrDefault(static first => first > 0);
        var first = firstOfPlayer ?? (uint)(Game.OpenTime / TimeOfDay.Day);
        var wanted = first + day - 1;
        if (clock is not FrameClock frames || wanted < today)
            throw new ArgumentOutOfRangeException(nameof(day), $"today is day {today - first + 1}, and time does not go back.");
        frames.Ahead += TimeSpan.FromDays(wanted - today);
    }
}

/// <summary>Where a run that is driven finds other days.</summary>
public sealed class DayStep
{
    /// <summary>Takes the day; null where the servers keep the time of the world.</summary>
    public Action<int>? GoTo { get; set; }
}

/// <summary>A clock that the game frames move.</summary>
public sealed class FrameClock(DateTimeOffset start) : TimeProvider
{
    /// <summary>Time that nobody has lived through: connections do not notice it.</summary>
    public TimeSpan Ahead { get; set; }

    public override long TimestampFrequency => TimeSpan.TicksPerSecond;

    public override DateTimeOffset GetUtcNow() => start.AddSeconds(GameTime.Real) + Ahead;

    public override long GetTimestamp() => start.AddSeconds(GameTime.Real).Ticks;
}
