/*
 * Checks the buffers between a socket and the packet code: the queue, made of fixed-size buffers,
 * and the parse buffer that holds the bytes of a packet. The queue tests write and read in uneven
 * pieces, fill it past its limit, and pass bytes over a memory link. The parse buffer test follows
 * the read position while bytes are moved or put in front.
 */
namespace Net.Tests;

public sealed class SocketBufferTests
{
    private const int Buffer = NetDefine.SOCKET_BUF_SIZE;

    private readonly SocketBufferQueue queue = new(NET_IO_TYPE.IO_SEND, 4, 1);

    /// <summary>
    /// The i / 256 part shifts the pattern in each block of 256, so bytes out by a whole block are
    /// noticed: index 0 gives 0, index 256 gives 1.
    /// </summary>
    private static byte[] Bytes(int count, int first = 0) =>
        [.. Enumerable.Range(first, count).Select(static i => (byte)(i * 7 + i / 256))];

    [Fact]
    public void What_goes_in_comes_out_in_order_whatever_the_pieces()
    {
        var written = 0;
        var read = 0;
        for (var i = 0; i < 300; i++)
        {
            var size = i * 37 % 5000;
            // Writing pauses while two buffers or more are waiting, so the queue stays below its
            // limit and reading catches up.
            if (queue.GetUnReadSize() < 2 * Buffer)
                written += queue.Write(Bytes(size, written));
            var piece = new byte[i * 53 % 6000];
            var count = queue.Read(piece);
            Assert.Equal(Bytes(count, read), piece[..count]);
            read += count;
            Assert.Equal(written - read, queue.GetUnReadSize());
        }

        // Far more has passed through than the queue can hold, so its buffers must have been used
        // again.
        Assert.True(read > 20 * Buffer);
    }

    [Fact]
    public void A_full_queue_takes_nothing_until_a_buffer_is_read()
    {
        // The limit is checked before a write, not during it: one large write may spill into a
        // fifth buffer, and only the next is refused.
        Assert.Equal(4 * Buffer + 1, queue.Write(Bytes(4 * Buffer + 1)));
        Assert.Equal((0, 5, false), (queue.Write([1]), queue.GetBufNum(), queue.CanWriteBuffer(1)));
        queue.Read(new byte[Buffer]);
        Assert.Equal(1, queue.Write([1]));
        Assert.Equal(3 * Buffer + 2, queue.Read(new byte[5 * Buffer]));
        Assert.Equal((false, 1, 0), (queue.HasData(), queue.GetBufNum(), queue.GetWrittenListIdx()));
    }

    [Fact]
    public void A_link_gives_and_takes_what_it_can()
    {
        var (near, far) = MemoryLink.CreatePair();
        queue.Write(Bytes(3 * Buffer));
        Assert.Equal(3 * Buffer, queue.SendTo(near));
        // Zero means nothing is waiting for now; -1, once the near end is disposed, means the link
        // has closed.
        while (queue.ReceiveFrom(far) > 0)
            Assert.True(queue.GetUnReadSize() <= 3 * Buffer);
        near.Dispose();
        Assert.Equal(-1, queue.ReceiveFrom(far));
        var all = new byte[3 * Buffer];
        queue.Read(all);
        Assert.Equal(Bytes(3 * Buffer), all);
    }

    [Fact]
    public void The_bytes_of_a_packet_move_only_when_the_rest_would_not_fit()
    {
        var buffer = new PacketParseBuffer(10);
        Assert.True(buffer.Write([1, 2, 3, 4, 5, 6]));
        buffer.OnRead(4);
        // Six bytes are in use: three more would end at 9 of 10 and nothing moves, while four
        // would reach 10, so the two unread bytes go to the front.
        buffer.Fix(3);
        Assert.Equal(4, buffer.ReadLen);
        buffer.Fix(4);
        Assert.Equal((0, 2, true, false), (buffer.ReadLen, buffer.TotalLen, buffer.Write(new byte[8]), buffer.Write([1])));

        buffer.CleanUp();
        buffer.Write([3, 4]);
        buffer.OnRead(1);
        // The inserted bytes go before everything held, and reading starts over, so the 3 that was
        // already read comes back.
        buffer.InsertBuf([1, 2]);
        Assert.Equal([1, 2, 3, 4], buffer.Unread.ToArray());
    }
}
