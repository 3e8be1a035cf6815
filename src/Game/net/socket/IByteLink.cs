using System.Net;
using System.Net.Sockets;

namespace ClientNet.Network;

/// <summary>The two rows of bytes of one connection. Nothing here waits; what fails throws a <see cref="SocketException"/>.</summary>
public interface IByteLink : IDisposable
{
    /// <summary>Null while the connection is being made, false when that failed.</summary>
    bool? IsOpen { get; }

    /// <summary>How many bytes came: 0 when there are none now, -1 when the other side has closed.</summary>
    int Read(Span<byte> to);

    /// <summary>How many bytes could leave now.</summary>
    int Write(ReadOnlySpan<byte> from);
}

/// <summary>How the client reaches a server: over the network, or through memory when the server runs in the same process.</summary>
public sealed class Dialer
{
    public Func<IPEndPoint, IByteLink> Dial { get; set; } = address => new TcpLink(address);
}
