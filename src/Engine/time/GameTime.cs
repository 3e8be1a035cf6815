namespace Engine;

/// <summary>The time of the game, in seconds. It moves in whole game frames, so it is the same on every machine.</summary>
public static class GameTime
{
    /// <summary>The length of one game frame.</summary>
    public const float FrameSeconds = 1 / 60f;

    private static GameClock Clock => Singletons.Get<GameClock>();

    /// <summary>Game time that passes in this frame: 0 while paused.</summary>
    public static float Delta => Clock.Delta;

    /// <summary>Real time that passes in this frame, pause or not.</summary>
    public static float RealDelta => FrameSeconds;

    /// <summary>Game time since the start.</summary>
    public static float Now => (float)Clock.GameSeconds;

    /// <summary>Time since the start that no pause stops.</summary>
    public static double RealNow => Clock.RealNow;

    /// <summary>
    /// Seconds since the start, for what runs on outside the game. A stopwatch measures them, so that they go on while the game
    /// stalls. A driven run counts its frames instead, so that it is the same each time.
    /// </summary>
    public static double Elapsed => Clock.ReadStopwatch?.Invoke() ?? Clock.RealNow;

    /// <summary>Frames since the start.</summary>
    public static long FrameCount => Clock.FrameCount;

    /// <summary>How fast game time passes: 1 normal, 0 paused.</summary>
    public static float Scale
    {
        get => Clock.Scale;
        set => Clock.Scale = Math.Max(0, value);
    }
}

/// <summary>What <see cref="GameTime"/> reads. Only the game loop moves it.</summary>
public sealed class GameClock
{
    private float stepSeconds;

    public float Scale { get; set; } = 1;

    /// <summary>A pause holds up what is still to come in the frame in which it begins, too.</summary>
    public float Delta => Scale > 0 ? stepSeconds : 0;

    public double GameSeconds { get; private set; }

    public double RealNow => FrameCount * (double)GameTime.FrameSeconds;

    public long FrameCount { get; private set; }

    /// <summary>The stopwatch behind <see cref="GameTime.Elapsed"/>; null in a driven run.</summary>
    public Func<double>? ReadStopwatch { get; set; }

    internal void Step()
    {
        FrameCount++;
        stepSeconds = GameTime.FrameSeconds * Scale;
        GameSeconds += stepSeconds;
    }
}
