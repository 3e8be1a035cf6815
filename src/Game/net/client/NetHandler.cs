using System.Net;
using ClientLogic.NetPacket;

namespace ClientNet.Network;

/// <summary>Keeps the one connection to the game server, and answers the key that the server hands out.</summary>
public sealed class NetHandler : IDisposable
{
    private readonly PacketPool pool;
    private readonly ClientSocket socket;
    private IPEndPoint? address;

    public NetHandler(PacketPool pool)
    {
        this.pool = pool;
        socket = new(pool, server => Singletons.Get<Dialer>().Dial(server));
        socket.Connected += () => ConnectSuccess?.Invoke();
        socket.Refused += () => ConnectFail?.Invoke();
        socket.Disconnected += reason => Disconnected?.Invoke(reason);
        socket.Received += OnRecvPacket;
    }

    public event Action? ConnectSuccess;

    /// <summary>The server sends what the client cannot read.</summary>
    public event Action? ConnectFail;

    public event Action<int>? Disconnected;

    /// <summary>The handler gives the packet back to its pool.</summary>
    public event Action<Packet>? RecvPacket;

    /// <summary>Sets the server's numeric address. It does not connect yet.</summary>
    public void Start(string addr, int port) => address = new(IPAddress.Parse(addr), port);

    /// <summary>Begins a new connection in place of the one so far.</summary>
    public void Connect()
    {
        DoDisconnect((int)SOCKET_CLOSE_REASON.SCR_CLIENT_CONNECT_RESET);
        socket.Connect(address ?? throw new InvalidOperationException("The address of the game server is not set."));
    }

    public void DoDisconnect(int reason) => socket.Disconnect(reason);

    public bool SocketConnected() => socket.IsConnected();

    /// <summary>Takes up what has happened since the last frame. The packets that arrived are dealt with in here.</summary>
    public void HeartBeat()
    {
        socket.CheckConnectResult();
        socket.ProcInput();
    }

    public void Flush() => socket.ProcOutput();

    /// <summary>Without a connection the packet is lost.</summary>
    public void SendPacket(Packet pack) => socket.SendPacket(pack);

    public void Dispose() => socket.Dispose();

    private void OnRecvPacket(Packet packet)
    {
        if (packet.Data is not PDEncDDataSC offer)
        {
            RecvPacket?.Invoke(packet);
            return;
        }

        // The answer still goes out under the old key.
        var answer = pool.NewPacket((ushort)GAME_PACKET_LIST.PE_NENC_KEY_RESULT_CG)!;
        ((PDEncDDataSC)answer.Data).CopyFrom(offer);
        SendPacket(answer);
        answer.QuickDispose();
        if (offer.EncKey.GetSize() > 0)
            socket.SetSecretKey(offer.EncKey.AsSpan());
        packet.QuickDispose();
    }
}
