/*
 * Builds wider and other kinds of number from next, which moves the seed on unless it is held. The
 * number and order of draws therefore decide all later results.
 */
namespace Game.Core;

public sealed partial class XRandom
{
    private const double DOUBLE_UNIT = 1.0 / (1L << 53);

    /// <summary>
    /// The low half is signed: when negative, it takes one from the high half, so an OR would give
    /// other numbers.
    /// </summary>
    public long nextLong() => unchecked(((long)next(32) << 32) + next(32));

    public bool nextBoolean() => next(1) != 0;

    public float nextFloat() => next(24) / (float)(1 << 24);

    /// <summary>
    /// 26 and 27 bits make 53, as many as a double holds exactly, so 1 is never reached.
    /// </summary>
    public double nextDouble() => (((long)next(26) << 27) + next(27)) * DOUBLE_UNIT;

    public void nextBytes(byte[] bytes)
    {
        var drawn = 0;
        for (var i = 0; i < bytes.Length; i++)
        {
            // A draw serves for four bytes, its lowest first.
            drawn = i % 4 == 0 ? nextInt() : drawn >> 8;
            bytes[i] = (byte)drawn;
        }
    }

    /// <summary>Around 0, most within 1 to either side. They come in pairs; the second waits for the next call.</summary>
    public double nextGaussian()
    {
        // setSeed takes the same lock and drops the stored second number.
        lock (gate)
        {
            if (haveNextNextGaussian)
            {
                haveNextNextGaussian = false;
                return nextNextGaussian;
            }

            double x, y, s;
            // Draws again outside the unit circle, and at 0, where the logarithm has no finite
            // value.
            do
            {
                x = 2 * nextDouble() - 1;
                y = 2 * nextDouble() - 1;
                s = x * x + y * y;
            }
            while (s is >= 1 or 0);

            var factor = Math.Sqrt(-2 * Math.Log(s) / s);
            nextNextGaussian = y * factor;
            haveNextNextGaussian = true;
            return x * factor;
        }
    }
}
