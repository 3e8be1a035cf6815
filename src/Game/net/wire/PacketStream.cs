using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace ClientNet.Network;

/// <summary>
/// Reads and writes the bytes of the game protocol, little-endian, over a buffer that its user supplies. A read past the
/// end takes nothing and fails the stream until the next <c>Init</c>; a write that does not fit is left out.
/// </summary>
public sealed partial class PacketStream
{
    private byte[] buffer = [];
    private int start;
    private int end;
    private int readPosition;
    private int writePosition;
    private bool hasFailed;

    /// <summary>Whether a write did not fit, so that what was written is not whole.</summary>
    public bool HasOverflowed { get; private set; }

    /// <summary>Starts anew: the first <paramref name="maxSize"/> bytes are the room to write in, or the bytes to read.</summary>
    public void Init(byte[] buffer, int maxSize) => Init(buffer, 0, maxSize);

    /// <summary>Starts anew with room that begins at an offset.</summary>
    public void Init(byte[] buffer, int offset, int maxSize)
    {
        this.buffer = buffer;
        start = Math.Clamp(offset, 0, buffer.Length);
        end = start + Math.Clamp(maxSize, 0, buffer.Length - start);
        readPosition = start;
        writePosition = start;
        hasFailed = false;
        HasOverflowed = false;
    }

    public int GetReadSize() => readPosition - start;

    public int GetWriteSize() => writePosition - start;

    /// <summary>Whether no read has failed.</summary>
    public bool IsSuccess() => !hasFailed;

    public bool Write(ReadOnlySpan<byte> bytes)
    {
        if (!CheckRoom(bytes.Length))
            return false;
        bytes.CopyTo(buffer.AsSpan(writePosition));
        writePosition += bytes.Length;
        return true;
    }

    /// <summary>Fills all of <paramref name="bytes"/>, or leaves them as they are.</summary>
    public bool Read(Span<byte> bytes)
    {
        if (!CheckLeft(bytes.Length))
            return false;
        buffer.AsSpan(readPosition, bytes.Length).CopyTo(bytes);
        readPosition += bytes.Length;
        return true;
    }

    /// <summary>Room for plain fields in a row, or a null reference. PERF: one check for all of them.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public ref byte Claim(int count)
    {
        if (!CheckRoom(count))
            return ref Unsafe.NullRef<byte>();
        ref var firstByte = ref Unsafe.Add(ref MemoryMarshal.GetArrayDataReference(buffer), writePosition);
        writePosition += count;
        return ref firstByte;
    }

    /// <summary>The bytes of plain fields in a row, or a null reference. PERF: one check for all of them.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public ref byte Take(int count)
    {
        if (!CheckLeft(count))
            return ref Unsafe.NullRef<byte>();
        ref var firstByte = ref Unsafe.Add(ref MemoryMarshal.GetArrayDataReference(buffer), readPosition);
        readPosition += count;
        return ref firstByte;
    }

    /// <summary>Whether that many bytes fit. If not, the stream has overflowed.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private bool CheckRoom(int count)
    {
        if (!hasFailed && count <= end - writePosition)
            return true;
        HasOverflowed = true;
        return false;
    }

    /// <summary>Whether that many bytes are left to read. If not, the stream has failed.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private bool CheckLeft(int count)
    {
        if (!hasFailed && (uint)count <= (uint)(end - readPosition))
            return true;
        hasFailed = true;
        return false;
    }
}
