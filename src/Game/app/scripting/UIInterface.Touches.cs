using Engine.Ui;
using Game.App;
using Lua;

namespace LuaInterfaces;

/// <summary>Lets scripts hear of fingers on a node. What is missing is passed over; the last argument comes back to the function as it was.</summary>
public static partial class UIInterface
{
    public static void AddClick(Button? button, ScriptFunction? func, LuaValue args)
    {
        if (!button.Exists() || func is null)
            return;
        button.Click = () =>
        {
            func.Tell(button);
            PlayClickSound(args);
        };
    }

    public static void AddClick(Image? image, ScriptFunction? func, LuaValue args)
    {
        if (image.Exists())
            AddClick(image.SceneObject, func, args);
        else
            Debug.LogWarning("Click Image is null!");
    }

    public static void AddClick(SceneObject? go, ScriptFunction? func, LuaValue args) => AddFunc(go, EventTriggerType.PointerClick, func, args);

    public static void AddPressDown(SceneObject? go, ScriptFunction? func, LuaValue args) => AddFunc(go, EventTriggerType.PointerDown, func, args);

    public static void AddPressUp(SceneObject? go, ScriptFunction? func, LuaValue args) => AddFunc(go, EventTriggerType.PointerUp, func, args);

    public static void AddPointerExit(SceneObject? go, ScriptFunction? func, LuaValue args) => AddFunc(go, EventTriggerType.PointerExit, func, args);

    public static void AddExit(SceneObject? go, ScriptFunction? func, LuaValue args) => AddPointerExit(go, func, args);

    public static void AddDrag(SceneObject? go, ScriptFunction? func, LuaValue args) => AddFunc(go, EventTriggerType.Drag, func, args);

    public static void AddDragEnd(SceneObject? go, ScriptFunction? func, LuaValue args) => AddFunc(go, EventTriggerType.EndDrag, func, args);

    /// <summary>One function for each node and kind: the last one counts.</summary>
    public static void AddFunc(SceneObject? go, EventTriggerType type, ScriptFunction? func, LuaValue args)
    {
        if (go.Exists() && func is not null)
            EventTriggerListener.AddEventHandle(go, type, func, args);
    }

    public static void RemoveClick(SceneObject? go) => RemoveFunc(go, EventTriggerType.PointerClick);

    public static void RemoveFunc(SceneObject? go, EventTriggerType type)
    {
        if (go.Exists())
            EventTriggerListener.RemoveHandle(go, type);
    }

    public static void AddClick(EventTrigger? trigger, ScriptFunction? func) => Replace(trigger, EventTriggerType.PointerClick, func);

    public static void AddPressDown(EventTrigger? trigger, ScriptFunction? func) => Replace(trigger, EventTriggerType.PointerDown, func);

    public static void AddPressUp(EventTrigger? trigger, ScriptFunction? func) => Replace(trigger, EventTriggerType.PointerUp, func);

    public static void ClearTrigger(EventTrigger? trigger) => trigger?.triggers.Clear();

    /// <summary>One more function; those that are there stay.</summary>
    public static void AddOwnClick(SceneObject? go, ScriptFunction? func, LuaValue args)
    {
        if (go.Exists() && func is not null)
            EventTriggerListener.GetClickEventTrigger(go).triggers.Add(new(EventTriggerType.PointerClick, _ => func.Tell(go, args)));
    }

    /// <summary>Runs at the next click only.</summary>
    public static void AddClick(SceneObject? go, Action? callback) => AddOnce(go, EventTriggerType.PointerClick, callback);

    /// <summary>Runs at the next press only.</summary>
    public static void AddDown(SceneObject? go, Action? callback) => AddOnce(go, EventTriggerType.PointerDown, callback);

    public static void PlayClickSound(LuaValue args)
    {
        // Buttons sound by themselves.
    }

    private static void Replace(EventTrigger? trigger, EventTriggerType type, ScriptFunction? func)
    {
        if (!trigger.Exists() || func is null)
            return;
        EventTriggerListener.RemoveHandle(trigger.triggers, type);
        trigger.triggers.Add(new(type, e => func.Tell(e)));
    }

    private static void AddOnce(SceneObject? go, EventTriggerType type, Action? callback)
    {
        if (!go.Exists() || callback is null)
            return;
        var triggers = EventTriggerListener.GetClickEventTrigger(go).triggers;
        EventEntry once = null!;
        once = new(type, _ =>
        {
            triggers.Remove(once);
            callback();
        });
        triggers.Add(once);
    }
}
