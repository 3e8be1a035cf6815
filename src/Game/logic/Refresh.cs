namespace ClientLogic.Logic;

/// <summary>An action that runs once for a burst of changes, some seconds after the first of them, even while the game is paused.</summary>
internal sealed class Refresh(float delay, Action run)
{
    private double? due;

    public bool IsArmed => due is not null;

    public void Arm() => due ??= GameTime.Real + delay;

    public void Cancel() => due = null;

    /// <summary>Called in each frame. A change that the action causes begins a new burst.</summary>
    public void Step()
    {
        if (due is null || due > GameTime.Real)
            return;
        due = null;
        run();
    }
}
