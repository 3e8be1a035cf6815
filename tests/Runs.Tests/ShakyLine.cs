using ClientLogic.NetPacket;
using ClientNet.Common.Collection;
using ClientNet.Network;
using Engine;
using Character = LocalServer.Character;

namespace Screens.Tests;

/// <summary>
/// A line that breaks twice at each kind of request that changes what the
/// server keeps of the player: first the request does not arrive, the
/// next time its answer does not. It finds these by itself: each request goes to the server alone, and the player is looked at before and
/// after it.
/// </summary>
public sealed class ShakyLine(Func<Character?> player)
{
    /// <summary>Seconds in which a request must have come again.</summary>
    private const double Patience = 10;

    private readonly List<Break> breaks = [];
    private readonly Func<Character?> player = player;

    /// <summary>Off: the line holds.</summary>
    public bool IsShaky { get; set; }

    /// <summary>The kinds of requests at which it broke.</summary>
    public IEnumerable<string> Kinds => breaks.Select(static outage => outage.Kind).Distinct();

    /// <summary>What never arrived, or counted twice.</summary>
    public IEnumerable<string> Wrong => breaks.Where(static outage => !outage.HasArrived || outage.Effects > 1)
        .Select(static outage => $"{outage.Kind} {(outage.HasArrived ? $"counts {outage.Effects} times" : "never arrives")} after its {(outage.IsHeard ? "answer" : "request")} was lost");

    public IByteLink Over(IByteLink link) => new Link(this, link);

    private static string Name(Packet packet) => packet.Data is PDClientToWorldClientCS command
        ? $"{(PDClientToWorldClientCS.CMD_DEFINE)command.Cmd}{(command.Cmd == (int)PDClientToWorldClientCS.CMD_DEFINE.CMD_GAME_OPTION ? $"/{(ClientLogic.GameCommon.GAME_BEHAVIOR_TYPE)command.GetArg(0)}" : command.Cmd is 35 or 69 ? $"/{command.GetArg(0)}" : "")}"
        : ((GAME_PACKET_LIST)packet.PacketID).ToString();

    /// <summary>What the server keeps, but for its own count of what it has heard.</summary>
    private static List<(ICustomArray Record, byte[] Bytes)> Records(Character player) =>
        [.. typeof(Character).GetProperties().Where(static part => part.Name != nameof(Character.Heard))
            .Select(part => part.GetValue(player)).OfType<ICustomArray>()
            .Select(static record => (record, Bytes(record.Write)))];

    private static byte[] Bytes(Action<PacketStream> write)
    {
        var stream = new PacketStream();
        var buffer = new byte[1 << 17];
        stream.Init(buffer, buffer.Length);
        write(stream);
        return buffer[..stream.GetWriteSize()];
    }

    private sealed record Break(string Kind, bool IsHeard, byte[] Request, double Time)
    {
        public bool HasArrived { get; set; } = IsHeard;

        public int Effects { get; set; }
    }

    private sealed class Link(ShakyLine line, IByteLink link) : IByteLink
    {
        private readonly SocketBufferQueue written = new(NET_IO_TYPE.IO_RECV, 1000, 1);
        private readonly PacketParser parser = new(new());
        private readonly PacketPacker packer = new();
        private readonly Queue<Packet> waiting = [];
        private (string Kind, byte[] Body, Character Player, List<(ICustomArray Record, byte[] Bytes)> Before)? sent;
        private bool isBroken;

        public bool? IsOpen => link.IsOpen;

        /// <summary>The client looks here once a frame, and the server has had its turn since the last time.</summary>
        public int Read(Span<byte> to)
        {
            if (sent is { } request)
            {
                sent = null;
                Judge(request.Kind, request.Body, request.Player, request.Before);
            }

            if (isBroken)
                return -1;
            while (sent is null && waiting.TryDequeue(out var packet))
            {
                if (line.IsShaky && packet.ReceiverType != PACKET_RECEIVER_TYPE.PRT_GATE && line.player() is { } player)
                    sent = (Name(packet), Bytes(packet.Data.Write), player, Records(player));
                link.Write(packer.Pack(packet));
            }

            return link.Read(to);
        }

        public int Write(ReadOnlySpan<byte> from)
        {
            written.Write(from);
            while (written.GetUnReadSize() > 0 && parser.CopyFrom(written))
                while (parser.Next() is { } packet)
                    waiting.Enqueue(packet);
            return from.Length;
        }

        public void Dispose() => link.Dispose();

        private void Judge(string kind, byte[] body, Character player, List<(ICustomArray Record, byte[] Bytes)> before)
        {
            if (player != line.player()) // he has left the world
                return;
            var earlier = line.breaks.Find(outage =>
                outage.Kind == kind && outage.Request.AsSpan().SequenceEqual(body) && GameTime.RealNow - outage.Time < Patience);
            earlier?.HasArrived = true;
            if (Records(player).Zip(before).All(static pair => pair.First.Bytes.AsSpan().SequenceEqual(pair.Second.Bytes)))
                return;
            if (earlier is not null)
            {
                earlier.Effects++;
                return;
            }

            var times = line.breaks.Count(outage => outage.Kind == kind);
            if (times == 2)
                return;
            isBroken = true;
            line.breaks.Add(new(kind, times == 1, body, GameTime.RealNow) { Effects = times });
            if (times == 1)
                return;

            // It never arrived.
            var stream = new PacketStream();
            foreach (var (record, bytes) in before)
            {
                stream.Init(bytes, bytes.Length);
                record.CleanUp();
                record.Read(stream);
            }

            player.Heard.Packets--;
        }
    }
}
