using System.Security.Cryptography;
using Com.Config;
using Game.App;
using Game.Net;
using Utility;

namespace Com.Res;

public static partial class ResUpdateManager
{
    public static void StopAllThread()
    {
        StopVesionCheckThreadProc();
        Debug.Log("stop all thread！");
    }

    /// <summary>A quick sum of a file, which looks at its two ends only. It tells versions apart; updates are checked whole.</summary>
    /// <param name="isCrc">There is no other sum.</param>
    public static string? GetFileMD5(string path, bool isCrc = false)
    {
        const int end = 100;
        if (!File.Exists(path))
        {
            Debug.LogError($"{path} is not exit,please check!");
            return null;
        }

        var bytes = File.ReadAllBytes(path);
        if (bytes.Length == 0)
            return null;
        byte[] ends = bytes.Length <= end ? bytes : [.. bytes[..end], .. bytes[^end..]];
        return System.Convert.ToHexStringLower(MD5.HashData(ends));
    }

    public static bool GetIsTailUpdate() => IsTailUpdate;

    /// <summary>Whether the update that was started last has come to a good end.</summary>
    public static bool IsUpdateCompleted() => IsTailUpdate ? TailPackUpdateComplete : PatchUpdateComplete;

    /// <summary>Set when there was nothing to update, so that there is nothing to save.</summary>
    public static bool JumpSaveRecord => IsUpdateCompleted() && !NeedSaveVersion;

    /// <summary>Set when an update has changed something.</summary>
    public static bool NeedSaveVersion => State.NeedSaveVersion;

    /// <summary>Hears of new progress once a frame: bytes that are there and bytes that there will be. It ends with the update.</summary>
    public static Action<long, long>? ProgressChangedCall2 { get => State.ProgressChangedCall2; set => State.ProgressChangedCall2 = value; }

    /// <summary>The same for the lists.</summary>
    public static Action<long, long>? ProgressChangedCall { get => State.ProgressChangedCall; set => State.ProgressChangedCall = value; }

    /// <summary>Files of a pack that are unpacked, and all of them.</summary>
    public static int CheckSize => State.CheckSize;

    public static int TotalCheckSize => State.TotalCheckSize;

    public static int GetThreadMaxNum() => ThreadNum;

    public static bool IsNetWorkDownOverTime => State.IsNetWorkDownOverTime;

    /// <summary>Where it is written which data files are installed, and which bundles.</summary>
    public static string PerDataRecordPath => State.PerDataRecord.FilePath;

    public static string PerExportRecordPath => State.PerRecord.FilePath;

    /// <summary>The address that the resources come from, and those of its two records.</summary>
    public static string PackServerUrl => State.PackServerUrl;

    public static string ServerDataRecordPath => PackServerUrl + AssetsPath.PlatformPath + AssetsPath.RECORD + AssetsPath.DATA_MANIFEST;

    public static string ServerExportRecordPath => PackServerUrl + AssetsPath.PlatformPath + AssetsPath.RECORD + AssetsPath.RES_MANIFEST;

