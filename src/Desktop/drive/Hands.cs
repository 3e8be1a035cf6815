using System.Numerics;
using Engine;
using Engine.Ui;

namespace Desktop.Drive;

/// <summary>Touches the screen and presses keys as a player would.</summary>
public sealed class Hands
{
    private readonly Input input = Singletons.Get<Input>();
    private readonly UiScreen screen = Singletons.Get<UiScreen>();

    /// <summary>Holds the stick, with another finger than the one that presses buttons.</summary>
    private readonly Thumb thumb;

    public Hands() => thumb = new(number: 50, input.Push);

    public IEnumerable<float> Click(Vector2 position)
    {
        Push(InputKind.PointerMove, position);
        Push(InputKind.PointerDown, position);
        yield return 0;
        Push(InputKind.PointerUp, position);
        // Buttons answer some frames after the finger has gone.
        yield return 3 * GameTime.FrameSeconds;
    }

    /// <summary>Moves a finger in a straight line, stays there for a while and lets go.</summary>
    public IEnumerable<float> Drag(Vector2 from, Vector2 offset, float seconds, float holdSeconds)
    {
        Push(InputKind.PointerDown, from);
        yield return 0;
        var frames = Math.Max(1, (int)(seconds / GameTime.FrameSeconds));
        for (var i = 1; i <= frames; i++)
        {
            Push(InputKind.PointerMove, from + offset * i / frames);
            yield return 0;
        }

        if (holdSeconds > 0)
            yield return holdSeconds;
        Push(InputKind.PointerUp, from + offset);
        yield return 0;
    }

    public IEnumerable<float> Press(Key key, float seconds)
    {
        input.Push(new(InputKind.KeyDown, Key: key));
        yield return seconds;
        input.Push(new(InputKind.KeyUp, Key: key));
        yield return 0;
    }

    /// <summary>Holds a stick in a direction from now on; lets go of it for 0.</summary>
    public void Pull(IStick stick, Vector2 direction) => thumb.Pull(stick, direction);

    public void Release() => thumb.Release();

    public void Type(string text) => input.Push(new(InputKind.Text, Text: text));

    private void Push(InputKind kind, Vector2 position) => input.Push(new(kind, screen.ToWindow(position)));
}
