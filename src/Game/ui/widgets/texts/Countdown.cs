namespace Game.Ui;

/// <summary>
/// Counts down the seconds to 0, and ends a second after that. It goes by the server's clock, so it is right even after the machine has
/// slept. It does not stop while the game is paused.
/// </summary>
public sealed class Countdown
{
    private Sequence? ticks;

    public void Start(int seconds, Action<int> show, Action? end = null)
    {
        Stop();
        show(seconds);
        var endTime = TimeAPI.GetTime() + (long)seconds;
        ticks = Tweens.New().InRealTime().Wait(1).Call(() =>
        {
            seconds--;
            // A second of the game and one of the server do not begin together: only more than that is an error.
            var secondsOfServer = (int)(endTime - TimeAPI.GetTime());
            if (Math.Abs(secondsOfServer - seconds) > 1)
                seconds = secondsOfServer;
            if (seconds >= 0)
            {
                show(seconds);
                return;
            }

            Stop();
            end?.Invoke();
        }).Loop();
    }

    public void Stop() => ticks?.Kill();
}
