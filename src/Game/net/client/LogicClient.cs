using ClientLogic.GameCommon;
using Engine;

namespace ClientLogic;

/// <summary>All that the client knows of the game server: the connection, and the modules that deal with its packets.</summary>
public sealed class LogicClient : IDisposable
{
    private readonly NetHandler net = new(PacketPool.GetSingleton());
    private readonly LogicBox box;
    private bool isInScene;

    public LogicClient()
    {
        box = new(this);
        net.ConnectSuccess += () => box.OnConnect(true);
        net.ConnectFail += OnConnectFail;
        net.RecvPacket += OnRecvPacket;
        // LATER: ClientMainPlayer, LogicObjBox and GraphicInterface learn of connects, disconnects and scenes too
    }

    public static LogicClient GetSingleton() => Singletons.Get<LogicClient>();

    public NetHandler GetNetHandler() => net;

    public LogicBox GetLogicBox() => box;

    /// <summary>Connects to a server, given by its numeric address.</summary>
    public void Start(string ip, int port)
    {
        net.Start(ip, port);
        net.Connect();
        // LATER: BaseLogic prepares the login with user, password, platform, device type and server id
    }

    /// <summary>Connects to the same server again.</summary>
    public void Reconect() => net.Connect();

    /// <summary>Ends the connection, for a reason of <see cref="SOCKET_CLOSE_REASON"/>.</summary>
    public void Stop(int err)
    {
        if (isInScene)
            OnLeaveScene(1);
        net.DoDisconnect(err);
    }

    /// <summary>Once a game frame: packets come in, the modules work, and what they have to say goes out.</summary>
    public void HeartBeat()
    {
        var tick = TimeAPI.GetTick();
        net.HeartBeat();
        box.HeartBeat(tick);
        net.Flush();
    }

    /// <summary>Sends a packet and gives it back to its pool. Without a connection it is lost.</summary>
    public void SendPacket(Packet pack)
    {
        net.SendPacket(pack);
        pack.QuickDispose();
    }

    /// <summary>The flag is 1 when the player comes into the world, 0 between two scenes.</summary>
    public void OnEnterScene(uint scn_id, SCENE_POS pos, SCENE_KEY scn_key, int flag)
    {
        box.OnPreEnterScene(flag);
        isInScene = true;
    }

    public void OnLeaveScene(int flag)
    {
        isInScene = false;
        box.OnLeaveScene(flag);
    }

    public void Dispose() => net.Dispose();

    private void OnConnectFail()
    {
        Stop((int)SOCKET_CLOSE_REASON.SCR_CLIENT_LOGIC_STOP);
        box.OnConnect(false);
    }

    private void OnRecvPacket(Packet packet)
    {
        try
        {
            box.DoEvent(packet);
        }
        finally
        {
            packet.QuickDispose();
        }

        box.OnReceived();
    }
}
