using System.Globalization;
using System.Text.RegularExpressions;

namespace Game.Net;

/// <summary>What stands in addresses and in the heads of answers.</summary>
public sealed partial class CHttp
{
    /// <summary>An address in its pieces. A server's name alone stands for its first page.</summary>
    public static void ParseURL(string szServerURL, out string szServerIP, out string szObj, out int nPort)
    {
        var rest = szServerURL[(IsSecret(szServerURL)
            ? 8
            : szServerURL.StartsWith("http://", StringComparison.OrdinalIgnoreCase) ? 7 : 0)..];
        var slash = rest.IndexOf('/');
        (szServerIP, szObj) = slash < 0 ? (rest, "/index.htm") : (rest[..slash], rest[slash..]);
        nPort = IsSecret(szServerURL) ? 443 : 80;
        if (szServerIP.LastIndexOf(':') is > 0 and var colon
            && int.TryParse(szServerIP[(colon + 1)..], CultureInfo.InvariantCulture, out var port))
        {
            szServerIP = szServerIP[..colon];
            nPort = port;
        }
    }

    private static bool IsSecret(string url) => url.StartsWith("https://", StringComparison.OrdinalIgnoreCase);

    [GeneratedRegex("[0-9]+")]
    private static partial Regex Digits();

    [GeneratedRegex("Content-Length[^0-9\r\n]*([0-9]+)")]
    private static partial Regex Length();

    [GeneratedRegex("Content-Range[^\r\n]*/([0-9]*)")]
    private static partial Regex Whole();
}
