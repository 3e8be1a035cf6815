namespace Screens.Shared;

/// <summary>Answers a burst of news with a single call, a moment after the first of them. It also runs while the game is paused.</summary>
public sealed class DelayedCall(float delay, Action run)
{
    private Sequence? next;

    public void Schedule() => next ??= Tweens.After(delay, () =>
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
