namespace NUtils;

public abstract partial class Timer
{
    /// <summary>Whatever the owner wants to find again in the callback.</summary>
    public object? obj { get; } = userData;

    public bool IsPause => State == TimerState.Pausing;

    public double GetCurTime() => NextTime;

    public int CompareTo(object? other) => CompareTo((Timer?)other);

    public void SetOnTimer(OnTimer? callback) => onTimer = callback;

    public void SetInterval(float seconds) => interval = seconds;

    public void SetIsRealTime(bool real) => isRealTime = real;

    public void Cleanup() => Disactive();

    public void Pause()
    {
        if (!IsRunning)
            return;
        pauseStartTime = GetNowTime();
        State = TimerState.Pausing;
    }

    /// <summary>Goes on with the time that was left when it was paused.</summary>
    public void Continue()
    {
        if (!IsPause)
            return;
        var paused = GetNowTime() - pauseStartTime;
        totalPauseTime += paused;
        NextTime += paused;
        State = TimerState.Running;
    }
}
