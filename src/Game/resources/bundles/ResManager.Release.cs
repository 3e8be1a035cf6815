using Engine;

namespace Com.Res;

/// <summary>Copies of objects from bundles, and the end of bundles.</summary>
public sealed partial class ResManager
{
    private readonly Dictionary<SceneObject, string> InstantiateResList = [];

    /// <summary>A copy of a bundle's object, or null when it has none.</summary>
    public SceneObject? CreateInstantiateObj(ResPackInfo info)
    {
        if (info.MakeClone() is not { } clone)
        {
            Debug.LogWarning($"Obj is null:{info.ResId}");
            return null;
        }

        InstantiateResList.Add(clone, info.ResId);
        return clone;
    }

    /// <summary>Ends a copy; with the last one the bundle may go. False for an object that is no copy.</summary>
    public bool DelInstantiateObj(SceneObject clone)
    {
        if (!InstantiateResList.Remove(clone, out var id))
            return false;
        clone.Destroy();
        if (!InstantiateResList.ContainsValue(id))
            DeleteObject(id);
        return true;
    }

    /// <summary>One user less. What nobody uses any more is let go, and so is what only it needed.</summary>
    public void DeleteObject(string assetId)
    {
        if (!ResList.TryGetValue(assetId, out var info) || --info.Count > 0)
            return;
        ResList.Remove(assetId);
        LoadingList.Remove(info);
        info.Close();
        foreach (var needed in info.Dependencies)
            DeleteObject(needed);
    }
}
