using System.Numerics;
using Qel.Util;

namespace Game.Battle;

/// <summary>
/// Something that changes a fighter for a while, such as a skill's effect or a buff. What is done through the methods below is undone
/// by itself at the end, the last change first. So a subclass cannot forget to undo anything.
/// </summary>
public abstract class Reversible
{
    private readonly List<Action> undoSteps = [];
    private readonly SequencePool delayedCalls = new();

    /// <summary>Names an event of a fighter: <c>fighter => ref fighter.OnKillAction</c>.</summary>
    public delegate ref T? EventOf<T>(EntityBase fighter) where T : Delegate;

    /// <summary>The fighter that is changed.</summary>
    public EntityBase m_Entity { get; protected set; } = null!;

    protected EntityData Data => m_Entity.m_EntityData;

    /// <summary>The name under which the effect or buff shares values with other classes.</summary>
    protected string ClassName => field ??= GetType().Name;

    /// <summary>Does something when the change ends.</summary>
    protected void AtEnd(Action action) => undoSteps.Add(action);

    /// <summary>Does one thing now and another at the end.</summary>
    protected void Hold(Action atStart, Action atEnd)
    {
        atStart();
        AtEnd(atEnd);
    }

    /// <summary>Changes something by 1 now and by -1 at the end.</summary>
    protected void Hold(Action<int> change) => Hold(() => change(1), () => change(-1));

    /// <summary>
    /// Makes a switch: on calls <paramref name="change"/> with 1, off with -1. At the end it is switched off.
    /// </summary>
    protected Action<bool> Switch(Action<int> change)
    {
        var isOn = false;
        AtEnd(() => Set(false));
        return Set;

        void Set(bool on)
        {
            if (on == isOn)
                return;
            isOn = on;
            change(on ? 1 : -1);
        }
    }

    /// <summary>Makes a switch for an attribute text. It also changes the dead, because they may come back to life.</summary>
    protected Action<bool> Switch(string attribute) =>
        Switch(sign => GameLogic.ModifyAttributes(m_Entity, attribute, sign < 0, force: true));

    /// <summary>Applies an attribute text several times; the returned action sets how often. At the end all of that is undone.</summary>
    protected Action<int> StackAttribute(string attribute)
    {
        var count = 0;
        AtEnd(() => Set(0));
        return Set;

        void Set(int wanted)
        {
            for (; count < wanted; count++)
                GameLogic.ModifyAttributes(m_Entity, attribute, undo: false, force: true);
            for (; count > wanted; count--)
                GameLogic.ModifyAttributes(m_Entity, attribute, undo: true, force: true);
        }
    }

    /// <summary>Listens to an event of the fighter.</summary>
    protected void On<T>(EventOf<T> getEvent, T handler) where T : Delegate => On(m_Entity, getEvent, handler);

    protected void On<T>(EntityBase? fighter, EventOf<T> getEvent, T handler) where T : Delegate
    {
        if (fighter is null)
            return;
        Hold(() => ChangeHandlers(Delegate.Combine), () => ChangeHandlers(Delegate.Remove));

        void ChangeHandlers(Func<Delegate?, Delegate?, Delegate?> operation)
        {
            ref var handlers = ref getEvent(fighter);
            handlers = (T?)operation(handlers, handler);
        }
    }

    /// <summary>Calls the handler for each room to which the hero comes after the first.</summary>
    protected void OnNextRoom(Action<RoomGenerateBase.Room> handler)
    {
        if (GameLogic.Release.Mode is { } mode)
            Hold(() => mode.OnGotoNextRoom += handler, () => mode.OnGotoNextRoom -= handler);
    }

    /// <summary>Calls the handler for each new room, but not for the one in which an interrupted battle goes on.</summary>
    protected void OnNewRoom(Action<RoomGenerateBase.Room> handler) => OnNextRoom(room =>
    {
        if (!Save.LocalSave.Instance.Resumption.CheckOffer())
            handler(room);
    });

    /// <summary>Repeats an action in battle time, the first time after one period.</summary>
    protected void Every(float seconds, Action action)
    {
        var clock = TimeClock.Register(ClassName, seconds, action);
        AtEnd(() => TimeClock.Unregister(clock));
    }

    /// <summary>Does something once after some seconds of game time, unless the end comes first.</summary>
    protected Sequence After(float seconds, Action action) => delayedCalls.After(seconds, action);

    /// <summary>A sequence of steps in game time, which the end stops.</summary>
    protected Sequence NewSequence() => delayedCalls.Get();

    /// <summary>Does something in each frame of the battle.</summary>
    protected void EachFrame(Action<float> action) =>
        Hold(() => Updater.AddUpdate(ClassName, action), () => Updater.RemoveUpdate(ClassName, action));

    /// <summary>
    /// Shares a number with other skills, bullets and monsters: at the hero, under the name of this class. The numbers of several
    /// effects are added, unless the last one replaces the others.
    /// </summary>
    protected void Publish<T>(string key, T value, string? className = null,
        EntityBase? fighter = null, bool replace = false) where T : struct, INumber<T>
    {
        var holder = fighter ?? GameLogic.Self;
        var name = className ?? ClassName;
        Hold(() => GameLogic.SetEntityDataArgs(holder, name, key, value, replace),
            () => GameLogic.SetEntityDataArgs(holder, name, key, replace ? default : -value, replace));
    }

    /// <summary>Shares a text, which replaces an earlier one.</summary>
    protected void Publish(string key, string? text, string? className = null, EntityBase? fighter = null)
    {
        var holder = fighter ?? GameLogic.Self;
        var name = className ?? ClassName;
        Hold(() => GameLogic.SetEntityDataArgs(holder, name, key, text ?? "", replace: true),
            () => GameLogic.SetEntityDataArgs(holder, name, key, "", replace: true));
    }

    /// <summary>Undoes everything, the last change first.</summary>
    protected void UndoAll()
    {
        delayedCalls.Clear();
        while (undoSteps.Count > 0)
        {
            var undo = undoSteps[^1];
            undoSteps.RemoveAt(undoSteps.Count - 1);
            Engine.Guard.Call(undo, static step => step());
        }
    }
}
