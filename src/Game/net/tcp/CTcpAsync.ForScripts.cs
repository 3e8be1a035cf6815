/*
 * Connects, receives and sends without making the caller wait. ConnectToServer drops the present
 * socket and starts Connect, which looks up the name, opens a socket, stores it in connection,
 * calls OnSucConnect and then stays in the Receive loop. A failure that CTcp.IsFailure accepts
 * leads to OnFailedConect while connecting, and to Quit while sending or receiving.
 */
using System.Net;
using System.Net.Sockets;

namespace ClientNet.Network;

public partial class CTcpAsync
{
    private readonly byte[] m_RecvBuffer = new byte[8192];

    /// <summary>The address that was chosen for a name.</summary>
    public string m_szConnectAddr { get; private set; } = "";

    public void ConnectToServer(string szServerAddr, int nPort, long nRandSeed = 0)
    {
        Quit();
        _ = Connect(szServerAddr, nPort);
    }

    public void SendToServer(byte[] szBuf, int nBufSize)
    {
        // The field is read once, so a Quit on another thread cannot turn it into null between the
        // test and the send.
        if (connection is { } socket)
            _ = Send(socket, szBuf, nBufSize);
    }

    public bool IsConnect() => connection?.Connected == true;

    private async Task Connect(string host, int port)
    {
        Socket? socket = null;
        try
        {
            var addresses = await Find(host).ConfigureAwait(false);
            var address = CTcp.Choose(addresses) ?? throw new SocketException((int)SocketError.HostNotFound);
            m_szConnectAddr = address.ToString();
            socket = new(address.AddressFamily, SocketType.Stream, ProtocolType.Tcp);
            await socket.ConnectAsync(address, port).ConfigureAwait(false);
            // Stored only after it has connected; until then SendToServer finds null and drops the
            // bytes.
            connection = socket;
        }
        catch (Exception e) when (CTcp.IsFailure(e))
        {
            socket?.Dispose();
            OnFailedConect();
            return;
        }

        OnSucConnect();
        await Receive(socket).ConfigureAwait(false);
    }

    private async Task<IPAddress[]?> Find(string host)
    {
        try
        {
            return await Dns.GetHostAddressesAsync(host).ConfigureAwait(false);
        }
        catch (SocketException) when (GetHostAddress is not null)
        {
            return GetHostAddress(host);
        }
    }

    private async Task Receive(Socket socket)
    {
        try
        {
            int count;
            // All receives share one buffer, so OnReceiveBuf must use or copy the bytes before it
            // returns.
            while ((count = await socket.ReceiveAsync(m_RecvBuffer).ConfigureAwait(false)) > 0)
                OnReceiveBuf(m_RecvBuffer, count);
        }
        catch (Exception e) when (CTcp.IsFailure(e))
        {
            Quit();
        }
    }

    /// <summary>The bytes are copied before it returns, so the caller can change them at once.</summary>
    private async Task Send(Socket socket, byte[] buffer, int size)
    {
        try
        {
            var bytes = buffer[..size];
            // SendAsync may take only a part: if 60 of 100 bytes were sent, the next round starts
            // at 60 with the other 40.
            for (var sent = 0; sent < bytes.Length;)
                sent += await socket.SendAsync(bytes.AsMemory(sent)).ConfigureAwait(false);
        }
        catch (Exception e) when (CTcp.IsFailure(e))
        {
            Quit();
        }
    }
}
