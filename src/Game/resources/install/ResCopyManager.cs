using System.Collections;
using Com.Config;
using Com.Main;
using Com.Manager;
using Game.App;
using Utility;

namespace Com.Res;

/// <summary>
/// Installs what ships with the game into the writable folder, where updates go on from it: at the first start, and again when
/// the package is another one. It also reads the versions that start-up compares.
/// </summary>
public sealed partial class ResCopyManager
{
    /// <summary>The setting that says whether a build that ships without all resources has got the rest.</summary>
    internal const string HasRestKey = "DownloadTailPackComplete";

    public static ResCopyManager Instance => Singletons.Get<ResCopyManager>();

    /// <summary>Set when the install failed. The packaged files are used then, and the next start tries again.</summary>
    public bool CopyError => CopyErrorList.Count > 0;

    public List<string> CopyErrorList { get; } = [];

    /// <summary>Whether the writable folder may still hold the files of an earlier package, because this one could not be installed.</summary>
    internal bool HasOldFiles { get; private set; }

    private static bool HasStreamPacks => ServerConfig.GetGameConfig("IS_READ_STREAM_PACK") == "1";

    private static string Sandbox => ResPackPath.SandboxRoot;

    private static string Package => ResPackPath.PackageRoot;

    private static string[] RecordFiles => [AssetsPath.RECORD + AssetsPath.DATA_MANIFEST, AssetsPath.RECORD + AssetsPath.RES_MANIFEST];

    /// <summary>Installs if need be, and calls back when the installed versions are known.</summary>
    public void CheckNeedCopyStream(Action callback)
    {
        new StagedFiles(Sandbox).FinishCommit();
        LoadLocalVersion();
        if (!NeedsInstall())
        {
            LoadLocalVersion(callback);
            return;
        }

        // What could not be installed is read from the package, so the package's versions count.
        var steps = Install(() => LoadVersions(HasOldFiles ? Package : Sandbox, callback));
        // Packs take a while: the player sees how far it is. Without them some small files are copied at once.
        if (HasStreamPacks)
            Routines.Run(steps, Loader.Instance, _ => callback());
        else
            while (steps.MoveNext())
            {
            }
    }

    /// <summary>Removes all installed and updated resources; what belongs to the player lies elsewhere and stays.</summary>
    public void CleanSandBox()
    {
        FileIO.DeleteDir(Sandbox);
        Singletons.Get<SettingsStore>().Set(HasRestKey, 0);
    }

    private static bool NeedsInstall()
    {
        if (!File.Exists(Sandbox + AssetsPath.APP_VERSION))
            return true;
        if (!Version.TryParse(ReadVersion(Sandbox + AssetsPath.RES_VERSION), out _) || IsDamaged())
            return true;
        var packaged = ReadVersion(Package + AssetsPath.APP_VERSION);
        if (packaged.Length == 0)
            return false;
        var installed = ReadVersion(Sandbox + AssetsPath.APP_VERSION + ResPackPath.BaselineSuffix);
        return installed.Length == 0
            || AssetsPath.CompareVersion(installed, packaged, includeEquality: false)
            || AssetsPath.CompareVersion(ServerConfig.LocalAppVersion, packaged, includeEquality: false)
            || RecordFiles.Any(IsOtherPackage);
    }

    /// <summary>
    /// Whether an installed update has lost a file. Then the package is installed in its place, so that all files
    /// are of one version, and the next check brings the update again.
    /// </summary>
    private static bool IsDamaged()
    {
        var data = UpdatedFiles(AssetsPath.DATA_MANIFEST, folder: "");
        var bundles = UpdatedFiles(AssetsPath.RES_MANIFEST, AssetsPath.ASSET_BUNDLES);
        var damagedData = data.Where(static file => !file.Info.Matches(file.Path));
        var damagedBundles = bundles.Where(static file => !HasSize(file.Path, file.Info.Size));
        var damaged = damagedData.Concat(damagedBundles).FirstOrDefault().Path;
        if (damaged is not null)
            Debug.LogWarning($"{damaged} is not as the update has brought it.");
        return damaged is not null;
    }

    /// <summary>Whether a file has a size. Bundles may be large, so nothing else of them is checked.</summary>
    private static bool HasSize(string path, long size)
    {
        var file = new FileInfo(path);
        return file.Exists && file.Length == size;
    }

