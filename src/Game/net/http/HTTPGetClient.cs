using System.Collections;
using Game.Core;

namespace Game.Net;

/// <summary>Requests texts from a web server. A request that is not answered within ten seconds is sent again.</summary>
[ForScripts]
public static class HTTPGetClient
{
    private const double TimeoutSeconds = 10;

    private static HttpClient Client => Singletons.Get<WebAccess>().Client;

    public static void SendGet(string uri, Action<string> callback) =>
        Routines.Run(AskUntilAnswered(cancellation => Client.GetAsync(uri, cancellation), callback));

    public static void SendPost(string uri, IReadOnlyCollection<KeyValuePair<string, string>> form, Action<string> callback) =>
        Routines.Run(AskUntilAnswered(cancellation => Client.PostAsync(uri, new FormUrlEncodedContent(form), cancellation), callback));

    private static IEnumerator AskUntilAnswered(Func<CancellationToken, Task<HttpResponseMessage>> send, Action<string> callback)
    {
        while (true)
        {
            using var cancellation = new CancellationTokenSource();
            var deadline = GameTime.RealNow + TimeoutSeconds;
            var answer = Read(send, cancellation.Token);
            yield return () => answer.IsCompleted || GameTime.RealNow >= deadline;
            if (answer.IsCompleted)
            {
                Debug.Log($"length = {answer.Result.Length} text = {answer.Result}");
                callback(answer.Result);
                yield break;
            }

            cancellation.Cancel();
        }
    }

    /// <summary>The text of an answer; empty when the server cannot be reached.</summary>
    private static async Task<string> Read(Func<CancellationToken, Task<HttpResponseMessage>> send, CancellationToken cancellation)
    {
        try
        {
            using var answer = await send(cancellation).ConfigureAwait(false);
            return await answer.Content.ReadAsStringAsync(cancellation).ConfigureAwait(false);
        }
        catch (Exception e) when (CHttpDown.IsFailure(e))
        {
            return "";
        }
    }
}
