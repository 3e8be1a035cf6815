using System.Buffers.Binary;

namespace ClientNet.Network;

/// <summary>What stands before the body of a packet: a marker, whether the rest is masked, then id, form and size of the body, and a running number.</summary>
internal readonly record struct FrameHead(bool IsMasked, ushort PacketID, int Mode, int Size, ushort Index)
{
    public const int Length = 10;

    /// <summary>The part that a mask covers.</summary>
    public const int MaskedFrom = 4;

    /// <summary>The form of a body that <see cref="ClientLogic.Common.Base.QCompress"/> has shortened; 0 is as written.</summary>
    public const int Compressed = 2;

    public static ReadOnlySpan<byte> Marker => "$$$"u8;

    public void Write(Span<byte> to)
    {
        Marker.CopyTo(to);
        to[3] = IsMasked ? (byte)1 : (byte)0;
        BinaryPrimitives.WriteUInt32LittleEndian(to[4..], (uint)PacketID << 20 | (uint)Mode << 18 | (uint)Size);
        BinaryPrimitives.WriteUInt16LittleEndian(to[8..], Index);
    }

    public static FrameHead Read(ReadOnlySpan<byte> from)
    {
        var head = BinaryPrimitives.ReadUInt32LittleEndian(from[4..]);
        return new(from[3] == 1, (ushort)(head >> 20), (int)(head >> 18 & 3), (int)(head & (1 << 18) - 1), BinaryPrimitives.ReadUInt16LittleEndian(from[8..]));
    }
}
