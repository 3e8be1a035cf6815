using System.Numerics;
using Engine.Ui;
using Game.Battle;

namespace Common;

/// <summary>
/// Follows one finger, or the mouse, from its touch to its end; others do not count meanwhile. Positions are in units from the lower
/// left corner of the screen. Its owner calls it once a frame.
/// </summary>
public sealed partial class TouchAndMouseInput
{
    public enum InputState
    {
        None,
        Hold,
    }

    private readonly Touches touches = new();
    private ScreenArea? effectiveArea;
    private double? startHoldTime;
    private Vector2 holdPosition;
    private int touchID;

    /// <summary>Whether a finger that was already down may begin a touch.</summary>
    public bool enableContinueCheck { get; set; }

    /// <summary>Whether touches that begin on something in a window are left to that window.</summary>
    public bool ignorUI { get; set; } = true;

    public Action<Vector2>? OnStart { get; set; }

    /// <summary>Called in each frame, the last one too, with the position and the movement since the frame before.</summary>
    public Action<Vector2, Vector2>? OnHold { get; set; }

    public Action<Vector2>? OnEnd { get; set; }

    public InputState CurrentState { get; private set; }

    /// <summary>What the finger did in this frame; Canceled while there is none.</summary>
    public TouchPhase CurrentTouchPhase { get; private set; } = TouchPhase.Canceled;

    public bool IsInTouch() => CurrentState == InputState.Hold;

    /// <summary>A finger by its number. One that is not on the screen is at position 0, 0.</summary>
    public Touch GetTouchByID(int id) => touches.Find(id);

    public bool IsTouchOverUI(int touchID) => Singletons.Get<Pointers>().NodeAt(ToUnits(GetTouchByID(touchID).Position)) is not null;

    /// <summary>Turns the position of a touch into the units of windows, from the middle of the screen.</summary>
    internal static Vector2 ToUnits(Vector2 position) =>
        Singletons.Get<UiScreen>().ToUnits(position / new Vector2(GameLogic.Width, GameLogic.Height));

    public void UpdateInput()
    {
        touches.Step();
        if (!IsInTouch())
            TryStart();
        if (!IsInTouch())
            return;
        if (!touches.All.Exists(touch => touch.Finger == touchID))
        {
            End(holdPosition);
            return;
        }

        var (_, position, phase) = GetTouchByID(touchID);
        var movement = position - holdPosition;
        CurrentTouchPhase = phase;
        holdPosition = position;
        OnHold?.Invoke(position, movement);
        if (phase == TouchPhase.Ended && IsInTouch())
            End(position);
    }

    /// <summary>Ends the touch at once, where the finger is now. Its owner hears of it in any case.</summary>
    public void InterruptTouch() => End(touches.Pointer);

    private void TryStart()
    {
        foreach (var touch in touches.All)
        {
            if (!CanStart(touch))
                continue;
            CurrentState = InputState.Hold;
            touchID = touch.Finger;
            holdPosition = touch.Position;
            startHoldTime = GameTime.RealNow;
            OnStart?.Invoke(touch.Position);
            return;
        }
    }

    private bool CanStart(Touch touch)
    {
        if (touch.Phase != TouchPhase.Began && !enableContinueCheck)
            return false;
        var isInArea = effectiveArea is null || effectiveArea.Contains(touch.Position);
        return isInArea && !(ignorUI && IsTouchOverUI(touch.Finger));
    }

    private void End(Vector2 position)
    {
        CurrentState = InputState.None;
        // Whoever hears of the end may still ask how long the touch was held.
        OnEnd?.Invoke(position);
        CurrentTouchPhase = TouchPhase.Canceled;
        startHoldTime = null;
    }
}
