using System.Text;

namespace ClientNet.Common;

/// <summary>Searches in bytes, and writes them as text.</summary>
public static class ByteHelper
{
    /// <summary>The index at which the first array contains the second, searched from an offset on; -1 when it does not.</summary>
    [ForScripts]
    public static int GetIndexOf(byte[]? bytes, int offset, byte[]? pattern)
    {
        if (bytes is null || pattern is null or [] || offset > bytes.Length)
            return -1;
        var index = bytes.AsSpan(offset).IndexOf(pattern);
        return index < 0 ? -1 : offset + index;
    }

    /// <summary>The bytes of a text in hexadecimal without leading zeros, as the web service reads names.</summary>
    /// <param name="hasCommas">Whether commas stand between the bytes.</param>
    public static string ToHex(string text, string charset, bool hasCommas)
    {
        // The encodings of single languages, such as gb2312, have a source of their own.
        var encoding = CodePagesEncodingProvider.Instance.GetEncoding(charset) ?? Encoding.GetEncoding(charset);
        return string.Join(hasCommas ? "," : "", encoding.GetBytes(text).Select(b => b.ToString("x")));
    }
}
