using System.Numerics;
using Game.Battle;

namespace Common;

/// <summary>What a finger did since the last frame.</summary>
public enum TouchPhase
{
    Began = 0,
    Moved = 1,
    Stationary = 2,
    Ended = 3,
    Canceled = 4,
}

/// <summary>A finger on the screen, or the mouse with its button down.</summary>
public readonly record struct Touch(int Finger, Vector2 Position, TouchPhase Phase);

/// <summary>The fingers that are on the screen, in the order in which they came. One that was lifted is there for one frame more.</summary>
internal sealed class Touches
{
    private readonly Input input = Singletons.Get<Input>();
    private readonly List<int> liftedFingers = [];

    public List<Touch> All { get; } = [];

    /// <summary>Where a finger or the mouse was last.</summary>
    public Vector2 Pointer { get; private set; }

    /// <summary>A finger by its number. One that is not on the screen is at position 0, 0.</summary>
    public Touch Find(int finger) => All.Find(touch => touch.Finger == finger);

    public void Step()
    {
        All.RemoveAll(static touch => touch.Phase == TouchPhase.Ended);
        for (var i = 0; i < All.Count; i++)
            All[i] = All[i] with { Phase = liftedFingers.Contains(All[i].Finger) ? TouchPhase.Ended : TouchPhase.Stationary };
        liftedFingers.Clear();
        foreach (var e in input.Events)
        {
            if (e.Kind == InputKind.PointerCancel)
                UpdateTouch(InputKind.PointerUp, e.Pointer, Find(e.Pointer).Position);
            if (e.Kind is not (InputKind.PointerDown or InputKind.PointerMove or InputKind.PointerUp))
                continue;
            Pointer = e.Position * new Vector2(GameLogic.Width, GameLogic.Height);
            UpdateTouch(e.Kind, e.Pointer, Pointer);
        }
    }

    private void UpdateTouch(InputKind kind, int finger, Vector2 position)
    {
        var index = All.FindIndex(touch => touch.Finger == finger);
        if (index < 0)
        {
            if (kind == InputKind.PointerDown)
                All.Add(new(finger, position, TouchPhase.Began));
            return;
        }

        // The finger was lifted and has come back within one frame.
        if (kind == InputKind.PointerDown)
        {
            liftedFingers.Remove(finger);
            All[index] = new(finger, position, TouchPhase.Began);
            return;
        }

        var isLifted = kind == InputKind.PointerUp;
        var phase = isLifted ? TouchPhase.Ended : TouchPhase.Moved;
        if (All[index].Phase == TouchPhase.Began)
        {
            // A tap within one frame begins in this one and ends in the next.
            phase = TouchPhase.Began;
            if (isLifted)
                liftedFingers.Add(finger);
        }

        All[index] = new(finger, position, phase);
    }
}
