using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace ClientNet.Network;

/// <summary>What a pass does with the fields of a record.</summary>
public enum DeltaStep
{
    /// <summary>Flags the fields that differ from the other record.</summary>
    Mark,

    /// <summary>Takes the flagged fields of the other record.</summary>
    Copy,
    Size,
    Read,
    Write,
}

/// <summary>
/// One pass over the fields of a record of which only the flagged ones are sent. The record lists its fields once, each with its
/// flag and the same field of another record, and the step says what happens to them.
/// </summary>
public ref struct DeltaPass(DeltaStep step, CustomBitArray flags, PacketStream? stream = null)
{
    /// <summary>The bytes of the flagged fields passed so far.</summary>
    public uint Size { get; private set; }

    public void Field<T>(int flag, ref T value, T other) where T : unmanaged =>
        Field(flag, new Span<T>(ref value), new ReadOnlySpan<T>(in other));

    public void Field<T>(int flag, scoped Span<T> value, scoped ReadOnlySpan<T> other) where T : unmanaged
    {
        if (step == DeltaStep.Mark)
            flags[flag] |= !MemoryMarshal.AsBytes(value).SequenceEqual(MemoryMarshal.AsBytes(other));
        if (!flags[flag])
            return;
        Size += (uint)(value.Length * Unsafe.SizeOf<T>());
        if (step == DeltaStep.Copy)
            other.CopyTo(value);
        else if (step == DeltaStep.Read)
            stream!.ReadArray(value);
        else if (step == DeltaStep.Write)
            stream!.WriteArray<T>(value);
    }
}
