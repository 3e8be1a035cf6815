using Com.Event;

namespace Client;

public sealed partial class EventManager
{
    public EventParam CreatParam(GLOBAL_EVENT_TYPE type) => center.CreatParam((int)type);

    public void SendEvent(object? sender, EventParam args) => center.SendEvent(sender, args);

    public void Deregister(GLOBAL_EVENT_TYPE type, EventHandle handle) => center.Deregister((int)type, handle);
}
