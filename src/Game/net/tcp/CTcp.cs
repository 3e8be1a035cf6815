using System.Net;
using System.Net.Sockets;

namespace ClientNet.Network;

/// <summary>
/// A plain connection whose methods wait for the server, so it belongs on threads of its own. After a failure there is no socket,
/// and <see cref="Diagnostics"/> is told.
/// </summary>
public partial class CTcp : IDisposable
{
    /// <summary>After more failed look-ups than this the system is no longer asked first.</summary>
    private const int MaxLookUpFailures = 9;

    private Socket? hSocket;
    private int lookUpFailures;
    private long randSeed;

    /// <summary>Finds addresses where the system cannot.</summary>
    public Func<string, IPAddress[]?>? GetHostAddress { get; set; }

    public Action<string>? Diagnostics { get; set; }

    [ForScripts]
    public void SetRandSeed(long randSeed) => this.randSeed = randSeed;

    [ForScripts]
    public void ConnectToServer(string serverAddress, int port, long randSeed = 0)
    {
        if (randSeed != 0)
            SetRandSeed(randSeed);
        Close();
        if (lookUpFailures <= MaxLookUpFailures)
            TryConnect(serverAddress, port, isDns: true);
        if (hSocket is null)
            TryConnect(serverAddress, port, isDns: false);
        if (hSocket is null)
            Guarded(", Third Conect failed", () => Open(AddressFamily.InterNetwork, socket => socket.Connect(serverAddress, port)));
    }

    public bool IsConnect() => hSocket?.Connected == true;

    public void Close()
    {
        Guarded(", Socket is not null.", () =>
        {
            if (IsConnect())
                hSocket!.Shutdown(SocketShutdown.Both);
            hSocket?.Dispose();
        });
        hSocket = null;
    }

    /// <summary>Waits for bytes; 0 when the peer has closed or nobody is there.</summary>
    [ForScripts]
    public int Receive(byte[] buffer, int size, SocketFlags flags = SocketFlags.None) =>
        IsConnect() ? Guarded(", Receive.", () => hSocket!.Receive(buffer, size, flags)) : 0;

    public void Dispose()
    {
        Close();
        GC.SuppressFinalize(this);
    }

    private void TryConnect(string ip, int port, bool isDns)
    {
        var oldSocket = hSocket;
        Guarded($", Conect IPString, bDns:{isDns}", () =>
        {
            var addresses = isDns || GetHostAddress is null ? Dns.GetHostAddresses(ip) : GetHostAddress(ip);
            var address = Choose(addresses);
            if (address is null)
                Open(AddressFamily.InterNetwork, socket => socket.Connect(ip, port));
            else
                Open(address.AddressFamily, socket => socket.Connect(address, port));
        });
        if (isDns && hSocket == oldSocket)
            lookUpFailures++;
    }

    private void Open(AddressFamily family, Action<Socket> connect)
    {
        var socket = new Socket(family, SocketType.Stream, ProtocolType.Tcp);
        try
        {
            connect(socket);
            hSocket = socket;
        }
        catch
        {
            socket.Dispose();
            throw;
        }
    }

    private void Guarded(string attempt, Action work) => Guarded(attempt, () =>
    {
        work();
        return 0;
    });

    private int Guarded(string attempt, Func<int> work)
    {
        try
        {
            return work();
        }
        catch (Exception e) when (IsFailure(e))
        {
            Diagnostics?.Invoke(e.Message + attempt);
            return 0;
        }
    }
}
