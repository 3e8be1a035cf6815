using Engine.Ui;
using Game.App;
using Lua;

namespace LuaInterfaces;

/// <summary>
/// What can happen to a node, by the numbers that scripts use. Only what a finger or the mouse does ever happens: keys select no nodes.
/// </summary>
public enum EventTriggerType
{
    PointerEnter = 0,
    PointerExit = 1,
    PointerDown = 2,
    PointerUp = 3,
    PointerClick = 4,
    Drag = 5,
    Drop = 6,
    Scroll = 7,
    UpdateSelected = 8,
    Select = 9,
    Deselect = 10,
    Move = 11,
    InitializePotentialDrag = 12,
    BeginDrag = 13,
    EndDrag = 14,
    Submit = 15,
    Cancel = 16,
}

/// <summary>What is done when one kind of event happens.</summary>
public sealed record EventEntry(EventTriggerType eventID, Action<PointerEvent> callback);

/// <summary>Holds what scripts do when something happens to a node.</summary>
public abstract class EventEntries : Component
{
    public List<EventEntry> triggers { get; } = [];

    /// <summary>Runs all entries of a kind, the latest first. An entry may remove itself; when one fails, the rest is left out.</summary>
    public void Execute(EventTriggerType id, PointerEvent eventData)
    {
        try
        {
            for (var i = triggers.Count - 1; i >= 0; i--)
                if (i < triggers.Count && triggers[i].eventID == id)
                    triggers[i].callback(eventData);
        }
        catch (Exception e)
        {
            Debug.LogException(e);
        }
    }
}

/// <summary>Reacts to presses only, so that a drag reaches whatever lies around the node, such as a list.</summary>
public sealed class ClickEventTrigger : EventEntries, IPointerEnter, IPointerExit, IPointerDown, IPointerUp, IPointerClick
{
    public void OnPointerEnter(PointerEvent e) => Execute(EventTriggerType.PointerEnter, e);

    public void OnPointerExit(PointerEvent e) => Execute(EventTriggerType.PointerExit, e);

    public void OnPointerDown(PointerEvent e) => Execute(EventTriggerType.PointerDown, e);

    public void OnPointerUp(PointerEvent e) => Execute(EventTriggerType.PointerUp, e);

    public void OnPointerClick(PointerEvent e) => Execute(EventTriggerType.PointerClick, e);
}

/// <summary>Reacts to everything, so that no drag reaches what lies around the node.</summary>
public sealed class EventTrigger
    : EventEntries, IPointerEnter, IPointerExit, IPointerDown, IPointerUp, IPointerClick, IBeginDrag, IDrag, IEndDrag, IDrop, IWheel
{
    public void OnPointerEnter(PointerEvent e) => Execute(EventTriggerType.PointerEnter, e);

    public void OnPointerExit(PointerEvent e) => Execute(EventTriggerType.PointerExit, e);

    public void OnPointerDown(PointerEvent e)
    {
        Execute(EventTriggerType.PointerDown, e);
        Execute(EventTriggerType.InitializePotentialDrag, e);
    }

    public void OnPointerUp(PointerEvent e) => Execute(EventTriggerType.PointerUp, e);

    public void OnPointerClick(PointerEvent e) => Execute(EventTriggerType.PointerClick, e);

    public void OnBeginDrag(PointerEvent e) => Execute(EventTriggerType.BeginDrag, e);

    public void OnDrag(PointerEvent e) => Execute(EventTriggerType.Drag, e);

    public void OnEndDrag(PointerEvent e) => Execute(EventTriggerType.EndDrag, e);

    public void OnDrop(PointerEvent e) => Execute(EventTriggerType.Drop, e);

    public void OnWheel(PointerEvent e) => Execute(EventTriggerType.Scroll, e);
}

/// <summary>Adds and removes the entries of a node: it has at most one of each kind.</summary>
[ForScripts]
public static class EventTriggerListener
{
    public static EventTrigger GetEventTrigger(SceneObject sceneObject) => sceneObject.GetOrAddComponent<EventTrigger>();

    public static ClickEventTrigger GetClickEventTrigger(SceneObject sceneObject) => sceneObject.GetOrAddComponent<ClickEventTrigger>();

    public static List<EventEntry> GetTriggers(SceneObject sceneObject, EventTriggerType type) =>
        type <= EventTriggerType.PointerClick ? GetClickEventTrigger(sceneObject).triggers : GetEventTrigger(sceneObject).triggers;

    /// <summary>Calls a function of the scripts when something happens: with the node, the event and further arguments.</summary>
    public static void AddEventHandle(SceneObject sceneObject, EventTriggerType type, ScriptFunction handle, LuaValue args)
    {
        RemoveHandle(sceneObject, type);
        GetTriggers(sceneObject, type).Add(new(type, e =>
        {
            handle.CallWith(sceneObject, e, args);
            if (type == EventTriggerType.PointerClick)
                UIInterface.PlayClickSound(args);
        }));
    }

    public static void RemoveHandle(SceneObject sceneObject, EventTriggerType type) => RemoveHandle(GetTriggers(sceneObject, type), type);

    public static void RemoveHandle(List<EventEntry> triggers, EventTriggerType type) => triggers.RemoveAll(entry => entry.eventID == type);
}
