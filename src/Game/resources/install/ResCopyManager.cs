using Com.Config;
using Game.App;
using Utility;

namespace Com.Res;

/// <summary>
/// Installs what ships with the game into the writable folder, where updates go on from it: at the first start, and again when
/// the package is another one. It also learns the versions that start-up compares.
/// </summary>
public sealed partial class ResCopyManager
{
    public static ResCopyManager Instance => Singletons.Get<ResCopyManager>();

    /// <summary>Set when the install failed. The packaged files are used then, and the next start tries again.</summary>
    public bool CopyError => CopyErrorList.Count > 0;

    public List<string> CopyErrorList { get; } = [];

    private static string Sandbox => ResPackPath.SandboxRoot;

    private static string Package => ResPackPath.PackageRoot;

    private static string[] Records => [AssetsPath.RECORD + AssetsPath.DATA_MANIFEST, AssetsPath.RECORD + AssetsPath.RES_MANIFEST];

    /// <summary>Installs if need be, and calls back when the installed versions are known.</summary>
    public void CheckNeedCopyStream(Action callback)
    {
        new StagedFiles(Sandbox).Finish();
        LoadLocalVersion();
        if (NeedsInstall())
            Install();
        LoadLocalVersion(callback);
    }

    /// <summary>Removes all installed and updated resources; what belongs to the player lies elsewhere and stays.</summary>
    public void CleanSandBox()
    {
        FileIO.DeleteDir(Sandbox);
        Singletons.Get<SettingsStore>().Set("DownloadTailPackComplete", 0);
    }

    private static bool NeedsInstall()
    {
        if (!File.Exists(Sandbox + AssetsPath.APP_VERSION) || !File.Exists(Sandbox + AssetsPath.RES_VERSION))
            return true;
        var packaged = ReadVersion(Package + AssetsPath.APP_VERSION);
        var installed = ReadVersion(Sandbox + AssetsPath.APP_VERSION + ResPackPath.Baseline);
        return packaged.Length > 0 && (installed.Length == 0 || AssetsPath.CompareVersion(installed, packaged, false)
            || AssetsPath.CompareVersion(ServerConfig.LocalAppVersion, packaged, false) || Records.Any(IsOtherPackage));
    }

    /// <summary>A package that was built anew under the same version: only its makers have that.</summary>
    private static bool IsOtherPackage(string record) =>
        File.Exists(Package + record) && FileIO.ReadFile(Package + record) != (File.Exists(Sandbox + record + ResPackPath.Baseline) ? FileIO.ReadFile(Sandbox + record + ResPackPath.Baseline) : null);

    private void Install()
    {
        CopyErrorList.Clear();
        var staged = new StagedFiles(Sandbox);
        foreach (var (source, target) in FilesToInstall())
            Copy(staged, source, target);
        if (CopyError)
            return;
        // Files of an earlier package and its updates would hide the new ones.
        staged.RemoveOthers();
        staged.Commit();
        ResPackPath.Instance.Init();
        Debug.Log($"The resources of {ReadVersion(Sandbox + AssetsPath.APP_VERSION)} are installed.");
    }

    private void Copy(StagedFiles staged, string source, string target)
    {
        try
        {
            staged.Put(target, File.ReadAllBytes(Package + source));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Debug.LogWarning($"{e.Message}  strPath:{Package + source}");
            CopyErrorList.Add($"{e.Message}  strPath:{Package + source}");
        }
    }

    private static IEnumerable<(string Source, string Target)> FilesToInstall()
    {
        yield return (AssetsPath.APP_VERSION, AssetsPath.APP_VERSION);
        yield return (AssetsPath.APP_VERSION, AssetsPath.APP_VERSION + ResPackPath.Baseline);
        yield return (AssetsPath.RES_VERSION, AssetsPath.RES_VERSION);
        foreach (var record in Records)
        {
            yield return (record, record);
            yield return (record, record + ResPackPath.Baseline);
        }

        yield return (AssetsPath.ASSET_CONFIG, AssetsPath.ASSET_CONFIG);
        if (GameConfig.PackMod == PACK_MOD.FIRST_PACK)
            yield return (AssetsPath.FIRST_PACK_LIST, AssetsPath.FIRST_PACK_LIST);
        if (GameConfig.PackMod != PACK_MOD.EMPTY_PACK)
            yield return (AssetsPath.TOTAL_PACK_LIST, AssetsPath.TOTAL_PACK_LIST);
        if (ServerConfig.GetGameConfig("IS_READ_STREAM_PACK") != "1")
            yield break;
        yield return (AssetsPath.STREAM_PACK_INFO, AssetsPath.STREAM_PACK_INFO);
        foreach (var pack in FileIO.ReadFileByLine(Package + AssetsPath.STREAM_PACK_INFO, isFilter: true))
            yield return (pack, pack);
    }
}
