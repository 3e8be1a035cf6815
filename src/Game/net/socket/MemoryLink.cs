namespace ClientNet.Network;

/// <summary>One end of a connection inside the process.</summary>
public sealed class MemoryLink : IByteLink
{
    private const int MaxBuffers = 128;

    private readonly SocketBufferQueue inbox = new(NET_IO_TYPE.IO_RECV, MaxBuffers, 1);
    private MemoryLink other;
    private bool isClosed;

    private MemoryLink() => other = this;

    public bool? IsOpen => true;

    public static (MemoryLink Client, MemoryLink Server) CreatePair()
    {
        var client = new MemoryLink();
        var server = new MemoryLink();
        client.other = server;
        server.other = client;
        return (client, server);
    }

    public int Read(Span<byte> to)
    {
        if (inbox.GetUnReadSize() > 0)
            return inbox.Read(to);
        return other.isClosed ? -1 : 0;
    }

    public int Write(ReadOnlySpan<byte> from) => other.inbox.Write(from);

    public void Dispose() => isClosed = true;
}
