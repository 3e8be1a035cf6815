namespace Engine;

/// <summary>The checksum of zip archives and of many formats. It finds damage, not intent.</summary>
public static class Crc32
{
    private static readonly uint[] table = MakeTable();

    /// <summary>The checksum of some bytes, or of these and earlier ones together.</summary>
    /// <param name="previous">The checksum of the earlier bytes; 0 when there are none.</param>
    public static uint Of(ReadOnlySpan<byte> bytes, uint previous = 0)
    {
        var sum = ~previous;
        foreach (var b in bytes)
            sum = table[(byte)(sum ^ b)] ^ (sum >> 8);
        return ~sum;
    }

    private static uint[] MakeTable()
    {
        var sums = new uint[256];
        for (var i = 0u; i < sums.Length; i++)
        {
            var sum = i;
            for (var bit = 0; bit < 8; bit++)
                sum = (sum & 1) == 0 ? sum >> 1 : (sum >> 1) ^ 0xEDB88320;
            sums[i] = sum;
        }

        return sums;
    }
}
