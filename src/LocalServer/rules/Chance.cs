namespace LocalServer;

/// <summary>A character's own chance. Its state is kept with the character, so nobody draws again by coming back.</summary>
internal static class Chance
{
    /// <summary>Draws one thing out of a pool, which then lacks it.</summary>
    public static T Take<T>(this Character player, List<T> pool)
    {
        var index = player.Draw(0, pool.Count - 1);
        var drawn = pool[index];
        pool.RemoveAt(index);
        return drawn;
    }

    /// <summary>From the first to the second number, both possible.</summary>
    public static int Draw(this Character player, int min, int max)
    {
        var z = player.Progress.Chance += 0x9E3779B97F4A7C15;
        z = (z ^ z >> 30) * 0xBF58476D1CE4E5B9;
        z = (z ^ z >> 27) * 0x94D049BB133111EB;
        return max <= min ? min : min + (int)((z ^ z >> 31) % (ulong)((long)max - min + 1));
    }
}
