using Game.Battle;

namespace Screens.Battle;

/// <summary>The window of somebody whom the hero meets in a room. However the window closes, the room goes on, and only once.</summary>
public abstract class WayWindow(WindowID window) : MediatorCtrlBase
{
    private Action? goOn;

    /// <summary>What lets the room go on when the window closes.</summary>
    protected virtual Action? Waiting => TryCreateEventsProxy.Arguments?.Callback;

    protected override void OnOpen() => goOn = Waiting;

    protected override void OnClose() => Go();

    /// <summary>Tells the rooms of this battle what the player chose.</summary>
    protected void Tell(object? data = null) => GameLogic.Release.Mode.RoomGenerate?.EventClose(new(window, data));

    protected void CloseSelf() => WindowUI.CloseWindow(window);

    /// <summary>Lets the room go on, if it still waits.</summary>
    protected void Go()
    {
        var go = goOn;
        goOn = null;
        go?.Invoke();
    }
}
