/*
 * Feeds the oven by spending keys and checks its level, its gifts and the shop that takes cookies.
 * Bake is the one way the tests raise the level: it fills the purse with keys and reports them as
 * spent. The tests move to day 22 or 23 first, for the level is raised only while the bake-off
 * runs.
 */
using static ClientLogic.NetPacket.PDClientToWorldClientCS.CMD_DEFINE;

namespace Server.Tests;

/// <summary>The bake-off: keys that are spent raise its level, one a day.</summary>
public sealed class OvenTests : EventTest
{
    /// <summary>
    /// First is the day on which the tests begin to bake. Gift and Buy are actions of
    /// CMD_BUILD_LIST_OPTION, Free is a lane of gifts, and ForLevel2 is an offer that needs the
    /// second level.
    /// </summary>
    private const int First = 22, Gift = 78, Buy = 49, Free = 0, ForLevel2 = 2504;

    /// <summary>
    /// One level is all that a day gives, and what is spent beyond it is not kept: 100 keys lead to
    /// level 1 with nothing left over, although 40 are enough for a level.
    /// </summary>
    [Fact]
    public void The_oven_takes_only_so_much_a_day()
    {
        GoTo(First);
        Bake(100);
        Assert.Equal((1, 0), (Me.Vip.PassportFineFood.Level, Me.Vip.PassportFineFood.Exp));
        Ask(CMD_BUILD_LIST_OPTION, Gift, Free, 0);
        Ask(CMD_BUILD_LIST_OPTION, Gift, Free, 0);
        Ask(CMD_BUILD_LIST_OPTION, Gift, Free, 1);
        // Gift 0 is paid, then refused as taken, and gift 1 is refused because it needs level 2.
        Assert.Equal([2307, 1805], Player.Errors);

        // Refused on level 1. The same request on level 2 succeeds below and costs 50 of 100
        // cookies, which makes three errors in all.
        Ask(CMD_BUILD_LIST_OPTION, Buy, -1, ForLevel2, 1);
        GoTo(First + 1);
        Bake(50);
        // Set after baking, so that cookies gained on the way do not change the sum that is
        // checked.
        Me.Purse.SetAmount(Currency.Cookies, 100);
        Ask(CMD_BUILD_LIST_OPTION, Buy, -1, ForLevel2, 1);
        Assert.Equal((3, 50), (Player.Errors.Count, Me.Purse.GetAmount(Currency.Cookies)));

        // After coming back the client must be told the level again. The newest message counts; it
        // carries the level in argument 1 and the rest in argument 0.
        TestClient.GetSingleton().Reconect();
        Run(0.5f);
        var told = Player.Results.FindLast(static r =>
            r.Cmd == (int)PDWorldClientToClientSC.CMD_DEFINE.CMD_PASSPORT_FINEFOOD_ADD_EXP_AND_LV)!;
        Assert.Equal((2, 0), (told.GetArg(1), told.GetArg(0)));
    }

    /// <summary>
    /// Exactly 40 keys reach level 1. The refusal of gift 1 must not undo that, so gift 0 is still
    /// paid and 1805 stays the only error.
    /// </summary>
    [Fact]
    public void The_oven_stays_warm_when_the_server_refuses_something()
    {
        GoTo(First);
        Bake(40);
        Ask(CMD_BUILD_LIST_OPTION, Gift, Free, 1);
        Ask(CMD_BUILD_LIST_OPTION, Gift, Free, 0);
        Assert.Equal([1805], Player.Errors);
    }

    [Fact]
    public void Who_comes_back_after_the_bake_off_finds_its_gifts_in_a_letter()
    {
        // The bake-off is over by day 22 + 8 = 30, on which the player returns. hourOfFeeding is
        // the item that must lie in one of the letters.
        const int days = 8, hourOfFeeding = 84006;
        GoTo(First + 1);
        Bake(85);
        StayAwayUntil(First + days);
        Assert.Contains(Game.Post.MailsOf(Me.Id),
            static mail => mail.MailItemList.FirstOrNull(static attachment => attachment.Item.ItemID == hourOfFeeding) is not null);
    }

    /// <summary>
    /// Twenty rooms are entered and won in a row. What they hold depends on luck, so the test
    /// checks ranges instead of exact sums.
    /// </summary>
    [Fact]
    public void Rooms_hold_cookies_while_something_is_baked_and_lost_pearls_always()
    {
        // First arguments of CMD_GAME_OPTION: begin a run, enter a room, and finish it.
        const int begin = 7, goIn = 0, end = 1;
        GoTo(First);
        Ask(CMD_GAME_OPTION, begin, 1, -1, 1, 0, 1);
        for (var room = 1; room <= 20; room++)
        {
            // The room's number is the last argument here, but the third one when the room ends;
            // both must name the same room. The 1L below matters: with a plain int, 1 << 32 would
            // be 1.
            Ask(CMD_GAME_OPTION, goIn, 0, 1, 1, 0, 0, 0, room);
            Ask(CMD_GAME_OPTION, end, 1L << 32, room, 0, 0, 0, 0, 0);
        }

        Assert.InRange(Me.Purse.GetAmount(Currency.Cookies), 2, 100);
        Assert.InRange(Me.Purse.GetAmount(Currency.Pearls), 1, 20);
    }

    /// <summary>
    /// Sets the purse to exactly the keys that are spent, so the payment is covered and any keys
    /// from before are lost.
    /// </summary>
    private void Bake(int keys)
    {
        Me.Purse.SetAmount(Currency.Stamina, keys);
        Ask(CMD_UPDATE_MONEY, Currency.Stamina, -keys);
    }
}
