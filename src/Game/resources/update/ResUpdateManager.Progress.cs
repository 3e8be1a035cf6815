namespace Com.Res;

/// <summary>What start-up and its panels read of a running update.</summary>
public static partial class ResUpdateManager
{
    /// <summary>Seconds without a network after which an update is given up.</summary>
    public const float NetWorkDownMaxTime = 60;

    public static bool NeedUpdate => State.NeedUpdate;

    /// <summary>Set when the new version is in place, or when there is none; also by who finds that out before an update starts.</summary>
    public static bool PatchUpdateComplete { get => State.PatchUpdateComplete; set => State.PatchUpdateComplete = value; }

    /// <summary>Set when a player who comes back to the game is the reason to look for updates.</summary>
    public static bool GameReturnCheckUpdate { get => State.GameReturnCheckUpdate; set => State.GameReturnCheckUpdate = value; }

    /// <summary>Set when the rest of the game has come; whoever acts on it clears it.</summary>
    public static bool TailPackUpdateComplete { get => State.TailPackUpdateComplete; set => State.TailPackUpdateComplete = value; }

    public static bool IsTailUpdate => State.IsTailUpdate;

    public static bool IsInTailDownLoading => State.IsTailUpdate && !State.Running.IsCompleted;

    /// <summary>Holds a tail update back until the player wants it.</summary>
    public static bool WaitDownLoad { get => State.WaitDownLoad; set => State.WaitDownLoad = value; }

    /// <summary>Set when the game configuration is another one and must be read again.</summary>
    public static bool NeedReInitGameConfig { get => State.NeedReInitGameConfig; set => State.NeedReInitGameConfig = value; }

    /// <summary>Set when the code patch is another one.</summary>
    public static bool NeedReInitDLLPatch { get => State.NeedReInitDLLPatch; set => State.NeedReInitDLLPatch = value; }

    public static bool DownLoadFailed => State.DownLoadFailed;

    public static string FailedDes => State.FailedDes;

    /// <summary>Set when already the first list did not come: the server is out of reach.</summary>
    public static bool WWWDownloadfail => State.WWWDownloadfail;

    public static int DownLoadedCount => State.DownLoadedCount;

    public static int TotalDownloadCount => State.TotalDownloadCount;

    /// <summary>Bytes that are there, and bytes that there will be.</summary>
    public static long AllLoadSize => State.AllLoadSize;

    public static long AllDownLoadSize => State.AllDownLoadSize;

    /// <summary>Bytes of the lists that are there; they come before the files.</summary>
    public static long BytesReceived => State.BytesReceived;

    public static long TotalBytesToReceive => State.TotalBytesToReceive;

    public static bool RecordLoaded => State.RecordsLoaded;

    public static bool isCheckMD5 => State.isCheckMD5;

    public static bool isUnPacking => State.isUnPacking;

    /// <summary>How many files come side by side.</summary>
    public static int ThreadNum => State.ThreadNum;

    /// <summary>Whether the device has a network, 0 for none; start-up keeps it up to date.</summary>
    public static int NetWorkState { get => State.NetWorkState; set => State.NetWorkState = value; }

    public static bool NetWorkDown => State.NetWorkDown;

    /// <summary>Seconds without a network; start-up counts them.</summary>
    public static float NetWorkDownTime { get => State.NetWorkDownTime; set => State.NetWorkDownTime = value; }

    internal static void TellProgress() => State.TellProgress();
}
