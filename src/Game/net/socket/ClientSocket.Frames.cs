using System.Buffers.Binary;

namespace ClientNet.Network;

/// <summary>How packets are packed for this connection.</summary>
public sealed partial class ClientSocket
{
    /// <summary>Whether a marker stands before each packet that is sent: that depends on the socket's id.</summary>
    public bool SendDataHasSplitChar() =>
        (ushort)socketID is >= (ushort)NetDefine.SplitSendData_BeginSocketID and < (ushort)NetDefine.SplitSendData_EndSocketID;

    /// <summary>The same for what comes in.</summary>
    private bool RecvDataHasSplitChar() =>
        (ushort)socketID is >= (ushort)NetDefine.SplitRecvData_BeginSocketID and < (ushort)NetDefine.SplitRecvData_EndSocketID;

    /// <summary>Masks all that is sent from now on, until the connection ends.</summary>
    public void SetSecretKey(CustomArrayValue<byte> secretKey) => packer.Key = secretKey.AsSpan().ToArray();

    /// <summary>The id with the size below it.</summary>
    public static uint PacketHead(uint packID, uint packsize) => packsize + (packID << NetDefine.MAX_PACKET_ID_OFFSET);

    /// <summary>The form of a body as it is added to its size.</summary>
    public static int PacketCompressMode(COMPRESS_MODE mode) => (int)mode * (int)NetDefine.PACKET_SIZE_LIMIT;

    /// <summary>
    /// Reads a head from behind its marker: whether the rest is masked, then as <see cref="UnPackHeader"/>, then the running number.
    /// </summary>
    public static void DecHeader(ReadOnlySpan<byte> header, out byte mask, out ushort packID, out uint packSize, out ushort packIdx)
    {
        mask = header[0];
        UnPackHeader(BinaryPrimitives.ReadUInt32LittleEndian(header[NetDefine.PACKET_MASK_LEN..]), out packID, out packSize);
        packIdx = BinaryPrimitives.ReadUInt16LittleEndian(header[(NetDefine.PACKET_MASK_LEN + sizeof(uint))..]);
    }

    /// <summary>The size still has the form of the body in it.</summary>
    public static void UnPackHeader(uint headVal, out ushort packID, out uint packSize)
    {
        packID = (ushort)(headVal >> NetDefine.MAX_PACKET_ID_OFFSET);
        packSize = headVal & NetDefine.MAX_PACKET_ID_FLAG;
    }
}
