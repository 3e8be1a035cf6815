namespace Engine;

/// <summary>
/// Random numbers that no server has to know: for what monsters do, where things fall, how sparks fly. With the same seed a run can be
/// repeated.
/// </summary>
public static class GameRandom
{
    private static RandomSource Source => Singletons.Get<RandomSource>();

    /// <summary>A number from 0 to below 1.</summary>
    public static float Value => (Source.Next() >> 40) / (float)(1 << 24);

    public static void Seed(ulong seed) => Source.Seed(seed);

    /// <summary>A whole number from the first to below the second one; the first if there is none between them.</summary>
    public static int Range(int from, int below) => below <= from ? from : from + (int)(Source.Next() % (ulong)((long)below - from));

    public static float Range(float from, float to) => from + (to - from) * Value;
}

/// <summary>The state behind <see cref="GameRandom"/> (SplitMix64).</summary>
public sealed class RandomSource
{
    private ulong state = (ulong)Environment.TickCount64;

    /// <summary>
    /// Whether it gives the same number until it is seeded again. Then nobody's luck changes when somebody else draws once more.
    /// </summary>
    public bool IsHeld { get; set; }

    /// <summary>Tells other sources of chance, which a repeated run needs as well, to take the same seed.</summary>
    public event Action<ulong>? Seeded;

    public void Seed(ulong seed)
    {
        state = seed;
        Seeded?.Invoke(seed);
    }

    public ulong Next()
    {
        var z = state + 0x9E3779B97F4A7C15;
        if (!IsHeld)
            state = z;
        z = (z ^ (z >> 30)) * 0xBF58476D1CE4E5B9;
        z = (z ^ (z >> 27)) * 0x94D049BB133111EB;
        return z ^ (z >> 31);
    }
}
