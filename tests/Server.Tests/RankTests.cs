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
            Run(0.1f);
            player.Ask(PDClientToWorldClientCS.CMD_DEFINE.CMD_GIVE_RANK_REWARD, Season);
            Run(0.1f);
            return (me.Purse.GetAmount(Currency.Diamonds) - 100, player.Errors.Count);
        }

        Assert.Equal((0, 1), Claim());
        clock.Ahead = TimeSpan.FromDays(3.1);
        Assert.Equal((60, 1), Claim()); // the villagers are all ahead of a beginner
        Assert.Equal((60, 2), Claim());
        clock.Ahead = TimeSpan.FromDays(7.1);
        Assert.Equal((120, 2), Claim());
        clock.Ahead = TimeSpan.FromDays(8.1);
        Run(0.1f);
        Assert.Empty(Prizes(player));
    }

    [Theory]
    [InlineData(3.1)]
    [InlineData(1)]
    public void Who_does_not_claim_it_on_that_day_gets_it_by_letter(double seen)
    {
        var clock = new FrameClock(Start);
        Serve(clock: clock);
        var player = Enter();
        foreach (var day in (ReadOnlySpan<double>)[seen, 4.1, 5, 6])
        {
            clock.Ahead = TimeSpan.FromDays(day);
            Run(0.1f);
        }

        Assert.Equal([60], Prizes(player));
    }

    private IEnumerable<int> Prizes(TestPlayer player) =>
        Game.Post.ListOf(player.Guid).Where(static mail => mail.Title.GetString() == "mail_rest" && mail.MoneyType[0] == Currency.Diamonds).Select(static mail => mail.MoneyValue[0]);
}
