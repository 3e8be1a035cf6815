namespace Screens.Shared;

/// <summary>Turns several requests within a short time into one call, which also runs while the game is paused.</summary>
public sealed class DelayedCall(float delaySeconds, Action run)
{
    private Sequence? next;

    public void Schedule() => next ??= Tweens.After(delaySeconds, () =>
    {
        next = null;
        run();
    }).InRealTime();

    public void Cancel()
    {
        next?.Kill();
        next = null;
    }
}
