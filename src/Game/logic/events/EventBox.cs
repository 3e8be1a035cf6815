namespace ClientLogic.Common;

/// <summary>A set of events, which are numbered from 0.</summary>
public abstract class IEventBox
{
    public abstract void SetEventName(uint eventID, string? name);

    /// <summary>Adds a handler and returns the number by which it can be removed; -1 when there is no such event.</summary>
    public abstract int AddEventHandler(uint eventID, LogicEventHandler handler);

    public abstract void RemoveEventHandler(uint eventID, uint handlerID);

    public abstract void EnableEventHandler(uint eventID, uint handlerID, bool enable);

    public abstract void DoEvent(uint eventID, object? data, int arg1, ulong arg2, Args? extArg);

    [ForScripts]
    public void DoEvent(uint eventID, object? data, int arg1, ulong arg2) => DoEvent(eventID, data, arg1, arg2, extArg: null);

    /// <summary>Raises an event without numbers.</summary>
    public void DoDevent(uint eventID, object? data = null, Args? extArg = null) =>
        DoEvent(eventID, data, int.MaxValue, ulong.MaxValue, extArg);
}

/// <summary>A set with a fixed number of events.</summary>
public sealed class EventBox : IEventBox
{
    private readonly LogicEvent[] events;

    public EventBox(int maxEventID)
    {
        events = new LogicEvent[maxEventID];
        for (var i = 0; i < events.Length; i++)
            events[i] = new();
    }

    public override void SetEventName(uint eventID, string? name)
    {
        if (name is not null)
            Find(eventID)?.SetName(name);
    }

    public override int AddEventHandler(uint eventID, LogicEventHandler handler) => Find(eventID)?.AddHandler(handler) ?? -1;

    public override void RemoveEventHandler(uint eventID, uint handlerID) => Find(eventID)?.RemoveHandler(handlerID);

    [ForScripts]
    public void RemoveEventHandlerByIndex(uint eventID, int handlerIndex) => Find(eventID)?.RemoveHandlerByIndex(handlerIndex);

    public override void EnableEventHandler(uint eventID, uint handlerID, bool enable) =>
        throw new NotImplementedException("A handler listens until it is removed.");

    public override void DoEvent(uint eventID, object? data, int arg1, ulong arg2, Args? extArg) =>
        Find(eventID)?.DoEvent(data, arg1, arg2, extArg);

    private LogicEvent? Find(uint eventID) => eventID < events.Length ? events[eventID] : null;
}
