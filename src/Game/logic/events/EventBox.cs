namespace ClientLogic.Common;

/// <summary>A fixed number of events, named by numbers from 0.</summary>
public sealed class EventBox
{
    private readonly LogicEvent[] events;

    public EventBox(int max_event_id)
    {
        events = new LogicEvent[max_event_id];
        for (var i = 0; i < events.Length; i++)
            events[i] = new();
    }

    /// <summary>The number that removes the handler again; -1 when there is no such event.</summary>
    public int AddEventHandler(uint event_id, LogicEventHandler handler) => Find(event_id)?.AddHandler(handler) ?? -1;

    public void RemoveEventHandler(uint event_id, int handlerid) => Find(event_id)?.RemoveHandler(handlerid);

    public void DoEvent(uint event_id, object? obj = null, int arg1 = int.MaxValue, ulong arg2 = ulong.MaxValue) => Find(event_id)?.DoEvent(obj, arg1, arg2);

    private LogicEvent? Find(uint event_id) => event_id < events.Length ? events[event_id] : null;
}
