using System.Net;
using System.Net.Http.Headers;
using Com.Res;
using Core.Tests;
using Engine;
using Game.App;

namespace Far;

/// <summary>Offers newer resources with each start of the game, and whenever it is told to. They come over the far line, too.</summary>
public sealed class Updates : IDisposable
{
    internal const string Folder = "/Android/";

    private readonly ResourceServer resources = new();
    private int count;

    /// <summary>Prepares a game that is about to start, and offers it the next version.</summary>
    public void Begin(FarLine line)
    {
        Publish();
        Singletons.Get<UpdateSignature>().PublicKey = resources.PublicKey;
        var state = Singletons.Get<UpdateState>();
        state.RetryPause = TimeSpan.Zero;
        // The update works beside the game. Here the game waits for it, so that the same happens each time.
        Singletons.Get<GameLoop>().AfterFrame += () => SpinWait.SpinUntil(() => state.Running.IsCompleted || line.IsFileAwaited);
    }

    public void Publish()
    {
        count++;
        resources.Publish($"9.{count}.0", new() { ["GameConfig.txt"] = $"IsResSync=1\nUPDATED={count}" });
    }

    /// <summary>Puts the files before what answers over the web.</summary>
    public HttpMessageHandler Before(HttpMessageHandler web) => new Files(resources) { InnerHandler = web };

    public void Dispose() => resources.Dispose();

    private sealed class Files(ResourceServer resources) : DelegatingHandler
    {
        protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken)
        {
            var path = request.RequestUri!.AbsolutePath;
            if (path.StartsWith(Folder))
                return Answer(resources.PathOf(path[Folder.Length..]), request.Headers.Range?.Ranges.Single());
            var answer = await base.SendAsync(request, cancellationToken).ConfigureAwait(false);
            if (request.RequestUri.Query.Contains("a=getGroup"))
                answer.Content = new StringContent(NameResources(await answer.Content.ReadAsStringAsync(cancellationToken).ConfigureAwait(false)));
            return answer;
        }

        /// <summary>Tells the game to look for updates, and where.</summary>
        private static string NameResources(string settings)
        {
            const int Address = 2, Switches = 5;
            var fields = settings.Split('|');
            fields[Address] = "http://resources/";
            fields[Switches] = $"{int.Parse(fields[Switches]) | (int)AppMask.CheckUpdate}";
            return string.Join('|', fields);
        }

        private static HttpResponseMessage Answer(string file, RangeItemHeaderValue? part)
        {
            if (!File.Exists(file))
                return new(HttpStatusCode.NotFound);
            var bytes = File.ReadAllBytes(file);
            if (part is not { From: { } from })
                return new() { Content = new ByteArrayContent(bytes) };
            var content = new ByteArrayContent(bytes[(int)from..]);
            content.Headers.ContentRange = new(from, bytes.Length - 1, bytes.Length);
            return new(HttpStatusCode.PartialContent) { Content = content };
        }
    }
}
