using System.Net;
using System.Net.Sockets;

namespace ClientNet.Network;

/// <summary>Knows whether the network reaches IPv6 addresses. Until that has been tested, the answer is no.</summary>
public partial class CTcp
{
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
        // A test that is under way gets a moment to end.
        if (Family.State == Reach.Testing)
            Thread.Sleep(100);
        return Family.State == Reach.IPv6;
    }

    /// <summary>The address to connect to: the first of the family that the network has, else the first.</summary>
    internal static IPAddress? Choose(IPAddress[]? addresses)
    {
        var family = IsIPV6Net() ? AddressFamily.InterNetworkV6 : AddressFamily.InterNetwork;
        return addresses?.FirstOrDefault(address => address.AddressFamily == family) ?? addresses?.FirstOrDefault();
    }

    internal static bool IsFailure(Exception e) => e is SocketException or ObjectDisposedException or ArgumentException;

    private sealed class NetworkFamily
    {
        private int state;

        public Reach State { get => (Reach)Volatile.Read(ref state); set => Volatile.Write(ref state, (int)value); }

        public bool Begin() => Interlocked.CompareExchange(ref state, (int)Reach.Testing, (int)Reach.Untested) == (int)Reach.Untested;
    }
}
