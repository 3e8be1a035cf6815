using Com.Manager;
using Game.App;

namespace Com.Res;

/// <summary>Loads files that the game ships with or has updated. Some builds ship them in stream packs, not one by one.</summary>
public static class PackedFiles
{
    /// <summary>A data file by its path, such as "ConfigRes/Shop_Shop.dat"; null when it is missing.</summary>
    public static void LoadData(string path, Action<byte[]?> answer) =>
        Load(AssetsPath.GetDataPackPath(path), Path.GetFileName(path), answer);

    /// <summary>Whether a data file lies by itself on this device, where it can be read at any time.</summary>
    public static bool TryFindData(string path, out string file)
    {
        file = AssetsPath.GetDataPackPath(path);
        return Path.IsPathRooted(file) && !GameManager.IsLoadResourceFromStreamPack(file);
    }

    /// <summary>A bundle by its name; null when it is missing.</summary>
    public static void LoadBundle(string name, Action<byte[]?> answer) => Load(AssetsPath.GetResPackPath(name), name, answer);

    private static void Load(string file, string name, Action<byte[]?> answer)
    {
        if (GameManager.IsLoadResourceFromStreamPack(file))
            PackResourceManager.GetAssetBundleFromPack(name, (bytes, _, _) => answer(bytes), isStream: true);
        else
            Loader.Instance.StartLoad(file, (_, request) =>
            {
                if (request.Error.Length > 0)
                    Debug.LogWarning($"{file} cannot be loaded: {request.Error}");
                answer(request.Error.Length == 0 ? request.Bytes : null);
            });
    }
}
