using System.Net;

namespace LocalServer;

/// <summary>Brings the client's web requests to a server in the same process. Answers are there at once.</summary>
public sealed class MemoryWeb(WebService service) : HttpMessageHandler
{
    protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken) =>
        Task.FromResult(Send(request, cancellationToken));

    protected override HttpResponseMessage Send(HttpRequestMessage request, CancellationToken cancellationToken) =>
        service.Answer(new WebQuery(request.RequestUri!.Query)) is { } text
            ? new(HttpStatusCode.OK) { RequestMessage = request, Content = new StringContent(text) }
            : new(HttpStatusCode.NotFound) { RequestMessage = request };
}
