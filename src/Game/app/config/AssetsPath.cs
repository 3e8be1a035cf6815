using Com.Config;

namespace Game.App;

/// <summary>Where the client's files are: those that ship with it, and those that it installed or updated.</summary>
public static partial class AssetsPath
{
    /// <summary>The number under which the web service knows this kind of device.</summary>
    public const int RunPlatform = 11;

    /// <summary>The folder of this kind of device, below the packaged and the writable files.</summary>
    public const string PlatformPath = ANDROID;

    /// <summary>The modules that a code patch can replace methods of.</summary>
    public static readonly string[] injectAssemblys = ["Game"];

    /// <summary>The folder that the game writes to.</summary>
    public static string persistentDataPath => Singletons.Get<DataFolder>().Root + "/";

    /// <summary>The files that ship with the application. They are only read.</summary>
    public static string streamingAssetsPath => Path.Combine(Singletons.Get<ContentFolder>().Root, "package") + "/";

    /// <summary>All files of the application.</summary>
    public static string dataPath => Singletons.Get<ContentFolder>().Root + "/";

    /// <summary>Where packs are read from as long as nothing newer is installed.</summary>
    public static string PackPath =>
        GameConfig.ResMod == RESOURCE_MOD.SERVER_PACK ? ServerConfig.STREAMING_ASSETS_URL : streamingAssetsPath;

    /// <summary>The number, as text, that stands for an asset's path: packs of single assets are named by it.</summary>
    public static string GetResId(string path) => path.Length == 0 ? "" : StringHash.Of(path.ToLowerInvariant()).ToString();

    /// <summary>An address for the loader: a plain path becomes a file's address.</summary>
    public static string MergeUrl(string url) =>
        url.Contains("http://") || url.Contains("https://") || url.Contains("file://") ? url : "file://" + url;

    /// <summary>Whether the second version, such as 1.0.10, is newer than the first. False if one of them is no version.</summary>
    /// <param name="includeEquality">Whether the same version counts as newer.</param>
    public static bool CompareVersion(string? oldVer, string? newVer, bool includeEquality)
    {
        if (string.IsNullOrEmpty(oldVer) || string.IsNullOrEmpty(newVer))
        {
            Debug.Log(string.IsNullOrEmpty(oldVer) ? $"oldVer:{newVer} is Null!" : $"newVer:{newVer} is Null!");
            return false;
        }

        return Version.TryParse(oldVer.Trim(), out var oldVersion) && Version.TryParse(newVer.Trim(), out var newVersion)
            && (includeEquality ? newVersion >= oldVersion : newVersion > oldVersion);
    }
}
