using System.Numerics;

namespace Engine.Ui;

/// <summary>What a finger or the mouse does. The same object lasts from one press to the next.</summary>
public sealed class PointerEvent(int pointer)
{
    /// <summary>How far back a movement tells how fast the finger is.</summary>
    private const float SpeedSeconds = 0.1f;

    /// <summary>Where it was in each of the last frames. A mouse can tell of many places in one frame.</summary>
    private readonly List<(double Time, Vector2 Position)> trail = [];

    /// <summary>Which finger; 0 is the mouse or the first one.</summary>
    public int Pointer => pointer;

    /// <summary>Where it is, in units of the screen.</summary>
    public Vector2 Position { get; private set; }

    public Vector2 PressPosition { get; private set; }

    /// <summary>How far it went since the last event.</summary>
    public Vector2 Delta { get; internal set; }

    /// <summary>How fast it has moved lately, in units a second.</summary>
    public Vector2 Velocity
    {
        get
        {
            ForgetOldPositions();
            if (trail is not [var (time, position), ..])
                return Vector2.Zero;
            return (Position - position) / Math.Clamp((float)(GameTime.RealNow - time), GameTime.FrameSeconds, SpeedSeconds);
        }
    }

    /// <summary>Whether the press is no click any more: the finger drags something, or has come too far.</summary>
    public bool IsDragging { get; internal set; }

    /// <summary>The node that was touched, below whoever handles the event.</summary>
    public SceneObject? Target { get; private set; }

    internal bool IsPassedOn { get; private set; }

    /// <summary>
    /// Called in <see cref="IBeginDrag.OnBeginDrag"/> and <see cref="IWheel.OnWheel"/>: it is not for this node, the next one above it gets it.
    /// </summary>
    public void PassOn() => IsPassedOn = true;

    internal void MoveTo(Vector2 position)
    {
        Delta = position - Position;
        Position = position;
        if (trail is not [.., var last] || last.Time < GameTime.RealNow)
            trail.Add((GameTime.RealNow, position));
        ForgetOldPositions();
    }

    /// <summary>Begins a press where the finger is.</summary>
    internal void Press(SceneObject? target)
    {
        Target = target;
        PressPosition = Position;
        Delta = Vector2.Zero;
        IsDragging = false;
        trail.Clear();
        trail.Add((GameTime.RealNow, Position));
    }

    internal void ForgetTarget() => Target = null;

    /// <summary>Returns whether it was passed on, and resets it for the next node.</summary>
    internal bool TakePassedOn()
    {
        var wasPassedOn = IsPassedOn;
        IsPassedOn = false;
        return wasPassedOn;
    }

    private void ForgetOldPositions()
    {
        while (trail.Count > 1 && trail[1].Time <= GameTime.RealNow - SpeedSeconds)
            trail.RemoveAt(0);
    }
}

/// <summary>A component that answers touches; a node with one is touched in its whole rectangle.</summary>
public interface IPointerHandler;

public interface IPointerDown : IPointerHandler
{
    void OnPointerDown(PointerEvent e);
}

/// <summary>
/// Called on the node that got the press, wherever the finger is when it is lifted; and as soon as it drags something else, such as the
/// list that the node lies in.
/// </summary>
public interface IPointerUp : IPointerHandler
{
    void OnPointerUp(PointerEvent e);
}

public interface IPointerEnter : IPointerHandler
{
    void OnPointerEnter(PointerEvent e);
}

public interface IPointerExit : IPointerHandler
{
    void OnPointerExit(PointerEvent e);
}

/// <summary>A press and a release on the same node, with no drag between them.</summary>
public interface IPointerClick : IPointerHandler
{
    void OnPointerClick(PointerEvent e);
}

public interface IBeginDrag : IPointerHandler
{
    void OnBeginDrag(PointerEvent e);
}

public interface IDrag : IPointerHandler
{
    void OnDrag(PointerEvent e);
}

public interface IEndDrag : IPointerHandler
{
    void OnEndDrag(PointerEvent e);
}

/// <summary>Something was dragged to this node and let go over it.</summary>
public interface IDrop : IPointerHandler
{
    void OnDrop(PointerEvent e);
}

/// <summary>The wheel of the mouse, in <see cref="PointerEvent.Delta"/>.</summary>
public interface IWheel : IPointerHandler
{
    void OnWheel(PointerEvent e);
}

/// <summary>Says where a node is touched at all: a mask with a hole, a round button.</summary>
public interface IHitFilter
{
    bool IsHit(Vector2 position);
}
