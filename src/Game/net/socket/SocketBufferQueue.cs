namespace ClientNet.Network;

/// <summary>Bytes that wait in a row of buffers: added at the end, taken from the front.</summary>
public sealed partial class SocketBufferQueue(NET_IO_TYPE ioType, int maxCount, int reserveNum)
{
    private readonly List<SocketBuffer> buffers = [];
    private BUFFER_TYPE bufferType;
    private int maxCount = maxCount;
    private int reserveNum = reserveNum;
    private int writeBufferIndex;
    private int readBufferIndex;
    private int totalLength;
    private int readLength;

    /// <summary>How many bytes wait to be read, plus <paramref name="offset"/>.</summary>
    public int GetUnReadSize(int offset = 0) => offset + totalLength - readLength;

    /// <summary>Sets the kind of buffers and their numbers, and makes some of them. The queue must be empty.</summary>
    public void Init(int initialCount, BUFFER_TYPE bufferType, int reserveNum, int maxCount)
    {
        this.bufferType = bufferType;
        this.reserveNum = reserveNum;
        this.maxCount = maxCount;
        for (var i = 0; i < initialCount; i++)
            buffers.Add(NewBuffer());
    }

    /// <summary>Takes all bytes, or none when too many buffers are full, and returns how many it took.</summary>
    public int Write(ReadOnlySpan<byte> input)
    {
        if (!CanBeginWrite())
            return 0;
        totalLength += input.Length;
        var rest = input;
        while (!rest.IsEmpty)
        {
            var buffer = WriteBuffer();
            rest = rest[buffer.Write(rest)..];
        }

        return input.Length;
    }

    /// <summary>Reads as many bytes as there are and as fit into the output, and returns how many.</summary>
    public int Read(Span<byte> output)
    {
        var copied = 0;
        while (copied < output.Length && ReadBuffer() is { } buffer)
        {
            var count = buffer.Read(output[copied..]);
            readLength += count;
            copied += count;
        }

        ReleaseReadBuffers();
        return copied;
    }

    /// <summary>The next buffer with something to read, or null.</summary>
    public SocketBuffer? ReadBuffer()
    {
        SkipRead();
        if (readBufferIndex > reserveNum)
            Shrink();
        if (readBufferIndex >= buffers.Count)
            return null;
        var next = buffers[readBufferIndex];
        return next.HasData() ? next : null;
    }

    /// <summary>Sends as many bytes as a connection takes now, and returns how many.</summary>
    public int SendTo(IByteLink link)
    {
        var sent = 0;
        while (ReadBuffer() is { } buffer)
        {
            var count = link.Write(buffer.Unread);
            if (count <= 0)
                break;
            buffer.OnRead(count);
            readLength += count;
            sent += count;
        }

        ReleaseReadBuffers();
        return sent;
    }

    /// <summary>
    /// Reads what a connection has received, one buffer at most. The caller handles these bytes before the next call, so that they
    /// count even if the connection breaks then.
    /// </summary>
    /// <returns>How many bytes it read: 0 when there are none now, -1 when the other side has closed.</returns>
    public int ReceiveFrom(IByteLink link)
    {
        if (!CanBeginWrite())
            return 0;
        var buffer = WriteBuffer();
        var count = link.Read(buffer.Room);
        if (count > 0)
        {
            buffer.OnWrite(count);
            totalLength += count;
        }

        return count;
    }

    /// <summary>Empties the queue. The reserve of buffers stays, unless all are to go.</summary>
    public void CleanUp(bool releaseAll)
    {
        readBufferIndex = 0;
        writeBufferIndex = 0;
        totalLength = 0;
        readLength = 0;
        buffers.ForEach(static buffer => buffer.Reset());
        Release(releaseAll ? 0 : Math.Min(reserveNum, buffers.Count), buffers.Count);
    }

    /// <summary>Gives the buffers back that have been read.</summary>
    public void Shrink()
    {
        SkipRead();
        for (var i = 0; i < readBufferIndex; i++)
        {
            totalLength -= buffers[i].Size;
            readLength -= buffers[i].Size;
        }

        Release(0, readBufferIndex);
        writeBufferIndex -= readBufferIndex;
        readBufferIndex = 0;
    }

    private void SkipRead()
    {
        while (readBufferIndex < writeBufferIndex && !buffers[readBufferIndex].HasData())
            readBufferIndex++;
    }

    private void ReleaseReadBuffers()
    {
        if (GetUnReadSize() == 0)
            CleanUp(releaseAll: false);
        else if (readBufferIndex >= reserveNum)
            Shrink();
    }

    private void Release(int start, int end)
    {
        for (var i = start; i < end; i++)
            SocketBufferPool.GetSingleton().DeleteBuffer(buffers[i]);
        buffers.RemoveRange(start, end - start);
    }

    private SocketBuffer NewBuffer() => SocketBufferPool.GetSingleton().NewBuffer(ioType, bufferType);

    /// <summary>Whether a write may begin. Once it has begun, it may use more buffers than the limit.</summary>
    private bool CanBeginWrite()
    {
        if (writeBufferIndex >= maxCount)
            Shrink();
        return writeBufferIndex < maxCount;
    }

    /// <summary>The buffer in which there is room for the next byte.</summary>
    private SocketBuffer WriteBuffer()
    {
        if (writeBufferIndex < buffers.Count && buffers[writeBufferIndex].IsFull())
            writeBufferIndex++;
        if (writeBufferIndex == buffers.Count)
            buffers.Add(NewBuffer());
        return buffers[writeBufferIndex];
    }
}
