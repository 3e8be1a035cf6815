using System.Numerics;
using Engine;
using Engine.Ui;
using Game.Battle;

namespace Common;

/// <summary>
/// Follows one finger, or the mouse, from its touch to its end; others do not count meanwhile. Places are in units from the lower
/// left corner of the screen. Its owner calls it once a frame.
/// </summary>
public sealed class TouchAndMouseInput
{
    public enum InputState
    {
        None,
        Hold,
    }

    private readonly Input input = Singletons.Get<Input>();
    private readonly Dictionary<int, Vector2> down = [];
    private ScreenArea? effectiveArea;
    private double startHoldTime;
    private Vector2 lastPos;
    private int touchID;

    /// <summary>Lets a finger begin that was already down.</summary>
    public bool enableContinueCheck { get; set; }

    /// <summary>Leaves touches alone that begin on something in a window.</summary>
    public bool ignorUI { get; set; } = true;

    public Action<Vector2>? OnStart { get; set; }

    /// <summary>Called in each frame with the place and the way since the last one.</summary>
    public Action<Vector2, Vector2>? OnHold { get; set; }

    public Action<Vector2>? OnEnd { get; set; }

    public InputState CurrentState { get; private set; }

    /// <summary>Seconds since the touch began, whatever the game's pace.</summary>
    public float holdTime => IsInTouch() ? (float)(GameTime.Real - startHoldTime) : 0;

    public bool IsInTouch() => CurrentState == InputState.Hold;

    public void SetEffectiveArea(Vector2 center, float radius) => effectiveArea = new ScreenCycleArea(center, radius);

    public void SetEffectiveArea(float left, float bottom, float width, float height) => effectiveArea = new ScreenRectArea(left, bottom, width, height);

    public void UpdateInput()
    {
        foreach (var e in input.Events)
        {
            var at = e.At * new Vector2(GameLogic.Width, GameLogic.Height);
            if (e.Kind == InputKind.PointerDown || e.Kind == InputKind.PointerMove && down.ContainsKey(e.Pointer))
                down[e.Pointer] = at;
            if (e.Kind == InputKind.PointerDown)
                TryStart(e.Pointer, e.At, at);
            else if (e.Kind == InputKind.PointerUp && down.Remove(e.Pointer) && IsInTouch() && e.Pointer == touchID)
                End(at);
        }

        if (enableContinueCheck && !IsInTouch())
            foreach (var (finger, at) in down)
                TryStart(finger, at / new Vector2(GameLogic.Width, GameLogic.Height), at);
        if (!IsInTouch())
            return;
        var now = down[touchID];
        var way = now - lastPos;
        lastPos = now;
        OnHold?.Invoke(now, way);
    }

    /// <summary>Ends the touch at once, where it is.</summary>
    public void Reset()
    {
        if (IsInTouch())
            End(lastPos);
    }

    private void TryStart(int finger, Vector2 window, Vector2 at)
    {
        if (IsInTouch() || effectiveArea?.Contains(at) == false || ignorUI && Singletons.Get<Pointers>().Hit(Singletons.Get<UiScreen>().ToUnits(window)) is not null)
            return;
        CurrentState = InputState.Hold;
        (touchID, lastPos, startHoldTime) = (finger, at, GameTime.Real);
        OnStart?.Invoke(at);
    }

    private void End(Vector2 at)
    {
        CurrentState = InputState.None;
        OnEnd?.Invoke(at);
    }
}
