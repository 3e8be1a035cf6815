/*
 * Lets callers connect to an IPv4 address, send bytes or text, and ask about the connection, and
 * adds helpers for addresses and random numbers. StartTestIPV6 looks up a host and starts a
 * background thread for each IPv6 address found. Those threads record a success in the shared
 * NetworkFamily, which IsIPV6Net and Choose read.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace ClientNet.Network;

public partial class CTcp
{
    private const int TestPort = 80;

    public void ConnectToServer(long nIP, int nPort)
    {
        Close();
        RunGuarded(", Conect IPAddress", () => Open(AddressFamily.InterNetwork, socket => socket.Connect(new IPAddress(nIP), nPort)));
    }

    /// <summary>The number of an address such as "127.0.0.1"; -1 for any other text.</summary>
    public long GetServerIP(string szServerAddr)
    {
        // The unsigned conversion keeps each address at zero or above, so none can be mistaken for
        // -1.
        if (IPAddress.TryParse(szServerAddr, out var address) && address.AddressFamily == AddressFamily.InterNetwork)
            return BitConverter.ToUInt32(address.GetAddressBytes());
        Diagnostics?.Invoke($"'{szServerAddr}' is no address.");
        return -1;
    }

    public static bool IsIPV6Addr(string? szAddr) => szAddr?.Contains(':') == true;

    public bool IsConnect() => connection?.Connected == true;

    public bool IsOpen() => IsConnect();

    public int Send(byte[] buf, int size, SocketFlags flags = SocketFlags.None) =>
        Transfer(", Send.", socket => socket.Send(buf, size, flags));

    public int SendToServer(string szMsg)
    {
        var bytes = Encoding.UTF8.GetBytes(szMsg);
        return bytes.Length == 0 ? 0 : Send(bytes, bytes.Length);
    }

    /// <summary>A number between two bounds, either of which may be the larger; the seed moves on.</summary>
    public static int RandInt(ref long nRandSeed, int nMin, int nMax)
    {
        // The seed stays as it is here, so a seed of 0 gives nMin on each call.
        if (nMin == nMax || nRandSeed == 0)
            return nMin;
        // Overflow wraps around on purpose of the unchecked context. A seed of 1 becomes 2745024;
        // with bounds 1 and 10 the remainder by 10 is 4, and the result is 5.
        nRandSeed = unchecked(nRandSeed * 214013 + 2531011);
        var low = Math.Min(nMin, nMax);
        var high = Math.Max(nMin, nMax);
        // The range is computed as long, since high - low + 1 can exceed an int. A seed that has
        // wrapped below zero gives a negative remainder, which Clamp raises to low.
        return (int)Math.Clamp(low + nRandSeed % ((long)high - low + 1), low, high);
    }

    /// <summary>Tries once to reach a server by its IPv6 addresses.</summary>
    public static void StartTestIPV6(string szCDNUrl)
    {
        var family = Family;
        // Begin moves from Untested to Testing in one atomic step, so of several callers at once
        // only one starts the test.
        if (!family.Begin())
            return;
        try
        {
            // A literal address needs no lookup; its empty list leads to IPv4 below.
            var addresses = IPAddress.TryParse(szCDNUrl, out _)
                ? []
                : Array.FindAll(Dns.GetHostAddresses(szCDNUrl), static a => a.AddressFamily == AddressFamily.InterNetworkV6);
            if (addresses.Length == 0)
                family.State = Reach.IPv4;
            foreach (var address in addresses)
                new Thread(() => Probe(family, address)) { IsBackground = true }.Start();
        }
        catch (Exception e) when (IsFailure(e))
        {
            Debug.LogError($"{szCDNUrl} has no address: {e.Message}");
        }
    }

    private static void Probe(NetworkFamily family, IPAddress address)
    {
        try
        {
            using var socket = new Socket(address.AddressFamily, SocketType.Stream, ProtocolType.Tcp);
            socket.Connect(address, TestPort);
            // One success is enough, whatever the other threads meet. The connection only serves
            // as proof and is closed on leaving the block.
            family.State = Reach.IPv6;
        }
        catch (SocketException)
        {
            // Another of its addresses may answer.
        }
    }
}
