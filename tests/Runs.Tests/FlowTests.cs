using ClientLogic.GameCommon;
using Engine;
using Game.Battle;
using Game.Save;
using Game.Ui;
using Screens.Shared;
using TableTool;
using static Game.Ui.WindowID;

namespace Screens.Tests;

/// <summary>How soon the hero can go on from one fight into the next.</summary>
public sealed class FlowTests : RunTest
{
    /// <summary>A third of a second: about as long as a thumb takes to come to the stick.</summary>
    private const int MostFrames = 20;

    [Theory, InlineData(1, false), InlineData(3, true), InlineData(6, false)]
    public void Who_has_learned_from_a_god_and_wants_on_finds_the_gate_open(int room, bool isThumbDownBefore)
    {
        const int Thumb = 7;
        SetOff();
        if (room > 1)
            Leap(room);
        PlayUntil(static () => WindowUI.IsWindowOpened(WindowID_GetSkillList));
        LocalSave.Instance.ShowUpLevel = 2;
        if (isThumbDownBefore)
            Singletons.Get<Input>().Push(new(InputKind.PointerDown, new(0.5f, 0.1f), Thumb));
        PlayUntil(static () => !WindowUI.IsWindowOpened(WindowID_GetSkillList));
        if (!isThumbDownBefore)
            Play("hold MoveJoy 0 80 0.1");
        Assert.InRange(CountFrames(static () => AreDoorsOpen() && GameLogic.Release.Game.IsJobEnable), 0, MostFrames);
        LocalSave.Instance.OpenLevelUpPanel(delay: 0, onClose: null); // asked for at home, just before he set off
        Play("run 1");
        Assert.Equal([WindowID_Battle], WindowUI.mAllList); // a new level is celebrated after the run
    }

    [Fact]
    public void What_monsters_have_left_reaches_the_hero_before_he_can_run_away_from_it()
    {
        SetOff();
        PlayUntil(static () => Foes() > 0);
        Map.mRoomChildID = 0; // nobody comes after the fight
        LocalModelManager.Instance.Level_monsterMain.ClearCurrentList();
        GameLogic.Release.Entity.KillAllMonster();
        Play("hold MoveJoy 0 80 0.1");
        Assert.InRange(CountFrames(AreDoorsOpen), MostFrames + 1, int.MaxValue);
    }

    [Fact]
    public void Whoever_sets_off_need_not_wait_for_the_first_gate()
    {
        ComeHome();
        Assert.True(new ModeStart(STATION_TYPE.NORMAL).Begin(stage: 1));
        Play("wait Battle\nhold MoveJoy 0 80 0.1");
        Assert.InRange(CountFrames(AreDoorsOpen), 0, MostFrames);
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

    private int CountFrames(Func<bool> isDone)
    {
        var frames = 0;
        for (; !isDone() && frames <= MostFrames; frames++)
            Loop.RunFrame();
        return frames;
    }
}
