using Game.Battle;

namespace Qel.Util;

/// <summary>
/// Runs callbacks at their time: once, a number of times, or (for 0) until they are removed. A new callback replaces the one with the same
/// name. Without callbacks the component is switched off.
/// </summary>
public abstract partial class TimerBase<T> : Component, IUpdate where T : TimerBase<T>, new()
{
    /// <summary>The callbacks in the order of their times. Scripts register them.</summary>
    private readonly Collections.KeyedPriorityQueue<long, TimerData, double> queue = new();

    /// <summary>Called whenever a callback was added, run or removed.</summary>
    public event Action? onTimerChanged;

    /// <summary>Whether the timers belong to the battle: then they rest outside of battles.</summary>
    protected virtual bool InGameUpdate => true;

    public float GetCurrentTime() => InGameUpdate ? Updater.AliveTime : GameTime.Now;

    void IUpdate.Update()
    {
        if (InGameUpdate && !GameLogic.InGame)
            return;
        OnUpdate();
        double now = GetCurrentTime();
        while (queue.Count > 0)
        {
            queue.Peek(out var id, out var due);
            if (due > now)
                return;
            var data = queue.Dequeue();
            if (data.Times != 1)
            {
                // The next call is counted from when this one was due, so that delays do not add up.
                // Without an interval there is one call a frame.
                var nextDue = data.Interval > 0 ? due + data.Interval : double.BitIncrement(now);
                queue.Enqueue(id, data with { Times = data.Times > 1 ? data.Times - 1 : data.Times }, nextDue);
            }

            var delay = (float)(now - due);
            Guard.Call((data, delay), static call => call.data.OnTimerWithDelay?.Invoke(call.delay));
            Guard.Call(data, static data => data.OnTimer?.Invoke());
            OnQueueChanged();
        }
    }

    protected virtual void OnChanged()
    {
    }

    protected virtual void OnUpdate()
    {
    }

    private void OnQueueChanged()
    {
        Enabled = queue.Count > 0;
        OnChanged();
        onTimerChanged?.Invoke();
    }

    private readonly record struct TimerData
    {
        public float Interval { get; init; }

        public Action<float>? OnTimerWithDelay { get; init; }

        public Action? OnTimer { get; init; }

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
