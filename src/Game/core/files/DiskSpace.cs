namespace Game.Core;

/// <summary>Tells a full disk from everything else that can go wrong with a file.</summary>
public static class DiskSpace
{
    /// <summary>How the systems say that a disk is full: Unix with ENOSPC, Windows with ERROR_DISK_FULL.</summary>
    private const int FullOnUnix = 28, FullOnWindows = unchecked((int)0x80070070);

    /// <summary>Whether an error has come about because the disk is full.</summary>
    public static bool IsLacking(Exception? error) =>
        error is IOException { HResult: FullOnUnix or FullOnWindows } || error is not null && IsLacking(error.InnerException);
}
