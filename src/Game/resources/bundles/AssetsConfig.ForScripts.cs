using Game.App;
using Utility;

namespace Com.Res;

public sealed partial class AssetsConfig
{
    /// <summary>The number of a path, whatever its letter case; empty, with a warning, when no bundle has it.</summary>
    public string GetIdByPath(string path)
    {
        foreach (var (id, asset) in AssetsList)
            if (asset.Equals(path, StringComparison.OrdinalIgnoreCase))
                return id;
        Debug.LogWarning("AssetsList not contains path:" + path);
        return "";
    }

    public bool IsContainsPath(string path) => AssetsList.ContainsValue(path);

    /// <summary>Takes an asset off the list, by its number.</summary>
    public bool DeleteAssetsInfoByPath(string id)
    {
        var isKnown = AssetsList.Remove(id);
        if (isKnown)
            Debug.Log("删除资源:" + id);
        return isKnown;
    }

    public void Clear() => AssetsList.Clear();

    /// <summary>For authors: writes the list of the package, and beside it one that people can read.</summary>
    public void Save()
    {
        var path = ResPackPath.PackageRoot + AssetsPath.ASSET_CONFIG;
        Debug.Log("正在保存：" + path);
        // A list with nothing in it would count as none.
        const string nothing = "null";
        AssetsList.Remove(nothing);
        if (AssetsList.Count == 0)
            AssetsList.Add(nothing, nothing);
        JsonIO.SaveJson(AssetsList, path);
        SaveTxt();
    }

    public void SaveTxt()
    {
        var path = AssetsPath.dataPath + "Config/Assets/AssetsList.txt";
        Debug.Log("正在保存：" + path);
        FileIO.WriteFileByList([.. AssetsList.Select(static asset => $"{asset.Key}:{asset.Value}")], path);
    }
}
