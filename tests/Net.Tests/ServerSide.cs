namespace Net.Tests;

/// <summary>The other end of the client's connection: it says what a test likes, and hears what is asked.</summary>
internal sealed class ServerSide
{
    private readonly PacketPool pool = new();
    private readonly PacketPacker packer = new();
    private readonly SocketBufferQueue received = new(NET_IO_TYPE.IO_RECV, 32, 1);

    public ServerSide()
    {
        Parser = new(pool);
        Singletons.Get<Dialer>().Dial = _ =>
        {
            (var near, Link) = MemoryLink.CreatePair();
            return near;
        };
    }

    /// <summary>There from the first connection on.</summary>
    public IByteLink Link { get; set; } = null!;

    public PacketParser Parser { get; }

    public void Say<T>(GAME_PACKET_LIST id, Action<T>? fill = null)
    {
        var packet = pool.NewPacket((ushort)id)!;
        fill?.Invoke((T)packet.Data);
        Link.Write(packer.Pack(packet));
        packet.QuickDispose();
    }

    /// <summary>All that the client has sent since.</summary>
    public List<IPacket> Hear()
    {
        var heard = new List<IPacket>();
        while (received.ReceiveFrom(Link) > 0)
            while (received.GetUnReadSize() > 0 && Parser.CopyFrom(received))
                while (Parser.Next() is { } packet)
                    heard.Add(packet.Data);

        Assert.Null(Parser.Fault);
        return heard;
    }
}
