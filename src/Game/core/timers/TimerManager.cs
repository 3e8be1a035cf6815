namespace NUtils;

/// <summary>Gives all active timers their turn in each frame.</summary>
public sealed class TimerManager : Qel.SingletonComponent<TimerManager>, IUpdate
{
    private const string ObjectName = "_Timer_";

    private readonly List<Timer> timers = [];

    /// <summary>How many there are, with those that ended in this frame.</summary>
    [ForScripts]
    public int Count => timers.Count;

    /// <summary>Does nothing: it is ready as soon as somebody asks for it.</summary>
    [ForScripts]
    public void Init()
    {
    }

    public override void OnInstanceCreate() => SceneObject.Name = ObjectName;

    internal void Add(Timer timer)
    {
        if (!timers.Contains(timer))
            timers.Add(timer);
    }

    void IUpdate.Update()
    {
        timers.RemoveAll(static timer => timer.IsDead);
        // A callback may activate others: they have their first turn at once.
        for (var i = 0; i < timers.Count; i++)
            Guard.Call(timers[i], static timer => timer.HeartBeat());
    }
}

/// <summary>Timers that are paused and cleaned up together.</summary>
[ForScripts]
public sealed class TimerCollection
{
    private readonly List<Timer> createdTimers = [];

    public int TimerCount => createdTimers.Count;

    /// <summary>Makes a timer of a kind (delay, interval or safe interval), but does not start it; null for another kind.</summary>
    public static Timer? CreatTimer(Type type, float seconds, Timer.OnTimer onTimer)
    {
        if (type == typeof(IntervalTimer))
            return new IntervalTimer(seconds, onTimer, autoRun: false);
        if (type == typeof(IntervalSafeTimer))
            return new IntervalSafeTimer(seconds, life: 0, callsAtOnce: true, onTimer);
        return type == typeof(DelayTimer) ? new DelayTimer(seconds, onTimer, autoRun: false) : null;
    }

    /// <summary>Adds a new timer of a kind to the group. The caller activates it.</summary>
    public Timer GetTimer(Type type, float seconds, Timer.OnTimer onTimer)
    {
        var timer = CreatTimer(type, seconds, onTimer) ?? throw new ArgumentException($"A group has no {type.Name}.");
        createdTimers.Add(timer);
        return timer;
    }

    /// <inheritdoc cref="GetTimer(Type, float, Timer.OnTimer)"/>
    public T GetTimer<T>(float seconds, Timer.OnTimer onTimer) where T : Timer => (T)GetTimer(typeof(T), seconds, onTimer);

    public void CleanAllTimer()
    {
        foreach (var timer in createdTimers)
            timer.Cleanup();
        createdTimers.Clear();
    }

    public void Pause(bool pause)
    {
        foreach (var timer in createdTimers)
            if (pause)
                timer.Pause();
            else
                timer.Continue();
    }
}
