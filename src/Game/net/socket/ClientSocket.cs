using System.Net;
using System.Net.Sockets;

namespace ClientNet.Network;

/// <summary>How far a connection is.</summary>
public enum CONNECT_STATUS
{
    CS_CONNECTING,
    CS_CONNECTED,
    CS_CLOSING,
    CS_CLOSED,
    CONNECT_STATUS_NUM,
}

/// <summary>On which side of a connection a socket stands.</summary>
public enum SOCKET_CLASS_TYPE : byte
{
    SC_CLIENT,
    SC_SERVER,
}

/// <summary>
/// The client's connection to the game server. It never waits: once a frame it reads and sends as much as is possible then. Each
/// failure ends in one disconnect with a reason, and nothing is tried again.
/// </summary>
public sealed partial class ClientSocket(PacketPool pool, Func<IPEndPoint, IByteLink> dial) : IDisposable
{
    /// <summary>When more bytes than this wait, they are sent at once, not at the end of the frame.</summary>
    private const int SendAtOnceBytes = 4 * NetDefine.SOCKET_BUF_SIZE;

    /// <summary>The reason of a disconnect when receiving has failed. The system's error code is added to it.</summary>
    private const int ReceiveFailedReason = 150_000;

    /// <summary>
    /// The system's error code is multiplied by these numbers and added to the reason, when connecting or sending has failed.
    /// </summary>
    private const int ConnectErrorFactor = 1000, SendErrorFactor = 100;

    private readonly PacketPacker packer = new();
    private readonly PacketParser parser = new(pool);
    private readonly SocketBufferQueue sendQueue = new(
        NET_IO_TYPE.IO_SEND, NetDefine.CLIENT_MAX_SEND_BUF_NUM, NetDefine.CLIENT_RESERVE_SEND_BUF_NUM);
    private readonly SocketBufferQueue recvQueue = new(
        NET_IO_TYPE.IO_RECV, NetDefine.CLIENT_MAX_RECV_BUF_NUM, NetDefine.CLIENT_RESERVE_RECV_BUF_NUM);
    private readonly NetEventArgs args = new();
    private uint socketID;
    private IByteLink? link;

    public CONNECT_STATUS CStatus { get; private set; } = CONNECT_STATUS.CS_CLOSED;

    /// <summary>Raised when the connection is open. One that fails raises Event_Disconnect instead.</summary>
    public event PacketEventHandler? Event_ConnectResult;

    /// <summary>Raised for each packet. The handler gives it back to its pool.</summary>
    public event PacketEventHandler? Event_RecvPacket;

    /// <summary>Raised when the server has sent a packet that makes no sense. A disconnect follows.</summary>
    public event PacketEventHandler? Event_SocketError;

    /// <summary>
    /// Raised when the connection has ended. Its reason is a <see cref="SOCKET_CLOSE_REASON"/>, or a number that holds the error code,
    /// which is the same on all systems.
    /// </summary>
    public event PacketEventHandler? Event_Disconnect;

    /// <summary>Raised before a packet is sent. Any answer but 0 keeps it back.</summary>
    public event PacketEventHandler? Event_SendPacket;

    public static SocketType CSocketType => SocketType.Stream;

    public static ProtocolType CProtocolType => ProtocolType.Tcp;

    public bool IsConnected() => CStatus == CONNECT_STATUS.CS_CONNECTED;

    public void SetSocketID(uint sockID)
    {
        socketID = sockID;
        parser.HasSplitChars = RecvDataHasSplitChar();
    }

    /// <summary>Begins to connect. How it went shows in <see cref="CheckConnectResult"/>.</summary>
    public void Connect(IPEndPoint address)
    {
        Close();
        CStatus = CONNECT_STATUS.CS_CONNECTING;
        try
        {
            link = dial(address);
        }
        catch (SocketException e)
        {
            Disconnect((int)e.SocketErrorCode * ConnectErrorFactor + (int)SOCKET_CLOSE_REASON.SCR_IOCP_NOTIFY_CLOSE);
        }
    }

    public void CheckConnectResult()
    {
        if (CStatus != CONNECT_STATUS.CS_CONNECTING || link?.IsOpen is not { } isOpen)
            return;
        if (!isOpen)
        {
            Disconnect((int)SOCKET_CLOSE_REASON.SCR_CLIENT_SOCKET_CONNECT_FAIL);
            return;
        }

        OnConnected();
        args.ConnectResultEvent_SetArgs(isSuccess: true);
        Event_ConnectResult?.Invoke((uint)NET_EVENT_LIST.EV_CONNECT_RESULT, packet: null, args);
    }

