namespace ClientNet.Network;

public sealed partial class ClientSocket
{
    private long compressTotalSize2, compressSavedSize2;

    public static SOCKET_CLASS_TYPE GetClassType() => SOCKET_CLASS_TYPE.SC_CLIENT;

    public uint GetSocketID() => socketID;

    /// <summary>How a connection that is being made stands: 1 it is there, 0 it failed or nobody wanted one, -1 nobody knows yet.</summary>
    public int OnCheckConnectResult() => link is null ? 0 : link.IsOpen switch
    {
        true => 1,
        false => 0,
        null => -1,
    };

    public byte GetMask() => packer.GetMask();

    /// <inheritdoc cref="PacketPacker.EncBuf"/>
    public void EncBuf(byte[] pack_head, int total_size, int offset, byte mask, bool use_enc_send_idx, ushort send_idx) =>
        packer.EncBuf(pack_head, total_size, offset, mask, use_enc_send_idx, send_idx);

    public void SetEnableCompress(bool is_enable) => packer.EnableCompress = is_enable;

    public bool IsEnableCompress() => packer.EnableCompress;

    /// <summary>Bytes of all frames, and how many of them did not have to travel.</summary>
    public long GetCompressTotalSize() => packer.CompressTotalSize;

    public long GetCompressSavedSize() => packer.CompressSavedSize;

    /// <summary>Counts bytes in that were packed elsewhere.</summary>
    public void IncCompressTotalSize(long size) => packer.CompressTotalSize += size;

    public void IncCompressSavedSize(long size) => packer.CompressSavedSize += size;

    /// <summary>A second count, which is left to others: no frame is added to it.</summary>
    public long GetCompressTotalSize2() => compressTotalSize2;

    public long GetCompressSavedSize2() => compressSavedSize2;

    public void IncCompressTotalSize2(long size) => compressTotalSize2 += size;

    public void IncCompressSavedSize2(long size) => compressSavedSize2 += size;

    // Nothing is waited for: whatever goes wrong shows when something is read or sent.

    public bool ProcSelect() => true;

    public bool ProcException() => true;
}
