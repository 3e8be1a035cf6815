/*
 * Lets callers schedule and remove callbacks through static methods, which pass their work to one
 * shared instance per timer class. A name is hashed to an id and a nameless call draws the next
 * number; both kinds of id share one queue, ordered by due time. Registering puts an entry there
 * and wakes the component, whose frame update then takes out what is due. Even removing by name or
 * number makes the instance if there is none yet.
 */
using Game.Battle;
using Game.Core;

namespace Qel.Util;

public abstract partial class TimerBase<T>
{
    /// <summary>
    /// Begins again at 0 with each new instance, so a number is good only for the instance that
    /// gave it.
    /// </summary>
    private long mIdGen;

    /// <summary>
    /// With delay 2, interval 5 and times 3, registered at 10, the calls are due at 12, 17 and 22.
    /// </summary>
    public static void Register(string key, float delay, float interval, Action onTimer, Action? onCanceled = null, int times = 1) =>
        GetInstance().RegisterInternal(
            IdOf(key), delay, new() { Interval = interval, OnTimer = onTimer, OnCanceled = onCanceled, Times = times });

    /// <param name="onTimer">Gets by how many seconds it is late.</param>
    public static void Register(string key, float delay, float interval, Action<float> onTimer, Action? onCanceled = null, int times = 1) =>
        GetInstance().RegisterInternal(
            IdOf(key), delay, new() { Interval = interval, OnTimerWithDelay = onTimer, OnCanceled = onCanceled, Times = times });

    /// <summary>
    /// The timeout serves as first delay and as interval: 2 with times 3, registered at 10, is due
    /// at 12, 14 and 16.
    /// </summary>
    public static void Register(string key, float timeout, Action onTimer, Action? onCanceled = null, int times = 1) =>
        Register(key, timeout, timeout, onTimer, onCanceled, times);

    public static void Register(string key, float timeout, Action<float> onTimer, Action? onCanceled = null, int times = 1) =>
        Register(key, timeout, timeout, onTimer, onCanceled, times);

    /// <summary>Without a name: the answer is the number by which it can be taken out.</summary>
    public static ulong Register(float delay, float interval, Action onTimer, Action? onCanceled = null, int times = 1) =>
        GetInstance().RegisterInternal(
            keyId: null, delay, new() { Interval = interval, OnTimer = onTimer, OnCanceled = onCanceled, Times = times });

    /// <inheritdoc cref="Register(float, float, Action, Action?, int)"/>
    public static ulong Register(float delay, float interval, Action<float> onTimer, Action? onCanceled = null, int times = 1) =>
        GetInstance().RegisterInternal(
            keyId: null, delay, new() { Interval = interval, OnTimerWithDelay = onTimer, OnCanceled = onCanceled, Times = times });

    /// <inheritdoc cref="Register(float, float, Action, Action?, int)"/>
    public static ulong Register(float timeout, Action onTimer, Action? onCanceled = null, int times = 1) =>
        Register(timeout, timeout, onTimer, onCanceled, times);

    /// <inheritdoc cref="Register(float, float, Action, Action?, int)"/>
    public static ulong Register(float timeout, Action<float> onTimer, Action? onCanceled = null, int times = 1) =>
        Register(timeout, timeout, onTimer, onCanceled, times);

    public static bool Unregister(string key) => GetInstance().UnregisterInternal(IdOf(key));

    public static bool Unregister(ulong id) => GetInstance().UnregisterInternal((long)id);

    /// <summary>Ends the service with all that waits.</summary>
    public static void Unregister()
    {
        var slot = ComponentSlot<T>.Current;
        if (slot.Instance.Exists())
            slot.Instance.SceneObject.Destroy();
        // Forgets the destroyed component, so that the next GetInstance makes a new one with an
        // empty queue.
        slot.Instance = null;
    }

    public static T GetInstance()
    {
        var slot = ComponentSlot<T>.Current;
        if (slot.Instance.Exists())
            return slot.Instance;
        // Made before its scene object, because InGameUpdate, which picks the parent, can only be
        // read from an instance.
        var made = new T();
        new SceneObject(typeof(T).Name, made.InGameUpdate ? GameNode.m_Battle : null).AddComponent(made);
        return slot.Instance = made;
    }

    /// <summary>How many wait.</summary>
    public int GetTimers() => queue.Count;

    /// <param name="keyId">The number of a name; without one it gets a new number.</param>
    private ulong RegisterInternal(long? keyId, float delay, TimerData data)
    {
        var id = keyId ?? ++mIdGen;
        if (queue.TryGetItem(id, out var before))
        {
            // The old entry goes first, so its onCanceled no longer finds it waiting.
            queue.RemoveFromQueue(id);
            Guard.Call(before, static data => data.OnCanceled?.Invoke());
        }

        queue.Enqueue(id, data, GetCurrentTime() + delay);
        // Switches the component on again, which is off while the queue is empty.
        OnQueueChanged();
        // Ids below 1 come back as 0; a negative one would turn into a huge number in the cast.
        return (ulong)Math.Max(0, id);
    }

    /// <summary>
    /// Does not call onCanceled; only a replacement does. A repeating callback can remove itself
    /// while it runs, since its next call is already queued by then.
    /// </summary>
    private bool UnregisterInternal(long id)
    {
        var isThere = queue.RemoveFromQueue(id);
        if (isThere)
            OnQueueChanged();
        return isThere;
    }

    /// <summary>Below those of the nameless, which begin with 1.</summary>
    private static long IdOf(string key) => (long)StringHash.Of(key) - int.MaxValue;
}
