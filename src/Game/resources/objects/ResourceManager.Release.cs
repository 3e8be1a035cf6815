using System.Runtime.CompilerServices;

namespace Com.Res;

/// <summary>Releases resources that nobody needs any more.</summary>
public sealed partial class ResourceManager
{
    // values of CacheType
    private const byte KeptForEver = 1;
    private const byte KeptUntilCleared = 2;

    // a value of DeleteType
    private const int ReleasedByClearing = 2;

    private (HashSet<int> Keep, Action? Done)? pendingClear;

    /// <summary>The megabytes that the last clearing has released.</summary>
    public float LastReleaseSize { get; private set; }

    private int OwnerId => RuntimeHelpers.GetHashCode(this);

    public void DeleteObject(int assetId, int deleteType = 0) => Unload(assetId, deleteType);

    /// <summary>
    /// Releases a resource that was asked for. One that is still loading is released afterwards, unless it is asked for again.
    /// </summary>
    public void Unload(int resourceKey, int deleteType = 0)
    {
        if (GetInstance(resourceKey) is not { } instance)
            return;
        instance.DeleteType = deleteType;
        if (!instance.IsMainAssets || instance.IsStatic)
            return;
        if (instance.State == ResourceInstance.STATE.LOADING)
        {
            if (!waitUnloadList.Contains(instance))
                waitUnloadList.Add(instance);
            return;
        }

        instance.IsMainAssets = false;
        foreach (var id in (int[])[resourceKey, .. instance.Refrence])
        {
            if (GetInstance(id) is not { } used)
                continue;
            used.BeUsedRes.Remove(resourceKey);
            if (used.BeUsedRes.Count == 0 && !used.IsStatic && used.State != ResourceInstance.STATE.LOADING)
                RemoveInstance(used);
        }
    }

    /// <summary>Releases a resource at once, even if somebody needs it.</summary>
    public void RemoveInstance(ResourceInstance instance)
    {
        waitLoadList.Remove(instance);
        Collection.Remove(instance.ResID);
        instance.ClearRes();
    }

    private void HandleLoadOver()
    {
        var ended = waitUnloadList.ToArray();
        waitUnloadList.Clear();
        foreach (var instance in ended)
            Unload(instance.ResID, instance.DeleteType);
        if (pendingClear is not null)
            HandleClear();
    }

    private void HandleClear()
    {
        var (keep, onDone) = pendingClear!.Value;
        EngineObjectManager.Instance.ClearNoUse();
        neededResources.Clear();
        var mains = KeepUsed(keep);
        waitUnloadList.Clear();
        ReleaseAllBut(keep);
        foreach (var main in mains)
            MakeMain(main);
        pendingClear = null;
        onDone?.Invoke();
    }

    /// <summary>Adds all resources that are in use, and those that they need. Returns the ones that somebody has asked for.</summary>
    private List<ResourceInstance> KeepUsed(HashSet<int> keep)
    {
        var mains = new List<ResourceInstance>();
        foreach (var instance in Collection.Values)
        {
            if (instance.CacheType == KeptUntilCleared)
                instance.SetStatic(OwnerId, isStatic: false);
            if (!instance.IsStatic && instance.UseCount == 0)
                continue;
            keep.UnionWith([instance.ResID, .. instance.Refrence]);
            if (instance.IsMainAssets)
                mains.Add(instance);
        }

        return mains;
    }

    private void ReleaseAllBut(HashSet<int> keep)
    {
        LastReleaseSize = 0;
        foreach (var instance in Collection.Values.ToArray())
        {
            instance.BeUsedRes.Clear();
            instance.IsMainAssets = false;
            if (keep.Contains(instance.ResID))
                continue;
            instance.DeleteType = ReleasedByClearing;
            LastReleaseSize += instance.MemorySize;
            RemoveInstance(instance);
        }
    }
}
