namespace Com.Event;

public sealed partial class EventCenter
{
    public string Name => name;

    /// <summary>Makes room for so many events and forgets all listeners.</summary>
    public void SetMessageNum(int number) => listeners = new EventHandle?[number];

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
}
