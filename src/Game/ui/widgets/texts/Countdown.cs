namespace Game.Ui;

/// <summary>Counts down by seconds, pause or not: shows each number, from the first one to 0, and ends a second after that.</summary>
public sealed class Countdown
{
    private Sequence? ticks;

    public void Start(int seconds, Action<int> show, Action? end = null)
    {
        Stop();
        show(seconds);
        ticks = Tweens.New().RealTime().Wait(1).Call(() =>
        {
            if (seconds > 0)
            {
                show(--seconds);
                return;
            }

            Stop();
            end?.Invoke();
        }).Loop();
    }

    public void Stop() => ticks?.Kill();
}
