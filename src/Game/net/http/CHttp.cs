using System.Globalization;
using System.Text.RegularExpressions;
using Game.Core;

namespace Game.Net;

/// <summary>
/// One request for a file or a part of it, whose answer is read piece by piece. Its methods wait for the server, so they belong on
/// other threads than the game's.
/// </summary>
public sealed partial class CHttp : IDisposable
{
    private const string HttpPrefix = "http://";
    private const string HttpsPrefix = "https://";

    /// <summary>The connection for callers that write their request themselves. It is not encrypted.</summary>
    private readonly CTcp tcp = new();

    private HttpResponseMessage? answer;
    private Stream? body;
    private int prepareReadSize;
    private int readPosition;

    public void Close()
    {
        answer?.Dispose();
        answer = null;
        body = null;
        tcp.Close();
        prepareReadSize = 0;
        readPosition = 0;
    }

    public void Dispose() => Close();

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
        var colon = host.LastIndexOf(':');
        if (colon > 0 && int.TryParse(host[(colon + 1)..], CultureInfo.InvariantCulture, out var givenPort))
        {
            host = host[..colon];
            port = givenPort;
        }
    }

    /// <summary>Sends a request and waits for the head of the answer, which may be a refusal.</summary>
    internal static async Task<HttpResponseMessage> SendRequest(string url, long offset, long size, CancellationToken cancellation)
    {
        ParseURL(url, out var host, out var path, out var port);
        var prefix = IsSecure(url) ? HttpsPrefix : HttpPrefix;
        using var request = new HttpRequestMessage(HttpMethod.Get, $"{prefix}{host}:{port}{path}");
        if (size > 0)
            request.Headers.Range = new(offset, offset + size - 1);
        var client = Singletons.Get<WebAccess>().Client;
        return await client.SendAsync(request, HttpCompletionOption.ResponseHeadersRead, cancellation).ConfigureAwait(false);
    }

    private static bool IsSecure(string url) => url.StartsWith(HttpsPrefix, StringComparison.OrdinalIgnoreCase);

    [GeneratedRegex("[0-9]+")]
    private static partial Regex NumberPattern();

    [GeneratedRegex("Content-Length[^0-9\r\n]*([0-9]+)")]
    private static partial Regex ContentLengthPattern();

    [GeneratedRegex("Content-Range[^\r\n]*/([0-9]*)")]
    private static partial Regex WholeLengthPattern();
}
