namespace Engine.Fonts;

/// <summary>
/// Turns a painted character into distances to its edge: 128 on the edge, more inside. One field serves every size, outline
/// and thickness.
/// </summary>
internal static class DistanceField
{
    private const float Far = 1e9f;

    /// <summary>The field reaches that many pixels out on each side; there it is 0.</summary>
    public static byte[] Make(ReadOnlySpan<byte> cover, int width, int height, int reach)
    {
        var w = width + 2 * reach;
        var h = height + 2 * reach;
        var outside = new float[w * h];
        var inside = new float[w * h];
        Array.Fill(outside, Far);
        for (var y = 0; y < height; y++)
            for (var x = 0; x < width; x++)
            {
                var index = (y + reach) * w + x + reach;
                var part = cover[y * width + x] / 255f;
                // A pixel that is covered in part says how far off the edge runs.
                var outwards = MathF.Max(0, 0.5f - part);
                var inwards = MathF.Max(0, part - 0.5f);
                outside[index] = part <= 0 ? Far : outwards * outwards;
                inside[index] = part >= 1 ? Far : inwards * inwards;
            }

        Spread(outside, w, h);
        Spread(inside, w, h);
        var field = new byte[w * h];
        for (var i = 0; i < field.Length; i++)
            field[i] = (byte)Math.Clamp(128 - (MathF.Sqrt(outside[i]) - MathF.Sqrt(inside[i])) * 128 / reach, 0, 255);
        return field;
    }

    /// <summary>Squared distances over the whole plane, first down the columns, then along the rows.</summary>
    private static void Spread(float[] field, int width, int height)
    {
        var most = Math.Max(width, height);
        var line = new float[most];
        var places = new int[most];
        var bounds = new float[most + 1];
        for (var x = 0; x < width; x++)
            Spread(field, x, width, height, line, places, bounds);
        for (var y = 0; y < height; y++)
            Spread(field, y * width, 1, width, line, places, bounds);
    }

    /// <summary>The lower edge of the parabolas that stand over a line's points.</summary>
    private static void Spread(float[] field, int from, int step, int count, float[] line, int[] places, float[] bounds)
    {
        // Points from which nothing is near have no part in it; many lines have no others.
        var first = -1;
        for (var i = count - 1; i >= 0; i--)
            if ((line[i] = field[from + i * step]) < Far)
                first = i;
        if (first < 0)
            return;
        var last = 0;
        places[0] = first;
        bounds[0] = float.MinValue;
        bounds[1] = float.MaxValue;
        for (var i = first + 1; i < count; i++)
        {
            if (line[i] >= Far)
                continue;
            float cross;
            while (true)
            {
                var p = places[last];
                cross = (line[i] - line[p] + i * i - p * p) / (2f * (i - p));
                if (cross > bounds[last] || last == 0)
                    break;
                last--;
            }

            if (cross > bounds[last])
                last++;
            places[last] = i;
            bounds[last] = cross;
            bounds[last + 1] = float.MaxValue;
        }

        for (var (i, k) = (0, 0); i < count; i++)
        {
            while (bounds[k + 1] < i)
                k++;
            field[from + i * step] = (i - places[k]) * (i - places[k]) + line[places[k]];
        }
    }
}
