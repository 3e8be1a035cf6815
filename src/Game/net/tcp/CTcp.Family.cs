using System.Net;
using System.Net.Sockets;

namespace ClientNet.Network;

/// <summary>Whether the network reaches IPv6 addresses. Without a test it counts as one that does not.</summary>
public partial class CTcp
{
    private const int TestPort = 80;

    private enum Reach
    {
        Untested,
        Testing,
        IPv6,
        IPv4,
    }

    private static NetworkFamily Family => Singletons.Get<NetworkFamily>();

    public static bool IsIPV6Net()
    {
        if (Family.State == Reach.Testing)
            Thread.Sleep(100);
        return Family.State == Reach.IPv6;
    }

    /// <summary>Tries once to reach a server by its IPv6 addresses.</summary>
    public static void StartTestIPV6(string szCDNUrl)
    {
        var family = Family;
        if (!family.Begin())
            return;
        try
        {
            var addresses = IPAddress.TryParse(szCDNUrl, out _) ? [] : Array.FindAll(Dns.GetHostAddresses(szCDNUrl), static a => a.AddressFamily == AddressFamily.InterNetworkV6);
            if (addresses.Length == 0)
                family.State = Reach.IPv4;
            foreach (var address in addresses)
                new Thread(() => Probe(family, address)) { IsBackground = true }.Start();
        }
        catch (SocketException e)
        {
            Debug.LogError($"{szCDNUrl} has no address: {e.Message}");
        }
    }

    /// <summary>The address to connect to: the first of the family that the network has, else the first.</summary>
    internal static IPAddress? Choose(IPAddress[]? addresses)
    {
        var family = IsIPV6Net() ? AddressFamily.InterNetworkV6 : AddressFamily.InterNetwork;
        return addresses?.FirstOrDefault(a => a.AddressFamily == family) ?? addresses?.FirstOrDefault();
    }

    internal static bool IsFailure(Exception e) => e is SocketException or ObjectDisposedException or ArgumentException;

    private static void Probe(NetworkFamily family, IPAddress address)
    {
        try
        {
            using var socket = new Socket(address.AddressFamily, SocketType.Stream, ProtocolType.Tcp);
            socket.Connect(address, TestPort);
            family.State = Reach.IPv6;
        }
        catch (SocketException)
        {
            // Another of its addresses may answer.
        }
    }

    private sealed class NetworkFamily
    {
        private int state;

        public Reach State { get => (Reach)Volatile.Read(ref state); set => Volatile.Write(ref state, (int)value); }

        public bool Begin() => Interlocked.CompareExchange(ref state, (int)Reach.Testing, (int)Reach.Untested) == (int)Reach.Untested;
    }
}
