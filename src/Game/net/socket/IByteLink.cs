using System.Net;
using System.Net.Sockets;

namespace ClientNet.Network;

/// <summary>A connection that sends and receives bytes. No method waits; a failure throws a <see cref="SocketException"/>.</summary>
public interface IByteLink : IDisposable
{
    /// <summary>Null while the connection is being made, false when that failed.</summary>
    bool? IsOpen { get; }

    /// <summary>Reads bytes and returns how many: 0 when there are none now, -1 when the other side has closed.</summary>
    int Read(Span<byte> to);

    /// <summary>Sends as many bytes as is possible now, and returns how many.</summary>
    int Write(ReadOnlySpan<byte> from);
}

/// <summary>Opens connections to the game server: over the network, or through memory when it runs in the same process.</summary>
public sealed class Dialer
{
    public Func<IPEndPoint, IByteLink> Dial { get; set; } = address => new TcpLink(address);
}
