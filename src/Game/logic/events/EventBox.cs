namespace ClientLogic.Common;

/// <summary>Events that are named by numbers from 0.</summary>
public abstract class IEventBox
{
    public abstract void SetEventName(uint event_id, string? name);

    /// <summary>The number that removes the handler again; -1 when there is no such event.</summary>
    public abstract int AddEventHandler(uint event_id, LogicEventHandler handler);

    public abstract void RemoveEventHandler(uint event_id, uint handlerid);

    public abstract void EnableEventHandler(uint event_id, uint handlerid, bool enable);

    public abstract void DoEvent(uint event_id, object? obj, int arg1, ulong arg2, Args? ext_arg);

    [ForScripts]
    public void DoEvent(uint event_id, object? obj, int arg1, ulong arg2) => DoEvent(event_id, obj, arg1, arg2, null);

    /// <summary>Tells of an event that has no numbers.</summary>
    public void DoDevent(uint event_id, object? obj = null, Args? ext_arg = null) => DoEvent(event_id, obj, int.MaxValue, ulong.MaxValue, ext_arg);
}

/// <summary>A fixed number of them.</summary>
public sealed class EventBox : IEventBox
{
    private readonly LogicEvent[] events;

    public EventBox(int max_event_id)
    {
        events = new LogicEvent[max_event_id];
        for (var i = 0; i < events.Length; i++)
            events[i] = new();
    }

    public override void SetEventName(uint event_id, string? name)
    {
        if (name is not null)
            Find(event_id)?.SetName(name);
    }

    public override int AddEventHandler(uint event_id, LogicEventHandler handler) => Find(event_id)?.AddHandler(handler) ?? -1;

    public override void RemoveEventHandler(uint event_id, uint handlerid) => Find(event_id)?.RemoveHandler(handlerid);

    [ForScripts]
    public void RemoveEventHandlerByIndex(uint event_id, int handlerIndex) => Find(event_id)?.RemoveHandlerByIndex(handlerIndex);

    public override void EnableEventHandler(uint event_id, uint handlerid, bool enable) =>
        throw new NotImplementedException("A handler listens until it is removed.");

    public override void DoEvent(uint event_id, object? obj, int arg1, ulong arg2, Args? ext_arg) => Find(event_id)?.DoEvent(obj, arg1, arg2, ext_arg);

    private LogicEvent? Find(uint event_id) => event_id < events.Length ? events[event_id] : null;
}
