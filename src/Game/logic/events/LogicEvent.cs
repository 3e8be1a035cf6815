namespace ClientLogic.Common;

/// <summary>Called when a logic event happens.</summary>
public delegate void LogicEventHandler(object? data, int arg1, ulong arg2, Args? extArg);

/// <summary>One event with its handlers. A handler keeps its slot until it is removed, so the slot's number serves as its id.</summary>
public sealed partial class LogicEvent
{
    private readonly List<LogicEventHandler?> handlers = [];

    public void SetName(string name) => EventName = name;

    /// <summary>Puts a handler into the first empty slot and returns the slot's number.</summary>
    public int AddHandler(LogicEventHandler handler)
    {
        var freeSlot = handlers.IndexOf(null);
        if (freeSlot < 0)
        {
            handlers.Add(handler);
            return handlers.Count - 1;
        }

        handlers[freeSlot] = handler;
        return freeSlot;
    }

    public void RemoveHandler(uint handlerID)
    {
        if (handlerID < handlers.Count)
            handlers[(int)handlerID] = null;
    }

    /// <summary>
    /// Calls the handlers in the order of their slots. They may add and remove others; those in new slots are not called yet.
    /// </summary>
    public void DoEvent(object? data, int arg1, ulong arg2, Args? extArg)
    {
        var count = handlers.Count;
        for (var i = 0; i < count; i++)
            handlers[i]?.Invoke(data, arg1, arg2, extArg);
    }
}
