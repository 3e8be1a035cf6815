using ClientLogic.GameCommon;
using Game.Battle;
using Game.Save;
using Game.Ui;
using Screens.Shared;
using static Game.Ui.WindowID;

namespace Screens.Tests;

/// <summary>How soon the hero can go on from one fight into the next.</summary>
public sealed class FlowTests : RunTest
{
    /// <summary>A third of a second: about as long as a thumb takes to come to the stick.</summary>
    private const int MostFrames = 20;

    [Theory, InlineData(1), InlineData(3), InlineData(6)]
    public void Who_has_learned_from_a_god_and_wants_on_finds_the_gate_open(int room)
    {
        SetOff();
        if (room > 1)
            Leap(room);
        PlayUntil(static () => WindowUI.IsWindowOpened(WindowID_GetSkillList));
        LocalSave.Instance.ShowUpLevel = 2;
        PlayUntil(static () => !WindowUI.IsWindowOpened(WindowID_GetSkillList));
        Play("hold MoveJoy 0 80 0.1");
        Assert.InRange(CountFrames(static () => AreDoorsOpen() && GameLogic.Release.Game.IsJobEnable), 0, MostFrames);
        Play("run 1");
        Assert.Equal([WindowID_Battle], WindowUI.mAllList); // a new level is celebrated after the run
    }

    [Fact]
    public void Whoever_sets_off_need_not_wait_for_the_first_gate()
    {
        ComeHome();
        Assert.True(new ModeStart(STATION_TYPE.NORMAL).Begin(stage: 1));
        Play("wait Battle\nhold MoveJoy 0 80 0.1");
        Assert.InRange(CountFrames(AreDoorsOpen), 0, MostFrames);
    }

    private int CountFrames(Func<bool> isDone)
    {
        var frames = 0;
        for (; !isDone() && frames <= MostFrames; frames++)
            Loop.RunFrame();
        return frames;
    }
}
