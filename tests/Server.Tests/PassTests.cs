/*
 * Raises the acorn pass by spending keys, and checks both lanes of gifts, the sale of a level and
 * the change to the next pass. Spend brings the progress, and Pass gives the tests the state to
 * compare. Days have to be turned between spendings where more than one level is wanted.
 */
using static ClientLogic.NetPacket.PDClientToWorldClientCS.CMD_DEFINE;

namespace Server.Tests;

/// <summary>The acorn pass, from its first day to its last.</summary>
public sealed class PassTests : EventTest
{
    /// <summary>
    /// Take and BuyLevel are actions of CMD_BUILD_LIST_OPTION. The free lane has number 1 here, and
    /// the paid one 0. Card is the day on which the test marks the card as bought.
    /// </summary>
    private const int Take = 31, BuyLevel = 33, Paid = 0, Free = 1, LastDay = 28, Card = 15;

    /// <summary>
    /// Read anew from the player at each use, so the tests see the pass as it stands after a day
    /// has turned.
    /// </summary>
    private ClientLogic.Data.PlayerDBPassport Pass => Me.Vip.Passport;

    /// <summary>
    /// Puts exactly these keys into the purse and reports them as spent, so the amount is covered
    /// whatever was there before.
    /// </summary>
    private void Spend(int keys)
    {
        Me.Purse.SetAmount(Currency.Stamina, keys);
        Ask(CMD_UPDATE_MONEY, Currency.Stamina, -keys);
    }

    [Fact]
    public void A_hundred_keys_a_day_fill_it_and_the_card_opens_its_lane_backwards()
    {
        // The item behind the paid lane's second reward at level 27, read from the rules so that
        // the test follows them.
        var pyjamas = Game.Rules.Passport.GetBeanById(27)!.PayReward_2![0].GetArg(0, 0);
        for (var day = 1; day <= LastDay; day++)
        {
            GoTo(day);
            // Asked before the day's keys are spent, when the level is day - 1: gift n needs level
            // n, so gift 0 is there on day 1 without any level.
            Ask(CMD_BUILD_LIST_OPTION, Take, Free, day - 1);
            Spend(100);
            Assert.Equal((day, 0), (Pass.Level, Pass.Exp));
            // The card comes in the middle, yet below the paid gifts of the levels before day 15
            // are claimed as well.
            if (day == Card)
                Pass.BuyTime = 1;
        }

        Assert.Empty(Player.Errors);
        Ask(CMD_BUILD_LIST_OPTION, Take, Free, 28); // the first chest behind the last level
        for (var level = 0; level < 28; level++)
            Ask(CMD_BUILD_LIST_OPTION, Take, Paid, level);
        Assert.Empty(Player.Errors);
        Assert.Equal((28, 1), (Pass.GainLevel, Me.Bag.GetItemCount((uint)pyjamas)));
        Ask(CMD_BUILD_LIST_OPTION, Take, Paid, 5);
        Ask(CMD_BUILD_LIST_OPTION, Take, Free, 28);
        Ask(CMD_BUILD_LIST_OPTION, Take, Free, 29);
        // Two gifts that were already taken, and one that lies beyond level 28.
        Assert.Equal([2307, 2307, 1805], Player.Errors);
    }

    /// <summary>
    /// After 40 keys the level lacks 60, and these cost 60 of the 100 diamonds. The second purchase
    /// on the same day is refused and takes nothing.
    /// </summary>
    [Fact]
    public void The_rest_of_a_level_is_sold_once_and_what_was_not_taken_comes_by_letter()
    {
        Spend(40);
        Me.Purse.SetAmount(Currency.Diamonds, 100);
        Ask(CMD_BUILD_LIST_OPTION, BuyLevel, 0);
        Ask(CMD_BUILD_LIST_OPTION, BuyLevel, 0);
        Assert.Equal((1, 0, 40, 1), (Pass.Level, Pass.Exp, Me.Purse.GetAmount(Currency.Diamonds), Player.Errors.Count));
        Game.Characters.NoteChanges(Me);
        var letters = Game.Post.MailsOf(Player.Guid).Count;
        GoTo(LastDay + 1);
        // On day 29 a new pass has begun, without a level and with no gift marked as taken. The
        // gifts of level 1 were never claimed, so the number of letters must have grown.
        Assert.Equal((0, false), (Pass.Level, Pass.FreeFlagList[0]));
        Assert.True(Game.Post.MailsOf(Player.Guid).Count > letters);
    }
}
