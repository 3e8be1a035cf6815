/*
 * Checks small building blocks on their own: the paired id, the list with lent enumerators, the
 * text ciphers, the plain TCP connection and its random numbers. The tests do not build on each
 * other, though some touch shared singletons, which Dispose resets after each. The connection test
 * uses a real listener on the loopback address, first to exchange bytes and then, once stopped, to
 * make connecting fail.
 */
using System.Net;
using System.Net.Sockets;
using ClientNet.Common.Base;

namespace Net.Tests;

public sealed class SmallTypeTests : IDisposable
{
    public void Dispose() => Singletons.Reset();

    [Fact]
    public void Two_halves_make_one_number_and_come_back()
    {
        // The first value fills the low half and the second the high half: 2 * 65536 + 7 = 131079,
        // and with a byte below, 1 * 256 + 3 = 259.
        Assert.Equal(131079u, new SafeID<ushort, uint>(7, 2).GetFinalValue());
        var id = new SafeID<ushort, uint>(131079u);
        Assert.Equal((7, 2), (id.GetFirst(), id.GetSecond()));
        Assert.Equal(259, new SafeID<byte, short>(3, 1).GetFinalValue());
        Assert.Equal(3, new SafeID<byte, short>((byte)3).GetFinalValue());
        Assert.False(new SafeID<byte, short>().IsValid());
        Assert.Throws<OverflowException>(() => new SafeID<byte, short>((short)-1));
        var twin = new SafeID<ushort, uint>(id);
        // The operator compares the number, while Equals compares the objects.
        Assert.True(id == twin);
        Assert.False(id.Equals(twin));
    }

    [Fact]
    public void A_list_answers_wrong_places_and_lends_five_enumerators()
    {
        var list = new ListEx<string>();
        for (var i = 0; i < 11; i++)
            list.Add(i.ToString());
        Assert.Equal(20, list.Capacity);
        // A negative place is refused, but one beyond the end means append.
        Assert.False(list.Insert(-1, "x"));
        Assert.True(list.Insert(0, "first"));
        Assert.True(list.Insert(99, "last"));
        Assert.Equal(("first", "0", "last"), (list[0], list[1], list[^1]));
        // The list now holds 13 entries, so cutting from index 2 removes 11. A second cut starts
        // right at the end and answers -1.
        Assert.Equal(11, list.RemoveAllFrom(2));
        Assert.Equal(-1, list.RemoveAllFrom(2));
        Assert.Equal(["first", "0"], list.ToArray());

        // Raised above Error so that an error logged by the refused call below stays off the
        // console.
        Singletons.Get<LogBook>().ConsoleLevel = LogLevel.Error + 1;
        var lent = Enumerable.Range(0, 5).Select(_ => list.GetEnumerator()).ToArray();
        Assert.Throws<InvalidOperationException>(list.GetEnumerator);
        // Disposing gives the enumerator back, and the next request gets that same object. A loop
        // that does not dispose its enumerator therefore uses up one of the five.
        lent[3].Dispose();
        Assert.Same(lent[3], list.GetEnumerator());
    }

    [Fact]
    public void Old_ciphers_give_their_texts_back_and_refuse_wrong_keys()
    {
        Assert.Equal("text 文", EncryptAPI.DESDecrypt(EncryptAPI.DESEncrypt("text 文", "12345678"), "12345678"));
        Assert.Equal("text",
            EncryptAPI.DES3Decrypt(EncryptAPI.DES3Encrypt("text", "abcdefgh", "12345678", "hgfedcba"), "abcdefgh", "12345678", "hgfedcba"));
        Assert.Equal("text", EncryptAPI.RC2Decrypt(EncryptAPI.RC2Encrypt("text", "12345"), "12345"));
        Assert.Equal("", EncryptAPI.DESEncrypt("text", ""));
        // Wrong key lengths throw before any text comes back: DES wants exactly 8 characters, RC2
        // from 5 to 16.
        Assert.Equal("密钥必须为8位", Assert.Throws<ArgumentException>(() => EncryptAPI.DESEncrypt("text", "1234567")).Message);
        Assert.Equal("密钥必须为5-16位", Assert.Throws<ArgumentException>(() => EncryptAPI.RC2Encrypt("text", "1234")).Message);
        Assert.Equal("文", EncryptAPI.DecodeBase64(EncryptAPI.EncodeBase64("文")));
    }

    [Fact]
    public void A_plain_connection_sends_receives_and_says_why_it_failed()
    {
        // Port 0 lets the system choose a free port, which is read back after Start.
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        var port = ((IPEndPoint)listener.LocalEndpoint).Port;
        using var tcp = new CTcp();
        tcp.ConnectToServer("127.0.0.1", port);
        Assert.True(tcp.IsConnect());
        using (var peer = listener.AcceptSocket())
        {
            // The return value is the number of bytes sent; the peer echoes the same two.
            Assert.Equal(2, tcp.SendToServer("hi"));
            var buffer = new byte[8];
            Assert.Equal(2, peer.Receive(buffer));
            peer.Send(buffer, 2, SocketFlags.None);
            Assert.Equal(2, tcp.Receive(buffer, 8));
        }

        // With the listener gone, the same port refuses, which drives the failure path without a
        // timeout or another host.
        listener.Stop();
        var said = new List<string>();
        CTcp.Diagnostics = said.Add;
        tcp.ConnectToServer("127.0.0.1", port);
        Assert.False(tcp.IsConnect());
        Assert.Contains(said, line => line.EndsWith(", Third Conect failed"));

        // All connections together learn that the system finds nobody.
        for (var i = 0; i < 12; i++)
            using (var other = new CTcp())
                other.ConnectToServer("127.0.0.1", port);
        // Counting the one above, thirteen connects fail here, but only ten lines end this way.
        // The count has to be kept across connections, since each object connects once.
        Assert.Equal(10, said.Count(static line => line.EndsWith("bDns:True")));
    }

    [Theory]
    [InlineData(5, 2, 2, 5)]
    [InlineData(-3, 3, -3, 3)]
    public void A_drawn_number_lies_between_its_bounds(int min, int max, int low, int high)
    {
        var seed = 12345L;
        // Both bounds can be drawn and may come in either order. The seed is passed by reference
        // and carries the sequence on from a fixed start, so each run draws the same numbers.
        for (var i = 0; i < 100; i++)
            Assert.InRange(CTcp.RandInt(ref seed, min, max), low, high);
    }
}
