namespace Engine.Fonts;

/// <summary>
/// Turns a painted character into distances to its edge: 128 on the edge, more inside. One field serves every size, outline
/// and thickness.
/// </summary>
internal static class DistanceField
{
    private const float Far = 1e9f;

    /// <param name="cover">How much of each pixel the character covers.</param>
    /// <param name="reach">By how many pixels the field is larger on each side; at its rim it is 0.</param>
    public static byte[] Make(ReadOnlySpan<byte> cover, int width, int height, int reach)
    {
        var fieldWidth = width + 2 * reach;
        var fieldHeight = height + 2 * reach;
        var outside = new float[fieldWidth * fieldHeight];
        var inside = new float[fieldWidth * fieldHeight];
        Array.Fill(outside, Far);
        for (var y = 0; y < height; y++)
            for (var x = 0; x < width; x++)
            {
                var index = (y + reach) * fieldWidth + x + reach;
                var coverage = cover[y * width + x] / 255f;
                // A pixel that is covered in part says how far off the edge runs.
                var outwards = MathF.Max(0, 0.5f - coverage);
                var inwards = MathF.Max(0, coverage - 0.5f);
                outside[index] = coverage <= 0 ? Far : outwards * outwards;
                inside[index] = coverage >= 1 ? Far : inwards * inwards;
            }

        ComputeDistances(outside, fieldWidth, fieldHeight);
        ComputeDistances(inside, fieldWidth, fieldHeight);
        var field = new byte[fieldWidth * fieldHeight];
        for (var i = 0; i < field.Length; i++)
            field[i] = (byte)Math.Clamp(128 - (MathF.Sqrt(outside[i]) - MathF.Sqrt(inside[i])) * 128 / reach, 0, 255);
        return field;
    }

    /// <summary>Works out the squared distance of each pixel to the nearest 0: first down the columns, then along the rows.</summary>
    private static void ComputeDistances(float[] field, int width, int height)
    {
        var longestSide = Math.Max(width, height);
        var line = new float[longestSide];
        var vertices = new int[longestSide];
        var bounds = new float[longestSide + 1];
        for (var x = 0; x < width; x++)
            ComputeDistances(field, x, width, height, line, vertices, bounds);
        for (var y = 0; y < height; y++)
            ComputeDistances(field, y * width, step: 1, width, line, vertices, bounds);
    }

    /// <summary>
    /// Does so for one line. Over each of its points stands a parabola, the distance from there; the lowest one counts at each place.
    /// </summary>
    private static void ComputeDistances(float[] field, int from, int step, int count, float[] line, int[] vertices, float[] bounds)
    {
        // Points that are far from everything have no parabola; many lines have no others.
        var first = -1;
        for (var i = count - 1; i >= 0; i--)
        {
            line[i] = field[from + i * step];
            if (line[i] < Far)
                first = i;
        }

        if (first < 0)
            return;
        var last = 0;
        vertices[0] = first;
        bounds[0] = float.MinValue;
        bounds[1] = float.MaxValue;
        for (var i = first + 1; i < count; i++)
        {
            if (line[i] >= Far)
                continue;
            float cross;
            while (true)
            {
                var vertex = vertices[last];
                cross = (line[i] - line[vertex] + i * i - vertex * vertex) / (2f * (i - vertex));
                if (cross > bounds[last] || last == 0)
                    break;
                last--;
            }

            if (cross > bounds[last])
                last++;
            vertices[last] = i;
            bounds[last] = cross;
            bounds[last + 1] = float.MaxValue;
        }

        var lowest = 0;
        for (var i = 0; i < count; i++)
        {
            while (bounds[lowest + 1] < i)
                lowest++;
            var distance = i - vertices[lowest];
            field[from + i * step] = distance * distance + line[vertices[lowest]];
        }
    }
}
