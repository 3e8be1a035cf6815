using System.Text;

namespace Engine;

/// <summary>The 32-bit number that stands for a text in file names and keys (CRC-32 of its UTF-8 bytes).</summary>
public static class StringHash
{
    private static readonly uint[] table = Table();

    public static int Of(string text)
    {
        var crc = uint.MaxValue;
        foreach (var b in Encoding.UTF8.GetBytes(text))
            crc = table[(byte)(crc ^ b)] ^ crc >> 8;
        return (int)~crc;
    }

    private static uint[] Table()
    {
        var made = new uint[256];
        for (var i = 0u; i < 256; i++)
        {
            var value = i;
            for (var bit = 0; bit < 8; bit++)
                value = (value & 1) != 0 ? value >> 1 ^ 0xEDB88320 : value >> 1;
            made[i] = value;
        }

        return made;
    }
}
