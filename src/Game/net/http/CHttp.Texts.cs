using System.Globalization;
using System.Text.RegularExpressions;

namespace Game.Net;

/// <summary>What stands in addresses and in the heads of answers.</summary>
public sealed partial class CHttp
{
    private const string Plain = "http://";
    private const string Secret = "https://";

    /// <summary>An address in its pieces. A server's name alone stands for its first page.</summary>
    public static void ParseURL(string szServerURL, out string szServerIP, out string szObj, out int nPort)
    {
        var rest = szServerURL;
        if (IsSecret(szServerURL))
            rest = rest[Secret.Length..];
        else if (szServerURL.StartsWith(Plain, StringComparison.OrdinalIgnoreCase))
            rest = rest[Plain.Length..];
        var slash = rest.IndexOf('/');
        szServerIP = slash < 0 ? rest : rest[..slash];
        szObj = slash < 0 ? "/index.htm" : rest[slash..];
        nPort = IsSecret(szServerURL) ? 443 : 80;
        var colon = szServerIP.LastIndexOf(':');
        if (colon > 0 && int.TryParse(szServerIP[(colon + 1)..], CultureInfo.InvariantCulture, out var port))
        {
            szServerIP = szServerIP[..colon];
            nPort = port;
        }
    }

    private static bool IsSecret(string url) => url.StartsWith(Secret, StringComparison.OrdinalIgnoreCase);

    [GeneratedRegex("[0-9]+")]
    private static partial Regex Digits();

    [GeneratedRegex("Content-Length[^0-9\r\n]*([0-9]+)")]
    private static partial Regex Length();

    [GeneratedRegex("Content-Range[^\r\n]*/([0-9]*)")]
    private static partial Regex Whole();
}
