namespace ClientNet.Common;

/// <summary>Checksums that client and server compute alike.</summary>
public static partial class EncryptAPI
{
    /// <summary>The checksum of a text. It counts the low byte of each character.</summary>
    public static uint CRC(string? text) => string.IsNullOrEmpty(text) ? 0 : Hash(text.Select(c => (byte)c));

    /// <summary>The checksum of bytes. A byte weighs more after a smaller one, so that their order counts.</summary>
    public static uint CRC(byte[]? bytes, int size)
    {
        uint sum = 0;
        byte previous = 0;
        foreach (var b in bytes.AsSpan(0, Math.Clamp(size, 0, bytes?.Length ?? 0)))
        {
            var weight = b.CompareTo(previous) switch
            {
                > 0 => 7u,
                < 0 => 3u,
                _ => 5u,
            };
            sum = sum * 131 + b * weight;
            previous = b;
        }

        return sum;
    }

    private static uint Hash(IEnumerable<byte> bytes) => bytes.Aggregate(uint.MaxValue, (sum, b) => sum * 33 + b);
}
