using System.Numerics;
using Qel.Util;

namespace Game.Battle;

/// <summary>
/// Changes a fighter for a while: a skill's effect, a buff. What is done through the calls below is taken back by itself at the end,
/// the last first, so a class says only what it gives and cannot forget a part of it.
/// </summary>
public abstract class Reversible
{
    private readonly List<Action> debts = [];
    private readonly SequencePool later = new();

    /// <summary>Names an event of a fighter: <c>fighter => ref fighter.OnKillAction</c>.</summary>
    public delegate ref T? EventOf<T>(EntityBase fighter) where T : Delegate;

    /// <summary>Whom it changes; set before anything else happens.</summary>
    public EntityBase m_Entity { get; protected set; } = null!;

    protected EntityData Data => m_Entity.m_EntityData;

    /// <summary>The name under which it leaves values for others.</summary>
    protected string ClassName => field ??= GetType().Name;

    /// <summary>Does something when the change ends.</summary>
    protected void AtEnd(Action action) => debts.Add(action);

    /// <summary>Does one thing now and another at the end.</summary>
    protected void Hold(Action now, Action atEnd)
    {
        now();
        AtEnd(atEnd);
    }

    /// <summary>Does something by 1 now and by -1 at the end: counters, switches.</summary>
    protected void Hold(Action<int> change) => Hold(() => change(1), () => change(-1));

    /// <summary>
    /// Something that comes and goes: by 1 when it is switched on, by -1 when it is switched off, at the end at the latest.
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

    /// <summary>An attribute text that comes and goes, also on the dead: they may live again.</summary>
    protected Action<bool> Switch(string att) => Switch(sign => GameLogic.ModifyAttributes(m_Entity, att, sign < 0, force: true));

    /// <summary>An attribute text that acts several times over; the call says how often from now on. At the end it does not.</summary>
    protected Action<int> Stacks(string att)
    {
        var count = 0;
        AtEnd(() => Set(0));
        return Set;

        void Set(int wanted)
        {
            for (; count < wanted; count++)
                GameLogic.ModifyAttributes(m_Entity, att, false, force: true);
            for (; count > wanted; count--)
                GameLogic.ModifyAttributes(m_Entity, att, true, force: true);
        }
    }

    /// <summary>Hears of something that happens to its fighter.</summary>
    protected void On<T>(EventOf<T> name, T handler) where T : Delegate => On(m_Entity, name, handler);

    protected void On<T>(EntityBase? fighter, EventOf<T> name, T handler) where T : Delegate
    {
        if (fighter is null)
            return;
        Hold(() => Change(Delegate.Combine), () => Change(Delegate.Remove));

        void Change(Func<Delegate?, Delegate?, Delegate?> how)
        {
            ref var handlers = ref name(fighter);
            handlers = (T?)how(handlers, handler);
        }
    }

    /// <summary>Hears of each room to which the hero comes after the first.</summary>
    protected void OnNextRoom(Action<RoomGenerateBase.Room> handler)
    {
        if (GameLogic.Release.Mode is { } mode)
            Hold(() => mode.OnGotoNextRoom += handler, () => mode.OnGotoNextRoom -= handler);
    }

    /// <summary>Hears of each new room, but not of the one in which a battle is taken up again: what it had is spent.</summary>
    protected void OnNewRoom(Action<RoomGenerateBase.Room> handler) => OnNextRoom(room =>
    {
        if (!Save.LocalSave.Instance.Resumption.IsDue())
            handler(room);
    });

    /// <summary>Acts again and again in battle time, the first time after one period.</summary>
    protected void Every(float seconds, Action action)
    {
        var clock = TimeClock.Register(ClassName, seconds, action);
        AtEnd(() => TimeClock.Unregister(clock));
    }

    /// <summary>Acts once, some seconds of game time from now, unless the end comes first.</summary>
    protected Sequence After(float seconds, Action action) => later.After(seconds, action);

    /// <summary>Several steps of game time, one after the other, unless the end comes first.</summary>
    protected Sequence Steps() => later.Get();

    /// <summary>Acts in each frame of the battle.</summary>
    protected void EachFrame(Action<float> action) =>
        Hold(() => Updater.AddUpdate(ClassName, action), () => Updater.RemoveUpdate(ClassName, action));

    /// <summary>
    /// Leaves a number where other skills, bullets and monsters look for it: on the hero, under the name of the class. Those of
    /// several effects add up, unless the last one is to replace the others.
    /// </summary>
    protected void Publish<T>(string key, T value, string? under = null,
        EntityBase? on = null, bool over = false) where T : struct, INumber<T>
    {
        var store = on ?? GameLogic.Self;
        var name = under ?? ClassName;
        Hold(() => GameLogic.SetEntityDataArgs(store, name, key, value, over),
            () => GameLogic.SetEntityDataArgs(store, name, key, over ? default : -value, over));
    }

    /// <summary>Leaves a text for others, which replaces an earlier one.</summary>
    protected void Publish(string key, string? text, string? under = null, EntityBase? on = null)
    {
        var store = on ?? GameLogic.Self;
        var name = under ?? ClassName;
        Hold(() => GameLogic.SetEntityDataArgs(store, name, key, text ?? "", true),
            () => GameLogic.SetEntityDataArgs(store, name, key, "", true));
    }

    /// <summary>Takes everything back.</summary>
    protected void Settle()
    {
        later.Clear();
        while (debts.Count > 0)
        {
            var debt = debts[^1];
            debts.RemoveAt(debts.Count - 1);
            Engine.Guard.Call(debt, static d => d());
        }
    }
}
