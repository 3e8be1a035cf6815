/*
 * Takes the place of the network as an HttpMessageHandler: SendAsync records each request as one
 * text of method, address and body, then echoes that text with the chosen Status, so a test can
 * check both what was sent and how the answer is handled.
 */
using System.Net;

namespace Core.Tests;

/// <summary>A web server in memory. It answers with what it was asked.</summary>
public sealed class MemoryWeb : HttpMessageHandler
{
    public List<string> Requests { get; } = [];

    public HttpStatusCode Status { get; set; } = HttpStatusCode.OK;

    protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken)
    {
        var body = request.Content is null ? "" : " " + await request.Content.ReadAsStringAsync(cancellationToken);
        Requests.Add($"{request.Method} {request.RequestUri}{body}");
        return new(Status) { Content = new StringContent(Requests[^1]) };
    }
}
