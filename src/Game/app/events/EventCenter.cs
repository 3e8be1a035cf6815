namespace Com.Event;

public delegate void EventHandle(object? sender, EventParam args);

/// <summary>Listeners by small event numbers. One that comes or goes during a delivery counts from the next one on.</summary>
public sealed class EventCenter(string name, int count)
{
    // Lists are never changed in place, so that a delivery goes on over the one that it began with.
    private EventHandle?[] listeners = new EventHandle?[count];

    public string Name => name;

    /// <summary>Makes room for so many events and forgets all listeners.</summary>
    public void SetMessageNum(int number) => listeners = new EventHandle?[number];

    public void Register(int type, EventHandle? handle)
    {
        if (IsKnown(type))
            listeners[type] += handle;
    }

    public void Deregister(int type, EventHandle? handle)
    {
        if (IsKnown(type))
            listeners[type] -= handle;
    }

    public EventParam CreatParam(int type) => EventParam.Creat(type);

    /// <summary>Tells everybody who listens and takes the parameters back.</summary>
    public void SendEvent(object? sender, EventParam args)
    {
        try
        {
            if (IsKnown(args.EventType))
                listeners[args.EventType]?.Invoke(sender, args);
        }
        finally
        {
            RecycleParam(args);
        }
    }

    /// <summary>Takes back parameters that nobody was told of.</summary>
    public void RecycleParam(EventParam param) => EventParam.Recycle(param);

    public void Clear() => Array.Clear(listeners);

    private bool IsKnown(int type) => (uint)type < (uint)listeners.Length;
}
