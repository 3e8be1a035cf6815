namespace ClientNet.Network;

/// <summary>
/// One packet on its way. It comes from a <see cref="PacketPool"/> and goes back when it was sent or dealt with: who wants
/// to keep something of its body copies it.
/// </summary>
public sealed class Packet(PacketPool pool, ushort id, IPacket body)
{
    private bool isDisposed = true;

    public ushort PacketID => id;

    public IPacket Data => body;

    /// <summary>Back into the pool. A second call does nothing.</summary>
    public void QuickDispose()
    {
        if (isDisposed)
            return;
        isDisposed = true;
        body.CleanUp();
        pool.Keep(this);
    }

    internal Packet HandOut()
    {
        isDisposed = false;
        return this;
    }
}
