namespace Utility;

/// <summary>Unpacks what QuickLZ has packed at its third level, the one for data that is packed once and read often.</summary>
[ForScripts]
public static class QuickLZ
{
    private const int Level = 3;

    /// <exception cref="InvalidDataException">The data are damaged, or packed in another way.</exception>
    public static byte[] Decompress(ReadOnlySpan<byte> packed)
    {
        var rest = packed;
        var flags = ReadNumber(ref rest, 1);
        var width = (flags & 2) == 0 ? 1 : 4;
        var packedSize = ReadNumber(ref rest, width);
        var size = ReadNumber(ref rest, width);
        if (packedSize != packed.Length)
            throw new InvalidDataException($"The packed data have {packed.Length} bytes, not {packedSize}.");
        if ((flags & 1) == 0)
            return size == rest.Length ? rest.ToArray() : throw new InvalidDataException($"{rest.Length} bytes lie there, not {size}.");
        var level = (flags >> 2) & 3;
        if (level != Level)
            throw new InvalidDataException($"The data are packed at the level {level}, not {Level}.");

        // A list, because the size is only what the data claim: an array of that size could exhaust the memory.
        var data = new List<byte>();
        for (var control = 1u; data.Count < size; control >>= 1)
        {
            // Each bit says what comes next, a byte or a copy of earlier ones. The last bit that is set only ends the word.
            if (control == 1)
                control = ReadNumber(ref rest, 4);
            if ((control & 1) == 0)
            {
                data.Add((byte)ReadNumber(ref rest, 1));
                continue;
            }

            var (back, length) = ReadCopy(ref rest);
            if (back == 0 || back > data.Count || length > size - data.Count)
                throw new InvalidDataException(
                    $"At byte {data.Count} of {size} there can be no copy of {length} bytes from {back} before.");
            for (; length > 0; length--)
                data.Add(data[data.Count - (int)back]);
        }

        return [.. data];
    }

    /// <summary>Reads how far back a copy begins and how long it is. The nearer and shorter it is, the fewer bytes say so.</summary>
    private static (uint Back, uint Length) ReadCopy(ref ReadOnlySpan<byte> rest)
    {
        var first = rest.IsEmpty ? 0 : rest[0];
        uint code;
        switch (first & 3)
        {
            case 0:
                return (ReadNumber(ref rest, 1) >> 2, 3);
            case 1:
                return (ReadNumber(ref rest, 2) >> 2, 3);
            case 2:
                code = ReadNumber(ref rest, 2);
                return (code >> 6, ((code >> 2) & 0xF) + 3);
            case 3 when (first & 0x7F) == 3:
                code = ReadNumber(ref rest, 4);
                return (code >> 15, ((code >> 7) & 0xFF) + 3);
            default:
                code = ReadNumber(ref rest, 3);
                return (code >> 7, ((code >> 2) & 0x1F) + 2);
        }
    }

    /// <summary>Reads a number of one to four bytes, the lowest byte first.</summary>
    private static uint ReadNumber(ref ReadOnlySpan<byte> rest, int count)
    {
        if (rest.Length < count)
            throw new InvalidDataException("The packed data end too early.");
        var number = 0u;
        for (var i = count - 1; i >= 0; i--)
            number = (number << 8) | rest[i];
        rest = rest[count..];
        return number;
    }
}
