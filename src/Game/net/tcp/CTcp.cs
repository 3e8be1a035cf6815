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

    private Socket? connection;
    private int lookUpFailures;
    private long randSeed; // kept, but not read any more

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
        if (connection is null)
            TryConnect(serverAddress, port, isDns: false);
        if (connection is null)
            RunGuarded(", Third Conect failed", () => Open(AddressFamily.InterNetwork, socket => socket.Connect(serverAddress, port)));
    }

    public bool IsConnect() => connection?.Connected == true;

    public void Close()
    {
        RunGuarded(", Socket is not null.", () =>
        {
            if (IsConnect())
                connection!.Shutdown(SocketShutdown.Both);
            connection?.Dispose();
        });
        connection = null;
    }

    /// <summary>Waits for bytes and returns how many came; 0 when there is no connection any more.</summary>
    [ForScripts]
    public int Receive(byte[] buffer, int size, SocketFlags flags = SocketFlags.None) =>
        IsConnect() ? RunGuarded(", Receive.", () => connection!.Receive(buffer, size, flags)) : 0;

    public void Dispose()
    {
        Close();
        GC.SuppressFinalize(this);
    }

    private void TryConnect(string ip, int port, bool isDns)
    {
        var oldConnection = connection;
        RunGuarded($", Conect IPString, bDns:{isDns}", () =>
        {
            var addresses = isDns || GetHostAddress is null ? Dns.GetHostAddresses(ip) : GetHostAddress(ip);
            var address = Choose(addresses);
            if (address is null)
                Open(AddressFamily.InterNetwork, socket => socket.Connect(ip, port));
            else
                Open(address.AddressFamily, socket => socket.Connect(address, port));
        });
        if (isDns && connection == oldConnection)
            lookUpFailures++;
    }

    private void Open(AddressFamily family, Action<Socket> connect)
    {
        var socket = new Socket(family, SocketType.Stream, ProtocolType.Tcp);
        try
        {
            connect(socket);
            connection = socket;
        }
        catch
        {
            socket.Dispose();
            throw;
        }
    }

    private void RunGuarded(string attempt, Action work) => RunGuarded(attempt, () =>
    {
        work();
        return 0;
    });

    private int RunGuarded(string attempt, Func<int> work)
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
