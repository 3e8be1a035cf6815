namespace ClientNet.Network;

/// <summary>The sizes and limits of the game protocol.</summary>
public static class NetDefine
{
    public const int MAX_CLIENT_PACKET_SIZE = 4096;

    /// <summary>The body of a packet is smaller than this.</summary>
    public const int MAX_PACKET_SIZE = 256_000;
    public const int MAX_PACKET_SIZE_HALF = MAX_PACKET_SIZE / 2;
    public const int MAX_BROADCAST_PACKET_SIZE = 1024;

    /// <summary>Ids are smaller than this.</summary>
    public const ushort MAX_PACKET_ID = 1024;

    /// <summary>
    /// The first number of a head: from bit 20 on it holds the packet's id, below that the form of the body, and in the lowest 18
    /// bits its size.
    /// </summary>
    public const int MAX_PACKET_ID_OFFSET = 20;
    public const uint MAX_PACKET_ID_FLAG = (1 << MAX_PACKET_ID_OFFSET) - 1;
    public const uint PACKET_SIZE_LIMIT = 1 << 18;

    /// <summary>A head is a marker, a byte for the mask, four for id and size, and two for the running number.</summary>
    public const int SPLIT_CHARS_LEN = 3;
    public const int PACKET_MASK_LEN = 1;
    public const int PACKET_HEADER_LEN = PACKET_MASK_LEN + 6;

    public const int SOCKET_BUF_SIZE = 8192;
    public const int SYSTEM_SOCKET_RECV_BUF_SIZE = 1 << 19;

    public const int CLIENT_MAX_SEND_BUF_NUM = 32;
    public const int CLIENT_MAX_RECV_BUF_NUM = 32;
    public const int CLIENT_RESERVE_SEND_BUF_NUM = 32;
    public const int CLIENT_RESERVE_RECV_BUF_NUM = 32;

    public const ushort MAX_SID_GROUP_NUM = 30;

    /// <summary>The low half of every socket id of the client.</summary>
    public const ushort MAX_SERVER_SOCKET_ID = 210;

    /// <summary>Sockets with an id from the first number up to, but not including, the last put a marker before each packet.</summary>
    public const uint SplitSendData_BeginSocketID = MAX_SERVER_SOCKET_ID, SplitSendData_EndSocketID = ushort.MaxValue;
    public const uint SplitRecvData_BeginSocketID = MAX_SERVER_SOCKET_ID, SplitRecvData_EndSocketID = ushort.MaxValue;

    /// <summary>The longest key that masks what the client sends.</summary>
    public const ushort MAX_ENC_NUM = 32;

    public static ReadOnlySpan<byte> SplitChars => "$$$"u8;

    /// <summary>Whether bodies may be compressed at all.</summary>
    public static bool AllowCompress => true;
}
