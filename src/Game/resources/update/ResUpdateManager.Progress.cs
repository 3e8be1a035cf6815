namespace Com.Res;

/// <summary>What start-up and its panels read of a running update.</summary>
public static partial class ResUpdateManager
{
    /// <summary>Seconds without a network after which an update is given up.</summary>
    public const float NetWorkDownMaxTime = 60;

    public static bool NeedUpdate => State.NeedUpdate;

    /// <summary>Set when the newest version is installed. Start-up sets it, too, when there is nothing to update.</summary>
    public static bool PatchUpdateComplete { get => State.PatchUpdateComplete; set => State.PatchUpdateComplete = value; }

    /// <summary>Set when a player who comes back to the game is the reason to look for updates.</summary>
    public static bool GameReturnCheckUpdate { get => State.GameReturnCheckUpdate; set => State.GameReturnCheckUpdate = value; }

    /// <summary>Set when the rest of the game has been loaded. Start-up clears it after it has read the new files.</summary>
    public static bool TailPackUpdateComplete { get => State.TailPackUpdateComplete; set => State.TailPackUpdateComplete = value; }

    public static bool IsTailUpdate => State.IsTailUpdate;

    public static bool IsInTailDownLoading => State.IsTailUpdate && !State.Running.IsCompleted;

    /// <summary>Holds a tail update back until the player wants it.</summary>
    public static bool WaitDownLoad { get => State.WaitDownLoad; set => State.WaitDownLoad = value; }

    /// <summary>Set when an update has changed the game configuration, which must then be read again.</summary>
    public static bool NeedReInitGameConfig { get => State.NeedReInitGameConfig; set => State.NeedReInitGameConfig = value; }

    /// <summary>Set when an update has changed the code patch.</summary>
    public static bool NeedReInitDLLPatch { get => State.NeedReInitDLLPatch; set => State.NeedReInitDLLPatch = value; }

    public static bool DownLoadFailed => State.DownLoadFailed;

    public static string FailedDes => State.FailedDes;

    /// <summary>Set when the update has failed because the disk is full.</summary>
    public static bool IsDiskFull => State.IsDiskFull;

    /// <summary>Set when not even the first list could be loaded: the server is out of reach.</summary>
    public static bool WWWDownloadfail => State.WWWDownloadfail;

    /// <summary>Scripts set it when a request of theirs before the update has failed. The next message of a failure tells of it.</summary>
    public static bool WWWDownloadPrefail { get => State.WWWDownloadPrefail; set => State.WWWDownloadPrefail = value; }

    public static int DownLoadedCount => State.DownLoadedCount;

    public static int TotalDownloadCount => State.TotalDownloadCount;

    /// <summary>Bytes of files that have been loaded, of <see cref="AllDownLoadSize"/>.</summary>
    public static long AllLoadSize => State.AllLoadSize;

    public static long AllDownLoadSize => State.AllDownLoadSize;

    /// <summary>
    /// Bytes of the current list that have been loaded, of <see cref="TotalBytesToReceive"/>. Lists come before the files.
    /// </summary>
    public static long BytesReceived => State.BytesReceived;

    public static long TotalBytesToReceive => State.TotalBytesToReceive;

    public static bool RecordLoaded => State.RecordsLoaded;

    public static bool isCheckMD5 => State.isCheckMD5;

    public static bool isUnPacking => State.isUnPacking;

    /// <summary>How many files are loaded side by side.</summary>
    public static int ThreadNum => State.ThreadNum;

    /// <summary>The kind of network that the device has, 0 for none; start-up keeps it up to date.</summary>
    public static int NetWorkState { get => State.NetWorkState; set => State.NetWorkState = value; }

    public static bool NetWorkDown => State.NetWorkDown;

    /// <summary>Seconds without a network; start-up counts them.</summary>
    public static float NetWorkDownTime { get => State.NetWorkDownTime; set => State.NetWorkDownTime = value; }

    internal static void ReportProgress() => State.ReportProgress();
}
