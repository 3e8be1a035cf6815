/*
 * Sends one HTTP request in the background and hands over its answer when the owner asks. Form
 * data, file path and proxy must be set before Start, because Send reads them as it runs. The
 * owner then calls Poll until it returns true, and the callback runs inside that call. The
 * failures that Send catches arrive the same way, with code -1.
 */
using System.Net;
using Game.Core;

namespace Com.Res;

public sealed partial class HTTPRequest
{
    /// <summary>Sends a file.</summary>
    private const string SendsFile = "BYTEBUFF";

    public uint GetID => request_id;

    /// <summary>Adds a field to the form.</summary>
    public void AddPostData(string key, string value) => SetPostData($"{WebUtility.UrlEncode(key)}={WebUtility.UrlEncode(value)}");

    /// <summary>Adds text to the form as it is.</summary>
    public void SetPostData(string data) => postBuilder.Append(postBuilder.Length > 0 ? "&" : "").Append(data);

    /// <summary>Sends it through a proxy.</summary>
    public void SetProxy(string ip, int port) => proxy = new(ip, port);

    public void SetSentFilePath(string file_path) => sent_file_path = file_path;

    public void Start()
    {
        // One token covers reading the file, sending and receiving, so they share this time limit.
        stop.CancelAfter(timeout);
        running = Send();
    }

    /// <summary>True once it has ended and the answer was handed over; then the owner lets go of it.</summary>
    public bool Poll()
    {
        if (running is not { IsCompleted: true })
            return false;
        callback?.Invoke(running.Result);
        callback = null;
        return true;
    }

    /// <summary>Ends it; nobody is called any more.</summary>
    public void Stop()
    {
        // A cancelled Send still ends with a response, so a later Poll returns true but finds no
        // callback.
        callback = null;
        stop.Cancel();
    }

    private async Task<HTTPResponse> Send()
    {
        try
        {
            using var request = new HttpRequestMessage(new(method == SendsFile ? "POST" : method), url);
            if (method == SendsFile)
                request.Content = new ByteArrayContent(await File.ReadAllBytesAsync(sent_file_path, stop.Token).ConfigureAwait(false));
            else if (postBuilder.Length > 0)
                request.Content = new StringContent(postBuilder.ToString());
            if (request.Content is not null)
                request.Content.Headers.ContentType = new(ContentType);
            // The proxy is set on the handler, so it needs a client of its own, disposed at the
            // end; the shared one stays open.
            using var own = proxy is null ? null : new WebAccess(new SocketsHttpHandler { Proxy = proxy });
            using var answer = await (own ?? Singletons.Get<WebAccess>()).Client.SendAsync(request, stop.Token).ConfigureAwait(false);
            var bytes = await answer.Content.ReadAsByteArrayAsync(stop.Token).ConfigureAwait(false);
            // For HEAD the last value is the content length, such as "1024", or empty when the
            // server names none. A 404 also ends here, with its body.
            return new((int)answer.StatusCode, bytes, method == "HEAD" ? $"{answer.Content.Headers.ContentLength}" : "");
        }
        catch (Exception e) when (e is HttpRequestException or IOException or OperationCanceledException or UnauthorizedAccessException or InvalidOperationException or FormatException)
        {
            return new(-1, [], e.Message);
        }
    }
}
