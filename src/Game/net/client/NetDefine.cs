namespace ClientNet.Network;

/// <summary>The measures of the game protocol.</summary>
public static class NetDefine
{
    /// <summary>The body of a packet is smaller than this.</summary>
    public const int MAX_PACKET_SIZE = 256_000;
    public const int MAX_PACKET_SIZE_HALF = MAX_PACKET_SIZE / 2;

    /// <summary>Ids are smaller than this.</summary>
    public const ushort MAX_PACKET_ID = 1024;

    public const int SOCKET_BUF_SIZE = 8192;

    /// <summary>The low half of every socket id of the client.</summary>
    public const ushort MAX_SERVER_SOCKET_ID = 210;

    /// <summary>The longest key that masks what the client sends.</summary>
    public const ushort MAX_ENC_NUM = 32;
}
