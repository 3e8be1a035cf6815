using System.Text;

namespace Engine;

/// <summary>The 32-bit number that stands for a text in file names and keys (CRC-32 of its UTF-8 bytes).</summary>
public static class StringHash
{
    public static int Of(string text) => (int)Crc32.Of(Encoding.UTF8.GetBytes(text));
}
