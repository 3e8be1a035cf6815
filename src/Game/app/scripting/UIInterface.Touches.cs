using Game.App;

namespace LuaInterfaces;

/// <summary>Lets scripts hear of fingers on a node. What is missing is passed over; the last argument comes back to the function as it was.</summary>
public static partial class UIInterface
{
    private static void Replace(EventTrigger? trigger, EventTriggerType type, ScriptFunction? func)
    {
        if (!trigger.Exists() || func is null)
            return;
        EventTriggerListener.RemoveHandle(trigger.triggers, type);
        trigger.triggers.Add(new(type, e => func.Tell(e)));
    }
}
