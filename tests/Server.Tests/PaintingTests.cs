/*
 * Paints with pots bought in packs, opens the golden lane for diamonds and checks that gifts, lane
 * and finished picture each refuse what is too much or too early.
 */
using static ClientLogic.NetPacket.PDClientToWorldClientCS.CMD_DEFINE;

namespace Server.Tests;

/// <summary>The painter's picture takes a pot for each stroke until it is finished.</summary>
public sealed class PaintingTests : EventTest
{
    /// <summary>
    /// The first three are actions of CMD_BUILD_LIST_OPTION, and Free and Golden are the lanes of
    /// its gifts. Last serves both as the level of the finished picture and as the index of its
    /// last gift.
    /// </summary>
    private const int Paint = 51, OpenLane = 53, Gift = 58, Free = 0, Golden = 1, Pot = 40016, Last = 9;

    [Fact]
    public void Pots_finish_the_picture_and_diamonds_open_its_golden_lane()
    {
        GoTo(20);
        Ask(CMD_BUILD_LIST_OPTION, Paint);
        Assert.Single(Player.Errors); // without a pot
        Me.Purse.SetAmount(Currency.Diamonds, 1000);
        for (var pack = 0; pack < 5; pack++)
            Ask(CMD_PRECISE_GIFT_OPT, 1, 43, -1);
        // Whatever the packs cost, the purse now holds exactly the price of the lane, which is why
        // 0 must be left after it is opened.
        Me.Purse.SetAmount(Currency.Diamonds, 700);
        // Counted after the packs are bought, so that only the three strokes change the number.
        var pots = Me.Bag.GetItemCount(Pot);
        for (var stroke = 0; stroke < 3; stroke++)
            Ask(CMD_BUILD_LIST_OPTION, Paint);
        Assert.Equal(pots - 3, Me.Bag.GetItemCount(Pot));
        // Only a lower bound, because the level reached by three strokes is not fixed here.
        Assert.True(Me.Vip.DyingPassport.Level >= 1);

        Ask(CMD_BUILD_LIST_OPTION, OpenLane);
        Assert.Equal(0, Me.Purse.GetAmount(Currency.Diamonds));
        Ask(CMD_BUILD_LIST_OPTION, Gift, Golden, 0);
        Ask(CMD_BUILD_LIST_OPTION, Gift, Free, 0);
        // The purse was empty, so these 40 diamonds come from the two gifts.
        Assert.Equal(40, Me.Purse.GetAmount(Currency.Diamonds));
        Ask(CMD_BUILD_LIST_OPTION, OpenLane);
        Ask(CMD_BUILD_LIST_OPTION, Gift, Free, Last);
        // Skips the stroke without a pot, which was checked above. The second purchase of the lane
        // brings 2307, and the last gift, not yet reached, 1805.
        Assert.Equal([2307, 1805], Player.Errors.Skip(1));
    }

    /// <summary>
    /// The level is set by hand to the last one, so the stroke is refused with 2322 before any pot
    /// is needed.
    /// </summary>
    [Fact]
    public void A_finished_picture_takes_no_more_pots()
    {
        GoTo(20);
        Me.Vip.DyingPassport.Level = Last;
        Ask(CMD_BUILD_LIST_OPTION, Paint);
        Assert.Equal([2322], Player.Errors);
    }
}
