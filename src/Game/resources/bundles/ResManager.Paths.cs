using Game.App;

namespace Com.Res;

/// <summary>Loads bundles by the short paths of their assets, such as "Sound/AudioMixer".</summary>
public sealed partial class ResManager
{
    public int StartLoad<T>(string path, Action<ResPackInfo, object?> onLoaded, object? state = null) =>
        StartLoadNewPath<T>(AssetsPath.GetPackPath<T>(path), onLoaded, state);

    /// <summary>Asks for an asset by its whole path. One that no bundle has is answered at once, without an object.</summary>
    public int StartLoadNewPath<T>(string newPath, Action<ResPackInfo, object?> onLoaded, object? state = null)
    {
        var id = AssetsPath.GetResId(newPath);
        if (AssetsConfig.Instance.GetPathById(id) is not null)
            return StartLoad(id, onLoaded, state, typeof(T), newPath);
        Debug.LogWarning($"AssetsList not contains path:{newPath}");
        onLoaded(new(resourceID: "", typeof(T), newPath), state);
        return None;
    }
}
