namespace Qel.Util;

/// <summary>Clocks that call an action again and again in battle time. They are reused, so a bullet costs no garbage.</summary>
public sealed class TimeClock
{
    private const int KeptEntries = 10;

    private readonly Dictionary<long, TimeClockOne> runningClocks = [];
    private readonly Stack<TimeClockOne> clockPool = [];
    private long clockIndex;

    private static TimeClock Instance => Singletons.Get<TimeClock>();

    /// <summary>Calls an action at an interval, once a frame at most, and returns the number of the clock.</summary>
    public static long Register(string name, float intervalSeconds, Action action, int unused = -1)
    {
        var clocks = Instance;
        if (!clocks.clockPool.TryPop(out var clock))
            clock = new();
        clock.SetTimeClockOne(name, intervalSeconds, action);
        clocks.clockIndex++;
        clocks.runningClocks.Add(clocks.clockIndex, clock);
        return clocks.clockIndex;
    }

    public static void Unregister(long index)
    {
        var clocks = Instance;
        if (!clocks.runningClocks.Remove(index, out var clock))
            return;
        clock.DeInit();
        if (clocks.clockPool.Count < KeptEntries)
            clocks.clockPool.Push(clock);
    }

    /// <summary>Stops a clock, if there is one, and clears the caller's number of it.</summary>
    public static void Unregister(ref long? index)
    {
        if (index is { } clock)
            Unregister(clock);
        index = null;
    }

    /// <summary>Stops all clocks; the next one has number 1 again.</summary>
    public static void Clear()
    {
        foreach (var index in Instance.runningClocks.Keys.Reverse().ToList())
            Unregister(index);
        Instance.clockIndex = 0;
    }

    /// <summary>One clock.</summary>
    public sealed class TimeClockOne
    {
        private readonly Action<float> step;
        private float time;
        private float intervalSeconds;
        private Action? action;
        private string name = "";

        public TimeClockOne() => step = OnUpdate;

        public void SetTimeClockOne(string name, float delay, Action action)
        {
            this.name = name;
            this.action = action;
            intervalSeconds = delay;
            time = 0;
            Updater.RemoveUpdate(name, step);
            Updater.AddUpdate(name, step);
        }

        public void DeInit()
        {
            Updater.RemoveUpdate(name, step);
            action = null;
        }

        private void OnUpdate(float delta)
        {
            time += delta;
            if (time < intervalSeconds)
                return;
            // What is left counts for the next call, so the rate is right on average.
            time -= intervalSeconds;
            action?.Invoke();
        }
    }
}
