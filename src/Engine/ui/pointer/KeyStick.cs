using System.Numerics;

namespace Engine.Ui;

/// <summary>An on-screen stick that the arrow keys and W, A, S, D move too, as if a finger did.</summary>
public interface IStick
{
    /// <summary>Where a finger comes down, and from where it pulls then, in units of the screen.</summary>
    Vector2 RestPoint { get; }

    /// <summary>How far the finger pulls.</summary>
    float Reach { get; }
}

/// <summary>Turns held keys into a finger on the stick.</summary>
internal sealed class KeyStick
{
    private readonly Input input = Singletons.Get<Input>();
    private readonly Thumb thumb;
    private IStick? stick;
    private Vector2 direction;

    public KeyStick() => thumb = new(number: 100, input.Events.Add);

    public void Update(bool isWriting)
    {
        var newDirection = isWriting ? Vector2.Zero : ReadDirection();
        if (newDirection == direction)
            return;
        if (direction == Vector2.Zero)
            stick = Find();
        if (stick is null)
            return;
        direction = newDirection;
        thumb.Pull(stick, direction == Vector2.Zero ? direction : Vector2.Normalize(direction));
    }

    private Vector2 ReadDirection()
    {
        float Held(Key one, Key other) => input.IsHeld(one) || input.IsHeld(other) ? 1 : 0;
        return new(Held(Key.Right, Key.D) - Held(Key.Left, Key.A), Held(Key.Up, Key.W) - Held(Key.Down, Key.S));
    }

    private static IStick? Find()
    {
        foreach (var sceneObject in Singletons.Get<Scene>().Objects)
            foreach (var component in sceneObject.Components)
                if (component is IStick stick && component.IsRunning && Singletons.Get<Pointers>().Reaches(stick))
                    return stick;
        return null;
    }
}
