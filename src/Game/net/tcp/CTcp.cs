using System.Net;
using System.Net.Sockets;
using System.Text;

namespace ClientNet.Network;

/// <summary>
/// A plain connection that waits: for the name, for the peer, for each byte. Only threads of their own use it. A failure leaves
/// no socket and a word for <see cref="Diagnostics"/>.
/// </summary>
public partial class CTcp : IDisposable
{
    /// <summary>After so many failed look-ups the system is not asked first any more.</summary>
    private const int MostLookUpFailures = 9;

    private Socket? m_hSocket;
    private int lookUpFailures;
    private long m_nRandSeed;

    /// <summary>Finds addresses where the system cannot.</summary>
    public Func<string, IPAddress[]?>? GetHostAddress { get; set; }

    public Action<string>? Diagnostics { get; set; }

    public void SetRandSeed(long nRandSeed) => m_nRandSeed = nRandSeed;

    public void ConnectToServer(string szServerAddr, int nPort, long nRandSeed = 0)
    {
        if (nRandSeed != 0)
            SetRandSeed(nRandSeed);
        Close();
        if (lookUpFailures <= MostLookUpFailures)
            TryConnect(szServerAddr, nPort, bDns: true);
        if (m_hSocket is null)
            TryConnect(szServerAddr, nPort, bDns: false);
        if (m_hSocket is null)
            Guarded(", Third Conect failed", () => Open(AddressFamily.InterNetwork, socket => socket.Connect(szServerAddr, nPort)));
    }

    public void ConnectToServer(long nIP, int nPort)
    {
        Close();
        Guarded(", Conect IPAddress", () => Open(AddressFamily.InterNetwork, socket => socket.Connect(new IPAddress(nIP), nPort)));
    }

    /// <summary>The number of an address such as "127.0.0.1"; -1 for any other text.</summary>
    public long GetServerIP(string szServerAddr)
    {
        if (IPAddress.TryParse(szServerAddr, out var address) && address.AddressFamily == AddressFamily.InterNetwork)
            return BitConverter.ToUInt32(address.GetAddressBytes());
        Diagnostics?.Invoke($"'{szServerAddr}' is no address.");
        return -1;
    }

    public static bool IsIPV6Addr(string? szAddr) => szAddr?.Contains(':') == true;

    public bool IsConnect() => m_hSocket?.Connected == true;

    public bool IsOpen() => IsConnect();

    public void Close()
    {
        Guarded(", Socket is not null.", () =>
        {
            if (IsConnect())
                m_hSocket!.Shutdown(SocketShutdown.Both);
            m_hSocket?.Dispose();
        });
        m_hSocket = null;
    }

    /// <summary>Waits for bytes; 0 when the peer has closed or nobody is there.</summary>
    public int Receive(byte[] buffer, int size, SocketFlags flags = SocketFlags.None) =>
        IsConnect() ? Guarded(", Receive.", () => m_hSocket!.Receive(buffer, size, flags)) : 0;

    public int Send(byte[] buf, int size, SocketFlags flags = SocketFlags.None) =>
        IsConnect() ? Guarded(", Send.", () => m_hSocket!.Send(buf, size, flags)) : 0;

    public int SendToServer(string szMsg)
    {
        var bytes = Encoding.UTF8.GetBytes(szMsg);
        return bytes.Length == 0 ? 0 : Send(bytes, bytes.Length);
    }

    /// <summary>A number between two bounds, either of which may be the larger; the seed moves on.</summary>
    public static int RandInt(ref long nRandSeed, int nMin, int nMax)
    {
        if (nMin == nMax || nRandSeed == 0)
            return nMin;
        nRandSeed = unchecked(nRandSeed * 214013 + 2531011);
        var (low, high) = (Math.Min(nMin, nMax), Math.Max(nMin, nMax));
        return (int)Math.Clamp(low + nRandSeed % ((long)high - low + 1), low, high);
    }

    public void Dispose()
    {
        Close();
        GC.SuppressFinalize(this);
    }

    private void TryConnect(string szIP, int nPort, bool bDns)
    {
        var before = m_hSocket;
        Guarded($", Conect IPString, bDns:{bDns}", () =>
        {
            var addresses = bDns || GetHostAddress is null ? Dns.GetHostAddresses(szIP) : GetHostAddress(szIP);
            var address = Choose(addresses);
            if (address is null)
                Open(AddressFamily.InterNetwork, socket => socket.Connect(szIP, nPort));
            else
                Open(address.AddressFamily, socket => socket.Connect(address, nPort));
        });
        if (bDns && m_hSocket == before)
            lookUpFailures++;
    }

    private void Open(AddressFamily family, Action<Socket> connect)
    {
        var socket = new Socket(family, SocketType.Stream, ProtocolType.Tcp);
        try
        {
            connect(socket);
            m_hSocket = socket;
        }
        catch
        {
            socket.Dispose();
            throw;
        }
    }

    private void Guarded(string what, Action work) => Guarded(what, () =>
    {
        work();
        return 0;
    });

    private int Guarded(string what, Func<int> work)
    {
        try
        {
            return work();
        }
        catch (Exception e) when (IsFailure(e))
        {
            Diagnostics?.Invoke(e.Message + what);
            return 0;
        }
    }
}
