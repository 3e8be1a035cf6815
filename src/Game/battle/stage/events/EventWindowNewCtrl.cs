using Game.Services;
using Game.Ui;

namespace Game.Battle;

/// <summary>Opens its window whenever it is touched. The way out of a stage is one: it ends the run.</summary>
public sealed class EventWindowNewCtrl : EventWindowBase
{
    private const int LeaveEffect = 10008030, LeaveSound = 1040041;
    private const float UntilGameOver = 2;

    protected override void OpenWindow()
    {
        // LATER: the givers of talents (window 125) and of a season's skills (199) leave the room once they have given.
        if (windowID != WindowID.WindowID_GameOver)
        {
            WindowUI.ShowWindow(windowID);
            return;
        }

        GameLogic.PlayEffect(LeaveEffect, Transform.Position, playSound: false);
        SoundManager.Instance?.PlayUI(LeaveSound);
        GameLogic.Release.Mode.RoomGenerate?.ShowGameOver(UntilGameOver);
    }
}
