/*
 * Joins two ends inside one process: each end's Write fills the other's inbox, and Read empties
 * its own.
 */
namespace ClientNet.Network;

/// <summary>One end of a connection inside the process.</summary>
public sealed class MemoryLink : IByteLink
{
    private const int MaxBuffers = 128;

    private readonly SocketBufferQueue inbox = new(NET_IO_TYPE.IO_RECV, MaxBuffers, 1);
    private MemoryLink otherEnd;
    private bool isClosed;

    /// <summary>
    /// Points to itself only until CreatePair crosses the two ends.
    /// </summary>
    private MemoryLink() => otherEnd = this;

    public bool? IsOpen => true;

    public static (MemoryLink Client, MemoryLink Server) CreatePair()
    {
        var client = new MemoryLink();
        var server = new MemoryLink();
        client.otherEnd = server;
        server.otherEnd = client;
        return (client, server);
    }

    public int Read(Span<byte> to)
    {
        if (inbox.GetUnReadSize() > 0)
            return inbox.Read(to);
        // Reached only with an empty inbox, so bytes written before the other end closed are still
        // read before -1.
        return otherEnd.isClosed ? -1 : 0;
    }

    public int Write(ReadOnlySpan<byte> from) => otherEnd.inbox.Write(from);

    public void Dispose() => isClosed = true;
}
