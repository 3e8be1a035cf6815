namespace ClientLogic.Common.Base;

/// <summary>
/// Compresses runs of equal bytes into 0x80 + their number and the byte. A single byte that looks like such a number is written as
/// a run of one.
/// </summary>
public static class QCompress
{
    private const int Run = 0x80;
    private const int MaxRun = 31;

    /// <summary>Compresses bytes and returns how many were written. The output must have room for twice the input.</summary>
    public static int Compress(ReadOnlySpan<byte> input, Span<byte> output)
    {
        var written = 0;
        var i = 0;
        while (i < input.Length)
        {
            var value = input[i];
            var count = 1;
            while (count < MaxRun && i + count < input.Length && input[i + count] == value)
                count++;
            i += count;

            // As the last byte 0xA0 also counts as such a number: the server does the same.
            var isLast = i == input.Length;
            var highestRun = isLast ? Run + MaxRun + 1 : Run + MaxRun;
            var looksLikeRun = value >= Run && value <= highestRun;
            if (count > 1 || looksLikeRun)
            {
                output[written] = (byte)(Run + count);
                written++;
            }

            output[written] = value;
            written++;
        }

        return written;
    }

    /// <summary>Decompresses bytes and returns how many were written. What does not fit is left out.</summary>
    public static int Decompress(ReadOnlySpan<byte> input, Span<byte> output)
    {
        var written = 0;
        for (var i = 0; i < input.Length && written < output.Length; i++)
        {
            var count = 1;
            var isRun = input[i] is >= Run and <= Run + MaxRun && i < input.Length - 1;
            if (isRun)
            {
                count = Math.Min(input[i] - Run, output.Length - written);
                i++;
            }

            output.Slice(written, count).Fill(input[i]);
            written += count;
        }

        return written;
    }

    /// <summary>Does nothing: the protocol reserves a number for this form, but no side uses it.</summary>
    [ForScripts]
    public static int Compress_Short(ReadOnlySpan<byte> input, Span<byte> output, ReadOnlySpan<byte> byteMap) => 0;

    /// <inheritdoc cref="Compress_Short"/>
    public static int Decompress_Short(ReadOnlySpan<byte> input, Span<byte> output, ReadOnlySpan<byte> byteMap) => 0;

    /// <summary>Fills the maps that this form would use. Both turn each byte into 255 minus the byte.</summary>
    [ForScripts]
    public static void Compress_Short_CreateByteMap(Span<byte> byteMap, Span<byte> decompressionMap)
    {
        for (var i = 0; i <= byte.MaxValue; i++)
        {
            byteMap[i] = (byte)(byte.MaxValue - i);
            decompressionMap[i] = byteMap[i];
        }
    }
}
