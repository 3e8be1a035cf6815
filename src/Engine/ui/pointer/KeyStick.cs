using System.Numerics;

namespace Engine.Ui;

/// <summary>An on-screen stick that the arrow keys and W, A, S, D move too, as if a finger did.</summary>
public interface IStick
{
    /// <summary>Where the finger comes down, in units of the screen.</summary>
    Vector2 Rest { get; }

    /// <summary>How far the finger pulls.</summary>
    float Reach { get; }
}

/// <summary>Turns held keys into a finger on the stick.</summary>
internal sealed class KeyStick(UiScreen screen)
{
    /// <summary>No real finger has this number.</summary>
    private const int Finger = 100;

    private Vector2 way;
    private Vector2 rest;
    private float reach;

    public void Update(Input input, bool isWriting)
    {
        var next = isWriting ? Vector2.Zero : Way(input);
        if (next == way)
            return;
        if (way == Vector2.Zero)
        {
            if (Find() is not { } stick)
                return;
            (rest, reach) = (stick.Rest, stick.Reach);
            Send(input, InputKind.PointerDown, rest);
        }

        // It is lifted where it was.
        var at = rest + Vector2.Normalize(next == Vector2.Zero ? way : next) * reach;
        way = next;
        Send(input, way == Vector2.Zero ? InputKind.PointerUp : InputKind.PointerMove, at);
    }

    private void Send(Input input, InputKind kind, Vector2 at) => input.Events.Add(new(kind, screen.ToWindow(at), Finger));

    private static Vector2 Way(Input input)
    {
        float Held(Key one, Key other) => input.IsHeld(one) || input.IsHeld(other) ? 1 : 0;
        return new(Held(Key.Right, Key.D) - Held(Key.Left, Key.A), Held(Key.Up, Key.W) - Held(Key.Down, Key.S));
    }

    private static IStick? Find()
    {
        foreach (var thing in Singletons.Get<Scene>().Objects)
            foreach (var component in thing.Components)
                if (component is IStick stick && component.IsRunning)
                    return stick;
        return null;
    }
}
