using System.Net;
using System.Text;

namespace Com.Res;

/// <summary>
/// A request with a form or a file as its body. It runs beside the game; its owner polls it once a frame, and the answer comes
/// from there.
/// </summary>
public sealed partial class HTTPRequest(string url, string method, int timeout, Action<HTTPResponse>? callback, uint request_id)
{
    private readonly string method = method.ToUpperInvariant();
    private readonly StringBuilder postBuilder = new();
    private readonly CancellationTokenSource stop = new();
    private string sent_file_path = "";
    private WebProxy? proxy;
    private Task<HTTPResponse>? running;

    [ForScripts]
    public string ContentType { get; set; } = "application/x-www-form-urlencoded";
}

/// <summary>What came of a request.</summary>
/// <param name="statusCode">The server's answer; -1 when there was none.</param>
/// <param name="error">What went wrong; for "HEAD" the length of the content.</param>
public sealed record HTTPResponse(int statusCode, byte[] responseBytes, string error)
{
    [ForScripts]
    public string GetResponseText() => Encoding.UTF8.GetString(responseBytes);

    [ForScripts]
    public void SaveResponseToFile(string path) => Utility.FileIO.WriteBytes(responseBytes, path);
}
