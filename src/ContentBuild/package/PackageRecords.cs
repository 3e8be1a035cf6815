using Com.Res;
using Game.App;
using Utility;

namespace ContentBuild;

/// <summary>The records of what the package holds. The installed game compares updates with them.</summary>
public static class PackageRecords
{
    public static void Write(string output)
    {
        var package = Path.Combine(output, "package", AssetsPath.PlatformPath);
        WriteRecord(package, AssetsPath.DATA_MANIFEST, prefix: "", [AssetsPath.GAME_CONFIG, .. FilesIn(package, AssetsPath.CONFIG_RES)]);
        WriteRecord(package, AssetsPath.RES_MANIFEST, AssetsPath.ASSET_BUNDLES, FilesIn(package, AssetsPath.ASSET_BUNDLES));
    }

    /// <param name="prefix">The folder that all files share. The record names them without it.</param>
    private static void WriteRecord(string package, string name, string prefix, IEnumerable<string> files) =>
        JsonIO.SaveJson(files.ToDictionary(file => file[prefix.Length..], file => RecordInfo.OfFile(package + file)),
            package + AssetsPath.RECORD + name);

    private static IEnumerable<string> FilesIn(string package, string folder) => Directory.Exists(package + folder)
        ? Directory.EnumerateFiles(package + folder, "*", SearchOption.AllDirectories)
            .Order(StringComparer.Ordinal).Select(file => Path.GetRelativePath(package, file).Replace('\\', '/'))
        : [];
}
