using System.Numerics;

namespace Engine.Ui;

/// <summary>What a finger or the mouse does. The same object lasts from one press to the next.</summary>
public sealed class PointerEvent(int pointer)
{
    /// <summary>Which finger; 0 is the mouse or the first one.</summary>
    public int Pointer => pointer;

    /// <summary>Where it is, in units of the screen.</summary>
    public Vector2 Position { get; internal set; }

    public Vector2 PressPosition { get; internal set; }

    /// <summary>How far it went since the last event.</summary>
    public Vector2 Delta { get; internal set; }

    /// <summary>Whether the press has become a drag, and so is no click any more.</summary>
    public bool IsDragging { get; internal set; }

    /// <summary>The node that was touched, below whoever handles the event.</summary>
    public SceneObject? Target { get; internal set; }

    internal bool IsPassedOn { get; private set; }

    /// <summary>Called in <see cref="IBeginDrag.OnBeginDrag"/>: the drag is not for this node, the next one above it gets it.</summary>
    public void PassOn() => IsPassedOn = true;

    /// <summary>Returns whether the drag was passed on, and resets it for the next node.</summary>
    internal bool TakePassedOn()
    {
        var wasPassedOn = IsPassedOn;
        IsPassedOn = false;
        return wasPassedOn;
    }
}

/// <summary>A component that answers touches; a node with one is touched in its whole rectangle.</summary>
public interface IPointerHandler;

public interface IPointerDown : IPointerHandler
{
    void OnPointerDown(PointerEvent e);
}

/// <summary>Called on the node that got the press, wherever the finger is when it is lifted.</summary>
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
