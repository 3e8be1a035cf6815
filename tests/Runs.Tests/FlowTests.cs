using Game.Battle;
using Game.Save;
using Game.Ui;
using static Game.Ui.WindowID;

namespace Screens.Tests;

/// <summary>The way from one fight into the next.</summary>
public sealed class FlowTests : RunTest
{
    [Theory, InlineData(1), InlineData(3)]
    public void The_gate_opens_a_moment_after_a_god_has_taught_and_no_new_level_comes_before_it(int room)
    {
        const int FramesBefore = 85, FramesAfter = 25;
        SetOff();
        if (room > 1)
            Leap(room);
        PlayUntil(static () => WindowUI.IsWindowOpened(WindowID_GetSkillList));
        LocalSave.Instance.ShowUpLevel = 2;
        PlayUntil(static () => !WindowUI.IsWindowOpened(WindowID_GetSkillList));
        RunFrames(FramesBefore);
        Assert.False(AreDoorsOpen());
        RunFrames(FramesAfter);
        Assert.True(AreDoorsOpen());
        LocalSave.Instance.OpenLevelUpPanel(delay: 0, onClose: null); // asked for at home, just before he set off
        Play("run 1");
        Assert.Equal([WindowID_Battle], WindowUI.mAllList); // a new level is celebrated after the run
    }

    [Fact]
    public void A_new_level_waits_for_the_end_of_the_run_though_the_game_was_closed()
    {
        SetOff();
        LocalSave.Instance.SetLevel(++Me.Progress.Level, request: false, showLevelUp: true);
        Server.Characters.NoteChanges(Me);
        ComeBack();
        Assert.Equal([WindowID_Battle], WindowUI.mAllList);
        GameLogic.Hold.BattleData.SetWin(false);
        WindowUI.ShowWindow(WindowID_GameOver);
        Play("run 3\nclick GameOver/Button_Close\nwait LevelUp\nrun 1\nclick mSureBtn\nrun 3");
        Assert.False(WindowUI.IsWindowOpened(WindowID_LevelUp));
    }

    private void RunFrames(int count)
    {
        for (var frame = 0; frame < count; frame++)
            Loop.RunFrame();
    }
}
