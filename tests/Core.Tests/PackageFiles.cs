/*
 * Lays out a minimal application package in a temporary folder for tests that load or update
 * resources. The constructor points the singletons at the folder, writes the files, and last
 * derives the two manifests from what lies there. A test that changes a file under ConfigRes or
 * AssetBundles has to call WriteRecords again if the manifests are to match it.
 */
using Com.Res;
using Engine;
using Game.App;
using Utility;

namespace Core.Tests;

/// <summary>A small application package and a writable folder, both gone with the test.</summary>
public sealed class PackageFiles : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("mirel-package-").FullName;

    public PackageFiles()
    {
        Attach();
        SetVersion("1.0.3");
        Write("Platform.txt", "0");
        Write("GameConfig.txt", "IsResSync=1");
        Write(AssetsPath.ASSET_CONFIG, "{}");
        Write(AssetsPath.TOTAL_PACK_LIST, "");
        Write("ConfigRes/Shop.dat", "shop 3");
        Write("ConfigRes/Skill.dat", "skill 3");
        Write("AssetBundles/lua", "scripts 3");
        WriteRecords();
    }

    /// <summary>Points a new game to the folders.</summary>
    public void Attach()
    {
        // One above Error keeps even errors off the console, since tests provoke them on purpose.
        Singletons.Get<LogBook>().ConsoleLevel = LogLevel.Error + 1;
        Singletons.Get<ContentFolder>().Root = Path.Combine(folder, "content");
        Singletons.Get<DataFolder>().Root = Path.Combine(folder, "data");
    }

    public void SetVersion(string version)
    {
        Write(AssetsPath.APP_VERSION, version);
        Write(AssetsPath.RES_VERSION, version);
    }

    public void Write(string name, string text) => FileIO.WriteFile(text, ResPackPath.PackageRoot + name);

    public void WriteRecords()
    {
        JsonIO.SaveJson(Records("ConfigRes/", keepFolder: true), ResPackPath.PackageRoot + "Record/" + AssetsPath.DATA_MANIFEST);
        JsonIO.SaveJson(Records("AssetBundles/", keepFolder: false), ResPackPath.PackageRoot + "Record/" + AssetsPath.RES_MANIFEST);
    }

    public void Dispose() => Directory.Delete(folder, recursive: true);

    /// <summary>
    /// Data files keep their folder in the key, as in "ConfigRes/Shop.dat", while bundles go by the
    /// bare file name, as in "lua".
    /// </summary>
    private static Dictionary<string, RecordInfo> Records(string kind, bool keepFolder) =>
        Directory.EnumerateFiles(ResPackPath.PackageRoot + kind)
            .ToDictionary(file => (keepFolder ? kind : "") + Path.GetFileName(file), RecordInfo.OfFile);
}
