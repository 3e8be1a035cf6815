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
    }
}
