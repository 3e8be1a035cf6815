namespace Game.Core;

/// <summary>
/// The random numbers of the battle: the same seed gives the same battle. It draws as java.util.Random does, so that a server
/// written in Java can follow it.
/// </summary>
public sealed partial class XRandom
{
    private const long Multiplier = 0x5DEECE66D;
    private const long Addend = 0xB;
    private const long Mask = (1L << 48) - 1;
    private const string BadBound = "bound must be positive";

    /// <summary>Keeps a new seed and a stored Gaussian number together. next takes no lock: only the battle's thread draws.</summary>
    private readonly Lock gate = new();
    private long seed;
    private double nextNextGaussian;
    private bool haveNextNextGaussian;

    /// <summary>Takes its seed from <see cref="RandomSource"/>, so that a driven run which is repeated draws the same numbers.</summary>
    public XRandom() : this((long)Singletons.Get<RandomSource>().Next())
    {
    }

    public XRandom(long seed) => this.seed = InitialScramble(seed);

    /// <inheritdoc cref="RandomSource.IsHeld"/>
    public bool IsHeld { get; set; }

    public void setSeed(long seed)
    {
        lock (gate)
        {
            this.seed = InitialScramble(seed);
            haveNextNextGaussian = false;
        }
    }

    public int next(int bits)
    {
        var drawn = unchecked(seed * Multiplier + Addend) & Mask;
        if (!IsHeld)
            seed = drawn;
        return (int)(drawn >>> (48 - bits));
    }

    public int nextInt() => next(32);

    /// <summary>A random number from 0 to below the bound.</summary>
    public int nextInt(int bound)
    {
        if (bound <= 0)
            throw new ArgumentException(BadBound);
        var drawn = next(31);
        var largest = bound - 1;
        if ((bound & largest) == 0)
            return (int)(((long)bound * drawn) >> 31);
        // The highest numbers would favour small results: they are drawn again.
        while (unchecked(drawn - drawn % bound + largest) < 0)
            drawn = next(31);
        return drawn % bound;
    }

    /// <summary>A random number from min to below max; min, without a draw, when nothing lies between.</summary>
    public int nextInt(int min, int max)
    {
        var range = unchecked(max - min);
        return range <= 0 ? min : min + (int)(Math.Abs((long)nextInt()) % range);
    }

    /// <summary>The numbers from 0 to below the given one in random order. It draws none of the battle's own random numbers.</summary>
    public static int[] GetRandomArray(int number)
    {
        var numbers = Enumerable.Range(0, number).ToArray();
        for (var i = number - 1; i > 0; i--)
        {
            var other = GameRandom.Range(0, i + 1);
            (numbers[i], numbers[other]) = (numbers[other], numbers[i]);
        }

        return numbers;
    }

    private static long InitialScramble(long seed) => (seed ^ Multiplier) & Mask;
}
