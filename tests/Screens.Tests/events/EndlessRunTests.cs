namespace Screens.Tests;

/// <summary>The endless run of the kite festival, from its tab into the battle.</summary>
public sealed class EndlessRunTests : ScreenTest
{
    [Fact]
    public void Rooms_are_points_of_the_festival()
    {
        ComeHome();
        Play("day 12\nrun 2\nopen 148\nrun 2\n" + string.Concat(Enumerable.Repeat("click RightBtn\nrun 0.5\n", 5)) + "seed 3\nclick StartBtn\nwait Battle 30\nrun 3\nbot 30");
        var run = Server.Players.Values.Single().Character!.Run;
        Assert.True(run.FestivalBox.FestivalGameTotalScore > 0);
        Assert.Equal((run.FestivalBox.FestivalGameTotalScore, 0, 1), (Game.Save.LocalSave.Instance.RunData.FestivalBox.FestivalGameTotalScore, run.FestivalBox2.FestivalGameTotalScore, run.FestivalBox.FesivalGameTimes));
    }
}
