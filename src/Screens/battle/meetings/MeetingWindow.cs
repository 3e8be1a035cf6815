using Game.Battle;

namespace Screens.Battle;

/// <summary>The window for a meeting in a room, as with a trader. When it closes, for whatever reason, the room goes on.</summary>
public abstract class MeetingWindow(WindowID window) : MediatorCtrlBase
{
    private readonly JoyHold stick = new();
    private Action? roomCallback;

    /// <summary>The sound with which the window opens.</summary>
    [IdOf("Sound_sound")] protected virtual int OpeningSound => Sounds.OpenInBattle;

    /// <summary>What lets the room go on when the window closes.</summary>
    protected virtual Action? RoomCallback => TryCreateEventsProxy.Arguments?.Callback;

    protected override void OnOpen()
    {
        // A thumb that still pushes the stick would steer the hero out of an open door, and into a fight behind the window.
        stick.Hold();
        roomCallback = RoomCallback;
        SoundManager.Instance?.PlayUI(OpeningSound);
    }

    protected override void OnClose()
    {
        stick.Free();
        ContinueRoom();
    }

    /// <summary>Tells the rooms of this battle what the player chose.</summary>
    protected void ReportChoice(object? data = null) => GameLogic.Release.Mode.RoomGenerate?.EventClose(new(window, data));

    protected void CloseSelf() => WindowUI.CloseWindow(window);

    /// <summary>Lets the room go on, if it still waits.</summary>
    protected void ContinueRoom()
    {
        var callback = roomCallback;
        roomCallback = null;
        callback?.Invoke();
    }
}
