using Game.Core;

namespace Game.Net;

/// <summary>
/// One request for a file or a part of it, whose answer is read piece by piece. Its methods wait for the server, so they belong on
/// other threads than the game's.
/// </summary>
public sealed partial class CHttp : IDisposable
{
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

    /// <summary>Sends a request and waits for the head of the answer. A refusal throws.</summary>
    internal static async Task<HttpResponseMessage> SendRequest(string url, long offset, long size, CancellationToken cancellation)
    {
        ParseURL(url, out var host, out var path, out var port);
        var prefix = IsSecure(url) ? HttpsPrefix : HttpPrefix;
        using var request = new HttpRequestMessage(HttpMethod.Get, $"{prefix}{host}:{port}{path}");
        if (size > 0)
            request.Headers.Range = new(offset, offset + size - 1);
        var client = Singletons.Get<WebAccess>().Client;
        var answer = await client.SendAsync(request, HttpCompletionOption.ResponseHeadersRead, cancellation).ConfigureAwait(false);
        return answer.EnsureSuccessStatusCode();
    }
}
