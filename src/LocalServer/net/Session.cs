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
    public uint EnteredAt { get; set; }

    /// <summary>What the clock showed when the server last looked after the player.</summary>
    public uint LastTurnAt { get; set; }

    /// <summary>Why the connection has to end, or null while it goes on.</summary>
    public string? EndReason { get; private set; }

    internal int OutboxSize => outbox.Count;

    /// <summary>Adds a packet to the answers. They are sent together, once the changes of the request are stored.</summary>
    public void SendPacket<T>(GAME_PACKET_LIST id, Action<T>? fill = null) where T : class, IPacket
    {
        var packet = pool.NewPacket((ushort)id)!;
        fill?.Invoke((T)packet.Data);
        outbox.Add(packet);
    }

    /// <summary>Adds the result of a world command, or news of a change that the player has not asked for.</summary>
    public void SendResult(PDWorldClientToClientSC.CMD_DEFINE result, params ReadOnlySpan<long> args)
    {
        var packet = pool.NewPacket((ushort)GAME_PACKET_LIST.PE_WORLD_CLIENT_TO_CLIENT_SC)!;
        var body = (PDWorldClientToClientSC)packet.Data;
        body.Cmd = (int)result;
        for (byte i = 0; i < args.Length; i++)
            body.SetArg_INT64(i, args[i]);
        outbox.Add(packet);
    }

    public void SendResult(PDWorldClientToClientSC.CMD_DEFINE result, string text) =>
        SendPacket<PDWorldClientToClientSC>(GAME_PACKET_LIST.PE_WORLD_CLIENT_TO_CLIENT_SC, body =>
        {
            body.Cmd = (int)result;
            body.StrArg.SetString(text);
        });

    public void Refuse(RefusalCode code) => SendPacket<PDError>(GAME_PACKET_LIST.PE_ERROR_SC, error => error.Error = (int)code);

    public void Close(string reason) => EndReason ??= reason;

    /// <summary>Removes the answers of a refused request: all from this index on.</summary>
    internal void RemoveAnswers(int firstIndex)
    {
        foreach (var packet in outbox.Skip(firstIndex))
            packet.QuickDispose();
        outbox.RemoveRange(firstIndex, outbox.Count - firstIndex);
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
