/*
 * Wraps a non-blocking socket, so that Read and Write return at once with what is possible now.
 * One constructor begins to connect in the background, the other takes an accepted socket, and
 * both set the same options. IsOpen can be polled: it is null while connecting, then tells whether
 * that worked.
 */
using System.Net;
using System.Net.Sockets;

namespace ClientNet.Network;

/// <summary>A connection over the network.</summary>
public sealed class TcpLink : IByteLink
{
    private readonly Socket socket;
    private readonly Task<bool> opened;

    /// <summary>Begins to connect.</summary>
    public TcpLink(IPEndPoint address)
    {
        socket = new(address.AddressFamily, ClientSocket.CSocketType, ClientSocket.CProtocolType);
        ConfigureSocket();
        opened = Open(address);
    }

    /// <summary>Takes over a connection that a listener has accepted.</summary>
    public TcpLink(Socket accepted)
    {
        socket = accepted;
        ConfigureSocket();
        opened = Task.FromResult(true);
    }

    /// <summary>
    /// Result does not block here, since it is asked for only once the task has completed.
    /// </summary>
    public bool? IsOpen => opened.IsCompleted ? opened.Result : null;

    public int Read(Span<byte> to)
    {
        // This overload returns the error as a code, so having no data yet does not cost an
        // exception.
        var count = socket.Receive(to, SocketFlags.None, out var error);
        if (!HasWorked(error))
            return 0;
        // Zero bytes without an error mean that the other side has closed; -1 keeps that apart
        // from nothing to read now. The span must not be empty, as that would also give zero.
        return count == 0 ? -1 : count;
    }

    public int Write(ReadOnlySpan<byte> from)
    {
        // The socket may take only part of the bytes. The caller has to offer the rest again, as
        // SocketBufferQueue.SendTo does by advancing only by this count.
        var count = socket.Send(from, SocketFlags.None, out var error);
        return HasWorked(error) ? count : 0;
    }

    public void Dispose() => socket.Dispose();

    private void ConfigureSocket()
    {
        socket.Blocking = false;
        // Small packets leave at once instead of waiting to be joined with later ones.
        socket.NoDelay = true;
        SetKeepAlive(idleSeconds: 5, intervalSeconds: 1);
    }

    /// <summary>Lets the system probe an idle connection, so that a dead one is noticed within seconds.</summary>
    private void SetKeepAlive(int idleSeconds, int intervalSeconds)
    {
        socket.SetSocketOption(SocketOptionLevel.Socket, SocketOptionName.KeepAlive, true);
        socket.SetSocketOption(SocketOptionLevel.Tcp, SocketOptionName.TcpKeepAliveTime, idleSeconds);
        socket.SetSocketOption(SocketOptionLevel.Tcp, SocketOptionName.TcpKeepAliveInterval, intervalSeconds);
    }

    private async Task<bool> Open(IPEndPoint address)
    {
        try
        {
            await socket.ConnectAsync(address).ConfigureAwait(false);
            return true;
        }
        catch (Exception e) when (e is SocketException or ObjectDisposedException or OperationCanceledException)
        {
            return false;
        }
    }

    /// <summary>Whether a call has worked; false when it would have had to wait.</summary>
    private static bool HasWorked(SocketError error) => error switch
    {
        SocketError.Success => true,
        SocketError.WouldBlock => false,
        _ => throw new SocketException((int)error),
    };
}
