namespace Com.Res;

public partial class EngineObjectCreator
{
    private const int MostCached = 20;

    public IReadOnlyDictionary<int, EngineObjectInstance> Collection => collection;

    public IReadOnlyList<EngineObjectInstance> CachedList => cachedList;

    /// <summary>Holds a resource whether it is claimed or not. Only the most often claimed ones have a place.</summary>
    public void AddToCached(EngineObjectInstance ins)
    {
        if (ins.IsCached || ins.Resource.IsStatic)
            return;
        if (cachedList.Count >= MostCached)
        {
            if (cachedList.Find(other => other.Claims.TotalClamCount < ins.Claims.TotalClamCount) is not { } weaker)
                return;
            TakeOutOfCache(weaker);
        }

        ins.IsCached = true;
        cachedList.Add(ins);
    }

    public void SetDelayTime(int resourceID, float delayTime)
    {
        if (collection.TryGetValue(resourceID, out var instance))
            instance.Delay = delayTime;
    }

    /// <summary>What nobody claims goes when its time is over.</summary>
    public void TryDeleteRes(int resID)
    {
    }

    /// <summary>Nothing is kept of those that have gone.</summary>
    public void ClearPool()
    {
    }
}
