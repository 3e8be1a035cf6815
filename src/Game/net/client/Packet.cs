namespace ClientNet.Network;

/// <summary>
/// A packet that is sent or received. It comes from a <see cref="PacketPool"/>, and goes back there when it was sent or handled, so
/// handlers copy what they want to keep of its body.
/// </summary>
public sealed class Packet(PacketPool pool, ushort id, PacketPool.PacketRegisterInfo kind)
{
    public ushort PacketID => id;

    [ForScripts]
    public PACKET_SENDER_TYPE SenderType => kind.SenderType;

    public PACKET_RECEIVER_TYPE ReceiverType => kind.ReceiverType;

    public IPacket Data { get; } = kind.CreateBuilder();

    /// <summary>Whether the packet is back in its pool.</summary>
    public bool IsDisposed { get; private set; } = true;

    public uint GetSize() => Data.GetSize();

    public bool Read(PacketStream stream)
    {
        Data.Read(stream);
        return true;
    }

    public bool Write(PacketStream stream)
    {
        Data.Write(stream);
        return true;
    }

    /// <summary>Gives the packet back to its pool. A second call does nothing.</summary>
    public void QuickDispose()
    {
        if (IsDisposed)
            return;
        IsDisposed = true;
        Data.CleanUp();
        pool.DoDelPakcet(this);
    }

    internal Packet HandOut()
    {
        IsDisposed = false;
        return this;
    }
}
