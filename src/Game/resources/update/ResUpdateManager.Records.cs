using Com.Config;
using Game.App;
using Utility;

namespace Com.Res;

/// <summary>
/// What is written down of an installation, piece by piece, for whoever puts files into place by hand. An update writes all of it at
/// once with its files; while one runs, nothing here writes. Each file is the old or the new one at any moment.
/// </summary>
public static partial class ResUpdateManager
{
    /// <summary>Where it is written which data files are installed, and which bundles.</summary>
    public static string PerDataRecordPath => State.PerDataRecord.FilePath;

    public static string PerExportRecordPath => State.PerRecord.FilePath;

    /// <summary>The address that the resources come from, and those of its two records.</summary>
    public static string PackServerUrl => State.PackServerUrl;

    public static string ServerDataRecordPath => PackServerUrl + AssetsPath.PlatformPath + AssetsPath.RECORD + AssetsPath.DATA_MANIFEST;

    public static string ServerExportRecordPath => PackServerUrl + AssetsPath.PlatformPath + AssetsPath.RECORD + AssetsPath.RES_MANIFEST;

    private static bool IsRunning => !State.Running.IsCompleted;

    /// <summary>The version that the server has described last.</summary>
    private static Release? Newest => IsRunning ? null : State.ServerRecordList.Values.LastOrDefault();

    /// <summary>Forgets what the server has described.</summary>
    public static void ClearAllData()
    {
        if (!IsRunning)
            State.ServerRecordList.Clear();
    }

    /// <summary>Makes the folders that updates go to.</summary>
    public static void CreateUpdateDirectory()
    {
        foreach (var folder in (string[])[AssetsPath.ASSET_BUNDLES, AssetsPath.CONFIG_RES, AssetsPath.RECORD])
            FileIO.CreateFolder(ResPackPath.SandboxRoot + folder);
    }

    /// <summary>The files that a step has brought count as installed, once all of them are there.</summary>
    /// <param name="step">Such as 1.0.0_1.0.1.</param>
    public static void SaveRecord(string step)
    {
        if (IsRunning || State.ServerRecordList.GetValueOrDefault(step) is not { } release || !release.IsInPlace())
        {
            Debug.LogWarning($"Save Failed,Thise version:{step} lose record");
            return;
        }

        var staged = new StagedFiles(ResPackPath.SandboxRoot);
        release.PutRecords(staged);
        staged.Commit();
    }

    /// <summary>The server's record takes the place of the installed one, once all that it names is there.</summary>
    public static void ReplaceDataRecordFile() => Replace(PerDataRecordPath, static release => release.DataRecord);

    public static void ReplaceResRecordFile() => Replace(PerExportRecordPath, static release => release.ResRecord);

    /// <summary>A single data file has come; <see cref="SaveDataDownLoaded"/> writes that down.</summary>
    public static void SetDataDownLoaded(string key) => State.PerDataRecord.Set(key, Newest?.Data.GetValueOrDefault(key));

    /// <summary>The same for a bundle.</summary>
    public static void SetResDownLoaded(string key) => State.PerRecord.Set(key, Newest?.Bundles.GetValueOrDefault(key));

    public static void SaveDataDownLoaded() => Save(State.PerDataRecord);

    public static void SaveDownLoaded() => Save(State.PerRecord);

    /// <summary>The version of the resources. An empty one is left out.</summary>
    public static void SaveResVersion(string version)
    {
        if (Write(version, AssetsPath.RES_VERSION))
            ServerConfig.LocalResVersion = version;
    }

    /// <summary>That of the application.</summary>
    public static void SaveAppVersion(string version)
    {
        if (Write(version, AssetsPath.APP_VERSION))
            ServerConfig.LocalAppVersion = version;
    }

    /// <summary>Both as the server has them, after an update that has come to a good end.</summary>
    public static void SaveServerVersion()
    {
        if (!NeedSaveVersion || IsTailUpdate)
            return;
        SaveResVersion(ServerConfig.ServerResVersion);
        SaveAppVersion(ServerConfig.ServerAppVersion);
    }

    /// <summary>Which bundles have come after the first ones.</summary>
    public static void SaveTailPackList() => Write(string.Join('\n', State.TailPackList), AssetsPath.TAIL_PACK_LIST);

    /// <summary>Forgets what only the download of the rest needs.</summary>
    public static void ClearTailUpdateData()
    {
        State.TailPackList = [];
        Debug.Log("Clear cache data!");
    }

    private static void Replace(string path, Func<Release, byte[]> record)
    {
        if (Newest is { } release && release.IsInPlace())
            FileIO.WriteBytes(record(release), path);
    }

    private static void Save(InstalledRecord record)
    {
        if (!IsRunning)
            record.Save();
    }

    private static bool Write(string text, string name)
    {
        if (IsRunning || text.Length == 0)
            return false;
        FileIO.WriteFile(text, ResPackPath.SandboxRoot + name);
        return true;
    }
}
