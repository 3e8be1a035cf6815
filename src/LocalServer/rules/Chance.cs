namespace LocalServer;

/// <summary>The random numbers of a character. Their state is stored with it, so logging in again brings no new draw.</summary>
internal static class Chance
{
    /// <summary>Draws an item at random and removes it from the pool.</summary>
    public static T TakeRandom<T>(this Character player, List<T> pool)
    {
        var index = player.Draw(0, pool.Count - 1);
        var drawn = pool[index];
        pool.RemoveAt(index);
        return drawn;
    }

    /// <summary>
    /// Divides an amount. What is left over is the chance of one more, so that many small amounts bring as much as a large one.
    /// </summary>
    public static int DivideFairly(this Character player, long amount, int divisor)
    {
        var (quotient, rest) = Math.DivRem(amount, divisor);
        var hasOneMore = rest > 0 && player.Draw(1, divisor) <= rest;
        return checked((int)quotient + (hasOneMore ? 1 : 0));
    }

    /// <summary>Draws a random number from <paramref name="min"/> to <paramref name="max"/>; both are possible.</summary>
    public static int Draw(this Character player, int min, int max)
    {
        // The state only counts up. Mixing its bits makes a random number of it.
        var bits = player.Progress.Chance += 0x9E3779B97F4A7C15;
        bits = (bits ^ bits >> 30) * 0xBF58476D1CE4E5B9;
        bits = (bits ^ bits >> 27) * 0x94D049BB133111EB;
        bits ^= bits >> 31;
        if (max <= min)
            return min;
        var valueCount = (ulong)((long)max - min + 1);
        return min + (int)(bits % valueCount);
    }
}
