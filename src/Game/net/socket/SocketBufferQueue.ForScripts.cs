/*
 * Answers questions about the queue from the fields that reading and writing keep up to date, and
 * changes nothing.
 */
namespace ClientNet.Network;

public sealed partial class SocketBufferQueue
{
    public BUFFER_TYPE GetBufferType() => bufferType;

    public int GetBufNum() => buffers.Count;

    public int GetMaxBufNum() => maxCount;

    /// <summary>Bytes written since the queue was last empty, read ones included.</summary>
    public int GetTotalLen() => totalLength;

    public int GetReadedListIdx() => readBufferIndex;

    public int GetWrittenListIdx() => writeBufferIndex;

    public bool HasData() => totalLength != 0;

    /// <summary>
    /// Read bytes still count as taken until their buffers are given back, so this can be false
    /// while few bytes wait.
    /// </summary>
    public bool CanWriteBuffer(int buf_size) => maxCount * SizeOfBuffer - totalLength >= buf_size;

    public SocketBuffer? Top() => buffers.FirstOrDefault();

    private int SizeOfBuffer => bufferType == BUFFER_TYPE.BT_COMMON ? NetDefine.SOCKET_BUF_SIZE : NetDefine.SYSTEM_SOCKET_RECV_BUF_SIZE;
}
