using System.Text;
using Com.Res;
using Game.App;

namespace Game.Core;

/// <summary>
/// One GET of a web address or a file of the resources ("file://"). Its bytes are there once it is done and <see cref="Error"/> is empty.
/// </summary>
public sealed class WebRequest : IDisposable
{
    private const string LocalFile = "file://";

    private readonly CancellationTokenSource cancellation = new();
    private volatile bool isDone;

    public WebRequest(string url, TimeSpan limit)
    {
        Url = url;
        if (url.StartsWith(LocalFile, StringComparison.OrdinalIgnoreCase))
            ReadFile(url[LocalFile.Length..]);
        else
            _ = Get(limit);
    }

    public string Url { get; }

    public bool IsDone => isDone;

    public string Error { get; private set; } = "";

    /// <summary>Whether the error is that nobody answered in time.</summary>
    public bool IsTimedOut { get; private set; }

    public byte[] Bytes { get; private set; } = [];

    /// <summary>The bytes as text, without the mark that some editors put in front.</summary>
    public string Text => Encoding.UTF8.GetString(Bytes is [0xEF, 0xBB, 0xBF, ..] ? Bytes.AsSpan(3) : Bytes);

    /// <summary>Ends the request, if it still runs.</summary>
    public void Dispose()
    {
        if (!isDone)
            cancellation.Cancel();
    }

    private void ReadFile(string path)
    {
        try
        {
            // Scripts and servers give addresses too.
            string[] resources = [AssetsPath.streamingAssetsPath, ResPackPath.SandboxRoot];
            // An address without a server looks like a file. Its query tells who plays, so it stays out of the message.
            if (!resources.Any(folder => new SafeFolder(folder).Contains(path)))
                throw new UnauthorizedAccessException($"{path.Split('?')[0]} is no file of the resources.");
            Bytes = File.ReadAllBytes(path);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or ArgumentException)
        {
            Error = e.Message;
        }

        isDone = true;
    }

    private async Task Get(TimeSpan limit)
    {
        try
        {
            cancellation.CancelAfter(limit);
            Bytes = await Singletons.Get<WebAccess>().Client.GetByteArrayAsync(Url, cancellation.Token).ConfigureAwait(false);
        }
        catch (OperationCanceledException)
        {
            IsTimedOut = true;
            Error = $"No answer within {limit.TotalSeconds} s";
        }
        catch (Exception e) when (e is HttpRequestException or InvalidOperationException
            or UriFormatException or ObjectDisposedException or IOException)
        {
            Error = e.Message;
        }

        isDone = true;
    }
}
