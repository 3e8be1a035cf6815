namespace ClientLogic.Common;

/// <summary>Hears of a logic event.</summary>
public delegate void LogicEventHandler(object? obj, int arg1, ulong arg2, Args? extArg);

/// <summary>One event and who hears of it, in the order of their slots. A slot keeps its number, which names the handler.</summary>
public sealed partial class LogicEvent
{
    private readonly List<LogicEventHandler?> handlers = [];

    public void SetName(string name) => EventName = name;

    /// <summary>Takes the first empty slot and gives its number.</summary>
    public int AddHandler(LogicEventHandler handler)
    {
        var free = handlers.IndexOf(null);
        if (free < 0)
        {
            handlers.Add(handler);
            return handlers.Count - 1;
        }

        handlers[free] = handler;
        return free;
    }

    public void RemoveHandler(uint handlerid)
    {
        if (handlerid < handlers.Count)
            handlers[(int)handlerid] = null;
    }

    /// <summary>Handlers may come and go meanwhile; those in new slots wait for the next time.</summary>
    public void DoEvent(object? obj, int arg1, ulong arg2, Args? extArg)
    {
        var count = handlers.Count;
        for (var i = 0; i < count; i++)
            handlers[i]?.Invoke(obj, arg1, arg2, extArg);
    }
}
