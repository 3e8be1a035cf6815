/*
 * Follows the reward for a place in the season's ranking over several days: claimed by command,
 * asked for again, or left to come by letter. Each test keeps the clock it hands to Serve and
 * moves the server's day by setting SkippedTime, then calls Run so that the change and the
 * commands sent are handled before anything is read.
 */
namespace Server.Tests;

public sealed class RankTests : ServerTest
{
    private const byte Season = 0;

    [Fact]
    public void The_last_day_of_a_season_pays_each_place_once()
    {
        var clock = new FrameClock(Start);
        Serve(clock: clock);
        var player = Enter();
        var me = Game.Players[player.Guid].Character!;
        (int Diamonds, int Errors) Claim()
        {
            // The first Run lets the server notice a new day before the claim, the second lets it
            // answer. Diamonds are counted above the 100 of the start, errors since entering.
            Run(0.1f);
            player.Ask(PDClientToWorldClientCS.CMD_DEFINE.CMD_GIVE_RANK_REWARD, Season);
            Run(0.1f);
            return (me.Purse.GetAmount(Currency.Diamonds) - 100, player.Errors.Count);
        }

        Assert.Equal((0, 1), Claim());
        clock.SkippedTime = TimeSpan.FromDays(3.1);
        Assert.Equal((60, 1), Claim()); // the villagers are all ahead of a beginner
        // A second claim for the same season adds an error and no diamonds.
        Assert.Equal((60, 2), Claim());
        clock.SkippedTime = TimeSpan.FromDays(7.1);
        Assert.Equal((120, 2), Claim());
        clock.SkippedTime = TimeSpan.FromDays(8.1);
        Run(0.1f);
        // Both places were claimed in time, so no letter may pay them once more.
        Assert.Empty(Prizes(player));
    }

    /// <summary>The days of the clock come again, but not those of the player.</summary>
    [Fact]
    public void A_clock_that_is_set_back_pays_no_place_again()
    {
        var clock = new FrameClock(Start);
        Serve(clock: clock);
        var player = Enter();
        var me = Game.Players[player.Guid].Character!;
        // The paying day is reached three times, at 3.1, 3.2 and 3.3, with a later day in between,
        // yet 60 diamonds are paid once.
        foreach (var day in (ReadOnlySpan<double>)[3.1, 4, 3.2, 4.1, 3.3])
        {
            clock.SkippedTime = TimeSpan.FromDays(day);
            Run(0.1f);
            player.Send<PDRank>(GAME_PACKET_LIST.PE_GET_RANK_REWARD_CS, static ask => ask.RankType = Season);
            player.Ask(PDClientToWorldClientCS.CMD_DEFINE.CMD_GIVE_RANK_REWARD, Season);
            Run(0.1f);
        }

        Assert.Equal(100 + 60, me.Purse.GetAmount(Currency.Diamonds));
    }

    [Theory]
    [InlineData(3.1)]
    [InlineData(1)]
    public void Who_does_not_claim_it_on_that_day_gets_it_by_letter(double seen)
    {
        var clock = new FrameClock(Start);
        Serve(clock: clock);
        var player = Enter();
        // With 3.1 the player is there on the paying day but claims nothing; with 1 he skips it.
        // The days after 4.1 show that the letter does not come twice.
        foreach (var day in (ReadOnlySpan<double>)[seen, 4.1, 5, 6])
        {
            clock.SkippedTime = TimeSpan.FromDays(day);
            Run(0.1f);
        }

        Assert.Equal([60], Prizes(player));
    }

    private IEnumerable<int> Prizes(TestPlayer player) =>
        Game.Post.MailsOf(player.Guid)
            .Where(static mail => mail.Title.GetString().StartsWith("mail_rest") && mail.MoneyType[0] == Currency.Diamonds)
            .Select(static mail => mail.MoneyValue[0]);
}
