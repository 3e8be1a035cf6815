namespace NUtils;

public enum TimerState
{
    None,
    Running,
    Pausing,
}

/// <summary>
/// Calls back when its time has come. It begins when it is activated, and can be paused. Code that makes a timer also has to clean it up;
/// otherwise the timer goes on.
/// </summary>
public abstract partial class Timer(float interval, Timer.OnTimer? onTimer, object? userData, bool isRealTime) : IComparable<Timer>
{
    public delegate void OnTimer(Timer sender);

    private float interval = interval;
    private bool isRealTime = isRealTime;
    private double startTime;
    private double pauseStartTime;
    private double totalPauseTime;

    public TimerState State { get; private protected set; }

    public bool IsDead => State == TimerState.None;

    public bool IsRunning => State == TimerState.Running;

    /// <summary>Seconds since its start without its pauses.</summary>
    public double Elapse => GetNowTime() - startTime - totalPauseTime;

    protected double NextTime { get; set; }

    public virtual float GetInterval() => interval;

    public double GetStartTime() => startTime;

    /// <summary>Game time, or with <see cref="SetIsRealTime"/> the time that no pause of the game stops.</summary>
    public double GetNowTime() => isRealTime ? GameTime.RealNow : GameTime.Now;

    public void Active()
    {
        if (!IsDead)
            return;
        State = TimerState.Running;
        startTime = GetNowTime();
        NextTime = startTime;
        pauseStartTime = 0;
        totalPauseTime = 0;
        Step();
        TimerManager.Instance.Add(this);
    }

    public void Disactive() => State = TimerState.None;

    public int CompareTo(Timer? other) => NextTime.CompareTo(other?.NextTime);

    public override string ToString() => $"{startTime:#.##}/{NextTime:#.##}";

    internal void HeartBeat()
    {
        if (!IsRunning || GetNowTime() < NextTime)
            return;
        Step();
        Run();
    }

    /// <summary>Sets the next time, at the start and before each call.</summary>
    protected virtual void Step() => NextTime += interval;

    protected virtual void Run() => Call();

    protected void Call() => onTimer?.Invoke(this);
}
