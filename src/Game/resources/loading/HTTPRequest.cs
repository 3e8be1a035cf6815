using System.Net;
using System.Net.Http.Headers;
using System.Text;
using Game.Core;

namespace Com.Res;

/// <summary>
/// A request with a form or a file as its body. It runs in the background. Its owner calls <see cref="Poll"/> once a frame, which
/// hands the answer to the callback.
/// </summary>
[ForScripts]
public sealed class HTTPRequest(string url, string method, int timeout, Action<HTTPResponse>? callback, uint requestID)
{
    /// <summary>The method that posts a file.</summary>
    private const string PostFileMethod = "BYTEBUFF";

    private readonly string method = method.ToUpperInvariant();
    private readonly StringBuilder form = new();
    private readonly CancellationTokenSource cancellation = new();
    private string sentFilePath = "";
    private WebProxy? proxy;
    private Task<HTTPResponse>? response;

    public string ContentType { get; set; } = "application/x-www-form-urlencoded";

    public uint GetID => requestID;

    /// <summary>Adds a field to the form.</summary>
    public void AddPostData(string key, string value) => SetPostData($"{WebUtility.UrlEncode(key)}={WebUtility.UrlEncode(value)}");

    /// <summary>Adds text to the form as it is.</summary>
    public void SetPostData(string data) => form.Append(form.Length > 0 ? "&" : "").Append(data);

    /// <summary>Sends it through a proxy.</summary>
    public void SetProxy(string ip, int port) => proxy = new(ip, port);

    public void SetSentFilePath(string filePath) => sentFilePath = filePath;

    /// <summary>Sends the request. It fails after the timeout, which is given in milliseconds.</summary>
    public void Start()
    {
        cancellation.CancelAfter(timeout);
        response = Send();
    }

    /// <summary>Hands the answer to the callback once it has come. Returns whether the request is over.</summary>
    public bool Poll()
    {
        if (response is not { IsCompleted: true })
            return false;
        callback?.Invoke(response.Result);
        callback = null;
        return true;
    }

    /// <summary>Ends the request without calling back.</summary>
    public void Stop()
    {
        callback = null;
        cancellation.Cancel();
        response = Task.FromResult<HTTPResponse>(new(-1, [], error: ""));
    }

    private async Task<HTTPResponse> Send()
    {
        try
        {
            using var request = new HttpRequestMessage(new(method == PostFileMethod ? "POST" : method), url);
            if (method == PostFileMethod)
                request.Content = new ByteArrayContent(await File.ReadAllBytesAsync(sentFilePath, cancellation.Token)
                    .ConfigureAwait(false));
            else if (method == "POST" && form.Length > 0)
                request.Content = new StringContent(form.ToString());
            if (request.Content is not null)
                request.Content.Headers.ContentType = MediaTypeHeaderValue.Parse(ContentType);
            // Secure requests go straight to their server, in the oldest form, which every server understands.
            var isSecure = url.StartsWith("https", StringComparison.OrdinalIgnoreCase);
            if (isSecure)
                request.Version = HttpVersion.Version10;
            using var ownAccess = isSecure || proxy is not null
                ? new WebAccess(new SocketsHttpHandler { Proxy = proxy, UseProxy = proxy is not null })
                : null;
            var access = ownAccess ?? Singletons.Get<WebAccess>();
            using var answer = await access.Client.SendAsync(request, cancellation.Token).ConfigureAwait(false);
            // The page that comes with a refusal is not what was asked for.
            if (answer.StatusCode != HttpStatusCode.OK)
                return new((int)answer.StatusCode, [], error: "");
            var bytes = await answer.Content.ReadAsByteArrayAsync(cancellation.Token).ConfigureAwait(false);
            return new((int)answer.StatusCode, bytes, method == "HEAD" ? $"{answer.Content.Headers.ContentLength}" : "");
        }
        catch (Exception e) when (e is HttpRequestException or IOException or OperationCanceledException
            or UnauthorizedAccessException or InvalidOperationException or FormatException)
        {
            return new(-1, [], e.Message);
        }
    }
}

/// <summary>The result of a request.</summary>
/// <param name="statusCode">The server's answer; -1 when there was none.</param>
/// <param name="error">What went wrong; for "HEAD" the length of the content.</param>
[ForScripts]
public sealed record HTTPResponse(int statusCode, byte[] responseBytes, string error)
{
    /// <summary>The answer as text; null when there is none.</summary>
    public string? GetResponseText() => responseBytes.Length > 0 ? Encoding.UTF8.GetString(responseBytes) : null;

    /// <summary>Writes the answer to a file. An empty answer leaves the file as it was.</summary>
    public void SaveResponseToFile(string path)
    {
        if (responseBytes.Length > 0)
            Utility.FileIO.WriteBytes(responseBytes, path);
    }
}
