namespace Com.Event;

public delegate void EventHandle(object? sender, EventParam args);

/// <summary>Listeners by small event numbers. One that comes or goes during a delivery counts from the next one on.</summary>
public sealed partial class EventCenter(string name, int count)
{
    // Lists are never changed in place, so that a delivery goes on over the one that it began with.
    private EventHandle?[] listeners = new EventHandle?[count];

    public void Register(int type, EventHandle? handle)
    {
        if (IsKnown(type))
            listeners[type] += handle;
    }

    public void Clear() => Array.Clear(listeners);

    private bool IsKnown(int type) => (uint)type < (uint)listeners.Length;
}
