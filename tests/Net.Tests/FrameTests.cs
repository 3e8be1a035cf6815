/*
 * Checks how packets become frames and frames become packets again. Frame takes a packet from the
 * pool, fills it and lets PacketPacker write the bytes; Feed passes bytes through a
 * SocketBufferQueue into PacketParser, whose Next gives a packet, or null while none is complete
 * or after a fault, with the reason in Fault. Packer, parser and pool are shared within a test, so
 * frame numbers go up with each call of Frame, and packets have to be given back with
 * QuickDispose. The last test damages frames at random, but repeatably by seed.
 */
using ClientLogic.Common.Base;

namespace Net.Tests;

public sealed class FrameTests
{
    private readonly PacketPool pool = new();
    private readonly PacketPacker packer = new();
    private readonly PacketParser parser;

    /// <summary>
    /// The parser takes its packets from the same pool as Frame. It is made here because a field
    /// initializer cannot use another instance field.
    /// </summary>
    public FrameTests() => parser = new(pool);

    /// <summary>
    /// Each call uses up the next frame number, also when the result is thrown away, so the order
    /// of calls decides the expected bytes.
    /// </summary>
    private byte[] Frame(GAME_PACKET_LIST id, Action<IPacket>? fill = null)
    {
        var packet = pool.NewPacket((ushort)id)!;
        fill?.Invoke(packet.Data);
        var frame = packer.Pack(packet).ToArray();
        packet.QuickDispose();
        return frame;
    }

    /// <summary>
    /// CopyFrom need not take everything at once, hence the loop until the queue is empty. A
    /// refusal fails the test.
    /// </summary>
    private static void Feed(PacketParser parser, ReadOnlySpan<byte> bytes)
    {
        var queue = new SocketBufferQueue(NET_IO_TYPE.IO_RECV, 32, 0);
        queue.Write(bytes);
        while (queue.GetUnReadSize() > 0)
            Assert.True(parser.CopyFrom(queue));
        queue.CleanUp(true);
    }

    private static byte[] Compressed(string hex)
    {
        var output = new byte[100];
        return output[..QCompress.Compress(Convert.FromHexString(hex), output)];
    }

    /// <summary>
    /// The head is a little-endian number with the id in its upper twelve bits and the body size in
    /// its lower bits: 0400802E is 0x2E800004, so id 0x2E8 = 744 and four bytes. The frame number
    /// starts at 0, which is why the second frame has 0100. 70000 is 0x11170, written 70110100.
    /// </summary>
    [Fact]
    public void A_frame_has_marker_mask_head_number_and_body()
    {
        Assert.Equal("242424" + "00" + "0000601F" + "0000", Convert.ToHexString(Frame(GAME_PACKET_LIST.PE_REGISTER_CG)));
        Assert.Equal("242424" + "00" + "0400802E" + "0100" + "70110100",
            Convert.ToHexString(Frame(GAME_PACKET_LIST.PE_PING_CG, b => ((PDPing)b).Result = 70000)));
    }

    [Fact]
    public void Equal_bytes_in_a_row_are_shortened()
    {
        // Command 0x41 without arguments: 41 and ten zeros.
        var frame = Frame(GAME_PACKET_LIST.PE_CLIENT_TO_WORLD_CLIENT_CS, b => ((WorldCommand)b).Cmd = 0x41);
        // 8A is 0x80 plus a count of ten, followed by the repeated byte 00. The 08 in the head
        // marks the shortened body, and the size 3 is that of the short form, not of the eleven
        // plain bytes.
        Assert.Equal("242424" + "00" + "03000833" + "0000" + "418A00", Convert.ToHexString(frame));
    }

    /// <summary>
    /// A run is 0x80 plus its count, then the byte. A single byte that would look like a count is
    /// written as a run of one: 90 becomes 8190. A run ends at 31, so 32 sevens become 9F07 and a
    /// single 07.
    /// </summary>
    [Theory]
    [InlineData("000000000041", "850041")]
    [InlineData("9041424344", "819041424344")]
    [InlineData("41424344A0", "4142434481A0")]
    [InlineData("41A0434445", "41A0434445")]
    [InlineData("8586878889", "81858186818781888189")]
    [InlineData("0707070707070707070707070707070707070707070707070707070707070707", "9F0707")]
    public void The_short_form_of_bytes(string plain, string shorter)
    {
        Assert.Equal(shorter, Convert.ToHexString(Compressed(plain)));
        var output = new byte[100];
        Assert.Equal(plain, Convert.ToHexString(output, 0, QCompress.Decompress(Convert.FromHexString(shorter), output)));
    }

