namespace ClientNet.Network;

/// <summary>What a buffer is used for. A new buffer has IO_CLOSE until it is used.</summary>
public enum NET_IO_TYPE : byte
{
    IO_SEND,
    IO_RECV,
    IO_CLOSE,
}

/// <summary>The sizes of buffers: the usual one, and a large one for much data at once.</summary>
public enum BUFFER_TYPE : byte
{
    BT_COMMON,
    BT_SYS_SOCKET_RECV,
}

/// <summary>A fixed number of bytes, written from the start on and read in the same order.</summary>
public class SocketBuffer(BUFFER_TYPE type = BUFFER_TYPE.BT_COMMON, NET_IO_TYPE ioType = NET_IO_TYPE.IO_CLOSE, int capacity = 0)
{
    private readonly byte[] buffer = new byte[capacity];
    private int dataLength;
    private int readPosition;

    public BUFFER_TYPE Type => type;

    public NET_IO_TYPE IOType { get; private set; } = ioType;

    /// <summary>The free bytes. Call <see cref="OnWrite"/> after writing there.</summary>
    public Span<byte> Room => buffer.AsSpan(dataLength);

    /// <summary>The bytes that wait to be read. Call <see cref="OnRead"/> after reading them.</summary>
    public ReadOnlySpan<byte> Unread => buffer.AsSpan(readPosition, GetUnReadSize());

    /// <summary>How many bytes were written, whether they were read or not.</summary>
    public int Size => dataLength;

    public int GetUnReadSize() => dataLength - readPosition;

    public bool HasData() => GetUnReadSize() > 0;

    public bool IsFull() => dataLength >= buffer.Length;

    public void OnWrite(int written) => dataLength += written;

    public void OnRead(int read) => readPosition += read;

    /// <summary>Writes as many bytes as fit, and returns how many.</summary>
    public int Write(ReadOnlySpan<byte> input)
    {
        var count = Math.Min(input.Length, Room.Length);
        input[..count].CopyTo(Room);
        OnWrite(count);
        return count;
    }

    /// <summary>Reads as many bytes as there are and as fit into the output, and returns how many.</summary>
    public int Read(Span<byte> output)
    {
        var count = Math.Min(output.Length, GetUnReadSize());
        Unread[..count].CopyTo(output);
        OnRead(count);
        return count;
    }

    [ForScripts]
    public void InitSendBuffer() => ResetFor(NET_IO_TYPE.IO_SEND);

    [ForScripts]
    public void InitRecvBuffer() => ResetFor(NET_IO_TYPE.IO_RECV);

    public void Reset()
    {
        dataLength = 0;
        readPosition = 0;
    }

    /// <summary>Empties the buffer like <see cref="Reset"/>, and overwrites the old bytes.</summary>
    public void CleanUp()
    {
        Array.Clear(buffer);
        Reset();
    }

    private void ResetFor(NET_IO_TYPE use)
    {
        IOType = use;
        Reset();
    }
}

/// <summary>A buffer of the usual size.</summary>
public sealed class SocketBufferCommon(NET_IO_TYPE ioType) : SocketBuffer(BUFFER_TYPE.BT_COMMON, ioType, NetDefine.SOCKET_BUF_SIZE);

/// <summary>A large buffer, for much data from the server at once.</summary>
public sealed class SocketBufferSysSocketRecv(NET_IO_TYPE ioType)
    : SocketBuffer(BUFFER_TYPE.BT_SYS_SOCKET_RECV, ioType, NetDefine.SYSTEM_SOCKET_RECV_BUF_SIZE);
