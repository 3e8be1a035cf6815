namespace ClientNet.Network;

/// <summary>Bytes that wait in a row of buffers: added at the end, taken from the front.</summary>
public sealed partial class SocketBufferQueue(NET_IO_TYPE io_type, int max_buf_num, int reserve_num)
{
    private readonly List<SocketBuffer> m_BufList = [];
    private BUFFER_TYPE m_BufferType;
    private int m_MaxBufNum = max_buf_num;
    private int m_ReserveNum = reserve_num;
    private int m_ListWriteIndex;
    private int m_ListReadIndex;
    private int m_TotalLen;
    private int m_TotalReadIndex;

    public int GetUnReadSize(int offset = 0) => offset + m_TotalLen - m_TotalReadIndex;

    /// <summary>Changes the kind of buffers and their numbers, and has some ready. It belongs to an empty queue.</summary>
    public void Init(int init_buf_num, BUFFER_TYPE buffer_type, int reserve_num, int max_buf_num)
    {
        (m_BufferType, m_ReserveNum, m_MaxBufNum) = (buffer_type, reserve_num, max_buf_num);
        for (var i = 0; i < init_buf_num; i++)
            m_BufList.Add(NewBuffer());
    }

    /// <summary>Takes all bytes, or none when too many buffers are full; tells how many it took.</summary>
    public int Write(ReadOnlySpan<byte> input)
    {
        if (!HasBuffer())
            return 0;
        m_TotalLen += input.Length;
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
        if (m_ListReadIndex > m_ReserveNum)
            Shrink();
        return m_ListReadIndex < m_BufList.Count && m_BufList[m_ListReadIndex] is var next && next.HasData() ? next : null;
    }

    /// <summary>Lets a connection have as much as it takes now.</summary>
    public int SendTo(IByteLink link)
    {
        var sent = 0;
        while (ReadBuffer() is { } buffer && link.Write(buffer.Unread) is > 0 and var count)
        {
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
            m_TotalLen += count;
        }

        return count;
    }

    /// <summary>Empties the queue. The reserve of buffers stays, unless all are to go.</summary>
    public void CleanUp(bool release_all)
    {
        m_ListReadIndex = m_ListWriteIndex = m_TotalLen = m_TotalReadIndex = 0;
        m_BufList.ForEach(static buffer => buffer.Reset());
        Release(release_all ? 0 : Math.Min(m_ReserveNum, m_BufList.Count), m_BufList.Count);
    }

    /// <summary>Gives the buffers back that have been read.</summary>
    public void Shrink()
    {
        SkipRead();
        for (var i = 0; i < m_ListReadIndex; i++)
        {
            m_TotalLen -= m_BufList[i].Size;
            m_TotalReadIndex -= m_BufList[i].Size;
        }

        Release(0, m_ListReadIndex);
        m_ListWriteIndex -= m_ListReadIndex;
        m_ListReadIndex = 0;
    }

    private void SkipRead()
    {
        while (m_ListReadIndex < m_ListWriteIndex && !m_BufList[m_ListReadIndex].HasData())
            m_ListReadIndex++;
    }

    private int OnRead(int size)
    {
        m_TotalReadIndex += size;
        return size;
    }

    private void Tidy()
    {
        if (GetUnReadSize() == 0)
            CleanUp(false);
        else if (m_ListReadIndex >= m_ReserveNum)
            Shrink();
    }

    private void Release(int start, int end)
    {
        for (var i = start; i < end; i++)
            SocketBufferPool.GetSingleton().DeleteBuffer(m_BufList[i]);
        m_BufList.RemoveRange(start, end - start);
    }

    private SocketBuffer NewBuffer() => SocketBufferPool.GetSingleton().NewBuffer(io_type, m_BufferType);

    /// <summary>Whether a write may begin. It may go on beyond the most buffers.</summary>
    private bool HasBuffer()
    {
        if (m_ListWriteIndex >= m_MaxBufNum)
            Shrink();
        return m_ListWriteIndex < m_MaxBufNum;
    }

    /// <summary>The buffer in which there is room for the next byte.</summary>
    private SocketBuffer WriteBuffer()
    {
        if (m_ListWriteIndex < m_BufList.Count && m_BufList[m_ListWriteIndex].IsFull())
            m_ListWriteIndex++;
        if (m_ListWriteIndex == m_BufList.Count)
            m_BufList.Add(NewBuffer());
        return m_BufList[m_ListWriteIndex];
    }
}
