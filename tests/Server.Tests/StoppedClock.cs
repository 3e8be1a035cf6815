namespace Server.Tests;

/// <summary>Time only passes when it is skipped, so that the same request has the same outcome each time.</summary>
public sealed class StoppedClock(DateTimeOffset start) : TimeProvider
{
    public TimeSpan SkippedTime { get; set; }

    public override DateTimeOffset GetUtcNow() => start + SkippedTime;
}
