using System.Numerics;

namespace Engine.Ui;

/// <summary>A finger that leads a stick for somebody who has none on the screen: for the keys, or for a driven run.</summary>
/// <param name="number">No real finger has it.</param>
/// <param name="send">Takes what it does.</param>
public sealed class Thumb(int number, Action<InputEvent> send)
{
    /// <summary>
    /// Some sticks begin only where a finger sets off. So it does that close to where it came down, and pulls from there.
    /// </summary>
    private const float FirstStep = 12;

    private readonly UiScreen screen = Singletons.Get<UiScreen>();

    /// <summary>Where it holds the stick; null while it is lifted.</summary>
    private Vector2? held;

    /// <summary>Holds a stick in a direction from now on; lets go of it for 0.</summary>
    public void Pull(IStick stick, Vector2 direction)
    {
        if (direction == default)
        {
            Let();
            return;
        }

        if (held is null)
        {
            Send(InputKind.PointerDown, stick.Rest);
            Send(InputKind.PointerMove, stick.Rest + Vector2.Normalize(direction) * FirstStep);
        }

        // In whole units: the last digits of a direction are not the same in every run, and the stick must be.
        Send(InputKind.PointerMove, Vector2.Round(stick.Rest + direction * stick.Reach));
    }

    /// <summary>Lifts it where it is.</summary>
    public void Let()
    {
        if (held is { } last)
            Send(InputKind.PointerUp, last);
        held = null;
    }

    private void Send(InputKind kind, Vector2 position)
    {
        held = position;
        send(new(kind, screen.ToWindow(position), number));
    }
}
