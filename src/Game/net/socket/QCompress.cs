namespace ClientLogic.Common.Base;

/// <summary>
/// Shortens equal bytes in a row: 0x80 + their number, then the byte. Single bytes that look like such a number are marked too.
/// </summary>
public static class QCompress
{
    private const int Run = 0x80;
    private const int LongestRun = 31;

    /// <summary>Gives the number of bytes written. The output must have room for twice the input.</summary>
    public static int Compress(ReadOnlySpan<byte> input, Span<byte> output)
    {
        var written = 0;
        for (var i = 0; i < input.Length;)
        {
            var value = input[i];
            var count = 1;
            while (count < LongestRun && i + count < input.Length && input[i + count] == value)
                count++;
            i += count;

            // The last byte is marked up to 0xA0, one more than the others: the server does the same.
            var isMark = value is >= Run and <= Run + LongestRun || value == Run + LongestRun + 1 && i == input.Length;
            if (count > 1 || isMark)
                output[written++] = (byte)(Run + count);
            output[written++] = value;
        }

        return written;
    }

    /// <summary>Gives the number of bytes written. What does not fit is left out.</summary>
    public static int Decompress(ReadOnlySpan<byte> input, Span<byte> output)
    {
        var written = 0;
        for (var i = 0; i < input.Length && written < output.Length; i++)
        {
            var count = 1;
            if (input[i] is >= Run and <= Run + LongestRun && i < input.Length - 1)
                count = Math.Min(input[i++] - Run, output.Length - written);
            output.Slice(written, count).Fill(input[i]);
            written += count;
        }

        return written;
    }

    /// <summary>
    /// Another form that the protocol has a number for. It was never written: it has no bytes, and whatever comes in it is empty.
    /// </summary>
    [ForScripts]
    public static int Compress_Short(ReadOnlySpan<byte> input, Span<byte> output, ReadOnlySpan<byte> byteMap) => 0;

    /// <inheritdoc cref="Compress_Short"/>
    public static int Decompress_Short(ReadOnlySpan<byte> input, Span<byte> output, ReadOnlySpan<byte> byteMap) => 0;

    /// <summary>What that form makes of each byte, and back: the one that is as far from the other end.</summary>
    [ForScripts]
    public static void Compress_Short_CreateByteMap(Span<byte> byteMap, Span<byte> decByteMapBuf)
    {
        for (var i = 0; i <= byte.MaxValue; i++)
            byteMap[i] = decByteMapBuf[i] = (byte)(byte.MaxValue - i);
    }
}
