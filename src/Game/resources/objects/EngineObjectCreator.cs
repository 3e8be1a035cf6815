namespace Com.Res;

/// <summary>
/// Keeps the objects of resources while somebody holds them, and for a while after that: the longer the more often they were asked
/// for, in case they are needed again.
/// </summary>
public partial class EngineObjectCreator
{
    private const float BetweenReleases = 0.5f;

    /// <summary>Claims a second for which a resource stays longest.</summary>
    private const float OftenClaimed = 0.8f;

    private readonly Dictionary<int, EngineObjectInstance> collection = [];
    private readonly List<EngineObjectInstance> cachedList = [];
    private (float Min, float Max) delays = (10, 25);
    private float timeCount;
    private bool isClear;

    /// <summary>Claims the object of a loaded resource. The answer gives the claim back later; 0 when there is no such object.</summary>
    public int GetEngineObject<T>(int resID, out T? res) where T : class
    {
        res = null;
        if (!collection.TryGetValue(resID, out var held) || held.Resource.IsUnloaded)
        {
            if (ResourceManager.Instance.GetLoadedInstance(resID) is not { IsMainAssets: true, ResObj: T } instance)
                return 0;
            held = collection[resID] = new(instance) { Delay = delays.Min };
        }

        if (held.Resource.ResObj is null)
            return 0;
        held.Clam();
        res = held.Resource.ResObj as T;
        return resID;
    }

    public void ReturnEngineObject<T>(ref int useID, ref T? obj, float delayTime = -1) where T : class
    {
        obj = null;
        ReturnEngineObject(ref useID, delayTime);
    }

    /// <param name="delayTime">Seconds for which the resource stays when this was the last claim; below 0 as many as it deserves.</param>
    public void ReturnEngineObject(ref int useID, float delayTime = -1)
    {
        var id = useID;
        useID = 0;
        if (!collection.TryGetValue(id, out var held) || !held.ReleaseClam())
            return;
        if (delayTime >= 0)
        {
            TakeOutOfCache(held);
            held.Delay = delayTime;
            return;
        }

        var demand = Math.Clamp(held.Claims.CalculateFrequency() / OftenClaimed, 0, 1);
        held.Delay = delays.Min + (delays.Max - delays.Min) * demand;
    }

    /// <summary>From now on a loaded resource may go that nobody claims.</summary>
    public void StartDelay(int resID, float delayTime = -1)
    {
        if (resID == 0 || isClear)
            return;
        if (!collection.TryGetValue(resID, out var held) || held.Resource.IsUnloaded)
        {
            if (ResourceManager.Instance.GetInstance(resID) is not { IsMainAssets: true, IsUnloaded: false } instance)
                return;
            held = collection[resID] = new(instance) { Delay = delayTime >= 0 ? delayTime : delays.Min };
        }

        if (held.ClamCount == 0)
            held.Idle = 0;
    }

    public void SetDelayTime(int resID, float delayTime)
    {
        if (collection.TryGetValue(resID, out var held))
            held.Delay = delayTime;
    }

    /// <summary>Lets one resource go whose time is over, at most every half second.</summary>
    /// <param name="force">Nobody's time counts.</param>
    public void Tick(float delta, bool force = false)
    {
        EngineObjectInstance? over = null;
        foreach (var held in collection.Values)
        {
            if (!held.MayGo)
                continue;
            held.Idle += delta;
            if (held.Idle >= held.Delay || force)
                over = held;
        }

        if (over is not null && timeCount == 0)
            Release(over);
        timeCount += delta;
        if (timeCount >= BetweenReleases)
            timeCount = 0;
    }

    /// <summary>Lets all go that nobody claims.</summary>
    public void ClearNoUse()
    {
        isClear = true;
        foreach (var cached in cachedList.ToArray())
            TakeOutOfCache(cached);
        foreach (var held in collection.Values.Where(static held => held.ClamCount == 0).ToArray())
            Release(held);
        timeCount = 0;
        isClear = false;
    }

    private void TakeOutOfCache(EngineObjectInstance held)
    {
        held.IsCached = false;
        held.Idle = 0;
        cachedList.Remove(held);
    }

    private void Release(EngineObjectInstance held)
    {
        collection.Remove(held.Resource.ResID);
        ResourceManager.Instance.DeleteObject(held.Resource.ResID, 1);
    }
}
