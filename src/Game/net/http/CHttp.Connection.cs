using System.Text;

namespace Game.Net;

/// <summary>A connection on which the caller speaks with the server himself, without a cipher.</summary>
public sealed partial class CHttp
{
    private const int LongestHead = 1024;
    private const int ReadFailed = -5;
    private const int HasEnded = -4;

    private readonly CTcp m_tcp = new();
    private bool hasFailed;

    /// <summary>Connects in place of what was open; false when nobody is there.</summary>
    public bool ClientOpen(string pcsServerIP, int nServerPort)
    {
        Close();
        m_tcp.Diagnostics = _ => hasFailed = true;
        m_tcp.ConnectToServer(pcsServerIP, nServerPort);
        return IsOpen();
    }

    /// <summary>The request for a part of a file, or for all of it.</summary>
    public static string FormatRequestHeader(string szServerAddr, string szSubPathName, long nFileOffset, long nDownSize, bool bDownAll) =>
        $"GET {szSubPathName} HTTP/1.1\r\nHost:{szServerAddr}\r\nAccept:*/*\r\nUser-Agent:Mozilla/4.0 (compatible; MSIE 6.00; Android)\r\nConnection:Keep-Alive\r\n"
        + (bDownAll ? "\r\n" : $"Range: bytes={nFileOffset}-{nFileOffset + nDownSize - 1}\r\n\r\n");

    /// <summary>Gives the number of bytes that were sent.</summary>
    public int SendToServer(string text) => m_tcp.SendToServer(text);

    /// <summary>Waits for one byte: 1, or less when none comes. So many may be read ahead.</summary>
    public int ReceiveChar(byte[] chBuf, int nPrepareSize = 0)
    {
        if (m_nReadPos == m_nPrepareReadSize && Prepare(nPrepareSize) is < 1 and var none)
            return none;
        chBuf[0] = m_PrepareReadBuf[m_nReadPos++];
        return 1;
    }

    /// <summary>Waits for the head of an answer; false when there is none, or too long a one. The body is read next.</summary>
    public bool ReceiveAnswer(out string szAnswer, out int dwErro)
    {
        var (head, length, next) = (new byte[LongestHead], 0, new byte[1]);
        var isWhole = false;
        dwErro = 0;
        while (!isWhole && dwErro == 0 && length < LongestHead)
            if (ReceiveChar(next) is < 1 and var none)
            {
                dwErro = none < 0 ? ReadFailed : HasEnded;
            }
            else
            {
                head[length++] = next[0];
                isWhole = head.AsSpan(0, length).EndsWith("\r\n\r\n"u8);
            }

        szAnswer = Encoding.Latin1.GetString(head, 0, length);
        return isWhole;
    }
}