    /// <summary>Replaces the buffers for what is received.</summary>
    public void InitRecvBufferQueue(BUFFER_TYPE bufferType, int reserveNum, int maxCount)
    {
        recvQueue.CleanUp(releaseAll: true);
        recvQueue.Init(initialCount: 1, bufferType, reserveNum, maxCount);
    }

    /// <summary>Reads what has arrived and hands out its packets; false when the connection has ended meanwhile.</summary>
    public bool ProcInput()
    {
        if (!IsConnected())
            return true;
        // What an earlier frame has left comes first.
        ParseInput();
        while (IsConnected() && Recv(out var received))
        {
            if (received == 0)
                return true;
            ParseInput();
        }

        return false;
    }

    /// <summary>Sends what is waiting, as far as the network takes it now; false when the connection has ended meanwhile.</summary>
    public bool ProcOutput()
    {
        if (!IsConnected())
            return true;
        try
        {
            sendQueue.SendTo(link!);
            return true;
        }
        catch (SocketException e)
        {
            Disconnect((int)e.SocketErrorCode * SendErrorFactor + (int)SOCKET_CLOSE_REASON.SCR_CLIENT_SOCKET_SEND_FAIL);
            return false;
        }
    }

    /// <summary>Adds a packet to those that wait to be sent.</summary>
    public void SendPacket(Packet packet)
    {
        if (!IsConnected())
            return;
        var frame = packer.Pack(packet);
        args.CleanUp();
        args.SendPacketEvent_SetArgs(packet.PacketID);
        if (frame.IsEmpty)
            return;
        var answer = Event_SendPacket?.Invoke(packet.PacketID, packet, args) ?? 0;
        if (answer != 0)
            return;
        if (!SendDataHasSplitChar())
            frame = frame[NetDefine.SPLIT_CHARS_LEN..];
        if (sendQueue.Write(frame) < frame.Length)
        {
            Disconnect((int)SOCKET_CLOSE_REASON.SCR_CLIENT_SOCKET_SEND_FAIL2);
            return;
        }

        pool.OnSendPacket(packet, frame.Length);
        if (sendQueue.GetUnReadSize() > SendAtOnceBytes)
            ProcOutput();
    }

    /// <summary>Ends the connection, if there is one, and tells why.</summary>
    public void Disconnect(int reason)
    {
        if (CStatus == CONNECT_STATUS.CS_CLOSED)
            return;
        Close();
        Debug.Log($"The connection to the game server has ended: {(SOCKET_CLOSE_REASON)reason}");
        args.DisconnectPakcetEvent_SetArgs(reason, socketID);
        Event_Disconnect?.Invoke((uint)NET_EVENT_LIST.EV_DISCONNECT, packet: null, args);
    }

    public void Dispose() => Close();

    private void Close()
    {
        CStatus = CONNECT_STATUS.CS_CLOSED;
        link?.Dispose();
        link = null;
    }

    /// <summary>Begins a new connection, with nothing left of the one before.</summary>
    private void OnConnected()
    {
        packer.CleanUp();
        parser.CleanUp();
        sendQueue.CleanUp(releaseAll: false);
        recvQueue.CleanUp(releaseAll: false);
        CStatus = CONNECT_STATUS.CS_CONNECTED;
    }

    /// <summary>Reads what has arrived; false when the connection has ended meanwhile.</summary>
    private bool Recv(out int received)
    {
        received = 0;
        try
        {
            received = recvQueue.ReceiveFrom(link!);
        }
        catch (SocketException e)
        {
            Disconnect(ReceiveFailedReason + (int)e.SocketErrorCode);
            return false;
        }

        if (received < 0)
            Disconnect((int)SOCKET_CLOSE_REASON.SCR_CLIENT_NOTIFY_DISCONNECT);
        return received >= 0;
    }

    private void ParseInput()
    {
        do
            HandOutPackets();
        while (IsConnected() && recvQueue.GetUnReadSize() > 0 && parser.CopyFrom(recvQueue));
    }

    private void HandOutPackets()
    {
        while (IsConnected() && parser.Next() is { } packet)
        {
            args.CleanUp();
            Event_RecvPacket?.Invoke((uint)NET_EVENT_LIST.EV_RECV_PACKET, packet, args);
        }

        if (!IsConnected() || parser.Fault is null)
            return;
        Debug.LogWarning($"The game server sends nonsense: {parser.Fault}");
        var faultyLink = link;
        if (parser.FaultyPacket is { } faulty)
        {
            args.RecvErrorPacketEvent_SetArgs(faulty.PacketID, (uint)faulty.Size);
            Event_SocketError?.Invoke((uint)faulty.Event, packet: null, args);
        }

        // A handler of the event may have opened a new connection.
        if (link == faultyLink)
            Disconnect((int)SOCKET_CLOSE_REASON.SCR_SOCKET_PROC_INPUT_FAIL);
    }
}
