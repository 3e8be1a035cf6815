using System.Buffers.Binary;

namespace ClientNet.Network;

/// <summary>The form in which the body of a packet is sent.</summary>
public enum COMPRESS_MODE
{
    /// <summary>Not compressed.</summary>
    CM_DISABLE,

    /// <summary>Reserved: no side sends this form.</summary>
    CM_SHORT,

    /// <summary>Compressed by <see cref="ClientLogic.Common.Base.QCompress"/>.</summary>
    CM_MERGE_SAME_CHAR,
}

/// <summary>
/// The head of a packet: a marker, whether the rest is masked, then id, form and size of the body, and a running number.
/// </summary>
internal static class FrameHead
{
    public const int Length = NetDefine.SPLIT_CHARS_LEN + NetDefine.PACKET_HEADER_LEN;

    /// <summary>Where the part of the head begins that a mask covers.</summary>
    public const int MaskedPartOffset = NetDefine.SPLIT_CHARS_LEN + NetDefine.PACKET_MASK_LEN;

    private const int NumberOffset = MaskedPartOffset + sizeof(uint);

    public static void Write(Span<byte> to, byte mask, ushort id, COMPRESS_MODE mode, int size, ushort index)
    {
        NetDefine.SplitChars.CopyTo(to);
        to[NetDefine.SPLIT_CHARS_LEN] = mask;
        BinaryPrimitives.WriteUInt32LittleEndian(to[MaskedPartOffset..],
            ClientSocket.PacketHead(id, (uint)(size + ClientSocket.PacketCompressMode(mode))));
        BinaryPrimitives.WriteUInt16LittleEndian(to[NumberOffset..], index);
    }

    /// <summary>Reads what stands behind the marker.</summary>
    public static void DecHeader(ReadOnlySpan<byte> from, PacketParseBuffer to)
    {
        ClientSocket.DecHeader(from, out var mask, out var id, out var size, out var index);
        to.PacketMask = mask;
        to.PacketID = id;
        to.CompressMode = (COMPRESS_MODE)(size / NetDefine.PACKET_SIZE_LIMIT);
        to.PacketSize = (int)(size % NetDefine.PACKET_SIZE_LIMIT);
        to.PacketIdx = index;
    }
}
