using ClientLogic.NetPacket;
using ClientNet.Network;

namespace Far;

/// <summary>Reads from what the game sends what it asks for, with the numbers that belong to it.</summary>
internal sealed class RequestReader
{
    private const int MostBuffers = 1000, Arguments = 6;

    private readonly SocketBufferQueue written = new(NET_IO_TYPE.IO_RECV, MostBuffers, 1);
    private readonly PacketParser parser = new(new());

    public List<string> Read(ReadOnlySpan<byte> bytes)
    {
        var requests = new List<string>();
        written.Write(bytes);
        while (written.GetUnReadSize() > 0 && parser.CopyFrom(written))
            while (parser.Next() is { } packet)
            {
                if (!IsForGate(packet))
                    requests.Add(Describe(packet));
                packet.QuickDispose();
            }

        return requests;
    }

    /// <summary>Whether a packet only keeps the connection alive.</summary>
    public static bool IsForGate(Packet packet) => packet.ReceiverType == PACKET_RECEIVER_TYPE.PRT_GATE;

    /// <summary>What a request asks for.</summary>
    public static string Describe(Packet packet) => packet.Data is PDClientToWorldClientCS command
        ? $"{(PDClientToWorldClientCS.CMD_DEFINE)command.Cmd}({string.Join(',', Enumerable.Range(0, Arguments).Select(i => command.GetArg((byte)i)))})"
        : $"{(GAME_PACKET_LIST)packet.PacketID}";
}
