namespace Com.Res;

/// <summary>
/// Keeps the objects of resources while somebody claims them, and for some time after that, in case they are needed again. The more
/// often an object was claimed, the longer it stays.
/// </summary>
public partial class EngineObjectCreator
{
    private const float SecondsBetweenReleases = 0.5f;

    /// <summary>The number of claims per second from which on a resource stays for the longest time.</summary>
    private const float MaxClaimRate = 0.8f;

    private readonly Dictionary<int, EngineObjectInstance> collection = [];
    private readonly List<EngineObjectInstance> cachedList = [];
    private (float Min, float Max) delaySeconds = (10, 25);
    private float secondsInPeriod;
    private bool isClearing;

    /// <summary>Claims the object of a loaded resource.</summary>
    /// <returns>The number by which the claim is given back; 0 when there is no such object.</returns>
    public int GetEngineObject<T>(int resourceID, out T? resource) where T : class
    {
        resource = null;
        if (!collection.TryGetValue(resourceID, out var held) || held.Resource.IsUnloaded)
        {
            if (ResourceManager.Instance.GetLoadedInstance(resourceID) is not { IsMainAssets: true, ResObj: T } instance)
                return 0;
            held = new(instance) { Delay = delaySeconds.Min };
            collection[resourceID] = held;
        }

        if (held.Resource.ResObj is null)
            return 0;
        held.Clam();
        resource = held.Resource.ResObj as T;
        return resourceID;
    }

    public void ReturnEngineObject<T>(ref int useID, ref T? resource, float delayTime = -1) where T : class
    {
        resource = null;
        ReturnEngineObject(ref useID, delayTime);
    }

    /// <summary>Gives a claim back.</summary>
    /// <param name="delayTime">
    /// The seconds for which the resource stays after its last claim. Below 0 they depend on how often it was claimed.
    /// </param>
    public void ReturnEngineObject(ref int useID, float delayTime = -1)
    {
        var id = useID;
        useID = 0;
        if (!collection.TryGetValue(id, out var instance) || !instance.ReleaseClam())
            return;
        if (delayTime >= 0)
        {
            TakeOutOfCache(instance);
            instance.Delay = delayTime;
            return;
        }

        var demand = Math.Clamp(instance.Claims.CalculateFrequency() / MaxClaimRate, 0, 1);
        instance.Delay = delaySeconds.Min + (delaySeconds.Max - delaySeconds.Min) * demand;
    }

    /// <summary>Starts the time after which a loaded resource is released that nobody claims.</summary>
    public void StartDelay(int resourceID, float delayTime = -1)
    {
        if (resourceID == 0 || isClearing)
            return;
        if (!collection.TryGetValue(resourceID, out var held) || held.Resource.IsUnloaded)
        {
            if (ResourceManager.Instance.GetInstance(resourceID) is not { IsMainAssets: true, IsUnloaded: false } instance)
                return;
            held = new(instance) { Delay = delayTime >= 0 ? delayTime : delaySeconds.Min };
            collection[resourceID] = held;
        }

        if (held.ClamCount == 0)
            held.Idle = 0;
    }

    /// <summary>
    /// Sets for how many seconds a resource stays after its last claim: the first number if it was claimed seldom, up to the second if
    /// often.
    /// </summary>
    public void SetDelayTime(float min, float max) => delaySeconds = (min, max);

    /// <summary>Releases a resource whose time is over, at most one every half second.</summary>
    /// <param name="force">Whether to release one even if its time is not over.</param>
    public void Tick(float delta, bool force = false)
    {
        EngineObjectInstance? expired = null;
        foreach (var instance in collection.Values)
        {
            if (!instance.CanRelease)
                continue;
            instance.Idle += delta;
            if (instance.Idle >= instance.Delay || force)
                expired = instance;
        }

        if (expired is not null && secondsInPeriod == 0)
            Release(expired);
        secondsInPeriod += delta;
        if (secondsInPeriod >= SecondsBetweenReleases)
            secondsInPeriod = 0;
    }

    /// <summary>Releases all resources that nobody claims.</summary>
    public void ClearNoUse()
    {
        isClearing = true;
        foreach (var cached in cachedList.ToArray())
            TakeOutOfCache(cached);
        foreach (var instance in collection.Values.Where(static instance => instance.ClamCount == 0).ToArray())
            Release(instance);
        secondsInPeriod = 0;
        isClearing = false;
    }

    private void TakeOutOfCache(EngineObjectInstance instance)
    {
        instance.IsCached = false;
        instance.Idle = 0;
        cachedList.Remove(instance);
    }

    private void Release(EngineObjectInstance instance)
    {
        collection.Remove(instance.Resource.ResID);
        ResourceManager.Instance.DeleteObject(instance.Resource.ResID, 1);
    }
}
