namespace ClientLogic.Logic;

/// <summary>An action that runs once for a burst of changes, some seconds after the first of them, even while the game is paused.</summary>
internal sealed class Refresh(float delay, Action run)
{
    private double? dueTime;

    public bool IsScheduled => dueTime is not null;

    public void Schedule() => dueTime ??= GameTime.RealNow + delay;

    public void Cancel() => dueTime = null;

    /// <summary>Called in each frame. A change that the action causes begins a new burst.</summary>
    public void Step()
    {
        if (dueTime is null || dueTime > GameTime.RealNow)
            return;
        dueTime = null;
        run();
    }
}
