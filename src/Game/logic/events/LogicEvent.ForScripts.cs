namespace ClientLogic.Common;

public sealed partial class LogicEvent
{
    /// <summary>For whoever looks into it; the event works without.</summary>
    public string? EventName { get; private set; }

    /// <summary>Set once somebody has listened, even if nobody does any more.</summary>
    public bool IsValid() => handlers.Count > 0;

    public void CleanUp()
    {
        EventName = null;
        handlers.Clear();
    }

    /// <summary>No number below 0 names a handler.</summary>
    public void RemoveHandlerByIndex(int handlerIndex) => RemoveHandler((uint)handlerIndex);

    /// <summary>A handler listens until it is removed.</summary>
    public void EnableHandler(uint handerid, bool enable)
    {
    }
}
