using System.Numerics;

namespace Engine.Ui;

/// <summary>An on-screen stick that the arrow keys and W, A, S, D move too, as if a finger did.</summary>
public interface IStick
{
    /// <summary>Where a finger comes down, and from where it pulls then, in units of the screen.</summary>
    Vector2 Rest { get; }

    /// <summary>How far the finger pulls.</summary>
    float Reach { get; }
}

/// <summary>Turns held keys into a finger on the stick.</summary>
internal sealed class KeyStick
{
    private readonly Input input = Singletons.Get<Input>();
    private readonly Thumb thumb;
    private IStick? stick;
    private Vector2 way;

    public KeyStick() => thumb = new(100, input.Events.Add);

    public void Update(bool isWriting)
    {
        var next = isWriting ? Vector2.Zero : Way();
        if (next == way)
            return;
        if (way == Vector2.Zero)
            stick = Find();
        if (stick is null)
            return;
        way = next;
        thumb.Pull(stick, way == Vector2.Zero ? way : Vector2.Normalize(way));
    }

    private Vector2 Way()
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
