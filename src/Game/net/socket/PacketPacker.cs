using ClientLogic.Common.Base;

namespace ClientNet.Network;

/// <summary>Turns packets into the frames of one connection.</summary>
public sealed partial class PacketPacker
{
    private const int MinBytesToCompress = 5;
    private const int MaxBytesToCompress = 2047;

    private readonly PacketStream stream = new();
    private readonly byte[] frame = new byte[FrameHead.Length + NetDefine.MAX_PACKET_SIZE - 1];
    private readonly byte[] compressed = new byte[2 * MaxBytesToCompress];
    private ushort index;

    /// <summary>The key that masks packets from now on; empty for no mask.</summary>
    public byte[] Key { get; set; } = [];

    /// <summary>Whether small bodies are compressed.</summary>
    public bool EnableCompress { get; set; } = NetDefine.AllowCompress;

    public long CompressTotalSize { get; internal set; }

    public long CompressSavedSize { get; internal set; }

    /// <summary>Prepares a new connection, which begins without a key and with number 0.</summary>
    public void CleanUp()
    {
        Key = [];
        index = 0;
    }

    /// <summary>
    /// Packs a packet into a frame, which is valid until the next one is packed. It is empty when the packet is too large.
    /// </summary>
    public ReadOnlySpan<byte> Pack(Packet packet)
    {
        Pack_NoCache_MT(frame, frame.Length, packet, GetMask(), out var size);
        return frame.AsSpan(0, size);
    }

    /// <summary>
    /// Packs a packet into the first <paramref name="maxSize"/> bytes of a buffer. The size is 0 when the packet is too large.
    /// </summary>
    public byte[] Pack_NoCache_MT(byte[] buffer, int maxSize, Packet packet, byte mask, out int bufSize)
    {
        bufSize = 0;
        stream.Init(buffer, FrameHead.Length, maxSize - FrameHead.Length);
        packet.Write(stream);
        if (stream.HasOverflowed)
        {
            Debug.LogError($"Packet {packet.PacketID} is too large to be sent.");
            return buffer;
        }

        // The size is that of the written bytes: GetSize of a body counts bools differently.
        var size = CompressBody(buffer, packet.PacketID, stream.GetWriteSize(), out var mode);
        var number = TakeFrameNumber();
        FrameHead.Write(buffer, mask, packet.PacketID, mode, size, number);
        EncBuf(buffer, FrameHead.Length - FrameHead.MaskedPartOffset, FrameHead.MaskedPartOffset, mask, useEncSendIndex: false, number);
        EncBuf(buffer, size, FrameHead.Length, mask, useEncSendIndex: true, number);
        bufSize = FrameHead.Length + size;
        return buffer;
    }

    /// <summary>1 while there is a key, else 0.</summary>
    public byte GetMask() => Key.Length > 0 ? (byte)1 : (byte)0;

    /// <summary>Masks bytes from an offset on, if <paramref name="mask"/> is 1.</summary>
    /// <param name="useEncSendIndex">Whether the number of the frame masks them too, as it does for a body.</param>
    public void EncBuf(byte[] buffer, int size, int offset, byte mask, bool useEncSendIndex, ushort frameNumber)
    {
        if (mask != 1)
            return;
        if (useEncSendIndex)
            FrameMask.ApplyToBody(buffer.AsSpan(offset, size), Key, frameNumber);
        else
            FrameMask.Apply(buffer.AsSpan(offset, size), Key);
    }

    /// <summary>Takes the number for the next frame. After 65,535 the numbers begin again at 0.</summary>
    private ushort TakeFrameNumber()
    {
        var number = index;
        index++;
        return number;
    }

    /// <summary>Compresses the body if its size is suitable, and returns its new size.</summary>
    private int CompressBody(byte[] frame, ushort packID, int size, out COMPRESS_MODE mode)
    {
        CompressTotalSize += FrameHead.Length + size;
        mode = COMPRESS_MODE.CM_DISABLE;
        var hasSuitableSize = size >= MinBytesToCompress && FrameHead.Length + size <= MaxBytesToCompress;
        if (!EnableCompress || !hasSuitableSize || PacketPool.IsDisablePacketCompress(packID))
            return size;
        mode = COMPRESS_MODE.CM_MERGE_SAME_CHAR;
        var compressedSize = QCompress.Compress(frame.AsSpan(FrameHead.Length, size), compressed);
        compressed.AsSpan(0, compressedSize).CopyTo(frame.AsSpan(FrameHead.Length));
        CompressSavedSize += size - compressedSize;
        return compressedSize;
    }
}
