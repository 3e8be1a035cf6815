using Game.Battle;
using Game.Core;

namespace Qel.Util;

/// <summary>
/// Calls back when its time has come, once, so many times or (for 0 times) until it is taken out. What is registered under a
/// name takes the place of what had that name before. It sleeps while nothing waits.
/// </summary>
public abstract class TimerBase<T> : Component, IUpdate where T : TimerBase<T>, new()
{
    private readonly Collections.KeyedPriorityQueue<long, TimerData, double> mQueue = new();
    private long mIdGen;

    /// <summary>Told after every change of what waits.</summary>
    public event Action? onTimerChanged;

    /// <summary>Whether it belongs to the battle: it rests outside of one and ends with it.</summary>
    protected virtual bool InGameUpdate => true;

    public static void Register(string key, float delay, float interval, Action onTimer, Action? onCanceled = null, int times = 1) =>
        GetInstance().RegisterInternal(key, delay, new() { Interval = interval, OnTimer2 = onTimer, OnCanceled = onCanceled, Times = times });

    /// <param name="onTimer">Gets by how many seconds it is late.</param>
    public static void Register(string key, float delay, float interval, Action<float> onTimer, Action? onCanceled = null, int times = 1) =>
        GetInstance().RegisterInternal(key, delay, new() { Interval = interval, OnTimer1 = onTimer, OnCanceled = onCanceled, Times = times });

    public static void Register(string key, float timeout, Action onTimer, Action? onCanceled = null, int times = 1) => Register(key, timeout, timeout, onTimer, onCanceled, times);

    public static void Register(string key, float timeout, Action<float> onTimer, Action? onCanceled = null, int times = 1) => Register(key, timeout, timeout, onTimer, onCanceled, times);

    /// <summary>Without a name: the answer is the number by which it can be taken out.</summary>
    public static ulong Register(float delay, float interval, Action onTimer, Action? onCanceled = null, int times = 1) =>
        GetInstance().RegisterInternal(null, delay, new() { Interval = interval, OnTimer2 = onTimer, OnCanceled = onCanceled, Times = times });

    /// <inheritdoc cref="Register(float, float, Action, Action?, int)"/>
    public static ulong Register(float delay, float interval, Action<float> onTimer, Action? onCanceled = null, int times = 1) =>
        GetInstance().RegisterInternal(null, delay, new() { Interval = interval, OnTimer1 = onTimer, OnCanceled = onCanceled, Times = times });

    /// <inheritdoc cref="Register(float, float, Action, Action?, int)"/>
    public static ulong Register(float timeout, Action onTimer, Action? onCanceled = null, int times = 1) => Register(timeout, timeout, onTimer, onCanceled, times);

    /// <inheritdoc cref="Register(float, float, Action, Action?, int)"/>
    public static ulong Register(float timeout, Action<float> onTimer, Action? onCanceled = null, int times = 1) => Register(timeout, timeout, onTimer, onCanceled, times);

    public static bool Unregister(string key) => GetInstance().UnregisterInternal(IdOf(key));

    public static bool Unregister(ulong id) => GetInstance().UnregisterInternal((long)id);

    /// <summary>Ends the service with all that waits.</summary>
    public static void Unregister()
    {
        var slot = ComponentSlot<T>.Current;
        if (slot.Instance.Exists())
            slot.Instance.SceneObject.Destroy();
        slot.Instance = null;
    }

    public static T GetInstance()
    {
        var slot = ComponentSlot<T>.Current;
        if (slot.Instance.Exists())
            return slot.Instance;
        var made = new T();
        new SceneObject(typeof(T).Name, made.InGameUpdate ? GameNode.m_Battle : null).AddComponent(made);
        return slot.Instance = made;
    }

    /// <summary>How many wait.</summary>
    public int GetTimers() => mQueue.Count;

    public float GetCurrentTime() => InGameUpdate ? Updater.AliveTime : GameTime.Now;

    void IUpdate.Update()
    {
        if (InGameUpdate && !GameLogic.InGame)
            return;
        OnUpdate();
        double now = GetCurrentTime();
        while (mQueue.Count > 0)
        {
            mQueue.Peek(out var id, out var due);
            if (due > now)
                return;
            var data = mQueue.Dequeue();
            // It counts from when it was due, so it does not drift. Without an interval it comes once a frame.
            if (data.Times != 1)
                mQueue.Enqueue(id, data with { Times = data.Times > 1 ? data.Times - 1 : data.Times }, data.Interval > 0 ? due + data.Interval : double.BitIncrement(now));
            Guard.Call((data, late: (float)(now - due)), static call => call.data.OnTimer1?.Invoke(call.late));
            Guard.Call(data, static data => data.OnTimer2?.Invoke());
            Changed();
        }
    }

    protected virtual void OnChanged()
    {
    }

    protected virtual void OnUpdate()
    {
    }

    private ulong RegisterInternal(string? key, float delay, TimerData data)
    {
        var id = key is null ? ++mIdGen : IdOf(key);
        if (mQueue.TryGetItem(id, out var before))
        {
            mQueue.RemoveFromQueue(id);
            Guard.Call(before, static data => data.OnCanceled?.Invoke());
        }

        mQueue.Enqueue(id, data, GetCurrentTime() + delay);
        Changed();
        return (ulong)Math.Max(0, id);
    }

    private bool UnregisterInternal(long id)
    {
        var isThere = mQueue.RemoveFromQueue(id);
        if (isThere)
            Changed();
        return isThere;
    }

    private void Changed()
    {
        Enabled = mQueue.Count > 0;
        OnChanged();
        onTimerChanged?.Invoke();
    }

    /// <summary>Below those of the nameless, which begin with 1.</summary>
    private static long IdOf(string key) => (long)StringHash.Of(key) - int.MaxValue;

    private readonly record struct TimerData
    {
        public float Interval { get; init; }

        public Action<float>? OnTimer1 { get; init; }

        public Action? OnTimer2 { get; init; }

        public Action? OnCanceled { get; init; }

        public int Times { get; init; }
    }
}

/// <summary>Timers of the battle.</summary>
public sealed class Timer : TimerBase<Timer>;

/// <summary>Timers of windows, which run at all times.</summary>
public sealed class TimerUI : TimerBase<TimerUI>
{
    protected override bool InGameUpdate => false;
}
