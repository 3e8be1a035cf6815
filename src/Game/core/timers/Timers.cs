namespace NUtils;

/// <summary>Calls once after a delay. The callback may activate it again.</summary>
public sealed class DelayTimer : Timer
{
    public DelayTimer(float delay, OnTimer? onTimer, bool autoRun = true, object? userData = null, bool realTime = false)
        : base(delay, onTimer, userData, realTime)
    {
        if (autoRun)
            Active();
    }

    protected override void Run()
    {
        Disactive();
        Call();
    }
}

/// <summary>Calls at an interval, once a frame at most.</summary>
public sealed class IntervalTimer : Timer
{
    public IntervalTimer(float interval, OnTimer? onTimer, bool autoRun = true, object? userData = null, bool realTime = false)
        : base(interval, onTimer, userData, realTime)
    {
        if (autoRun)
            Active();
    }
}

/// <summary>Calls in every frame.</summary>
public sealed class UpdateTimer : Timer
{
    public UpdateTimer(OnTimer? onTimer, bool autoRun = true, object? userData = null, bool realTime = false)
        : base(interval: -1, onTimer, userData, realTime)
    {
        if (autoRun)
            Active();
    }

    public override float GetInterval() => GameTime.Delta;

    protected override void Step() => NextTime = 0;
}

/// <summary>Calls at an interval and makes up for what it missed; it may have an end.</summary>
public sealed class IntervalSafeTimer(float interval, float life, bool callsAtOnce, Timer.OnTimer? onTimer, bool isRealTime = false)
    : Timer(interval, onTimer, userData: null, isRealTime)
{
    /// <summary>Added to times, so that the third of three thirds is not lost to rounding.</summary>
    private const double RoundingError = 1e-4;

    private float lifeTime = life;
    private bool callsAtOnce = callsAtOnce;
    private int callCount;

    /// <summary>Called once when the life time is over.</summary>
    public OnTimer? OnLifeEnd;

    /// <param name="life">Seconds; 0 for no end.</param>
    [ForScripts]
    public void SetTime(float interval, float life)
    {
        SetInterval(interval);
        lifeTime = life;
    }

    /// <summary>Calls that many times in all, the first time at once.</summary>
    [ForScripts]
    public void SetTimeByCount(float interval, int count)
    {
        SetTime(interval, (count - 1) * interval);
        callsAtOnce = true;
    }

    protected override void Step()
    {
        base.Step();
        if (GetNowTime() != GetStartTime())
            return;
        callCount = 0;
        if (callsAtOnce)
            Call();
    }

    protected override void Run()
    {
        var elapsed = Elapse + RoundingError;
        if (lifeTime > 0)
            elapsed = Math.Clamp(elapsed, 0, lifeTime + RoundingError);
        for (var dueCount = (int)(elapsed / GetInterval()); callCount < dueCount && IsRunning; callCount++)
            Call();
        if (lifeTime <= 0 || elapsed < lifeTime || !IsRunning)
            return;
        Disactive();
        OnLifeEnd?.Invoke(this);
    }
}
