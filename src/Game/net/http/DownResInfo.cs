namespace Game.Net;

/// <summary>A file to download.</summary>
public sealed class DownResInfo
{
    public string url = "";

    /// <summary>The path to which it is written.</summary>
    public string localfile = "";

    /// <summary>How many bytes are there already. The download goes on behind them.</summary>
    public long nDownSize;

    /// <summary>The whole size, or 0 to ask the server.</summary>
    public long nFileSize;

    /// <summary>Any object of the caller's, which is handed to every event.</summary>
    public object? Obj;
}

/// <summary>Called when more bytes of a file have arrived.</summary>
public delegate void HttpProgressChangedEventHandler(DownResInfo file, HttpProgressChangedEventArgs e);

/// <summary>Called when the download of a file has ended.</summary>
public delegate void HttpAsyncCompletedEventHandler(DownResInfo file, HttpAsyncCompletedEventArgs e);

/// <summary>The progress of a list of downloads, in bytes.</summary>
public sealed record HttpProgressChangedEventArgs(long CurRecvLen, long TotalLen, object? UserState)
{
    public int ProgressPercentage => TotalLen == 0 ? 0 : (int)(CurRecvLen * 100 / TotalLen);
}

/// <summary>How writing a file ended.</summary>
public sealed record HttpAsyncWriteCompletedEventArgs(object? UserState, bool IsSucceed);

/// <summary>How the download of a file ended.</summary>
public sealed record HttpAsyncCompletedEventArgs(bool IsSucceed, object? UserState);
