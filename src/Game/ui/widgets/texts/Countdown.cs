namespace Game.Ui;

/// <summary>Counts down the seconds to 0, and ends a second after that. It does not stop while the game is paused.</summary>
public sealed class Countdown
{
    private Sequence? ticks;

    public void Start(int seconds, Action<int> show, Action? end = null)
    {
        Stop();
        show(seconds);
        ticks = Tweens.New().InRealTime().Wait(1).Call(() =>
        {
            if (seconds > 0)
            {
                seconds--;
                show(seconds);
                return;
            }

            Stop();
            end?.Invoke();
        }).Loop();
    }

    public void Stop() => ticks?.Kill();
}
