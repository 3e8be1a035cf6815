using Game.Battle;

namespace Qel.Util;

/// <summary>
/// Calls back when its time has come, once, so many times or (for 0 times) until it is taken out. What is registered under a
/// name takes the place of what had that name before. It sleeps while nothing waits.
/// </summary>
public abstract partial class TimerBase<T> : Component, IUpdate where T : TimerBase<T>, new()
{
    private readonly Collections.KeyedPriorityQueue<long, TimerData, double> queue = new();

    /// <summary>Called after every change of what waits.</summary>
    public event Action? onTimerChanged;

    /// <summary>Whether it belongs to the battle: it rests outside of one and ends with it.</summary>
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
                // It counts from when it was due, so it does not drift. Without an interval it comes once a frame.
                var next = data.Interval > 0 ? due + data.Interval : double.BitIncrement(now);
                queue.Enqueue(id, data with { Times = data.Times > 1 ? data.Times - 1 : data.Times }, next);
            }

            Guard.Call((data, late: (float)(now - due)), static call => call.data.OnTimerLate?.Invoke(call.late));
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

        public Action<float>? OnTimerLate { get; init; }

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
