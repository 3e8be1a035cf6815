using ClientLogic.NetPacket;
using ClientNet.Network;

namespace LocalServer;

/// <summary>
/// All that a client can ask for. Each feature enters its own in one place, and says who may ask: any connection, one that
/// has logged in, or a player in the world.
/// </summary>
public sealed class HandlerTable
{
    private readonly Action<GameServer, Session, IPacket>?[] packets = new Action<GameServer, Session, IPacket>?[NetDefine.MAX_PACKET_ID];
    private readonly Dictionary<(int Command, int Option), Action<Request>> commands = [];

    /// <summary>These commands carry many others, told apart by their first argument.</summary>
    private readonly HashSet<int> carriers = [];

    public void Anyone<T>(GAME_PACKET_LIST id, Action<GameServer, Session, T> handle) where T : IPacket =>
        packets[(int)id] = (server, session, body) => handle(server, session, (T)body);

    public void LoggedIn<T>(GAME_PACKET_LIST id, Action<GameServer, Session, T> handle) where T : IPacket => Anyone<T>(id, (server, session, body) =>
    {
        if (session.Account is null)
            session.Close($"{id} before a log-in");
        else
            handle(server, session, body);
    });

    public void Player<T>(GAME_PACKET_LIST id, Action<Session, Character, T> handle) where T : IPacket => Anyone<T>(id, (_, session, body) =>
    {
        if (session.Character is { } player)
            handle(session, player, body);
        else
            session.Close($"{id} without a character");
    });

    public void Command(PDClientToWorldClientCS.CMD_DEFINE command, Action<Request> handle) => commands.Add(((int)command, 0), handle);

    public void Option(PDClientToWorldClientCS.CMD_DEFINE command, int option, Action<Request> handle)
    {
        carriers.Add((int)command);
        commands.Add(((int)command, option), handle);
    }

    /// <summary>False for a packet that no client has to send.</summary>
    internal bool Run(GameServer server, Session session, Packet packet)
    {
        packets[packet.PacketID]?.Invoke(server, session, packet.Data);
        return packets[packet.PacketID] is not null;
    }

    internal bool Run(Request request, PDClientToWorldClientCS body)
    {
        var option = carriers.Contains(body.Cmd) ? body.GetArg(0) : 0;
        if (!commands.TryGetValue((body.Cmd, option), out var handle))
            return false;
        handle(request);
        return true;
    }
}
