namespace Server.Tests;

/// <summary>The client's connection without the game behind it: only the test's players hear what comes.</summary>
internal sealed class TestClient : IPacketEventContainer, IDisposable
{
    private readonly NetHandler net = new(PacketPool.GetSingleton());

    public TestClient() => net.RecvPacket += packet =>
    {
        DoEvent(packet);
        packet.QuickDispose();
    };

    public static TestClient GetSingleton() => Singletons.Get<TestClient>();

    public NetHandler GetNetHandler() => net;

    public void Add(TestPlayer player)
    {
        RegisterChildPacketEvents(player);
        net.ConnectSuccess += player.OnConnect;
    }

    public void Start(string ip, int port)
    {
        net.Start(ip, port);
        net.Connect();
    }

    public void Reconect() => net.Connect();

    public void HeartBeat()
    {
        net.HeartBeat();
        net.Flush();
    }

    public void Dispose() => net.Dispose();
}
