/*
 * Compares, copies, measures and transfers int arrays under a bit array in which flag i belongs to
 * value i. The flags come from MarkChanges or, on the receiving side, from Read; values move only
 * where a flag is set. infoOf supplies the byte width of a slot, so Size, Read and Write must be
 * given the same lookup to agree on the packet.
 */
namespace ClientLogic.Data;

/// <summary>Sends only the marked ones of some numbered properties: the marks first, then each value in its width.</summary>
internal static class PropertyDelta
{
    public static void MarkChanges(CustomBitArray flags, ReadOnlySpan<int> values, ReadOnlySpan<int> oldValues)
    {
        // Each flag is assigned, so equal values also clear an old mark. oldValues must be at
        // least as long as values.
        for (var i = 0; i < values.Length; i++)
            flags[i] = values[i] != oldValues[i];
    }

    public static void Copy(CustomBitArray flags, ReadOnlySpan<int> from, Span<int> to)
    {
        for (var i = 0; i < from.Length; i++)
            if (flags[i])
                to[i] = from[i];
    }

    public static uint Size(CustomBitArray flags, Func<int, PropertyInfo?> infoOf)
    {
        var size = flags.GetPacketSize();
        // A slot without a row counts 0 bytes, as Write sends nothing for it.
        for (var i = 0; i < flags.GetMaxNum(); i++)
            if (flags[i])
                size += (uint)(infoOf(i)?.TypeSize ?? 0);
        return size;
    }

    /// <summary>Reads the marked values. Those of two bytes are signed, those of one byte are not.</summary>
    public static void Read(PacketStream stream, CustomBitArray flags, int[] values, Func<int, PropertyInfo?> infoOf)
    {
        flags.Read(stream);
        // A slot without a known width consumes nothing and keeps its value, which keeps the
        // reader in step with Write.
        for (var i = 0; i < values.Length; i++)
            if (flags[i])
                values[i] = infoOf(i)?.TypeSize switch
                {
                    4 => stream.ReadInt(),
                    2 => stream.ReadShort(),
                    1 => stream.ReadByte(),
                    _ => values[i],
                };
    }

    public static void Write(PacketStream stream, CustomBitArray flags, int[] values, Func<int, PropertyInfo?> infoOf)
    {
        flags.Write(stream);
        for (var i = 0; i < values.Length; i++)
        {
            if (!flags[i])
                continue;
            // Values must fit their width, since the casts can keep no more: -32768 to 32767 in
            // two bytes, 0 to 255 in one.
            switch (infoOf(i)?.TypeSize)
            {
                case 4: stream.Write(values[i]); break;
                case 2: stream.Write((short)values[i]); break;
                case 1: stream.Write((byte)values[i]); break;
            }
        }
    }
}
