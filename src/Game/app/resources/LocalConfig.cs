using Com.Res;
using Engine;

namespace Game.App;

/// <summary>The script bundles: a list names them, start-up loads them, the script manager takes them.</summary>
public sealed class LocalConfig
{
    private const string LuaListFile = "LuaList.dat";

    private readonly Dictionary<string, IReadOnlyDictionary<string, string>> bundles = [];

    /// <summary>Loaded bundles by the path that the list gives them.</summary>
    public static IReadOnlyDictionary<string, IReadOnlyDictionary<string, string>> luaBundleList => Singletons.Get<LocalConfig>().bundles;

    /// <summary>Loads all bundles and calls back once. One that cannot be read is missing, and the log says so.</summary>
    public static void CacheLuaConfig(Action callback)
    {
        var bundles = Singletons.Get<LocalConfig>().bundles;
        Loader.Instance.StartLoad(AssetsPath.GetDataPackPath(AssetsPath.CONFIG_RES + LuaListFile), (_, list) =>
        {
            var paths = list.Text.Split('\n', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries).Except(bundles.Keys).ToList();
            if (list.Error.Length > 0)
                Debug.LogWarning($"load lua list: {list.Error}");
            var missing = paths.Count;
            if (missing == 0)
                callback();
            foreach (var path in paths)
                Loader.Instance.StartLoad(AssetsPath.GetResPackPath(path), (_, bundle) =>
                {
                    Add(bundles, path, bundle);
                    if (--missing == 0)
                        callback();
                });
        });
    }

    private static void Add(Dictionary<string, IReadOnlyDictionary<string, string>> bundles, string path, Core.WebRequest bundle)
    {
        try
        {
            if (bundle.Error.Length > 0)
                throw new IOException(bundle.Error);
            bundles[path] = LuaLoader.ReadBundle(bundle.Bytes);
        }
        catch (Exception e) when (e is IOException or InvalidDataException)
        {
            Debug.LogError($"load lua error: {path}: {e.Message}");
        }
    }
}
