namespace Server.Tests;

/// <summary>The client's connection without the game behind it: only the test's players hear what comes.</summary>
internal sealed class TestClient : IPacketEventContainer, IDisposable
{
    private readonly NetHandler net = new(PacketPool.GetSingleton());

    public TestClient() => net.Event_RecvPacket += (_, packet, _) =>
    {
        DoEvent(packet!.PacketID, packet, null);
        packet.QuickDispose();
        return 0;
    };

    public static TestClient GetSingleton() => Singletons.Get<TestClient>();

    public NetHandler GetNetHandler() => net;

    public void Add(TestPlayer player)
    {
        RegisterChildPacketEvents(player);
        net.Event_ConnectSuccess += (_, _, _) =>
        {
            player.OnConnect();
            return 0;
        };
    }

    public void Start(string ip, int port)
    {
        net.Start(ip, port);
        net.Connect();
    }

    public void Reconect() => net.Connect();

    public void HeartBeat()
    {
        net.DoHeartBeat();
        net.Flush();
    }

    public void Dispose() => net.Dispose();
}
