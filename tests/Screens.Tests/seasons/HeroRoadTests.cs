using ClientLogic.Data;
using ClientLogic.GameCommon;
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

    [Fact]
    public void The_hero_road_follows_its_answers_when_it_is_a_window_of_its_own()
    {
        ComeHomeWith(static player =>
        {
            player.Run.AddWeeksInfo(HeroRoad.Mode, 0);
            player.Run.AddWeeksInfo(HeroRoad.Mode, Journey);
            player.Run.MaxWeeks = player.Run.EliteCurWeeks = player.Run.EliteMaxWeeks = Journey;
        });
        WindowUI.ShowWindow(WindowID.WindowID_AdventureSeason);
        Play("run 1\nexpect ZhouMuText Journey 2\nclick ZhouMuBtn\nrun 0.5\nclick Cells[0]/mMenuBtn\nrun 0.5\nexpect ZhouMuText Journey 1");
        Bar("click Cells[0]/mMenuBtn", "no visible");
    }

    [Fact]
    public void Home_shows_the_usual_way_after_a_battle_of_the_hero_road_was_refused()
    {
        const int chapter = 5;
        ComeHomeWith(static player =>
        {
            player.Run.AddWeeksInfo(0, 0);
            player.Run.GetWeeksInfo(0, 0).CurStage = chapter;
            player.Run.AddWeeksInfo(HeroRoad.Mode, 0);
        });
        Me.Purse.SetAmount(Currency.Stamina, 0); // the game does not hear of it
        WindowUI.ShowWindow(WindowID.WindowID_AdventureSeason);
        Play("run 1\nclick StartBtn\nrun 2");
        Assert.Contains(Said, static line => line.Contains("refuses"));
        Assert.Equal(chapter, LocalSave.Instance.mStage.CurrentStage);
    }

    [Fact]
    public void Whoever_has_won_a_whole_journey_in_one_round_can_choose_the_next()
    {
        const int last = 8;
        ComeHomeWith(static player =>
        {
            player.Progress.Level = 12;
            player.Buildings.List[player.Buildings.List.Find(new BuildListInfo { BuildType = Tower })].Level = 1;
            player.Run.AddWeeksInfo(0, Journey);
            player.Run.AddWeeksInfo(HeroRoad.Mode, 0);
            player.Run.MaxWeeks = Journey;
        });
        Win(1, last);
        WindowUI.ShowWindow(WindowID.WindowID_TribeInfo, new TribeWindowProxy(new() { mBuildType = Tower, mTabIndex = -1 }));
        Assert.Equal((last + 1, last + 1), (Me.Run.CurEliteStage, LocalSave.Instance.RunData.CurEliteStage));
        Play("run 1\nexpect ZhouMuText Journey 1\nexpect StartText Cleared");
        Bar("click StartBtn", "is switched off");
        Play("click ZhouMuBtn\nrun 0.5\nclick Cells[1]/mMenuBtn\nwait Change_ZhouMu_OnCall\nrun 0.5\nexpect StartText Let's go!");
        StartAgain();
        Play("click enterGameButton\nwait Main 20\nrun 1");
        Assert.Equal(last + 1, LocalSave.Instance.RunData.CurEliteStage);

        // Where the next journey has not opened yet, no quest of the day asks for a battle there.
        Assert.False(new HeroRoad(Server.Rules, Me.Run).IsOver);
        Me.Run.MaxWeeks = 0;
        Assert.True(new HeroRoad(Server.Rules, Me.Run).IsOver);
    }

    [Fact]
    public void Whoever_begins_further_on_still_has_the_first_journey()
    {
        const int wins = 8;
        ComeHomeWith(static player =>
        {
            player.Run.AddWeeksInfo(HeroRoad.Mode, 0);
            player.Run.AddWeeksInfo(HeroRoad.Mode, Journey);
            player.Run.GetWeeksInfo(HeroRoad.Mode, Journey).CurStage = First;
            player.Run.EliteCurWeeks = player.Run.EliteMaxWeeks = Journey;
        });
        Win(First, First + wins - 1);
        foreach (var run in (DPlayerGameRunData[])[Me.Run, LocalSave.Instance.RunData])
            Assert.Equal((wins, false), (run.GetEliteStageNum, new HeroRoad(Server.Rules, run).IsCleared(0)));
    }

    /// <summary>The last room of each of these chapters is won, and the game says so twice.</summary>
    private void Win(int first, int last)
    {
        for (var chapter = first; chapter <= last; chapter++)
        {
            Me.Run.RunIsElite = HeroRoad.Mode;
            Me.Run.RunStage = chapter;
            Me.Journey.Won = Server.Rules.Stage_Level_stagechapter.GetBeanByChapter(chapter)!.ArgsOpen;
            LocalSave.Instance.RunData.RunIsElite = HeroRoad.Mode;
            for (var times = 0; times < 2; times++)
                LocalSave.Instance.base_lg.Item_ReportStageSuccess(chapter + 1, HeroRoad.Mode);
            Play("run 0.2");
        }
    }
}
