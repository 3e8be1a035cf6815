namespace ClientNet.Network;

/// <summary>Bytes that wait: added at the end, taken from the front, never more than a limit.</summary>
public sealed class ByteQueue(int limit)
{
    private byte[] bytes = [];
    private int start;
    private int end;

    public int Count => end - start;

    public Span<byte> Waiting => bytes.AsSpan(start, Count);

    /// <summary>False, and nothing is added, when it would exceed the limit.</summary>
    public bool Add(ReadOnlySpan<byte> more)
    {
        var room = Room(more.Length);
        if (room.Length < more.Length)
            return false;
        more.CopyTo(room);
        Added(more.Length);
        return true;
    }

    /// <summary>Free room at the end, as much as asked for if the limit allows it. <see cref="Added"/> says what was put there.</summary>
    public Span<byte> Room(int wanted)
    {
        if (bytes.Length - end < wanted)
        {
            var size = Math.Min(limit, Math.Max(Count + wanted, 2 * bytes.Length));
            var target = Count + wanted <= bytes.Length || size <= bytes.Length ? bytes : new byte[size];
            Waiting.CopyTo(target);
            (bytes, start, end) = (target, 0, Count);
        }

        return bytes.AsSpan(end);
    }

    public void Added(int count) => end += count;

    public void Drop(int count)
    {
        start += count;
        if (start == end)
            start = end = 0;
    }

    public void Clear() => start = end = 0;

    /// <summary>Lets a stream read some of the waiting bytes where they are.</summary>
    public void Open(PacketStream stream, int offset, int size) => stream.Init(bytes, start + offset, size);
}
