using System.Text;
using Com.Config;
using Game.App;
using Game.Core;

namespace Com.Res;

/// <summary>One version of all resources, as its signed records describe it.</summary>
internal sealed class Release
{
    private Release(string version, byte[] dataRecord, byte[] resourceRecord)
    {
        Version = version;
        DataRecord = dataRecord;
        ResRecord = resourceRecord;
        Data = Read(dataRecord);
        Bundles = Read(resourceRecord);
        foreach (var (name, info) in Data)
            Files[name] = info;
        foreach (var (name, info) in Bundles)
            Files[AssetsPath.ASSET_BUNDLES + name] = info;
    }

    public string Version { get; }

    /// <summary>The record of the data files, as the server sent it.</summary>
    public byte[] DataRecord { get; }

    /// <summary>The record of the bundles, as the server sent it.</summary>
    public byte[] ResRecord { get; }

    /// <summary>What the record says of each data file.</summary>
    public Dictionary<string, RecordInfo> Data { get; }

    /// <summary>What the record says of each bundle.</summary>
    public Dictionary<string, RecordInfo> Bundles { get; }

    /// <summary>Data files and bundles together, by their path below the writable folder.</summary>
    public Dictionary<string, RecordInfo> Files { get; } = [];

    /// <summary>
    /// Whether a version is older than the installed one. Since it brings old faults back, its makers have to sign that very step.
    /// </summary>
    public static bool IsOlderThanInstalled(string version) =>
        AssetsPath.CompareVersion(version, ServerConfig.LocalResVersion, includeEquality: false);

    /// <summary>Fetches the records of a version and checks who made them.</summary>
    /// <param name="folder">The address that "DataManifest.json" and its companions lie below.</param>
    public static async Task<Release> Load(UpdateDownload download, string version, string folder)
    {
        Debug.Log($"2.GetNeedDataDownLoadList：{folder}{AssetsPath.DATA_MANIFEST}");
        var data = await download.Get(folder + AssetsPath.DATA_MANIFEST, "data list failed").ConfigureAwait(false);
        Debug.Log($"3.GetNeedResDownLoadList：{folder}{AssetsPath.RES_MANIFEST}");
        var bundles = await download.Get(folder + AssetsPath.RES_MANIFEST, "res list failed").ConfigureAwait(false);
        var signature = await download.Get(folder + UpdateSignature.FileName, "It is not signed").ConfigureAwait(false);
        var signed = IsOlderThanInstalled(version) ? $"{ServerConfig.LocalResVersion}_{version}" : version;
        Singletons.Get<UpdateSignature>().Check(signed, data, bundles, signature);
        return new(version, data, bundles);
    }

    /// <summary>What the records say of the files that are installed now.</summary>
    public static Dictionary<string, RecordInfo> InstalledFiles()
    {
        var records = ResPackPath.SandboxRoot + AssetsPath.RECORD;
        var files = RecordInfo.Read(records + AssetsPath.DATA_MANIFEST) ?? [];
        foreach (var (name, info) in RecordInfo.Read(records + AssetsPath.RES_MANIFEST) ?? [])
            files[AssetsPath.ASSET_BUNDLES + name] = info;
        return files;
    }

    /// <summary>The files that differ from the installed ones.</summary>
    /// <exception cref="InvalidDataException">A name leads out of the folder.</exception>
    public List<KeyValuePair<string, RecordInfo>> ChangedFiles()
    {
        var installed = InstalledFiles();
        var folder = new SafeFolder(ResPackPath.SandboxRoot);
        var changes = Files.Where(file => installed.GetValueOrDefault(file.Key)?.M != file.Value.M).ToList();
        foreach (var (name, _) in changes)
            folder.Resolve(name);
        return changes;
    }

    /// <summary>Puts the gathered files into place, and with them the records and the versions.</summary>
    public void Install(StagedFiles staged, UpdateState state)
    {
        var changes = ChangedFiles();
        PutRecords(staged);
        staged.Put(AssetsPath.RES_VERSION, Version);
        if (Version == ServerConfig.ServerResVersion && ServerConfig.ServerAppVersion.Length > 0)
            staged.Put(AssetsPath.APP_VERSION, ServerConfig.ServerAppVersion);
        staged.Commit();

        ServerConfig.LocalResVersion = Version;
        ServerConfig.LocalAppVersion = ResCopyManager.ReadVersion(ResPackPath.SandboxRoot + AssetsPath.APP_VERSION);
        state.NeedReInitGameConfig |= changes.Any(file => file.Key.Contains(AssetsPath.GAME_CONFIG));
        state.NeedReInitDLLPatch |= changes.Any(file => file.Key.StartsWith(AssetsPath.PATCH_PATH, StringComparison.Ordinal));
        Debug.Log($"The resources are now {Version}: {changes.Count} files are new.");
    }

    public void PutRecords(StagedFiles staged)
    {
        staged.Put(AssetsPath.RECORD + AssetsPath.DATA_MANIFEST, DataRecord);
        staged.Put(AssetsPath.RECORD + AssetsPath.RES_MANIFEST, ResRecord);
    }

    /// <summary>Whether all files that are new in this version lie in the writable folder.</summary>
    public bool IsInPlace() => ChangedFiles().All(static file => file.Value.Matches(ResPackPath.SandboxRoot + file.Key));

    private static Dictionary<string, RecordInfo> Read(byte[] record) => RecordInfo.Parse(Encoding.UTF8.GetString(record)) ?? [];
}
