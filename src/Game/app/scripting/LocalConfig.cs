using System.Text;
using Com.Res;

namespace Game.App;

/// <summary>The script bundles: a list names them, start-up loads them, the script manager takes them.</summary>
public sealed class LocalConfig
{
    private readonly Dictionary<string, IReadOnlyDictionary<string, string>> bundles = [];

    /// <summary>Loaded bundles by the path that the list gives them.</summary>
    public static IReadOnlyDictionary<string, IReadOnlyDictionary<string, string>> luaBundleList => Singletons.Get<LocalConfig>().bundles;

    /// <summary>Forgets all bundles, because an update may have brought others.</summary>
    public static void CleanUp() => Singletons.Get<LocalConfig>().bundles.Clear();

    /// <summary>Loads all bundles and calls back once. One that cannot be read is missing, and the log says so.</summary>
    public static void CacheLuaConfig(Action callback)
    {
        var bundles = Singletons.Get<LocalConfig>().bundles;
        PackedFiles.LoadData(AssetsPath.CONFIG_RES + LuaConst.luaListFile, list =>
        {
            var paths = Encoding.UTF8.GetString(list ?? [])
                .Split('\n', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries)
                .Except(bundles.Keys).ToList();
            var remainingCount = paths.Count;
            if (remainingCount == 0)
                callback();
            foreach (var path in paths)
                PackedFiles.LoadBundle(path, bundle =>
                {
                    Add(bundles, path, bundle);
                    remainingCount--;
                    if (remainingCount > 0)
                        return;
                    Debug.Log($"load Lua data : {paths.Count}");
                    callback();
                });
        });
    }

    private static void Add(Dictionary<string, IReadOnlyDictionary<string, string>> bundles, string path, byte[]? bundle)
    {
        try
        {
            bundles[path] = LuaLoader.ReadBundle(bundle ?? throw new FileNotFoundException("Load ab fail:" + path));
        }
        catch (Exception e) when (e is IOException or InvalidDataException)
        {
            Debug.LogError(e.Message);
            Debug.LogWarning("load lua error: " + path);
        }
    }
}
