using ClientLogic.NetPacket;
using ClientNet.Network;

namespace LocalServer;

/// <summary>What is known of a client from its first packet to the end of the connection, and the answers that wait for it.</summary>
public sealed class Session(PacketPool pool)
{
    private readonly List<Packet> outbox = [];

    /// <summary>The number to which the client must give the right answer before it may log in.</summary>
    public int Challenge { get; set; }

    /// <summary>Seconds between this clock and the client's, which counts from the start of the game; null until it is known.</summary>
    public int? ClockLead { get; set; }

    /// <summary>The account, once the client has logged in.</summary>
    public string? Account { get; set; }

    /// <summary>The character, once the player has entered the world.</summary>
    public Character? Character { get; set; }

    /// <summary>When the player entered the world.</summary>
    public uint Since { get; set; }

    /// <summary>Why the connection has to end, or null while it goes on.</summary>
    public string? End { get; private set; }

    internal int OutboxSize => outbox.Count;

    /// <summary>Adds a packet to the answers. They are sent together, once the changes of the request are stored.</summary>
    public void Tell<T>(GAME_PACKET_LIST id, Action<T>? fill = null) where T : class, IPacket
    {
        var packet = pool.NewPacket((ushort)id)!;
        fill?.Invoke((T)packet.Data);
        outbox.Add(packet);
    }

    /// <summary>Adds the result of a world command, or news of a change that the player has not asked for.</summary>
    public void Result(PDWorldClientToClientSC.CMD_DEFINE result, params ReadOnlySpan<long> args)
    {
        var packet = pool.NewPacket((ushort)GAME_PACKET_LIST.PE_WORLD_CLIENT_TO_CLIENT_SC)!;
        var body = (PDWorldClientToClientSC)packet.Data;
        body.Cmd = (int)result;
        for (byte i = 0; i < args.Length; i++)
            body.SetArg_INT64(i, args[i]);
        outbox.Add(packet);
    }

    public void Result(PDWorldClientToClientSC.CMD_DEFINE result, string text) =>
        Tell<PDWorldClientToClientSC>(GAME_PACKET_LIST.PE_WORLD_CLIENT_TO_CLIENT_SC, body =>
        {
            body.Cmd = (int)result;
            body.StrArg.SetString(text);
        });

    public void Refuse(RefusalCode code) => Tell<PDError>(GAME_PACKET_LIST.PE_ERROR_SC, error => error.Error = (int)code);

    public void Close(string reason) => End ??= reason;

    /// <summary>Removes the answers of a refused request: all from this index on.</summary>
    internal void Forget(int from)
    {
        foreach (var packet in outbox.Skip(from))
            packet.QuickDispose();
        outbox.RemoveRange(from, outbox.Count - from);
    }

    internal void Send(Action<Packet> send)
    {
        foreach (var packet in outbox)
        {
            send(packet);
            packet.QuickDispose();
        }

        outbox.Clear();
    }
}
