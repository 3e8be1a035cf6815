namespace ClientNet.Network;

/// <summary>One end of a connection inside the process.</summary>
public sealed class MemoryLink : IByteLink
{
    private const int Limit = 1 << 20;

    private readonly ByteQueue inbox = new(Limit);
    private MemoryLink other;
    private bool isClosed;

    private MemoryLink() => other = this;

    public static (MemoryLink Client, MemoryLink Server) Pair()
    {
        var (client, server) = (new MemoryLink(), new MemoryLink());
        (client.other, server.other) = (server, client);
        return (client, server);
    }

    public bool? IsOpen => true;

    public int Read(Span<byte> to)
    {
        if (inbox.Count == 0)
            return other.isClosed ? -1 : 0;
        var count = Math.Min(to.Length, inbox.Count);
        inbox.Waiting[..count].CopyTo(to);
        inbox.Drop(count);
        return count;
    }

    public int Write(ReadOnlySpan<byte> from)
    {
        var count = Math.Min(from.Length, Limit - other.inbox.Count);
        other.inbox.Add(from[..count]);
        return count;
    }

    public void Dispose() => isClosed = true;
}
