using ClientNet.Network;

namespace LocalServer;

/// <summary>
/// Stands in for all servers of the game. It only works when <see cref="RunTurn"/> is called: then it handles all requests that have come
/// in, stores the changes and sends the answers, in this order.
/// </summary>
public sealed class Server : IDisposable
{
    private const int MaxConnections = 50;

    private readonly List<Connection> connections = [];

    public Server(ServerOptions options)
    {
        Game = new(options);
        Web = new(options, () => GamePort);
        Matches = new(options.Clock, Game.Draw);
    }

    public GameServer Game { get; }

    public WebService Web { get; }

    /// <summary>Connects players who want to fight against each other.</summary>
    public MatchRelay Matches { get; }

    /// <summary>The port of the game server, which the web service tells the players.</summary>
    public int GamePort { get; set; } = 1;

    public void Connect(IByteLink link)
    {
        if (connections.Count < MaxConnections)
            connections.Add(new(Game, link));
        else
            link.Dispose();
    }

    public void RunTurn()
    {
        Matches.RunTurn();
        Game.Accounts.RunTurn();
        foreach (var connection in connections)
            connection.Receive();
        var isStored = Game.Save();
        for (var i = connections.Count - 1; i >= 0; i--)
        {
            var connection = connections[i];
            if (!isStored)
                connection.RejectUnstored();
            connection.Send();
            if (connection.IsOpen)
                continue;
            connection.Dispose();
            connections.RemoveAt(i);
        }
    }

    public void Dispose()
    {
        foreach (var connection in connections)
            connection.Dispose();
        Matches.Dispose();
        Game.Dispose();
    }
}
