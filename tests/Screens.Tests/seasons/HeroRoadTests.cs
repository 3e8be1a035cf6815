using ClientLogic.Data;
using Game.Save;
using Game.Ui;

namespace Screens.Tests.Seasons;

public sealed class HeroRoadTests : ScreenTest
{
    private const int Tower = 9, Won = 3;

    [Fact]
    public void A_hero_picks_a_chapter_sweeps_it_once_a_day_and_plays_the_next_one()
    {
        ComeHomeWith(static player =>
        {
            player.Progress.Level = 12;
            player.Buildings.List[player.Buildings.List.Find(new BuildListInfo { BuildType = Tower })].Level = 1;
            foreach (var mode in (int[])[0, HeroRoad.Mode])
            {
                player.Run.AddWeeksInfo(mode, 0);
                player.Run.GetWeeksInfo(mode, 0).CurStage = Won + 1;
            }
        });
        WindowUI.ShowWindow(WindowID.WindowID_TribeInfo, new TribeWindowProxy(new() { mBuildType = Tower, mTabIndex = -1 }));
        Play("run 1\nclick ZhangJieBtn\nrun 0.5\nclick Cells[2]/mMenuBtn\nrun 0.5\nexpect ZhangJieText Chapter 3\nclick RaidBtn\nrun 2");
        Assert.Equal((1, Won), (LocalSave.Instance.RunData.QuickGameEndTimes, LocalSave.Instance.CustomData[328] + 1));
    }
}
