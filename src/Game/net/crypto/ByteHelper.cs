using System.Text;

namespace ClientNet.Common;

public static class ByteHelper
{
    /// <summary>Where the second row of bytes begins in the first, from an offset on; -1 when it does not.</summary>
    [ForScripts]
    public static int GetIndexOf(byte[]? byte1, int byte1Offset, byte[]? byte2)
    {
        if (byte1 is null || byte2 is null or [] || byte1Offset > byte1.Length)
            return -1;
        var index = byte1.AsSpan(byte1Offset).IndexOf(byte2);
        return index < 0 ? -1 : byte1Offset + index;
    }

    /// <summary>The bytes of a text in hexadecimal without leading zeros, as the web service reads names.</summary>
    public static string ToHex(string s, string charset, bool fenge) =>
        string.Join(fenge ? "," : "", Encoding.GetEncoding(charset).GetBytes(s).Select(b => b.ToString("x")));
}