    /// <summary>
    /// In the first row 85 announces five bytes but nothing follows, so it is taken as it stands.
    /// In the second, 80 is a run of zero: 41 is dropped and 42 remains.
    /// </summary>
    [Theory]
    [InlineData("010285", "010285")]
    [InlineData("804142", "42")]
    public void Odd_short_forms_are_read_as_the_server_reads_them(string shorter, string plain)
    {
        var output = new byte[100];
        Assert.Equal(plain, Convert.ToHexString(output, 0, QCompress.Decompress(Convert.FromHexString(shorter), output)));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Frames_come_out_in_order_however_they_arrive(bool hasMarkers)
    {
        byte[][] frames =
        [
            Frame(GAME_PACKET_LIST.PE_PING_CG, b => ((PDPing)b).Result = 1),
            Frame(GAME_PACKET_LIST.PE_PING_CG, b => ((PDPing)b).Result = 2),
        ];
        parser.HasSplitChars = hasMarkers;
        // Only markers tell a packet from what stands before it.
        byte[] bytes = hasMarkers
            ? [1, 2, 3, .. frames[0], .. frames[1]]
            : [.. frames[0].AsSpan(NetDefine.SPLIT_CHARS_LEN), .. frames[1].AsSpan(NetDefine.SPLIT_CHARS_LEN)];
        var seen = new List<int>();
        foreach (var b in bytes)
        {
            // Feeding single bytes makes the parser stop at every possible place within a frame.
            // Next must give null there without setting a fault.
            Feed(parser, [b]);
            while (parser.Next() is { } packet)
            {
                seen.Add(((PDPing)packet.Data).Result);
                packet.QuickDispose();
            }
        }

        Assert.Equal([1, 2], seen);
        Assert.Null(parser.Fault);
    }

    [Fact]
    public void A_masked_frame_is_read_only_with_its_key()
    {
        packer.Key = [0x0F];
        // Only uses up number 0, so that the ping gets number 1 and the effect of the number on
        // the body becomes visible.
        Frame(GAME_PACKET_LIST.PE_REGISTER_CG);
        var frame = Frame(GAME_PACKET_LIST.PE_PING_CG, b => ((PDPing)b).Result = 70000);
        // The body is masked with the number 1 of the frame too.
        Assert.Equal("242424" + "01" + "0B0F8F21" + "0E0F" + "7E1E0F0F", Convert.ToHexString(frame));

        parser.Key = [0x0F];
        Feed(parser, frame);
        Assert.Equal(70000, ((PDPing)parser.Next()!.Data).Result);

        // CleanUp also drops the key, so the same bytes no longer make sense. After it the key has
        // to be set again.
        parser.CleanUp();
        Feed(parser, frame);
        Assert.Null(parser.Next());
        Assert.NotNull(parser.Fault);
    }

    /// <summary>
    /// In the third row 00E8831F is 0x1F83E800: the upper twelve bits give 504, the lower eighteen
    /// 0x3E800 = 256000. A body must be used up exactly by its packet: a ping reads four bytes, so
    /// three are too few and five leave one over.
    /// </summary>
    [Theory]
    [InlineData("242424" + "00" + "00000040" + "0000", "there is no packet 1024")]
    [InlineData("242424" + "00" + "0000E020" + "0000", "there is no packet 526")]
    [InlineData("242424" + "00" + "00E8831F" + "0000", "packet 504 announces 256000 bytes")]
    [InlineData("242424" + "00" + "0300802E" + "0000" + "010203", "packet 744 of 3 bytes ends at 0")]
    [InlineData("242424" + "00" + "0500802E" + "0000" + "0102030405", "packet 744 of 5 bytes ends at 4")]
    [InlineData("242424" + "00" + "0400842E" + "0000" + "01020304", "packet 744 of 0 bytes ends at 0")]
    public void A_wrong_frame_is_a_fault_with_a_reason(string hex, string reason)
    {
        Feed(parser, Convert.FromHexString(hex));
        Assert.Null(parser.Next());
        Assert.Equal(reason, parser.Fault);
    }

    [Fact]
    public void Packets_are_used_again_and_come_clean()
    {
        var packet = pool.NewPacket((ushort)GAME_PACKET_LIST.PE_ERROR_SC)!;
        ((PDError)packet.Data).Arg1 = 5;
        packet.QuickDispose();
        // The second call must have no effect. If the packet went into the pool twice, the two
        // requests below would get the same object.
        packet.QuickDispose();

        Assert.Same(packet, pool.NewPacket((ushort)GAME_PACKET_LIST.PE_ERROR_SC));
        Assert.NotSame(packet, pool.NewPacket((ushort)GAME_PACKET_LIST.PE_ERROR_SC));
        Assert.Equal(0ul, ((PDError)packet.Data).Arg1);
        Assert.Null(pool.NewPacket(526));
    }

    /// <summary>Damages real frames in every way. The seed of a frame that does harm is in the message.</summary>
    [Fact]
    public void No_damage_to_a_frame_does_more_than_end_its_connection()
    {
        // The id is also the seed of the content, so the frames are the same in every run and a
        // reported seed can be repeated.
        var frames = Enumerable.Range(0, NetDefine.MAX_PACKET_ID).Where(id => pool.IsRegister((ushort)id))
            .Select(id => Frame((GAME_PACKET_LIST)id, new RecordFiller((ulong)id).Fill)).ToArray();
        var faults = 0;
        var whole = 0;
        long before = 0;
        for (var seed = 0; seed < 100_000; seed++)
        {
            // The pools and buffers are full after a while; from then on nothing may grow.
            if (seed == 20_000)
                before = GC.GetTotalMemory(true);
            // Removes the fault and the leftover bytes of the previous seed, so each seed stands
            // for itself.
            parser.CleanUp();
            try
            {
                // Feed is inside the try as well, so that its own assertion is reported with the
                // seed too.
                Feed(parser, Damaged(frames, seed));
                while (parser.Next() is { } packet)
                {
                    whole++;
                    packet.QuickDispose();
                }
            }
            catch (Exception e)
            {
                Assert.Fail($"Seed {seed}: {e}");
            }

            if (parser.Fault is not { } fault)
                continue;
            faults++;
            Assert.False(fault.Contains("cannot be read"), $"Seed {seed}: {fault}");
        }

        // Memory may shrink without limit but grow by no more than 4 MiB over the last 80,000
        // seeds.
        Assert.InRange(GC.GetTotalMemory(true) - before, long.MinValue, 4 << 20);
        // The damage was neither harmless nor all of one kind.
        Assert.InRange(faults, 20_000, 90_000);
        Assert.InRange(whole, 5_000, 90_000);
    }

    private static byte[] Damaged(byte[][] frames, int seed)
    {
        var random = new RandomSource();
        random.Seed((ulong)seed);
        // The bound must be above zero; every frame has at least its ten leading bytes.
        int Number(int below) => (int)(random.Next() % (ulong)below);

        // Copied, because the changes below would otherwise spoil the shared frame for later
        // seeds.
        var frame = frames[Number(frames.Length)].ToArray();
        switch (seed % 8)
        {
            case 0: // cut, with the next frame after it
                // The length kept is at most one less than the whole, so at least one byte is
                // missing.
                return [.. frame.AsSpan(0, Number(frame.Length)), .. frames[Number(frames.Length)]];
            case 1: // lengthened
                return [.. frame, .. frame.AsSpan(Number(frame.Length))];
            case 2: // wrong size
                // Adds 1 to 255, never 0, so the lowest byte of the size is certain to change.
                frame[4] += (byte)(1 + Number(255));
                break;
            case 3: // unknown or other id
                frame[7] = (byte)Number(256);
                break;
            case 4: // other form
                // Flips one or both of the two bits between size and id, which tell the form of
                // the body.
                frame[6] ^= (byte)(4 * (1 + Number(3)));
                break;
            case 5: // spoilt content
                for (var i = 0; i < 1 + frame.Length / 20; i++)
                    frame[Number(frame.Length)] = (byte)random.Next();
                break;
            // The first ten bytes are marker, mask, head and number. They stay intact, so the
            // parser gets as far as the body.
            case 6: // any bytes for a body
                for (var i = 10; i < frame.Length; i++)
                    frame[i] = (byte)random.Next();
                break;
            default: // nothing but chance
                for (var i = 0; i < frame.Length; i++)
                    frame[i] = (byte)random.Next();
                break;
        }

        return frame;
    }
}
