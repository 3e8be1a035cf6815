namespace ClientNet.Network;

/// <summary>How packets are packed for this connection.</summary>
public sealed partial class ClientSocket
{
    /// <summary>Masks all that is sent from now on, until the connection ends.</summary>
    public void SetSecretKey(CustomArrayValue<byte> secret_key) => packer.Key = secret_key.AsSpan().ToArray();

    /// <summary>1 while there is a key, else 0.</summary>
    public byte GetMask() => packer.Key.Length > 0 ? (byte)1 : (byte)0;

    public void SetEnableCompress(bool is_enable) => packer.EnableCompress = is_enable;

    public bool IsEnableCompress() => packer.EnableCompress;

    /// <summary>Bytes of all frames, and how many of them did not have to travel.</summary>
    public long GetCompressTotalSize() => packer.CompressTotalSize;

    public long GetCompressSavedSize() => packer.CompressSavedSize;

    /// <summary>The id with the size below it.</summary>
    public static uint PacketHead(uint pack_id, uint packsize) => packsize + (pack_id << NetDefine.MAX_PACKET_ID_OFFSET);

    /// <summary>The form of a body as it is added to its size.</summary>
    public static int PacketCompressMode(COMPRESS_MODE mode) => (int)mode * (int)NetDefine.PACKET_SIZE_LIMIT;

    /// <summary>The size still has the form of the body in it.</summary>
    public static void UnPackHeader(uint head_val, out ushort pack_id, out uint pack_size) =>
        (pack_id, pack_size) = ((ushort)(head_val >> NetDefine.MAX_PACKET_ID_OFFSET), head_val & NetDefine.MAX_PACKET_ID_FLAG);
}
