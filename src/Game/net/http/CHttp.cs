using Game.Core;

namespace Game.Net;

/// <summary>One request for a file or a part of it, whose answer is read piece by piece. Both wait for the server, so they belong on other threads than the game's.</summary>
public sealed partial class CHttp : IDisposable
{
    private const int HTTP_CACHE_SIZE = 204_800;
    private const int NoConnection = -200, NoAnswer = -300;

    private readonly byte[] m_PrepareReadBuf = new byte[HTTP_CACHE_SIZE];
    private HttpResponseMessage? answer;
    private Stream? body;
    private int m_nLastErrorCode;
    private int m_nPrepareReadSize;
    private int m_nReadPos;

    public bool IsOpen() => answer is not null || m_tcp.IsConnect();

    public bool IsConnect() => IsOpen();

    /// <summary>The status of the last answer; -200 when nobody was there, -300 when he said nothing that makes sense.</summary>
    public int GetLastHttpErrorCode() => m_nLastErrorCode;

    /// <summary>Asks for a part of a file, or for all of it.</summary>
    /// <param name="szAnswer">The head of the answer.</param>
    public bool QueryURL(out string szAnswer, string url, long nFileOffset, long nDownSize, bool bDownAll)
    {
        Close();
        szAnswer = "";
        try
        {
            answer = Ask(url, nFileOffset, bDownAll ? 0 : nDownSize, CancellationToken.None).GetAwaiter().GetResult();
            m_nLastErrorCode = (int)answer.StatusCode;
            body = answer.Content.ReadAsStream();
        }
        catch (Exception e) when (CHttpDown.IsFailure(e))
        {
            m_nLastErrorCode = e switch
            {
                HttpRequestException { StatusCode: { } status } => (int)status,
                HttpRequestException { HttpRequestError: HttpRequestError.InvalidResponse or HttpRequestError.ResponseEnded } => NoAnswer,
                _ => NoConnection,
            };
            return false;
        }

        szAnswer = $"HTTP/{answer.Version} {m_nLastErrorCode} {answer.ReasonPhrase}\r\n{answer.Headers}{answer.Content.Headers}\r\n";
        return true;
    }

    public bool QueryFile(out string szAnswer, string szServerAddr, int nServerPort, string szSubPathName, long nFileOffset, long nDownSize, bool bDownAll) =>
        QueryURL(out szAnswer, $"http://{szServerAddr}:{nServerPort}{szSubPathName}", nFileOffset, nDownSize, bDownAll);

    /// <summary>Asks, and tells how many bytes come; -1 when none do.</summary>
    public long PrepareDown(string url, long nFileOffset, long nDownSize, bool bDownAll)
    {
        if (!QueryURL(out _, url, nFileOffset, nDownSize, bDownAll))
            return -1;
        var length = answer!.Content.Headers.ContentLength ?? 0;
        return nDownSize > 0 ? Math.Min(length, nDownSize) : length;
    }

    /// <summary>Fills the buffer so far; fewer bytes mean the end.</summary>
    public int Receive(byte[] buffer, int nSize)
    {
        var total = 0;
        while (total < nSize && FastReceiveMax(out var next, out var offset, nSize - total) is > 0 and var count)
        {
            next.AsSpan(offset, count).CopyTo(buffer.AsSpan(total));
            total += count;
        }

        return total;
    }

    /// <summary>Shows what comes next without a copy, good until the next call.</summary>
    public int FastReceiveMax(out byte[] buffer, out int nOffset, int nMaxRecvSize)
    {
        if (m_nReadPos == m_nPrepareReadSize)
            Prepare(nMaxRecvSize);
        (buffer, nOffset) = (m_PrepareReadBuf, m_nReadPos);
        var count = Math.Min(m_nPrepareReadSize - m_nReadPos, nMaxRecvSize > 0 ? nMaxRecvSize : HTTP_CACHE_SIZE);
        m_nReadPos += count;
        return count;
    }

    public void Close()
    {
        answer?.Dispose();
        (answer, body) = (null, null);
        m_tcp.Close();
        m_nPrepareReadSize = m_nReadPos = 0;
    }

    public void Dispose() => Close();

    /// <summary>Waits for the next bytes: how many came, 0 at the end, -1 when they could not be read.</summary>
    private int Prepare(int size)
    {
        size = size is > 0 and < HTTP_CACHE_SIZE ? size : HTTP_CACHE_SIZE;
        m_nPrepareReadSize = m_nReadPos = 0;
        hasFailed = false;
        try
        {
            m_nPrepareReadSize = body?.Read(m_PrepareReadBuf, 0, size) ?? m_tcp.Receive(m_PrepareReadBuf, size);
        }
        catch (Exception e) when (CHttpDown.IsFailure(e))
        {
            hasFailed = true;
        }

        return hasFailed ? -1 : m_nPrepareReadSize;
    }

    /// <summary>The answer of a server, its head at least. One that refuses throws.</summary>
    internal static async Task<HttpResponseMessage> Ask(string url, long offset, long size, CancellationToken stop)
    {
        ParseURL(url, out var host, out var path, out var port);
        using var request = new HttpRequestMessage(HttpMethod.Get, $"{(IsSecret(url) ? "https" : "http")}://{host}:{port}{path}");
        if (size > 0)
            request.Headers.Range = new(offset, offset + size - 1);
        var answer = await Singletons.Get<WebAccess>().Client.SendAsync(request, HttpCompletionOption.ResponseHeadersRead, stop).ConfigureAwait(false);
        return answer.EnsureSuccessStatusCode();
    }
}
