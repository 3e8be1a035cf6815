using Game.App;
using Game.Battle;
using Game.Save;
using Mvc.Patterns;

namespace Screens.Tests;

/// <summary>The endless run of the kite festival, from its tab into the battle.</summary>
public sealed class EndlessRunTests : ScreenTest
{
    [Fact]
    public void Rooms_are_points_of_the_festival()
    {
        Begin();
        Play("bot 30");
        Assert.True(LocalSave.Instance.mBattleIn!.EndlessAllTime > 300);
        var run = Me.Run;
        Assert.True(run.FestivalBox.FestivalGameTotalScore > 0);
        Assert.Equal((run.FestivalBox.FestivalGameTotalScore, 0, 1),
            (LocalSave.Instance.RunData.FestivalBox.FestivalGameTotalScore,
                run.FestivalBox2.FestivalGameTotalScore, run.FestivalBox.FesivalGameTimes));
    }

    [Fact]
    public void When_its_time_is_over_it_says_how_long_it_took()
    {
        Begin();
        Play("close 34");
        GameLogic.Release.Mode.RoomGenerate!.EnterDoor("");
        Play("run 3");
        LocalSave.Instance.mBattleIn!.EndlessLeftTime = 1;
        Facade.Instance.SendNotification(NotifyConst.On_Set_EndlessTime_OnCall);
        Facade.Instance.SendNotification(NotifyConst.On_Endless_TimeUpdata_OnCall, true);
        Play("wait GameOver 10\nrun 1\nexpect UseTimeText This run: 5m 0s");
    }

    private void Begin()
    {
        ComeHome();
        Play("day 12\nrun 2\nopen 148\nrun 2\n" + string.Concat(Enumerable.Repeat("click RightBtn\nrun 0.5\n", 5))
            + "seed 3\nclick StartBtn\nwait Battle 30\nrun 3");
        // the hero of somebody who has played for a week
        GameLogic.Self!.m_EntityData.ExcuteAttributes("Attack% + 900");
        GameLogic.Self.m_EntityData.ExcuteAttributes("HPMax% + 900");
    }
}
