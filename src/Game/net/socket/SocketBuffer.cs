namespace ClientNet.Network;

/// <summary>What a buffer is used for.</summary>
public enum NET_IO_TYPE : byte
{
    IO_SEND,
    IO_RECV,
    IO_CLOSE,
}

public enum BUFFER_TYPE : byte
{
    BT_COMMON,
    BT_SYS_SOCKET_RECV,
}

/// <summary>A fixed number of bytes, written from the start on and read in the same order.</summary>
public class SocketBuffer(BUFFER_TYPE type = BUFFER_TYPE.BT_COMMON, NET_IO_TYPE ioType = NET_IO_TYPE.IO_CLOSE, int size = 0)
{
    private readonly byte[] buffer = new byte[size];
    private int dataLen;
    private int readPosition;

    public BUFFER_TYPE Type => type;

    public NET_IO_TYPE IOType { get; private set; } = ioType;

    /// <summary>What is still free. <see cref="OnWrite"/> says what was put there.</summary>
    public Span<byte> Room => buffer.AsSpan(dataLen);

    /// <summary>What waits to be read. <see cref="OnRead"/> says what was taken.</summary>
    public ReadOnlySpan<byte> Unread => buffer.AsSpan(readPosition, GetUnReadSize());

    /// <summary>All that was written, read or not.</summary>
    public int Size => dataLen;

    public int GetUnReadSize() => dataLen - readPosition;

    public bool HasData() => GetUnReadSize() > 0;

    public bool IsFull() => dataLen >= buffer.Length;

    public void OnWrite(int writelen) => dataLen += writelen;

    public void OnRead(int readlen) => readPosition += readlen;

    /// <summary>Takes what fits and tells how much that was.</summary>
    public int Write(ReadOnlySpan<byte> input)
    {
        var count = Math.Min(input.Length, Room.Length);
        input[..count].CopyTo(Room);
        OnWrite(count);
        return count;
    }

    /// <summary>Gives as much as there is and the other has room for.</summary>
    public int Read(Span<byte> output)
    {
        var count = Math.Min(output.Length, GetUnReadSize());
        Unread[..count].CopyTo(output);
        OnRead(count);
        return count;
    }

    [ForScripts]
    public void InitSendBuffer() => Begin(NET_IO_TYPE.IO_SEND);

    [ForScripts]
    public void InitRecvBuffer() => Begin(NET_IO_TYPE.IO_RECV);

    public void Reset() => dataLen = readPosition = 0;

    /// <summary>Like <see cref="Reset"/>, and nobody finds the old bytes.</summary>
    public void CleanUp()
    {
        Array.Clear(buffer);
        Reset();
    }

    private void Begin(NET_IO_TYPE use)
    {
        IOType = use;
        Reset();
    }
}

public sealed class SocketBufferCommon(NET_IO_TYPE ioType) : SocketBuffer(BUFFER_TYPE.BT_COMMON, ioType, NetDefine.SOCKET_BUF_SIZE);

/// <summary>A large one, for bursts of news from the server.</summary>
public sealed class SocketBufferSysSocketRecv(NET_IO_TYPE ioType)
    : SocketBuffer(BUFFER_TYPE.BT_SYS_SOCKET_RECV, ioType, NetDefine.SYSTEM_SOCKET_RECV_BUF_SIZE);
