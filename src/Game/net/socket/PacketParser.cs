using ClientLogic.Common.Base;

namespace ClientNet.Network;

/// <summary>
/// Cuts the bytes that one connection receives into packets. Bytes that make no sense lead to a <see cref="Fault"/>, after which
/// the connection cannot be read any further.
/// </summary>
public sealed class PacketParser(PacketPool pool, int maxBody = NetDefine.MAX_PACKET_SIZE)
{
    private readonly PacketStream stream = new();
    private readonly PacketParseBuffer received = new(FrameHead.Length + maxBody + NetDefine.SOCKET_BUF_SIZE);
    private byte[]? decompressed;

    /// <summary>The key with which the other side masks its frames. Only a server has one.</summary>
    public byte[] Key { get; set; } = [];

    /// <summary>Whether each packet begins with a marker. Without one nothing may stand between two packets.</summary>
    public bool HasSplitChars { get; set; } = true;

    /// <summary>Why the bytes make no sense, or null.</summary>
    public string? Fault { get; private set; }

    /// <summary>The kind of fault, with the packet and its size; null when no packet has begun.</summary>
    public (NET_EVENT_LIST Event, ushort PacketID, int Size)? FaultyPacket { get; private set; }

    /// <summary>Prepares a new connection.</summary>
    public void CleanUp()
    {
        received.CleanUp();
        Key = [];
        Fault = null;
        FaultyPacket = null;
    }

    /// <summary>Takes as many of the received bytes as there is room for; false when there is no room.</summary>
    public bool CopyFrom(SocketBufferQueue queue) => received.CopyFrom(queue);

    /// <summary>The next whole packet, or null when more bytes are needed or there is a fault.</summary>
    public Packet? Next()
    {
        if (Fault is not null)
            return null;
        if (!received.HasPacketID() && !ReadHead())
            return null;
        var id = received.PacketID;
        var size = received.PacketSize;
        if (!pool.IsRegister(id))
            return Fail(NET_EVENT_LIST.EV_PACKET_ID_ERROR, id, size, $"there is no packet {id}");
        if (size >= maxBody)
            return Fail(NET_EVENT_LIST.EV_PACKET_ID_ERROR, id, size, $"packet {id} announces {size} bytes");
        if (received.GetUnReadSize() < size)
        {
            received.Fix(size - received.GetUnReadSize());
            return null;
        }

        var bodySize = DecodeBody(size);
        var packet = pool.NewPacket(id)!;
        var error = ReadBody(packet, bodySize);
        received.OnRead(size);
        received.ResetPacket();
        if (error is null)
            return packet;
        packet.QuickDispose();
        return Fail(NET_EVENT_LIST.EV_RECV_ERROR_PACKET, id, bodySize, $"packet {id} of {bodySize} bytes {error}");
    }

    /// <summary>Reads the head of the next packet, and skips bytes before its marker. False when the head is not complete yet.</summary>
    private bool ReadHead()
    {
        var start = HasSplitChars ? received.Unread.IndexOf(NetDefine.SplitChars) : 0;
        var length = HasSplitChars ? FrameHead.Length : NetDefine.PACKET_HEADER_LEN;
        if (start < 0 && received.GetUnReadSize() > maxBody)
            Fail($"no packet begins within {received.GetUnReadSize()} bytes");
        received.OnRead(Math.Max(start, 0));
        if (start < 0 || received.GetUnReadSize() < length)
        {
            received.Fix(length);
            return false;
        }

        var head = received.Unread[..length][^NetDefine.PACKET_HEADER_LEN..];
        if (head[0] == 1)
            FrameMask.Apply(head[NetDefine.PACKET_MASK_LEN..], Key);
        FrameHead.DecHeader(head, received);
        received.OnRead(length);
        return true;
    }

    /// <summary>Removes the mask of the body, decompresses it, and returns its size then.</summary>
    private int DecodeBody(int size)
    {
        var body = received.Unread[..size];
        if (received.PacketMask == 1 && Key.Length > 0)
            FrameMask.ApplyToBody(body, Key, received.PacketIdx);
        if (received.CompressMode is not (COMPRESS_MODE.CM_SHORT or COMPRESS_MODE.CM_MERGE_SAME_CHAR))
        {
            received.Open(stream, size);
            return size;
        }

        decompressed ??= new byte[2 * maxBody];
        var bodySize = received.CompressMode == COMPRESS_MODE.CM_SHORT
            ? QCompress.Decompress_Short(body, decompressed, [])
            : QCompress.Decompress(body, decompressed);
        stream.Init(decompressed, bodySize);
        return bodySize;
    }

    private string? ReadBody(Packet packet, int size)
    {
        try
        {
            packet.Read(stream);
        }
        catch (Exception e)
        {
            // Any exception counts: a body that cannot be read must end this connection only, not the game.
            return $"cannot be read: {e}";
        }

        return stream.IsSuccess() && stream.GetReadSize() == size ? null : $"ends at {stream.GetReadSize()}";
    }

    private Packet? Fail(NET_EVENT_LIST kind, ushort id, int size, string reason)
    {
        FaultyPacket = (kind, id, size);
        Fail(reason);
        return null;
    }

    private void Fail(string reason)
    {
        Fault = reason;
        received.CleanUp();
    }
}
