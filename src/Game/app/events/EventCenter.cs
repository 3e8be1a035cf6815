namespace Com.Event;

public delegate void EventHandle(object? sender, EventParam args);

/// <summary>Listeners by small event numbers. A change of the listeners during an event counts from the next event on.</summary>
public sealed partial class EventCenter(string name, int count)
{
    // These lists are never changed in place, so an event reaches exactly the listeners that there were at its beginning.
    private EventHandle?[] listeners = new EventHandle?[count];

    public void Register(int type, EventHandle? handle)
    {
        if (IsKnown(type))
            listeners[type] += handle;
    }

    public void Clear() => Array.Clear(listeners);

    private bool IsKnown(int type) => type >= 0 && type < listeners.Length;
}