    /// <summary>The installed files that are not those of the package.</summary>
    private static IEnumerable<(string Path, RecordInfo Info)> UpdatedFiles(string record, string folder)
    {
        var packaged = RecordInfo.Read(Sandbox + AssetsPath.RECORD + record + ResPackPath.BaselineSuffix) ?? [];
        var installed = RecordInfo.Read(Sandbox + AssetsPath.RECORD + record) ?? [];
        return installed.Where(file => packaged.GetValueOrDefault(file.Key)?.M != file.Value.M)
            .Select(file => (Sandbox + folder + file.Key, file.Value));
    }

    /// <summary>Whether the package was built anew under the same version, as happens while the game is developed.</summary>
    private static bool IsOtherPackage(string record)
    {
        if (!File.Exists(Package + record))
            return false;
        var installed = Sandbox + record + ResPackPath.BaselineSuffix;
        return !File.Exists(installed) || FileIO.ReadFile(Package + record) != FileIO.ReadFile(installed);
    }

    private IEnumerator Install(Action onDone)
    {
        CopyErrorList.Clear();
        ShowProgress("PREPARE_FIRST_PACK", "正在准备首包资源");
        var staged = new StagedFiles(Sandbox);
        var files = FilesToInstall().ToList();
        foreach (var (i, (source, target)) in files.Index())
        {
            Try(() => Copy(staged, source, target), Package + source);
            if (HasStreamPacks) // without packs, the install takes only a moment
                ShowProgress("COPY_RES_TIPS", "正在准备资源", $" {(i + 1) * 100 / files.Count}%");
            yield return null;
        }

        if (!CopyError)
            Try(() => PutIntoPlace(staged), Sandbox);
        HasOldFiles = CopyError;
        onDone();
    }

    private static void Copy(StagedFiles staged, string source, string target)
    {
        staged.Put(target, File.ReadAllBytes(Package + source));
        Debug.Log($"copy {Package}{source} to {Sandbox}{target}");
    }

    private static void ShowProgress(string key, string text, string more = "") =>
        AppFacade.getInstance().PanelMgr?.Loading?.ShowTips(GameManager.StartText(key, text) + more,
            isSimulated: true, overrideValue: true);

    private static void PutIntoPlace(StagedFiles staged)
    {
        // Files of an earlier package and its updates would hide the new ones.
        staged.RemoveOthers();
        Singletons.Get<SettingsStore>().Set(HasRestKey, 0);
        staged.Commit();
        ResPackPath.Instance.Init();
        Debug.Log($"The resources of {ReadVersion(Sandbox + AssetsPath.APP_VERSION)} are installed.");
    }

    /// <summary>Takes a step of the install, and notes its path when the disk does not let it.</summary>
    private void Try(Action step, string path)
    {
        try
        {
            step();
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Debug.LogWarning($"{e.Message}  strPath:{path}");
            CopyErrorList.Add($"{e.Message}  strPath:{path}");
        }
    }

    private static IEnumerable<(string Source, string Target)> FilesToInstall()
    {
        yield return (AssetsPath.APP_VERSION, AssetsPath.APP_VERSION);
        yield return (AssetsPath.APP_VERSION, AssetsPath.APP_VERSION + ResPackPath.BaselineSuffix);
        yield return (AssetsPath.RES_VERSION, AssetsPath.RES_VERSION);
        foreach (var record in RecordFiles)
        {
            yield return (record, record);
            yield return (record, record + ResPackPath.BaselineSuffix);
        }

        yield return (AssetsPath.ASSET_CONFIG, AssetsPath.ASSET_CONFIG);
        if (GameConfig.PackMod == PACK_MOD.FIRST_PACK)
            yield return (AssetsPath.FIRST_PACK_LIST, AssetsPath.FIRST_PACK_LIST);
        if (GameConfig.PackMod != PACK_MOD.EMPTY_PACK)
            yield return (AssetsPath.TOTAL_PACK_LIST, AssetsPath.TOTAL_PACK_LIST);
        if (!HasStreamPacks)
            yield break;
        yield return (AssetsPath.STREAM_PACK_INFO, AssetsPath.STREAM_PACK_INFO);
        foreach (var pack in FileIO.ReadFileByLine(Package + AssetsPath.STREAM_PACK_INFO, isFilter: true))
            yield return (pack, pack);
    }
}
