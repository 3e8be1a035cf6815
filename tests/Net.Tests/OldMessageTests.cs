/*
 * Checks the older message classes, which write themselves to a stream and read themselves back,
 * and the NetResponse that carries their answers. Requests are compared with bytes written out by
 * hand, including the frame that buildPacket puts before the body. Answers are written, read again
 * and asked through their getters. The last test shows how a status code decides between data and
 * error.
 */
using GameProtocol;
using Qel.Net;

namespace Net.Tests;

/// <summary>The messages of earlier versions.</summary>
public sealed class OldMessageTests : IDisposable
{
    public void Dispose() => Engine.Singletons.Reset();

    [Fact]
    public void A_request_says_who_asks_and_stands_in_a_frame()
    {
        var asked = new CEquipTrans
        {
            m_strUserID = "é",
            m_strDeviceID = "d",
            m_strAccessToken = "7",
            m_nTransID = 5,
            m_nType = 1,
            m_stEquipItem = { m_nUniqueID = "", m_nEquipID = 101 },
        };
        var frame = asked.buildPacket()!;
        // A string is written as a two-byte length, low byte first, and its UTF-8 bytes: "é" has
        // length 2 and the bytes C3 A9. The 2, 0 behind it belongs to no string, since "d" brings
        // its own 1, 0.
        var body = new byte[]
        {
            2,
            0,
            0xC3,
            0xA9,
            2,
            0,
            1,
            0,
            (byte)'d',
            1,
            0,
            (byte)'7',
            5,
            0,
            0,
            0,
            0,
            0,
            0,
            0,
            0,
            0,
            0,
            0,
            0,
            0,
            101,
            0,
            0,
            0,
            0,
            0,
            0,
            0,
            0,
            0,
            0,
            0,
            0,
            0,
            0,
            0,
            1,
        };
        // Five bytes precede the body: 13, 11 and 0, then the length of the body with its low byte
        // first.
        Assert.Equal([13, 11, 0, (byte)body.Length, 0, .. body], frame);

        var read = new CEquipTrans();
        read.ReadFromStream(new(new MemoryStream(body)));
        Assert.Equal(("é", 5u, 101u, 1), (read.m_strUserID, read.m_nTransID, read.m_stEquipItem.m_nEquipID, read.m_nType));
        // Without its last byte, m_nType, the message must fail instead of coming out with a
        // default.
        Assert.Throws<EndOfStreamException>(() => read.ReadFromStream(new(new MemoryStream(body[..^1]))));
        // An equipment item is only a piece of other messages and has no frame of its own.
        Assert.Null(new CEquipmentItem().buildPacket());
    }

    [Fact]
    public void An_answer_holds_lists_and_what_the_first_purchase_gives()
    {
        var stream = new MemoryStream();
        new CRespUserLoginPacket
        {
            // A list that is null has to be written and read without failing.
            m_arrayEquipData = null,
            m_arrayTimestampData = [new() { m_i64Timestamp = 9 }],
            m_nUserRawId = 4,
        }.WriteToStream(new(stream));
        // Writing leaves the position at the end, where reading would find nothing.
        stream.Position = 0;
        var player = new CRespUserLoginPacket();
        player.ReadFromStream(new(stream));
        // One timestamp was sent. The server time comes from it, and the harvest time, which has
        // no entry, is 0.
        Assert.Equal((9ul, 0ul, 4ul, null), (player.GetServerTime(), player.GetHarvestTime(), player.m_nUserRawId, player.GetRestore(0)));

        var reward = new CRespFirstRewardInfo { m_strProductId = "a", m_strRewardinfo = """["1,2,3","0,5,6","7,8","4,5,6"]""" };
        // A text holds three numbers, and the last two are id and count. "0,5,6" is left out for
        // its leading 0 and "7,8" for having only two numbers.
        Assert.Equal([(2, 3), (5, 6)], reward.GetList().Select(drop => (drop.id, drop.count)));
        reward.m_strRewardinfo = "nonsense";
        // Text that cannot be parsed makes the reward invalid and does not throw.
        Assert.False(reward.IsValid);
    }

    /// <summary>
    /// The status inside the message decides: for 5 the data is withheld and reads as null, while
    /// error carries the code in either case. A response with neither data nor error counts as a
    /// timeout.
    /// </summary>
    [Theory]
    [InlineData(0, true)]
    [InlineData(1, true)]
    [InlineData(5, false)]
    public void A_status_above_one_is_a_failure(ushort status, bool isSuccess)
    {
        var answer = new NetResponse { data = new CRespItemPacket { m_commMsg = new() { m_nStatusCode = status } } };
        Assert.Equal((isSuccess, isSuccess, status), (answer.IsSuccess, answer.data is not null, answer.error!.m_nStatusCode));
        Assert.Equal(isSuccess, new NetResponse { error = new() { m_nStatusCode = status } }.IsSuccess);
        Assert.True(new NetResponse().IsTimeOut);
    }
}
