/*
 * Answers with one fixed platform, Android, and builds paths from its name: one folder to write
 * to, one among the packaged files.
 */
using Game.App;

/// <summary>The platform that this build reports, and the folders of that platform.</summary>
[ForScripts]
public static class CTargetPlat
{
    private const int Android = 4;

    public static string PersistentRootPath
    {
        get
        {
            // Ends without a slash, unlike AssetsPath.persistentDataPath.
            var path = Path.Combine(Singletons.Get<DataFolder>().Root, "Android");
            Directory.CreateDirectory(path);
            return path;
        }
    }

    public static int GetPlatType() => Android;

    public static string GetTargetPlatName() => GetPlatType() switch
    {
        2 or 3 => "Ios",
        Android => "Android",
        5 => "wp8",
        _ => "Windows",
    };

    public static string GetStreamAssetsURL(string fileName) => GetAssetPathName(fileName);

    public static string GetAssetPathName(string fileName) =>
        $"{AssetsPath.streamingAssetsPath.TrimEnd('/')}/{GetTargetPlatName()}/{fileName}";
}
