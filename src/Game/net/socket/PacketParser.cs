using ClientLogic.Common.Base;

namespace ClientNet.Network;

/// <summary>
/// Cuts the bytes that one connection receives into packets. Whatever the other side sends, the worst that comes of it is
/// a <see cref="Fault"/>; the connection cannot be read any further then.
/// </summary>
public sealed class PacketParser(PacketPool pool, int maxBody = NetDefine.MAX_PACKET_SIZE)
{
    private readonly PacketStream stream = new();
    private readonly ByteQueue received = new(FrameHead.Length + maxBody + NetDefine.SOCKET_BUF_SIZE);
    private byte[]? plain;

    /// <summary>The key with which the other side masks its frames. Only a server has one.</summary>
    public byte[] Key { get; set; } = [];

    /// <summary>Why the bytes make no sense, or null.</summary>
    public string? Fault { get; private set; }

    /// <summary>A new connection begins.</summary>
    public void CleanUp()
    {
        received.Clear();
        Key = [];
        Fault = null;
    }

    /// <summary>Where the next bytes of the connection belong. <see cref="Received"/> says how many came.</summary>
    public Span<byte> Room() => received.Room(NetDefine.SOCKET_BUF_SIZE);

    public void Received(int count) => received.Added(count);

    /// <summary>The next whole packet, or null when more bytes are needed or there is a fault.</summary>
    public Packet? Next()
    {
        if (Fault is not null || !FindHead(out var head))
            return null;
        if (!pool.IsRegister(head.PacketID))
            return Fail($"there is no packet {head.PacketID}");
        if (head.Size >= maxBody)
            return Fail($"packet {head.PacketID} announces {head.Size} bytes");
        if (received.Count < FrameHead.Length + head.Size)
            return null;

        var size = OpenBody(head);
        var packet = pool.NewPacket(head.PacketID)!;
        var error = ReadBody(packet, size);
        received.Drop(FrameHead.Length + head.Size);
        if (error is null)
            return packet;
        packet.QuickDispose();
        return Fail($"packet {head.PacketID} of {size} bytes {error}");
    }

    /// <summary>Bytes before a marker are left out.</summary>
    private bool FindHead(out FrameHead head)
    {
        head = default;
        var start = received.Waiting.IndexOf(FrameHead.Marker);
        if (start < 0 && received.Count > maxBody)
            Fail($"no packet begins within {received.Count} bytes");
        if (start > 0)
            received.Drop(start);
        if (start < 0 || received.Count < FrameHead.Length)
            return false;

        Span<byte> bytes = stackalloc byte[FrameHead.Length];
        received.Waiting[..FrameHead.Length].CopyTo(bytes);
        if (bytes[3] == 1)
            FrameMask.Apply(bytes[FrameHead.MaskedFrom..], Key);
        head = FrameHead.Read(bytes);
        return true;
    }

    /// <summary>Makes the body readable and gives its size then.</summary>
    private int OpenBody(FrameHead head)
    {
        var body = received.Waiting.Slice(FrameHead.Length, head.Size);
        if (head.IsMasked && Key.Length > 0)
            FrameMask.ApplyToBody(body, Key, head.Index);
        if (head.Mode != FrameHead.Compressed)
        {
            received.Open(stream, FrameHead.Length, head.Size);
            return head.Size;
        }

        plain ??= new byte[2 * maxBody];
        var size = QCompress.Decompress(body, plain);
        stream.Init(plain, size);
        return size;
    }

    private string? ReadBody(Packet packet, int size)
    {
        try
        {
            packet.Data.Read(stream);
        }
        catch (Exception e)
        {
            // A body that trips over its content costs this connection, not the game.
            return $"cannot be read: {e}";
        }

        return stream.IsSuccess() && stream.GetReadSize() == size ? null : $"ends at {stream.GetReadSize()}";
    }

    private Packet? Fail(string why)
    {
        Fault = why;
        received.Clear();
        return null;
    }
}