    /// <summary>Forgets what the server has described.</summary>
    public static void ClearAllData()
    {
        if (!IsRunning)
            State.ServerRecordList.Clear();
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

    public static void SaveDataDownLoaded() => Save(State.PerDataRecord, "data");

    public static void SaveDownLoaded() => Save(State.PerRecord, "res");

    /// <summary>Writes down which version the resources are of. An empty one is left out.</summary>
    public static void SaveResVersion(string version)
    {
        if (Write(version, AssetsPath.RES_VERSION))
            ServerConfig.LocalResVersion = version;
    }

    /// <summary>The same for the application.</summary>
    public static void SaveAppVersion(string version)
    {
        if (Write(version, AssetsPath.APP_VERSION))
            ServerConfig.LocalAppVersion = version;
    }

    /// <summary>Writes down both versions as the server has them, after an update that has come to a good end.</summary>
    public static void SaveServerVersion()
    {
        if (!NeedSaveVersion || IsTailUpdate)
            return;
        SaveResVersion(ServerConfig.ServerResVersion);
        SaveAppVersion(ServerConfig.ServerAppVersion);
        LogSavedVersions();
    }

    /// <summary>Writes down which bundles have come after the first ones.</summary>
    public static void SaveTailPackList() => Write(string.Join('\n', State.TailPackList), AssetsPath.TAIL_PACK_LIST);

    /// <summary>Adds a file to those that a <see cref="CHttpDownMng"/> is to load.</summary>
    public static void PushDownFile(ICollection<DownResInfo> list, string url, string localfile) =>
        list.Add(new() { url = url, localfile = localfile });

    public static string SafeToString(object? value) => value?.ToString() ?? "";

    public static string GetVarList(IReadOnlyDictionary<string, object?> vars, string key) => SafeToString(vars.GetValueOrDefault(key));

    public static string GetRequestTimeOut(IReadOnlyDictionary<string, object?> vars) => GetVarList(vars, "timeout");

    public static string GetRequestMethod(IReadOnlyDictionary<string, object?> vars) => GetVarList(vars, "method");

    public static string GetRequestContentType(IReadOnlyDictionary<string, object?> vars) => GetVarList(vars, "contenttype");

    public static string GetRequestData(IReadOnlyDictionary<string, object?> vars) => GetVarList(vars, "postdata");

    public static string GetRequestReferer(IReadOnlyDictionary<string, object?> vars) => GetVarList(vars, "referer");

    public static string GetRequestUserAgent(IReadOnlyDictionary<string, object?> vars) => GetVarList(vars, "useragent");

    public static string GetRequestMediaType(IReadOnlyDictionary<string, object?> vars) => GetVarList(vars, "mediatype");

    public static string GetRequestAcceptLanguage(IReadOnlyDictionary<string, object?> vars) => GetVarList(vars, "acceptlanguage");

    public static string GetRequestAcceptEncoding(IReadOnlyDictionary<string, object?> vars) => GetVarList(vars, "acceptencoding");

    public static string GetRequestAddedHeader(IReadOnlyDictionary<string, object?> vars) => GetVarList(vars, "addedheader");

    public static string GetRequestCharset(IReadOnlyDictionary<string, object?> vars) => GetVarList(vars, "charset");

    public static string GetResponseCharset(IReadOnlyDictionary<string, object?> vars) => GetVarList(vars, "responsecharset");

    public static string GetRequestNoCheckRedirectNum(IReadOnlyDictionary<string, object?> vars) => GetVarList(vars, "nocheckredirectnum");

    public static string GetIsDirectUseLastCookie(IReadOnlyDictionary<string, object?> vars) => GetVarList(vars, "uselastcookie");

    public static string GetRequestRemoveCookiePat(IReadOnlyDictionary<string, object?> vars) => GetVarList(vars, "removecookiepat");

    public static bool GetRequestIsPost(IReadOnlyDictionary<string, object?> vars) => GetRequestMethod(vars) == "POST";

    public static bool GetRequestKeepAlive(IReadOnlyDictionary<string, object?> vars) => GetVarList(vars, "keepalive") == "1";

    public static bool GetRequestIsImage(IReadOnlyDictionary<string, object?> vars) => GetVarList(vars, "isimage") == "1";

    public static bool GetRequestAutoRedirect(IReadOnlyDictionary<string, object?> vars) => GetVarList(vars, "allowautoredirect") == "1";

    public static bool GetRequestExpect100Continue(IReadOnlyDictionary<string, object?> vars) =>
        GetVarList(vars, "requestexpect100continue") == "1";

    public static bool GetRequestContIncludeHeader(IReadOnlyDictionary<string, object?> vars) =>
        GetVarList(vars, "contincludeheader") == "1";

    public static bool GetResponseCombineCookie(IReadOnlyDictionary<string, object?> vars) => GetVarList(vars, "combinecookie") == "0";

    private static bool IsRunning => !State.Running.IsCompleted;

    /// <summary>The version that the server has described last.</summary>
    private static Release? Newest => IsRunning ? null : State.ServerRecordList.Values.LastOrDefault();

    private static void Replace(string path, Func<Release, byte[]> record)
    {
        if (Newest is not { } release || !release.IsInPlace())
            return;
        FileIO.WriteBytes(record(release), path);
        Debug.Log($"{PackServerUrl} replace {path}");
    }

    private static void Save(InstalledRecord record, string kind)
    {
        if (!IsRunning && record.Save())
            Debug.Log($"save {kind} record:{record.FilePath}");
    }

    private static bool Write(string text, string name)
    {
        if (IsRunning || text.Length == 0)
            return false;
        FileIO.WriteFile(text, ResPackPath.SandboxRoot + name);
        return true;
    }
}
