namespace Assets.Scripts.Utility;

/// <summary>Measures how long something takes, between two readings of the clock or under a name.</summary>
public static partial class Toolkit
{
    public static TimeSpan Start_Stopwatch() => new(Singletons.Get<Device>().Time.GetLocalNow().Ticks);

    public static TimeSpan Stop_Stopwatch(TimeSpan span) => (Start_Stopwatch() - span).Duration();

    public static void Start_SimpleStopwatch(string key) => Singletons.Get<Stopwatches>().Starts[key] = Start_Stopwatch();

    /// <summary>The time since the start of that name, which goes on; none for a name that was never started.</summary>
    public static TimeSpan Stop_SimpleStopwatch(string key) =>
        Singletons.Get<Stopwatches>().Starts.TryGetValue(key, out var start) ? Stop_Stopwatch(start) : TimeSpan.Zero;

    private sealed class Stopwatches
    {
        public Dictionary<string, TimeSpan> Starts { get; } = [];
    }
}
