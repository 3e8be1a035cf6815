namespace ClientNet.Network;

/// <summary>Hides what the client sends from a casual look. Applying it again makes it readable.</summary>
internal static class FrameMask
{
    public static void Apply(Span<byte> bytes, ReadOnlySpan<byte> key)
    {
        if (key.IsEmpty)
            return;
        for (var i = 0; i < bytes.Length; i++)
            bytes[i] ^= key[i % key.Length];
    }

    /// <summary>Masks a body with the running number of its frame and with the key.</summary>
    public static void ApplyToBody(Span<byte> body, ReadOnlySpan<byte> key, ushort index)
    {
        Apply(body, [(byte)index, (byte)(index >> 8)]);
        Apply(body, key);
    }
}
