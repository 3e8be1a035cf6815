/*
 * Splits addresses into host, path and port for SendRequest, and holds the patterns by which other
 * methods pick status and lengths out of an answer's head.
 */
using System.Globalization;
using System.Text.RegularExpressions;

namespace Game.Net;

/// <summary>Reads addresses, and holds the patterns for the headers of answers.</summary>
public sealed partial class CHttp
{
    private const string HttpPrefix = "http://";
    private const string HttpsPrefix = "https://";

    /// <summary>Takes an address apart. An address without a path means the server's first page.</summary>
    public static void ParseURL(string url, out string host, out string path, out int port)
    {
        var rest = url;
        if (IsSecure(url))
            rest = rest[HttpsPrefix.Length..];
        else if (url.StartsWith(HttpPrefix, StringComparison.OrdinalIgnoreCase))
            rest = rest[HttpPrefix.Length..];
        var slash = rest.IndexOf('/');
        host = slash < 0 ? rest : rest[..slash];
        path = slash < 0 ? "/index.htm" : rest[slash..];
        port = IsSecure(url) ? 443 : 80;
        // Searches only the host, so a colon in the path is ignored. Without a number after it,
        // the colon stays in the host and the default port holds.
        var colon = host.LastIndexOf(':');
        if (colon > 0 && int.TryParse(host[(colon + 1)..], CultureInfo.InvariantCulture, out var givenPort))
        {
            host = host[..colon];
            port = givenPort;
        }
    }

    private static bool IsSecure(string url) => url.StartsWith(HttpsPrefix, StringComparison.OrdinalIgnoreCase);

    /// <summary>
    /// The status search starts at index 8, past the digits of "HTTP/1.1".
    /// </summary>
    [GeneratedRegex("[0-9]+")]
    private static partial Regex NumberPattern();

    [GeneratedRegex("Content-Length[^0-9\r\n]*([0-9]+)")]
    private static partial Regex ContentLengthPattern();

    /// <summary>
    /// Takes the total after the slash: "bytes 0-99/5000" gives 5000, while "*" leaves the group
    /// empty, which Number reads as 0.
    /// </summary>
    [GeneratedRegex("Content-Range[^\r\n]*/([0-9]*)")]
    private static partial Regex WholeLengthPattern();
}
