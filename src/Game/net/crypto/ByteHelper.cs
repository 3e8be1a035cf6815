using System.Text;

namespace ClientNet.Common;

public static class ByteHelper
{
    /// <summary>The bytes of a text in hexadecimal without leading zeros, as the web service reads names.</summary>
    public static string ToHex(string s, string charset, bool fenge) =>
        string.Join(fenge ? "," : "", Encoding.GetEncoding(charset).GetBytes(s).Select(b => b.ToString("x")));
}
