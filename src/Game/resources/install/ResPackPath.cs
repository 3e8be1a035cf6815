using Game.App;
using Utility;

namespace Com.Res;

/// <summary>
/// Decides whether a file is read from the application's package or from the writable folder. The latter counts only when an update
/// has brought another version than the package holds.
/// </summary>
public sealed class ResPackPath
{
    /// <summary>Marks the package's own records, which updates are compared with.</summary>
    public const string BaselineSuffix = ".copy";

    private Dictionary<string, RecordInfo>? installedData;
    private Dictionary<string, RecordInfo>? packagedData;
    private Dictionary<string, RecordInfo>? installedBundles;
    private Dictionary<string, RecordInfo>? packagedBundles;
    private HashSet<string> allPacks = [];

    public static ResPackPath Instance => Singletons.Get<ResPackPath>();

    /// <summary>Where installed and updated files lie.</summary>
    public static string SandboxRoot => AssetsPath.persistentDataPath + AssetsPath.PlatformPath;

    public static string PackageRoot => AssetsPath.PackPath + AssetsPath.PlatformPath;

    /// <summary>What a build without all its resources holds in its package.</summary>
    public HashSet<string> firstPackList { get; private set; } = [];

    /// <summary>Reads the records, at the start and after an update.</summary>
    public void Init(Action? callBack = null)
    {
        try
        {
            ReadRecords();
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // The install comes next. It meets the same error, and can tell the player.
            Debug.LogError($"Exception：{e}");
        }

        callBack?.Invoke();
    }

    /// <summary>For builds without all resources: reads what the package holds, before it is installed.</summary>
    public void InitFirstPackList(Action callBack)
    {
        if (GameConfig.PackMod == PACK_MOD.FIRST_PACK)
        {
            Debug.Log($"TailPackListPath:{SandboxRoot}{AssetsPath.TAIL_PACK_LIST}");
            ReadFirstPackList();
        }

        callBack();
    }

    /// <summary>The path of a data file, such as "ConfigRes/Shop_Shop.dat".</summary>
    public string GetDataUpdatePath(string path) => Resolve(path, CheckDataUpdatePath(path));

    /// <summary>The path of a bundle.</summary>
    public string GetResUpdatePath(string name) => Resolve(AssetsPath.ASSET_BUNDLES + name, CheckResUpdatePath(name));

    /// <summary>The path of a data file when it is an updated one.</summary>
    public string GetPersistentDataPath(string path) => SandboxRoot + path;

    public string GetPersistentResPath(string name) => SandboxRoot + AssetsPath.ASSET_BUNDLES + name;

    public bool CheckDataUpdatePath(string path) => IsUpdated(path, installedData, packagedData);

    public bool CheckResUpdatePath(string name) => IsUpdated(name, installedBundles, packagedBundles);

    /// <summary>Whether the build has that bundle at all; one without a list has them all.</summary>
    public static bool isHaveAsset(string name) => Instance.allPacks.Count == 0 || Instance.allPacks.Contains(name);

    private void ReadRecords()
    {
        new StagedFiles(SandboxRoot).FinishCommit();
        installedData = ReadRecord(AssetsPath.DATA_MANIFEST);
        packagedData = ReadRecord(AssetsPath.DATA_MANIFEST + BaselineSuffix);
        installedBundles = ReadRecord(AssetsPath.RES_MANIFEST);
        packagedBundles = ReadRecord(AssetsPath.RES_MANIFEST + BaselineSuffix);
        allPacks = ReadLines(SandboxRoot + AssetsPath.TOTAL_PACK_LIST);
        ReadFirstPackList();
    }

    /// <summary>Reads the installed list. Where the install has failed, that of the package counts.</summary>
    private void ReadFirstPackList()
    {
        var installed = SandboxRoot + AssetsPath.FIRST_PACK_LIST;
        firstPackList = ReadLines(File.Exists(installed) ? installed : PackageRoot + AssetsPath.FIRST_PACK_LIST);
    }

    private string Resolve(string path, bool isUpdated)
    {
        var inPackage = GameConfig.PackMod == PACK_MOD.TOTAL_PACK
            || GameConfig.PackMod == PACK_MOD.FIRST_PACK && firstPackList.Contains(path);
        var installed = GetPersistentDataPath(path);
        // A file that the player has deleted comes from the package again.
        var useInstalled = !inPackage || isUpdated && File.Exists(installed);
        return useInstalled ? installed : PackageRoot + path;
    }

    /// <summary>Whether an update has brought a file. Without both records nobody can tell, and the package counts.</summary>
    private static bool IsUpdated(string path, Dictionary<string, RecordInfo>? installed, Dictionary<string, RecordInfo>? packaged) =>
        packaged is not null && installed?.GetValueOrDefault(path) is { } entry && entry.M != packaged.GetValueOrDefault(path)?.M
            && !ResCopyManager.Instance.HasOldFiles;

    private static Dictionary<string, RecordInfo>? ReadRecord(string name) => RecordInfo.Read(SandboxRoot + AssetsPath.RECORD + name);

    private static HashSet<string> ReadLines(string path) => File.Exists(path) ? [.. FileIO.ReadFileByLine(path, isFilter: true)] : [];
}
