using ClientLogic.Common.Base;

namespace ClientNet.Network;

/// <summary>Turns packets into the frames of one connection.</summary>
public sealed class PacketPacker
{
    private const int ShortestToCompress = 5;
    private const int LongestToCompress = 2047;

    private readonly PacketStream stream = new();
    private readonly byte[] frame = new byte[FrameHead.Length + NetDefine.MAX_PACKET_SIZE - 1];
    private readonly byte[] compressed = new byte[2 * LongestToCompress];
    private ushort index;

    /// <summary>Masks what is packed from now on; empty for no mask.</summary>
    public byte[] Key { get; set; } = [];

    /// <summary>Whether small bodies are shortened.</summary>
    public bool EnableCompress { get; set; } = NetDefine.AllowCompress;

    public long CompressTotalSize { get; private set; }

    public long CompressSavedSize { get; private set; }

    /// <summary>A new connection begins: without a key, and with number 0.</summary>
    public void CleanUp()
    {
        Key = [];
        index = 0;
    }

    /// <summary>The frame, good until the next one is packed. Empty when the packet is too large.</summary>
    public ReadOnlySpan<byte> Pack(Packet pack)
    {
        stream.Init(frame, FrameHead.Length, frame.Length);
        pack.Write(stream);
        if (stream.Overflowed)
        {
            Debug.LogError($"Packet {pack.PacketID} is too large to be sent.");
            return [];
        }

        // The size is that of the bytes: what a body declares differs by its bools.
        var size = OnPack(pack.PacketID, stream.GetWriteSize(), out var mode);
        var number = IncSendPacketIndex();
        FrameHead.Write(frame, Key.Length > 0, pack.PacketID, mode, size, number);
        if (Key.Length > 0)
        {
            FrameMask.Apply(frame.AsSpan(FrameHead.MaskedFrom..FrameHead.Length), Key);
            FrameMask.ApplyToBody(frame.AsSpan(FrameHead.Length, size), Key, number);
        }

        return frame.AsSpan(0, FrameHead.Length + size);
    }

    /// <summary>The number of the next frame. After the last one it begins again.</summary>
    private ushort IncSendPacketIndex() => index++;

    /// <summary>Shortens the body where that may help, and gives its size then.</summary>
    private int OnPack(ushort pack_id, int size, out COMPRESS_MODE mode)
    {
        CompressTotalSize += FrameHead.Length + size;
        mode = COMPRESS_MODE.CM_DISABLE;
        if (!EnableCompress || size < ShortestToCompress || FrameHead.Length + size > LongestToCompress || PacketPool.IsDisablePacketCompress(pack_id))
            return size;
        mode = COMPRESS_MODE.CM_MERGE_SAME_CHAR;
        var shorter = QCompress.Compress(frame.AsSpan(FrameHead.Length, size), compressed);
        compressed.AsSpan(0, shorter).CopyTo(frame.AsSpan(FrameHead.Length));
        CompressSavedSize += size - shorter;
        return shorter;
    }
}
