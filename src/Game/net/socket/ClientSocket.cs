using System.Net;
using System.Net.Sockets;

namespace ClientNet.Network;

public enum CONNECT_STATUS
{
    CS_CONNECTING,
    CS_CONNECTED,
    CS_CLOSING,
    CS_CLOSED,
}

/// <summary>
/// The client's connection to the game server. It never waits: what can be read or sent is, once a frame. Each failure
/// ends in one disconnect with a reason, and nothing is tried again.
/// </summary>
public sealed class ClientSocket(PacketPool pool, Func<IPEndPoint, IByteLink> dial) : IDisposable
{
    private const int SendLimit = 32 * NetDefine.SOCKET_BUF_SIZE;

    /// <summary>More than this leaves at once, not at the end of the frame.</summary>
    private const int SendAtOnce = 4 * NetDefine.SOCKET_BUF_SIZE;

    private readonly PacketPacker packer = new();
    private readonly PacketParser parser = new(pool);
    private readonly ByteQueue unsent = new(SendLimit);
    private IByteLink? link;

    public CONNECT_STATUS CStatus { get; private set; } = CONNECT_STATUS.CS_CLOSED;

    public event Action? Connected;

    /// <summary>The handler gives the packet back to its pool.</summary>
    public event Action<Packet>? Received;

    /// <summary>The server has sent something that makes no sense. A disconnect follows.</summary>
    public event Action? Refused;

    /// <summary>With a number of <see cref="SOCKET_CLOSE_REASON"/>, or one that holds the error code, which is numbered alike on all systems.</summary>
    public event Action<int>? Disconnected;

    public bool IsConnected() => CStatus == CONNECT_STATUS.CS_CONNECTED;

    /// <summary>Begins to connect. How it went shows in <see cref="CheckConnectResult"/>.</summary>
    public void Connect(IPEndPoint addr)
    {
        Close();
        CStatus = CONNECT_STATUS.CS_CONNECTING;
        try
        {
            link = dial(addr);
        }
        catch (SocketException e)
        {
            Disconnect((int)e.SocketErrorCode * 1000 + (int)SOCKET_CLOSE_REASON.SCR_IOCP_NOTIFY_CLOSE);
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

        packer.CleanUp();
        parser.CleanUp();
        unsent.Clear();
        CStatus = CONNECT_STATUS.CS_CONNECTED;
        Connected?.Invoke();
    }

    /// <summary>Reads what has arrived and hands out its packets.</summary>
    public void ProcInput()
    {
        // What an earlier frame has left comes first.
        HandOut();
        while (IsConnected())
        {
            int count;
            try
            {
                count = link!.Read(parser.Room());
            }
            catch (SocketException e)
            {
                Disconnect(150_000 + (int)e.SocketErrorCode);
                return;
            }

            if (count < 0)
                Disconnect((int)SOCKET_CLOSE_REASON.SCR_CLIENT_NOTIFY_DISCONNECT);
            if (count <= 0)
                return;
            parser.Received(count);
            HandOut();
        }
    }

    /// <summary>Sends what is waiting, as far as the network takes it now.</summary>
    public void ProcOutput()
    {
        while (IsConnected() && unsent.Count > 0)
        {
            try
            {
                var count = link!.Write(unsent.Waiting);
                if (count == 0)
                    return;
                unsent.Drop(count);
            }
            catch (SocketException e)
            {
                Disconnect((int)e.SocketErrorCode * 100 + (int)SOCKET_CLOSE_REASON.SCR_CLIENT_SOCKET_SEND_FAIL);
            }
        }
    }

    /// <summary>Puts a packet with those that wait to be sent.</summary>
    public void SendPacket(Packet pack)
    {
        if (!IsConnected())
            return;
        var frame = packer.Pack(pack);
        if (frame.IsEmpty)
            return;
        if (!unsent.Add(frame))
        {
            Disconnect((int)SOCKET_CLOSE_REASON.SCR_CLIENT_SOCKET_SEND_FAIL2);
            return;
        }

        pool.OnSendPacket(pack, frame.Length);
        if (unsent.Count > SendAtOnce)
            ProcOutput();
    }

    /// <summary>Masks all that is sent from now on, until the connection ends.</summary>
    public void SetSecretKey(ReadOnlySpan<byte> secret_key) => packer.Key = secret_key.ToArray();

    /// <summary>Ends the connection, if there is one, and tells why.</summary>
    public void Disconnect(int reason)
    {
        if (CStatus == CONNECT_STATUS.CS_CLOSED)
            return;
        Close();
        Debug.Log($"The connection to the game server has ended: {(SOCKET_CLOSE_REASON)reason}");
        Disconnected?.Invoke(reason);
    }

    public void Dispose() => Close();

    private void Close()
    {
        CStatus = CONNECT_STATUS.CS_CLOSED;
        link?.Dispose();
        link = null;
    }

    private void HandOut()
    {
        while (IsConnected() && parser.Next() is { } packet)
            Received?.Invoke(packet);
        if (!IsConnected() || parser.Fault is null)
            return;
        Debug.LogWarning($"The game server sends nonsense: {parser.Fault}");
        var refused = link;
        Refused?.Invoke();
        // Whoever heard of it may have connected anew.
        if (link == refused)
            Disconnect((int)SOCKET_CLOSE_REASON.SCR_SOCKET_PROC_INPUT_FAIL);
    }
}
