namespace ClientNet.Network;

/// <summary>Keeps buffers for their next use. Client and server may share it, each on a thread of its own.</summary>
public sealed class SocketBufferPool
{
    private const int BUFFER_POOL_SIZE = 10;

    private readonly Dictionary<(NET_IO_TYPE, BUFFER_TYPE), Stack<SocketBuffer>> m_SocketBufferPool = [];

    public static SocketBufferPool GetSingleton() => Singletons.Get<SocketBufferPool>();

    public SocketBuffer NewBuffer(NET_IO_TYPE io_type, BUFFER_TYPE buffer_type)
    {
        lock (m_SocketBufferPool)
            if (m_SocketBufferPool.TryGetValue((io_type, buffer_type), out var idle) && idle.TryPop(out var last))
                return last;
        return buffer_type == BUFFER_TYPE.BT_SYS_SOCKET_RECV ? new SocketBufferSysSocketRecv(io_type) : new SocketBufferCommon(io_type);
    }

    public void DeleteBuffer(SocketBuffer? puf)
    {
        if (puf is null)
            return;
        puf.CleanUp();
        lock (m_SocketBufferPool)
        {
            var kind = (puf.IOType, puf.Type);
            if (!m_SocketBufferPool.TryGetValue(kind, out var idle))
                m_SocketBufferPool[kind] = idle = [];
            if (idle.Count < BUFFER_POOL_SIZE)
                idle.Push(puf);
        }
    }
}
