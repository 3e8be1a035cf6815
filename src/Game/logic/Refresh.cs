namespace ClientLogic.Logic;

/// <summary>Something that screens do once for a burst of changes: it runs a while after the first of them, pause or not.</summary>
internal sealed class Refresh(float delay, Action run)
{
    private double? due;

    public bool IsArmed => due is not null;

    public void Arm() => due ??= GameTime.Real + delay;

    public void Cancel() => due = null;

    /// <summary>Once a game frame. What comes in meanwhile begins a new burst.</summary>
    public void Step()
    {
        if (due > GameTime.Real || due is null)
            return;
        due = null;
        run();
    }
}
