using System.Net;

namespace Game.Net;

/// <summary>
/// Single requests for files or parts of them. They wait for the server, so they belong on other threads than the game's.
/// </summary>
public static partial class CHttpDown
{
    /// <inheritdoc cref="GetDownFileSize"/>
    internal static async Task<long> GetSize(string url, CancellationToken cancellation)
    {
        try
        {
            using var answer = await CHttp.SendRequest(url, offset: 0, size: 1, cancellation).ConfigureAwait(false);
            answer.EnsureSuccessStatusCode();
            var headers = answer.Content.Headers;
            return (headers.ContentRange is { } part ? part.Length : headers.ContentLength) ?? 0;
        }
        catch (Exception e) when (IsFailure(e))
        {
            return 0;
        }
    }

    /// <summary>
    /// Downloads a part of a file, or all of it for size 0, and returns the number of bytes. A server that cannot send parts sends the
    /// whole file, which is accepted only if the part begins at 0.
    /// </summary>
    /// <param name="open">Opens the stream to write to. It is called when the part begins to come.</param>
    internal static async Task<long> DownPart(
        string url, Func<Stream> open, long offset, long size, Action<int> onReceived, CancellationToken cancellation)
    {
        using var answer = await CHttp.SendRequest(url, offset, size, cancellation).ConfigureAwait(false);
        answer.EnsureSuccessStatusCode();
        var headers = answer.Content.Headers;
        var isPart = answer.StatusCode == HttpStatusCode.PartialContent;
        var begin = isPart ? headers.ContentRange?.From : 0;
        if (begin != offset)
            throw new HttpRequestException("The server sends another part than the one asked for.", null, answer.StatusCode);
        // When such an answer ends, the line may as well have broken.
        if (size == 0 && headers.ContentLength is null)
            throw new HttpRequestException("The server does not say how much it sends.", null, answer.StatusCode);

        var output = open();
        await using var input = await answer.Content.ReadAsStreamAsync(cancellation).ConfigureAwait(false);
        var buffer = new byte[1 << 16];
        long total = 0;
        while (true)
        {
            var count = await input.ReadAsync(buffer, cancellation).ConfigureAwait(false);
            if (count == 0)
                break;
            await output.WriteAsync(buffer.AsMemory(0, count), cancellation).ConfigureAwait(false);
            total += count;
            onReceived(count);
        }

        await output.FlushAsync(cancellation).ConfigureAwait(false);
        // A part that was asked for may reach beyond the end of the file.
        var expected = Math.Min(size, (headers.ContentRange?.Length ?? long.MaxValue) - offset);
        if (isPart && size > 0 && total != expected)
            throw new HttpRequestException($"{total} of {expected} bytes came.");
        return total;
    }

    /// <summary>Whether an exception is one that a server or a file can cause.</summary>
    internal static bool IsFailure(Exception e) =>
        e is HttpRequestException or IOException or UnauthorizedAccessException or OperationCanceledException
            or UriFormatException or ArgumentException or InvalidOperationException;
}
