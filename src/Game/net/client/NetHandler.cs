using System.Net;
using ClientLogic.NetPacket;

namespace ClientNet.Network;

/// <summary>Keeps the connection to the game server, and confirms the key that the server hands out.</summary>
public sealed class NetHandler : IDisposable
{
    private readonly PacketPool pool;
    private readonly ClientSocket socket;
    private IPEndPoint? address;
    private ushort socketVersion;

    public NetHandler(PacketPool pool)
    {
        this.pool = pool;
        socket = new(pool, server => Singletons.Get<Dialer>().Dial(server));
        socket.Event_ConnectResult += OnConnectResult;
        socket.Event_SocketError += (id, packet, args) => DoEvent(Event_ConnectFail, id, packet, args);
        socket.Event_Disconnect += (id, packet, args) => DoEvent(Event_Disconnect, id, packet, args);
        socket.Event_RecvPacket += OnSocketRecvPacket;
    }

    public event PacketEventHandler? Event_ConnectSuccess;

    /// <summary>Raised when the server sends something that the client cannot read.</summary>
    public event PacketEventHandler? Event_ConnectFail;

    /// <summary>Raised when the connection has ended. <see cref="NetEventArgs"/> hold the reason.</summary>
    public event PacketEventHandler? Event_Disconnect;

    /// <summary>Raised for each packet. The handler gives it back to its pool.</summary>
    public event PacketEventHandler? Event_RecvPacket;

    /// <summary>Raised for each step of a connection that is reported to <see cref="OnLogStep"/>.</summary>
    public event LogStepFunction? Event_OnLogStep;

    /// <summary>Sets the server's numeric address. It does not connect yet.</summary>
    public void Start(string address, int port) => this.address = new(IPAddress.Parse(address), port);

    public void Connect() => DoConnect();

    /// <summary>Begins a new connection in place of the one so far.</summary>
    public void DoConnect()
    {
        DoDisconnect((int)SOCKET_CLOSE_REASON.SCR_CLIENT_CONNECT_RESET);
        socket.SetSocketID(ValueHelper.ToMaskUint(NetDefine.MAX_SERVER_SOCKET_ID, socketVersion));
        socketVersion++;
        socket.Connect(address ?? throw new InvalidOperationException("The address of the game server is not set."));
    }

    public void DoDisconnect(int reason) => socket.Disconnect(reason);

    public bool SocketConnected() => socket.IsConnected();

    public void HeartBeat(uint tick) => DoHeartBeat();

    /// <summary>Handles what has happened since the last frame, with all packets that have arrived.</summary>
    public void DoHeartBeat()
    {
        socket.CheckConnectResult();
        socket.ProcInput();
    }

    public void Flush() => socket.ProcOutput();

    /// <summary>Without a connection the packet is lost.</summary>
    public void SendPacket(Packet packet) => socket.SendPacket(packet);

    public int DoEvent(PacketEventHandler? handler, uint eventID, Packet? packet, Args? args) =>
        handler?.Invoke(eventID, packet, args) ?? 0;

    [ForScripts]
    public int OnLogStep(uint sockID, int step, int arg)
    {
        Event_OnLogStep?.Invoke(sockID, step, arg);
        return 0;
    }

    public void Dispose() => socket.Dispose();

    private int OnConnectResult(uint eventID, Packet? packet, Args? args)
    {
        socket.InitRecvBufferQueue(BUFFER_TYPE.BT_SYS_SOCKET_RECV, reserveNum: 1, NetDefine.CLIENT_RESERVE_RECV_BUF_NUM);
        return DoEvent(Event_ConnectSuccess, eventID, packet, args);
    }

    private int OnSocketRecvPacket(uint eventID, Packet? packet, Args? args)
    {
        if (packet!.Data is not PDEncDDataSC offer)
            return DoEvent(Event_RecvPacket, eventID, packet, args);

        // The answer still goes out under the old key.
        var answer = pool.NewPacket((ushort)GAME_PACKET_LIST.PE_NENC_KEY_RESULT_CG)!;
        ((PDEncDDataSC)answer.Data).CopyFrom(offer);
        SendPacket(answer);
        answer.QuickDispose();
        if (offer.EncKey.GetSize() > 0)
            socket.SetSecretKey(offer.EncKey);
        packet.QuickDispose();
        return 0;
    }
}
