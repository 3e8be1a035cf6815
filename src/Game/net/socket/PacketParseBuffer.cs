namespace ClientNet.Network;

/// <summary>Collects received bytes until a packet is complete, and keeps the head of that packet once it has been read.</summary>
public sealed partial class PacketParseBuffer(int size = PacketParseBuffer.MAX_BUFFER_SIZE)
{
    /// <summary>Room for the largest packet and one more read.</summary>
    public const int MAX_BUFFER_SIZE =
        NetDefine.MAX_PACKET_SIZE + NetDefine.SPLIT_CHARS_LEN + NetDefine.PACKET_HEADER_LEN + NetDefine.SOCKET_BUF_SIZE;

    private byte[] Bytes => field ??= new byte[size];

    /// <summary>How many bytes are in the buffer.</summary>
    public int TotalLen { get; private set; }

    /// <summary>How many of these bytes have been read.</summary>
    public int ReadLen { get; private set; }

    public byte PacketMask { get; set; }

    /// <summary>The id of the packet whose head has been read; ushort.MaxValue when there is none.</summary>
    public ushort PacketID { get; set; } = ushort.MaxValue;

    public int PacketSize { get; set; }

    public ushort PacketIdx { get; set; }

    public COMPRESS_MODE CompressMode { get; set; }

    public Span<byte> Unread => Bytes.AsSpan(ReadLen, GetUnReadSize());

    public int GetUnReadSize() => TotalLen - ReadLen;

    public void OnRead(int readSize) => ReadLen += readSize;

    public bool HasPacketID() => ValueHelper.IS_VALID(PacketID);

    public void ResetPacket()
    {
        PacketID = ushort.MaxValue;
        PacketSize = 0;
        PacketIdx = 0;
        CompressMode = COMPRESS_MODE.CM_DISABLE;
    }

    public void CleanUp()
    {
        TotalLen = 0;
        ReadLen = 0;
        ResetPacket();
    }

    /// <summary>Takes as many bytes as there is room for; false when there is none.</summary>
    public bool CopyFrom(SocketBufferQueue queue)
    {
        if (TotalLen >= size)
            return false;
        TotalLen += queue.Read(Bytes.AsSpan(TotalLen));
        return true;
    }

    /// <summary>Moves the unread bytes to the start, if there is too little room for those that a packet still lacks.</summary>
    public void Fix(int missingBytes)
    {
        var hasRoom = missingBytes < size - TotalLen;
        var hasUnread = ReadLen < TotalLen;
        if (ReadLen == 0 || (hasRoom && hasUnread))
            return;
        Unread.CopyTo(Bytes);
        TotalLen = GetUnReadSize();
        ReadLen = 0;
    }

    /// <summary>Lets a stream read the next bytes where they are.</summary>
    public void Open(PacketStream stream, int length) => stream.Init(Bytes, ReadLen, length);
}
