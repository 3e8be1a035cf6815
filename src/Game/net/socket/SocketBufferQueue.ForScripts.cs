namespace ClientNet.Network;

public sealed partial class SocketBufferQueue
{
    public BUFFER_TYPE GetBufferType() => m_BufferType;

    public int GetBufNum() => m_BufList.Count;

    public int GetMaxBufNum() => m_MaxBufNum;

    /// <summary>Bytes written since the queue was last empty, read ones included.</summary>
    public int GetTotalLen() => m_TotalLen;

    public int GetReadedListIdx() => m_ListReadIndex;

    public int GetWrittenListIdx() => m_ListWriteIndex;

    public bool HasData() => m_TotalLen != 0;

    public bool CanWriteBuffer(int buf_size) => m_MaxBufNum * SizeOfBuffer - m_TotalLen >= buf_size;

    public SocketBuffer? Top() => m_BufList.FirstOrDefault();

    private int SizeOfBuffer => m_BufferType == BUFFER_TYPE.BT_COMMON ? NetDefine.SOCKET_BUF_SIZE : NetDefine.SYSTEM_SOCKET_RECV_BUF_SIZE;
}
