using System.Buffers.Binary;

namespace ClientNet.Network;

/// <summary>How packets are packed for this connection.</summary>
public sealed partial class ClientSocket
{
    /// <summary>Whether a marker stands before each packet that is sent: that depends on the socket's id.</summary>
    public bool SendDataHasSplitChar() => (ushort)m_SocketID is >= (ushort)NetDefine.SplitSendData_BeginSocketID and < (ushort)NetDefine.SplitSendData_EndSocketID;

    /// <summary>The same for what comes in.</summary>
    private bool RecvDataHasSplitChar() => (ushort)m_SocketID is >= (ushort)NetDefine.SplitRecvData_BeginSocketID and < (ushort)NetDefine.SplitRecvData_EndSocketID;

    /// <summary>Masks all that is sent from now on, until the connection ends.</summary>
    public void SetSecretKey(CustomArrayValue<byte> secret_key) => packer.Key = secret_key.AsSpan().ToArray();

    /// <summary>The id with the size below it.</summary>
    public static uint PacketHead(uint pack_id, uint packsize) => packsize + (pack_id << NetDefine.MAX_PACKET_ID_OFFSET);

    /// <summary>The form of a body as it is added to its size.</summary>
    public static int PacketCompressMode(COMPRESS_MODE mode) => (int)mode * (int)NetDefine.PACKET_SIZE_LIMIT;

    /// <summary>Reads a head from behind its marker: whether the rest is masked, then as <see cref="UnPackHeader"/>, then the running number.</summary>
    public static void DecHeader(ReadOnlySpan<byte> header, out byte mask, out ushort pack_id, out uint pack_size, out ushort pack_idx)
    {
        mask = header[0];
        UnPackHeader(BinaryPrimitives.ReadUInt32LittleEndian(header[NetDefine.PACKET_MASK_LEN..]), out pack_id, out pack_size);
        pack_idx = BinaryPrimitives.ReadUInt16LittleEndian(header[(NetDefine.PACKET_MASK_LEN + sizeof(uint))..]);
    }

    /// <summary>The size still has the form of the body in it.</summary>
    public static void UnPackHeader(uint head_val, out ushort pack_id, out uint pack_size) =>
        (pack_id, pack_size) = ((ushort)(head_val >> NetDefine.MAX_PACKET_ID_OFFSET), head_val & NetDefine.MAX_PACKET_ID_FLAG);
}
