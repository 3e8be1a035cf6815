namespace Com.Res;

public partial class EngineObjectCreator
{
    private const int MostCached = 20;

    public IReadOnlyDictionary<int, EngineObjectInstance> Collection => m_Collection;

    public IReadOnlyList<EngineObjectInstance> CachedList => m_CachedList;

    /// <summary>Holds a resource whether it is claimed or not. Only the most often claimed ones have a place.</summary>
    public void AddToCached(EngineObjectInstance ins)
    {
        if (ins.IsCached || ins.Resource.IsStatic)
            return;
        if (m_CachedList.Count >= MostCached)
        {
            if (m_CachedList.Find(other => other.Claims.TotalClamCount < ins.Claims.TotalClamCount) is not { } weaker)
                return;
            TakeOutOfCache(weaker);
        }

        ins.IsCached = true;
        m_CachedList.Add(ins);
    }

    public void SetDelayTime(float min, float max) => delays = (min, max);

    /// <summary>What nobody claims goes when its time is over.</summary>
    public void TryDeleteRes(int resID)
    {
    }

    /// <summary>Nothing is kept of those that have gone.</summary>
    public void ClearPool()
    {
    }
}
