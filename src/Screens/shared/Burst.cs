namespace Screens.Shared;

/// <summary>Does something once for a burst of news, pause or not: soon after the first of them.</summary>
public sealed class Burst(float delay, Action run)
{
    private Sequence? next;

    public void Arm() => next ??= Tweens.After(delay, () =>
    {
        next = null;
        run();
    }).RealTime();

    public void Cancel()
    {
        next?.Kill();
        next = null;
    }
}
