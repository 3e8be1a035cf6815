using System.Net;
using System.Net.Sockets;

namespace ClientNet.Network;

/// <summary>
/// A plain connection whose methods wait for the server, so it belongs on threads of its own. After a failed connect there is no
/// socket. <see cref="Diagnostics"/> is told of each failure.
/// </summary>
public partial class CTcp : IDisposable
{
    private Socket? connection;
    private long randSeed; // kept, but not read any more

    /// <summary>Finds addresses for all connections where the system cannot.</summary>
    public static Func<string, IPAddress[]?>? GetHostAddress { get => Shared.GetHostAddress; set => Shared.GetHostAddress = value; }

    /// <summary>Is told of the failures of all connections, on their threads.</summary>
    public static Action<string>? Diagnostics { get => Shared.Diagnostics; set => Shared.Diagnostics = value; }

    /// <summary>Whether the last attempt to send or receive has failed.</summary>
    internal bool HasFailed { get; private set; }

    private static SharedState Shared => Singletons.Get<SharedState>();

    [ForScripts]
    public void SetRandSeed(long randSeed) => this.randSeed = randSeed;

    [ForScripts]
    public void ConnectToServer(string serverAddress, int port, long randSeed = 0)
    {
        if (randSeed != 0)
            SetRandSeed(randSeed);
        Close();
        if (Shared.CanTrustSystem)
            TryConnect(serverAddress, port, isDns: true);
        if (connection is null)
            TryConnect(serverAddress, port, isDns: false);
        if (connection is null)
            RunGuarded(", Third Conect failed", () => Open(AddressFamily.InterNetwork, socket => socket.Connect(serverAddress, port)));
    }

    /// <summary>Another thread may call it to end one that waits.</summary>
    public void Close()
    {
        using var socket = Interlocked.Exchange(ref connection, null);
        if (socket?.Connected == true)
            RunGuarded(", Socket is not null.", () => socket.Shutdown(SocketShutdown.Both));
    }

    /// <summary>Waits for bytes and returns how many came; 0 when there is no connection any more.</summary>
    [ForScripts]
    public int Receive(byte[] buffer, int size, SocketFlags flags = SocketFlags.None) =>
        Transfer(", Receive.", socket => socket.Receive(buffer, size, flags));

    public void Dispose()
    {
        Close();
        GC.SuppressFinalize(this);
    }

    private void TryConnect(string ip, int port, bool isDns)
    {
        RunGuarded($", Conect IPString, bDns:{isDns}", () =>
        {
            var addresses = isDns || GetHostAddress is null ? Dns.GetHostAddresses(ip) : GetHostAddress(ip);
            var address = Choose(addresses);
            if (address is null)
                Open(AddressFamily.InterNetwork, socket => socket.Connect(ip, port));
            else
                Open(address.AddressFamily, socket => socket.Connect(address, port));
        });
        if (isDns && connection is null)
            Shared.NoteFailedLookUp();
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

    /// <summary>Sends or receives. 0 when there is no connection, or when it fails.</summary>
    private int Transfer(string attempt, Func<Socket, int> work)
    {
        HasFailed = false;
        return connection is { Connected: true } socket ? RunGuarded(attempt, () => work(socket)) : 0;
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
            HasFailed = true;
            Diagnostics?.Invoke(e.Message + attempt);
            return 0;
        }
    }

    /// <summary>What all connections have in common. They run on many threads.</summary>
    private sealed class SharedState
    {
        /// <summary>After more failed look-ups than this the system is no longer asked first.</summary>
        private const int MaxFailedLookUps = 9;

        private int failedLookUps;

        public Func<string, IPAddress[]?>? GetHostAddress { get; set; }

        public Action<string>? Diagnostics { get; set; }

        public bool CanTrustSystem => Volatile.Read(ref failedLookUps) <= MaxFailedLookUps;

        public void NoteFailedLookUp() => Interlocked.Increment(ref failedLookUps);
    }
}
