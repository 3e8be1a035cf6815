using System.Globalization;
using System.Text;
using Game.Core;

namespace Game.Net;

public sealed partial class CHttp
{
    private const int LongestHead = 1024;
    private const int ReadFailed = -5;
    private const int HasEnded = -4;
    private const int NoConnection = -200, NoAnswer = -300;
    private const int HTTP_CACHE_SIZE = 204_800;

    private readonly byte[] m_PrepareReadBuf = new byte[HTTP_CACHE_SIZE];
    private int m_nLastErrorCode;

    public bool IsOpen() => answer is not null || tcp.IsConnect();

    public bool IsConnect() => IsOpen();

    /// <summary>The status of the last answer; -200 when nobody was there, -300 when he said nothing that makes sense.</summary>
    public int GetLastHttpErrorCode() => m_nLastErrorCode;

    /// <summary>Asks for a part of a file, or for all of it.</summary>
    /// <param name="szAnswer">The head of the answer, also of a refusal.</param>
    public bool QueryURL(out string szAnswer, string url, long nFileOffset, long nDownSize, bool bDownAll)
    {
        Close();
        szAnswer = "";
        try
        {
            answer = SendRequest(url, nFileOffset, bDownAll ? 0 : nDownSize, CancellationToken.None).GetAwaiter().GetResult();
            body = answer.Content.ReadAsStream();
        }
        catch (Exception e) when (CHttpDown.IsFailure(e))
        {
            var hasSpoken = e is HttpRequestException
            {
                HttpRequestError: HttpRequestError.InvalidResponse or HttpRequestError.ResponseEnded,
            };
            m_nLastErrorCode = hasSpoken ? NoAnswer : NoConnection;
            return false;
        }

        m_nLastErrorCode = (int)answer.StatusCode;
        szAnswer = $"HTTP/{answer.Version} {m_nLastErrorCode} {answer.ReasonPhrase}\r\n{answer.Headers}{answer.Content.Headers}\r\n";
        if (answer.IsSuccessStatusCode)
            return true;
        Close();
        return false;
    }

    public bool QueryFile(out string szAnswer, string szServerAddr, int nServerPort,
        string szSubPathName, long nFileOffset, long nDownSize, bool bDownAll) =>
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
        while (total < nSize)
        {
            var count = FastReceiveMax(out var next, out var offset, nSize - total);
            if (count <= 0)
                break;
            next.AsSpan(offset, count).CopyTo(buffer.AsSpan(total));
            total += count;
        }

        return total;
    }

    /// <summary>Shows what comes next without a copy, good until the next call.</summary>
    public int FastReceiveMax(out byte[] buffer, out int nOffset, int nMaxRecvSize)
    {
        if (readPosition == prepareReadSize)
            Prepare(nMaxRecvSize);
        buffer = m_PrepareReadBuf;
        nOffset = readPosition;
        var count = Math.Min(prepareReadSize - readPosition, nMaxRecvSize > 0 ? nMaxRecvSize : HTTP_CACHE_SIZE);
        readPosition += count;
        return count;
    }

    /// <summary>Connects in place of what was open; false when nobody is there.</summary>
    public bool ClientOpen(string pcsServerIP, int nServerPort)
    {
        Close();
        tcp.ConnectToServer(pcsServerIP, nServerPort);
        return IsOpen();
    }

    /// <summary>The request for a part of a file, or for all of it.</summary>
    public static string FormatRequestHeader(string szServerAddr, string szSubPathName, long nFileOffset, long nDownSize, bool bDownAll) =>
        $"GET {szSubPathName} HTTP/1.1\r\nHost:{szServerAddr}\r\nAccept:*/*\r\n"
        + $"User-Agent:{WebAccess.UserAgent}\r\nConnection:Keep-Alive\r\n"
        + (bDownAll ? "\r\n" : $"Range: bytes={nFileOffset}-{nFileOffset + nDownSize - 1}\r\n\r\n");

    /// <summary>Gives the number of bytes that were sent.</summary>
    public int SendToServer(string text) => tcp.SendToServer(text);

    /// <summary>Waits for one byte: 1, or less when none comes. So many may be read ahead.</summary>
    public int ReceiveChar(byte[] chBuf, int nPrepareSize = 0)
    {
        if (readPosition == prepareReadSize)
        {
            var count = Prepare(nPrepareSize);
            if (count < 1)
                return count;
        }

        chBuf[0] = m_PrepareReadBuf[readPosition++];
        return 1;
    }

    /// <summary>Waits for the head of an answer; false when there is none, or too long a one. The body is read next.</summary>
    public bool ReceiveAnswer(out string szAnswer, out int dwErro)
    {
        var head = new byte[LongestHead];
        var length = 0;
        var next = new byte[1];
        var isWhole = false;
        dwErro = 0;
        while (!isWhole && length < LongestHead)
        {
            var count = ReceiveChar(next);
            if (count < 1)
            {
                dwErro = count < 0 ? ReadFailed : HasEnded;
                break;
            }

            head[length++] = next[0];
            isWhole = head.AsSpan(0, length).EndsWith("\r\n\r\n"u8);
        }

        szAnswer = Encoding.Latin1.GetString(head, 0, length);
        return isWhole;
    }

    /// <summary>The status in the first line.</summary>
    public static int GetErroIDFormAnswerMsg(string szAnswer) =>
        (int)Number(NumberPattern().Match(szAnswer, Math.Min(8, szAnswer.Length)).Value);

    /// <summary>How many bytes come, and how many the whole file has.</summary>
    public static bool AnlyseFileLengthFromAnswer(string szAnswer, out long nDownSize, out long nFileSize)
    {
        nDownSize = Number(ContentLengthPattern().Match(szAnswer).Groups[1].Value);
        nFileSize = WholeLengthPattern().Match(szAnswer) is { Success: true } whole ? Number(whole.Groups[1].Value) : nDownSize;
        return true;
    }

    /// <summary>Only the characters from one to another.</summary>
    public static string DelOut(string szText, char chLow, char chHig) => string.Concat(szText.Where(c => c >= chLow && c <= chHig));

    /// <summary>Waits for the next bytes: how many came, 0 at the end, -1 when they could not be read.</summary>
    private int Prepare(int size)
    {
        size = size is > 0 and < HTTP_CACHE_SIZE ? size : HTTP_CACHE_SIZE;
        prepareReadSize = readPosition = 0;
        try
        {
            prepareReadSize = body?.Read(m_PrepareReadBuf, 0, size) ?? tcp.Receive(m_PrepareReadBuf, size);
        }
        catch (Exception e) when (CHttpDown.IsFailure(e))
        {
            return -1;
        }

        return body is null && tcp.HasFailed ? -1 : prepareReadSize;
    }

    private static long Number(string digits) => long.TryParse(digits, CultureInfo.InvariantCulture, out var number) ? number : 0;
}
