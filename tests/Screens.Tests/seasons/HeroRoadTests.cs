using ClientLogic.Data;
using Game.Save;
using Game.Ui;

namespace Screens.Tests.Seasons;

public sealed class HeroRoadTests : ScreenTest
{
    private const int Tower = 9, Journey = 1, First = 9, Won = First + 2;

    [Fact]
    public void A_hero_picks_a_chapter_sweeps_it_once_a_day_and_plays_the_next_one()
    {
        ComeHomeWith(static player =>
        {
            player.Progress.Level = 12;
            player.Buildings.List[player.Buildings.List.Find(new BuildListInfo { BuildType = Tower })].Level = 1;
            foreach (var mode in (int[])[0, HeroRoad.Mode])
            {
                player.Run.AddWeeksInfo(mode, Journey);
                player.Run.GetWeeksInfo(mode, Journey).CurStage = Won + 1;
            }

            player.Run.CurWeeks = player.Run.MaxWeeks = player.Run.EliteCurWeeks = player.Run.EliteMaxWeeks = Journey;
        });
        WindowUI.ShowWindow(WindowID.WindowID_TribeInfo, new TribeWindowProxy(new() { mBuildType = Tower, mTabIndex = -1 }));
        Play("run 1\nclick ZhangJieBtn\nrun 0.5\nclick Cells[2]/mMenuBtn\nrun 0.5\nexpect ZhangJieText Chapter 3");
        Play("click DropBtn\nrun 0.5\nexpect mDropTitleText Journey 2 Chapter 3\nclick mRuleCloseBtn\nrun 0.5\nclick RaidBtn\nrun 2");
        Assert.Equal((1, Won), (LocalSave.Instance.RunData.QuickGameEndTimes, LocalSave.Instance.CustomData[328] + 1));
    }
}
