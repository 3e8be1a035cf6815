using System.Buffers.Binary;

namespace ClientNet.Network;

/// <summary>How packets are packed for this connection.</summary>
public sealed partial class ClientSocket
{
    /// <summary>Whether a marker stands before each packet that is sent. It depends on the socket's id.</summary>
    public bool SendDataHasSplitChar() =>
        (ushort)socketID is >= (ushort)NetDefine.SplitSendData_BeginSocketID and < (ushort)NetDefine.SplitSendData_EndSocketID;

    /// <summary>Masks all that is sent from now on, until the connection ends.</summary>
    public void SetSecretKey(CustomArrayValue<byte> secretKey) => packer.Key = secretKey.AsSpan().ToArray();

    /// <summary>Puts the id of a packet and its size into one number.</summary>
    public static uint PacketHead(uint packID, uint packSize) => packSize + (packID << NetDefine.MAX_PACKET_ID_OFFSET);

    /// <summary>The number for the form of a body, which is added to its size.</summary>
    public static int PacketCompressMode(COMPRESS_MODE mode) => (int)mode * (int)NetDefine.PACKET_SIZE_LIMIT;

    /// <summary>
    /// Reads the head that follows the marker: whether the rest is masked, the id with the size, and the running number.
    /// </summary>
    public static void DecHeader(ReadOnlySpan<byte> header, out byte mask, out ushort packID, out uint packSize, out ushort packIndex)
    {
        mask = header[0];
        UnPackHeader(BinaryPrimitives.ReadUInt32LittleEndian(header[NetDefine.PACKET_MASK_LEN..]), out packID, out packSize);
        packIndex = BinaryPrimitives.ReadUInt16LittleEndian(header[(NetDefine.PACKET_MASK_LEN + sizeof(uint))..]);
    }

    /// <summary>Takes id and size apart. The size still includes the number for the form of the body.</summary>
    public static void UnPackHeader(uint header, out ushort packID, out uint packSize)
    {
        packID = (ushort)(header >> NetDefine.MAX_PACKET_ID_OFFSET);
        packSize = header & NetDefine.MAX_PACKET_ID_FLAG;
    }

    /// <summary>Whether a marker stands before each packet that is received. It depends on the socket's id.</summary>
    private bool RecvDataHasSplitChar() =>
        (ushort)socketID is >= (ushort)NetDefine.SplitRecvData_BeginSocketID and < (ushort)NetDefine.SplitRecvData_EndSocketID;
}
