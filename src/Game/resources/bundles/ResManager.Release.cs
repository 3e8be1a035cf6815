using Game.App;

namespace Com.Res;

/// <summary>Copies of objects from bundles, and the end of bundles.</summary>
public sealed partial class ResManager
{
    /// <summary>The game constant that lets bundles go as soon as nobody uses them.</summary>
    private const int LetGo = 10011;

    private readonly Dictionary<int, (SceneObject Clone, string ResId)> InstantiateResList = [];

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

    /// <summary>One user less. Sounds are let go at once; the rest stays for its next use, unless the game constants say otherwise.</summary>
    public void DeleteObject(string assetId)
    {
        if (GetLoadedObj(assetId) is SoundClip || GameConfig.GetValue<int>(LetGo) > 0)
            Release(assetId);
    }

    /// <summary>Lets all sounds go but those that are needed next.</summary>
    public void ClearAllUnUsedAssets(IReadOnlyCollection<string>? nextList = null)
    {
        foreach (var (id, info) in ResList.ToArray())
            if (info.Obj is SoundClip && nextList?.Contains(id) != true)
                DeleteObject(id);
    }

    /// <summary>Forgets a bundle; whoever holds it keeps what is in it.</summary>
    public void RemoveLoadedResPackInfo(string id) => ResList.Remove(id);

    /// <summary>The same for one that may still be loading.</summary>
    public void RemoveResLoadingAndLoadedList(ResPackInfo info)
    {
        RemoveLoadedResPackInfo(info.ResId);
        LoadingList.Remove(info);
    }

    /// <summary>What nobody uses any more goes, and so does what only it needed.</summary>
    private void Release(string assetId)
    {
        if (!ResList.TryGetValue(assetId, out var info) || --info.Count > 0)
            return;
        RemoveResLoadingAndLoadedList(info);
        info.Close();
        foreach (var needed in info.Dependencies)
            Release(needed);
    }
}
