namespace Game.Net;

public static partial class CHttpDown
{
    /// <summary>Asks for the size of a file. It is 0 when the server cannot tell.</summary>
    /// <param name="nRandSeed">Nothing is drawn, here and below.</param>
    public static bool GetDownFileSize(string url, out long nOutFileSize, long nRandSeed = 0)
    {
        nOutFileSize = GetSize(url, CancellationToken.None).GetAwaiter().GetResult();
        return nOutFileSize > 0;
    }

    /// <summary>
    /// Downloads a file or a part of it (all of it for size 0); true when
    /// all of it came. What was there stays until the server has answered.
    /// </summary>
    public static bool DownFile(string url, string szLocalPathName,
        long nNeedDownOffset, long nNeedDownSize, long nRandSeed = 0, Action<int>? lpReceiveFunc = null) =>
        Down(url, () => File.Create(szLocalPathName), nNeedDownOffset, nNeedDownSize, lpReceiveFunc);

    /// <summary>The same into memory.</summary>
    public static bool DownFile(string url, out byte[] szFileData,
        long nDownOffset, long nNeedDownSize, long nRandSeed = 0, Action<int>? lpReceiveFunc = null)
    {
        var output = new MemoryStream();
        var isWhole = Down(url, () => output, nDownOffset, nNeedDownSize, lpReceiveFunc);
        szFileData = output.ToArray();
        return isWhole;
    }

    private static bool Down(string url, Func<Stream> open, long offset, long size, Action<int>? received)
    {
        Stream? output = null;
        try
        {
            var begin = size > 0 ? offset : 0;
            DownPart(url, () => output = open(), begin, size, received ?? (static _ => { }), CancellationToken.None)
                .GetAwaiter().GetResult();
            return true;
        }
        catch (Exception e) when (IsFailure(e))
        {
            return false;
        }
        finally
        {
            output?.Dispose();
        }
    }
}
