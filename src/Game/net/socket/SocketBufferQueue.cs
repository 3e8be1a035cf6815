namespace ClientNet.Network;

/// <summary>Bytes that wait in a row of buffers: added at the end, taken from the front.</summary>
public sealed partial class SocketBufferQueue(NET_IO_TYPE ioType, int maxBufNum, int reserveNum)
{
    private readonly List<SocketBuffer> bufList = [];
    private BUFFER_TYPE bufferType;
    private int maxBufNum = maxBufNum;
    private int reserveNum = reserveNum;
    private int listWriteIndex;
    private int listReadIndex;
    private int totalLen;
    private int totalReadIndex;

    public int GetUnReadSize(int offset = 0) => offset + totalLen - totalReadIndex;

    /// <summary>Changes the kind of buffers and their numbers, and has some ready. It belongs to an empty queue.</summary>
    public void Init(int initBufNum, BUFFER_TYPE bufferType, int reserveNum, int maxBufNum)
    {
        this.bufferType = bufferType;
        this.reserveNum = reserveNum;
        this.maxBufNum = maxBufNum;
        for (var i = 0; i < initBufNum; i++)
            bufList.Add(NewBuffer());
    }

    /// <summary>Takes all bytes, or none when too many buffers are full; tells how many it took.</summary>
    public int Write(ReadOnlySpan<byte> input)
    {
        if (!HasBuffer())
            return 0;
        totalLen += input.Length;
        for (var rest = input; !rest.IsEmpty;)
        {
            var buffer = WriteBuffer();
            rest = rest[buffer.Write(rest)..];
        }

        return input.Length;
    }

    /// <summary>Gives as many bytes as there are and the other has room for.</summary>
    public int Read(Span<byte> output)
    {
        var copied = 0;
        while (copied < output.Length && ReadBuffer() is { } buffer)
            copied += OnRead(buffer.Read(output[copied..]));
        Tidy();
        return copied;
    }

    /// <summary>The next buffer with something to read, or null.</summary>
    public SocketBuffer? ReadBuffer()
    {
        SkipRead();
        if (listReadIndex > reserveNum)
            Shrink();
        if (listReadIndex >= bufList.Count)
            return null;
        var next = bufList[listReadIndex];
        return next.HasData() ? next : null;
    }

    /// <summary>Lets a connection have as much as it takes now.</summary>
    public int SendTo(IByteLink link)
    {
        var sent = 0;
        while (ReadBuffer() is { } buffer)
        {
            var count = link.Write(buffer.Unread);
            if (count <= 0)
                break;
            buffer.OnRead(count);
            sent += OnRead(count);
        }

        Tidy();
        return sent;
    }

    /// <summary>
    /// Takes what a connection has, one buffer at most: how many bytes, 0 for none now, -1 when the other side has closed. The caller
    /// deals with them before he asks again, for a connection that breaks takes no word back that came before.
    /// </summary>
    public int ReceiveFrom(IByteLink link)
    {
        if (!HasBuffer())
            return 0;
        var buffer = WriteBuffer();
        var count = link.Read(buffer.Room);
        if (count > 0)
        {
            buffer.OnWrite(count);
            totalLen += count;
        }

        return count;
    }

    /// <summary>Empties the queue. The reserve of buffers stays, unless all are to go.</summary>
    public void CleanUp(bool releaseAll)
    {
        listReadIndex = listWriteIndex = totalLen = totalReadIndex = 0;
        bufList.ForEach(static buffer => buffer.Reset());
        Release(releaseAll ? 0 : Math.Min(reserveNum, bufList.Count), bufList.Count);
    }

    /// <summary>Gives the buffers back that have been read.</summary>
    public void Shrink()
    {
        SkipRead();
        for (var i = 0; i < listReadIndex; i++)
        {
            totalLen -= bufList[i].Size;
            totalReadIndex -= bufList[i].Size;
        }

        Release(0, listReadIndex);
        listWriteIndex -= listReadIndex;
        listReadIndex = 0;
    }

    private void SkipRead()
    {
        while (listReadIndex < listWriteIndex && !bufList[listReadIndex].HasData())
            listReadIndex++;
    }

    private int OnRead(int size)
    {
        totalReadIndex += size;
        return size;
    }

    private void Tidy()
    {
        if (GetUnReadSize() == 0)
            CleanUp(false);
        else if (listReadIndex >= reserveNum)
            Shrink();
    }

    private void Release(int start, int end)
    {
        for (var i = start; i < end; i++)
            SocketBufferPool.GetSingleton().DeleteBuffer(bufList[i]);
        bufList.RemoveRange(start, end - start);
    }

    private SocketBuffer NewBuffer() => SocketBufferPool.GetSingleton().NewBuffer(ioType, bufferType);

    /// <summary>Whether a write may begin. It may go on beyond the most buffers.</summary>
    private bool HasBuffer()
    {
        if (listWriteIndex >= maxBufNum)
            Shrink();
        return listWriteIndex < maxBufNum;
    }

    /// <summary>The buffer in which there is room for the next byte.</summary>
    private SocketBuffer WriteBuffer()
    {
        if (listWriteIndex < bufList.Count && bufList[listWriteIndex].IsFull())
            listWriteIndex++;
        if (listWriteIndex == bufList.Count)
            bufList.Add(NewBuffer());
        return bufList[listWriteIndex];
    }
}
