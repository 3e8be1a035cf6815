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
    private readonly List<int> lifted = [];

    public List<Touch> All { get; } = [];

    /// <summary>Where something was last touched or moved.</summary>
    public Vector2 Pointer { get; private set; }

    public void Step()
    {
        All.RemoveAll(static touch => touch.Phase == TouchPhase.Ended);
        for (var i = 0; i < All.Count; i++)
            All[i] = All[i] with { Phase = lifted.Contains(All[i].Finger) ? TouchPhase.Ended : TouchPhase.Stationary };
        lifted.Clear();
        foreach (var e in input.Events)
            if (e.Kind is InputKind.PointerDown or InputKind.PointerMove or InputKind.PointerUp)
                Take(e.Kind, e.Pointer, Pointer = e.At * new Vector2(GameLogic.Width, GameLogic.Height));
    }

    private void Take(InputKind kind, int finger, Vector2 at)
    {
        var index = All.FindIndex(touch => touch.Finger == finger);
        if (index < 0)
        {
            if (kind == InputKind.PointerDown)
                All.Add(new(finger, at, TouchPhase.Began));
            return;
        }

        // Its lift came while nobody looked.
        if (kind == InputKind.PointerDown)
        {
            lifted.Remove(finger);
            All[index] = new(finger, at, TouchPhase.Began);
            return;
        }

        // A tap within one frame begins in this one and ends in the next.
        var isNew = All[index].Phase == TouchPhase.Began;
        if (isNew && kind == InputKind.PointerUp)
            lifted.Add(finger);
        All[index] = new(finger, at, isNew ? TouchPhase.Began : kind == InputKind.PointerUp ? TouchPhase.Ended : TouchPhase.Moved);
    }
}
