namespace ClientLogic;

public sealed partial class LogicClient
{
    private int packetDealTime = 200;

    /// <summary>Packets that wait for <see cref="HeartBeat_PacketList"/>. The game itself deals with each as it comes.</summary>
    public Queue<Packet> m_RecvPacket { get; } = new();

    /// <summary>Connects to the same server again and logs in as before.</summary>
    public void Reconect() => net.Connect();

    /// <summary>Milliseconds that kept packets may take at a time.</summary>
    public void SetPacketDealFps(int fps) => packetDealTime = fps;

    /// <summary>Deals with kept packets, with one at least.</summary>
    public void HeartBeat_PacketList()
    {
        var start = TimeAPI.GetTick();
        while (m_RecvPacket.TryDequeue(out var packet))
        {
            Handle(packet);
            if (TimeAPI.GetTick() - start > packetDealTime)
                return;
        }
    }

    /// <summary>Forgets the player's world, and all tables: a new start reads them again.</summary>
    public void CleanUp()
    {
        objects.CleanUp();
        modules.CleanUp();
        LogicClientConfig.CleanUp();
    }
}
