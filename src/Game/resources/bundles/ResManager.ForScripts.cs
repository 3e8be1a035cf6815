using Game.App;

namespace Com.Res;

public sealed partial class ResManager
{
    private readonly Dictionary<int, (SceneObject Clone, string ResId)> InstantiateResList = [];

    /// <summary>Withdraws one caller; the bundle is loaded all the same.</summary>
    public void StopLoad(string resKey, int key) => packs.GetValueOrDefault(resKey)?.Withdraw(key);

    public IReadOnlyDictionary<string, ResPackInfo> GetResList() => packs;

    /// <summary>Those that wait to be read, and those that wait for what they need.</summary>
    public IReadOnlyCollection<ResPackInfo> GetLoadingQueue() => loadingQueue;

    public IReadOnlyList<ResPackInfo> GetLoadingList() => loadingList;

    /// <summary>Empty: what is loaded stands with all others in <see cref="GetResList"/>.</summary>
    public IReadOnlyDictionary<string, ResPackInfo> GetLoadedList() => new Dictionary<string, ResPackInfo>();

    /// <summary>Whether a bundle was read, with or without what it needs.</summary>
    public bool IsLoadedObj(string id) => GetResPackInfo(id) is { IsLoaded: true };

    /// <summary>The asset of a bundle that is there with all it needs, else null.</summary>
    public object? GetLoaded(string id) => packs.GetValueOrDefault(id) is { IsCompleted: true } info ? info.Obj : null;

    /// <summary>Whether a bundle holds scenes, not assets.</summary>
    public bool IsStreamedSceneAssetBundle(string id) => GetResPackInfo(id) is { IsStreamedSceneAssetBundle: true };

    /// <summary>Says which bundles there are and how many use each.</summary>
    public string PrintRecord(bool debug)
    {
        var text = string.Concat(packs.Values.Select(static info => $"ID：{info.ResId} Path : {info.Path} Count ：{info.Count}\n"));
        if (debug)
            Debug.Log(text);
        return text;
    }

    /// <summary>Says how many use one bundle.</summary>
    public void PrintRecord(string id) => Debug.Log($"{GetResPackInfo(id)?.Count}");

    /// <summary>The number, as text, that names the bundle of an asset.</summary>
    public static string GetResIDByAssetsPath<T>(string path) => AssetsPath.GetResId(AssetsPath.GetPackPath<T>(path));

    /// <summary>Where the file of a bundle lies.</summary>
    public static string GetResPathById(string id) => ResPackPath.Instance.GetResUpdatePath(id);

    public void StopLoad<T>(string path, int key) => StopLoadNewPath(AssetsPath.GetPackPath<T>(path), key);

    public void StopLoadNewPath(string newPath, int key) => StopLoad(AssetsPath.GetResId(newPath), key);

    /// <summary>A copy of a bundle's object, or null when it has none.</summary>
    public SceneObject? CreateInstantiateObj(ResPackInfo info)
    {
        if (info.MakeClone() is not { } clone)
        {
            Debug.LogWarning($"Obj is null:{info.ResId}");
            return null;
        }

        InstantiateResList.Add(clone.InstanceID, (clone, info.ResId));
        return clone;
    }

    /// <summary>The copy with that <see cref="SceneObject.InstanceID"/>, or null.</summary>
    public SceneObject? GetInstantiateObj(int instanceId) => InstantiateResList.GetValueOrDefault(instanceId).Clone;

    /// <summary>Ends a copy; with the last one the bundle may go. False for an object that is no copy.</summary>
    public bool DelInstantiateObj(int instanceId)
    {
        if (!InstantiateResList.Remove(instanceId, out var made))
            return false;
        made.Clone.Destroy();
        if (InstantiateResList.Values.All(other => other.ResId != made.ResId))
            DeleteObject(made.ResId);
        return true;
    }

    /// <summary>As <see cref="DelInstantiateObj"/>; an object that is no copy is destroyed only when that is forced.</summary>
    public void DestroyInstantiate(SceneObject? obj, bool is_force)
    {
        if (obj.Exists() && !DelInstantiateObj(obj.InstanceID) && is_force)
            obj.Destroy();
    }

    /// <summary>Lets all sounds go but those that are needed next.</summary>
    public void ClearAllUnUsedAssets(IReadOnlyCollection<string>? nextList = null)
    {
        foreach (var (id, info) in packs.ToArray())
            if (info.Obj is SoundClip && nextList?.Contains(id) != true)
                DeleteObject(id);
    }
}
