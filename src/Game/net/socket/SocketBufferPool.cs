/*
 * Lends buffers out and takes them back, with one stack of idle ones for each pair of use and
 * size. NewBuffer pops the buffer returned last or makes a new one, and DeleteBuffer empties a
 * buffer before it pushes it. One lock guards the dictionary and its stacks.
 */
namespace ClientNet.Network;

/// <summary>Keeps buffers for their next use. Client and server may share it, each on a thread of its own.</summary>
public sealed class SocketBufferPool
{
    private const int BUFFER_POOL_SIZE = 10;

    private readonly Dictionary<(NET_IO_TYPE, BUFFER_TYPE), Stack<SocketBuffer>> idleBuffers = [];

    public static SocketBufferPool GetSingleton() => Singletons.Get<SocketBufferPool>();

    public SocketBuffer NewBuffer(NET_IO_TYPE ioType, BUFFER_TYPE bufferType)
    {
        lock (idleBuffers)
            if (idleBuffers.TryGetValue((ioType, bufferType), out var idle) && idle.TryPop(out var last))
                return last;
        return bufferType == BUFFER_TYPE.BT_SYS_SOCKET_RECV ? new SocketBufferSysSocketRecv(ioType) : new SocketBufferCommon(ioType);
    }

    public void DeleteBuffer(SocketBuffer? buffer)
    {
        if (buffer is null)
            return;
        // Must come before the push, because another thread may take the buffer as soon as it is
        // in a stack.
        buffer.CleanUp();
        lock (idleBuffers)
        {
            var kind = (buffer.IOType, buffer.Type);
            if (!idleBuffers.TryGetValue(kind, out var idle))
            {
                idle = [];
                idleBuffers[kind] = idle;
            }

            // An eleventh idle buffer of the same kind is dropped and left to the garbage
            // collector.
            if (idle.Count < BUFFER_POOL_SIZE)
                idle.Push(buffer);
        }
    }
}
