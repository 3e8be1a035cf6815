using Game.App;

namespace Com.Res;

/// <summary>
/// Loads resources by their number, each only once and after those that it needs. Urgent ones come first, and only some are loaded
/// in a frame. A resource stays loaded while it is wanted itself, or needed by one that is.
/// </summary>
public sealed partial class ResourceManager : Common.Singleton<ResourceManager>
{
    private const float SecondsBetweenLoads = 0.03f;
    private const int LoadsPerFrame = 30;

    private readonly Dictionary<int, List<int>> neededResources = [];
    private readonly List<ResourceInstance> waitLoadList = [];
    private readonly List<ResourceInstance> loadList = [];
    private readonly List<ResourceInstance> waitUnloadList = [];
    private float loadIntervalSeconds = SecondsBetweenLoads;
    private float secondsSinceLoad;
    private float loadCountFactor = 1;
    private float loadSpeed = 1;
    private int baseLoadsPerFrame = LoadsPerFrame;

    public Dictionary<int, ResourceInstance> Collection { get; } = [];

    /// <summary>Asks for a resource. One that is loaded already is handed over at once.</summary>
    /// <param name="priority">How urgent the resource is. Higher numbers come first.</param>
    /// <param name="maxType">What the resource is loaded for: a <see cref="RES_MAX_LOAD_TYPE"/>.</param>
    /// <returns>1 when the listener is the first that waits for it, else 0.</returns>
    public int StartLoad(int resourceKey, int eventType, IResourceLoadEvent? onLoaded,
        object? state = null, Type? type = null, int priority = 0, int loadType = 0, int maxType = 0)
    {
        if (resourceKey is 0 or -1)
        {
            onLoaded?.OnResourceLoaded(eventType, resource: null, resourceID: 0, state);
            return 0;
        }

        var instance = GetInstance(resourceKey) ?? CreateInstance(resourceKey);
        instance.Priority = priority;
        instance.MaxType = maxType;
        instance.LoadType = loadType;
        instance.ResType = type;
        waitUnloadList.Remove(instance);
        if (!instance.IsUnloaded)
            MakeMain(instance);
        StartWaitLoading(instance);
        return instance.AddResLoadedHandle(eventType, onLoaded, state);
    }

    /// <summary>Removes a listener. The resource is still loaded.</summary>
    public void RemoveLoadHandle(int resourceKey, IResourceLoadEvent onLoaded) => GetInstance(resourceKey)?.RemoveHandle(onLoaded);

    public ResourceInstance? GetInstance(int id) => Collection.GetValueOrDefault(id);

    public ResourceInstance? GetLoadedInstance(int id) => GetInstance(id) is { IsLoadFinish: true } found ? found : null;

    /// <summary>The resources that a resource needs.</summary>
    public List<int> FindRefrenceResID(int resourceID)
    {
        if (neededResources.TryGetValue(resourceID, out var needed))
            return needed;
        needed = [];
        foreach (var id in ManifestConfig.Instance.GetAllDependencies(resourceID))
            if (int.TryParse(id, out var number) && number != 0)
                needed.Add(number);
        neededResources.Add(resourceID, needed);
        return needed;
    }

    /// <summary>Called once a frame.</summary>
    public void Tick(float delta)
    {
        secondsSinceLoad += delta;
        if (!StartWaiting() || loadList.Count == 0)
            return;
        foreach (var instance in loadList.ToArray())
            instance.TickLoading(delta);
        loadList.RemoveAll(static instance => instance.State != ResourceInstance.STATE.LOADING);
        if (loadList.Count == 0)
            HandleLoadOver();
    }

    /// <summary>Starts as many waiting resources as there is room for. False when the player has to decide first.</summary>
    private bool StartWaiting()
    {
        var maxLoads = (int)(loadSpeed * Math.Max(1, MathF.Ceiling(loadCountFactor * baseLoadsPerFrame)));
        // Who waits for others leaves his place to them.
        var activeLoads = loadList.Count(static instance => !instance.IsWaitingForOthers);
        var room = Math.Min(waitLoadList.Count, maxLoads - activeLoads);
        if (room <= 0 || loadSpeed <= 0 || secondsSinceLoad < loadIntervalSeconds / loadSpeed)
            return true;
        secondsSinceLoad = 0;
        while (room > 0 && !WaitLoadResource && waitLoadList.Count > 0)
        {
            if (!StartNext(waitLoadList[0]))
                return false;
            room--;
        }

        return true;
    }

    private ResourceInstance CreateInstance(int id)
    {
        var instance = new ResourceInstance(this, id);
        if (GetResData(id) is { } data)
        {
            instance.CacheType = data.ResCacheType;
            instance.Priority = data.LoadPriority;
            if (data.ResCacheType is KeptForEver or KeptUntilCleared)
                instance.SetStatic(OwnerId, isStatic: true);
        }

        Collection[id] = instance;
        return instance;
    }

    /// <summary>Keeps a resource, and those that it needs, because somebody has asked for it.</summary>
    private void MakeMain(ResourceInstance instance)
    {
        instance.IsMainAssets = true;
        instance.BeUsedRes.Add(instance.ResID);
        foreach (var needed in instance.Refrence)
            (GetInstance(needed) ?? CreateInstance(needed)).BeUsedRes.Add(instance.ResID);
    }

    /// <summary>Puts a resource into the queue, behind those that it needs.</summary>
    private void StartWaitLoading(ResourceInstance instance)
    {
        if (instance.State != ResourceInstance.STATE.IDLE)
            return;
        instance.State = ResourceInstance.STATE.WAIT_LOADING;
        foreach (var id in instance.Refrence)
        {
            var needed = GetInstance(id) ?? CreateInstance(id);
            needed.AddResLoadedHandle(type: 0, instance, state: null);
            needed.Priority = instance.Priority;
            needed.MaxType = instance.MaxType;
            StartWaitLoading(needed);
        }

        AddToWaitLoadQueue(instance, instance.Priority);
    }

    /// <summary>Inserts a resource before the first less urgent one; without a priority at the end.</summary>
    private void AddToWaitLoadQueue(ResourceInstance instance, int priority)
    {
        var index = priority > 0 ? waitLoadList.FindIndex(other => other.Priority < priority) : -1;
        waitLoadList.Insert(index < 0 ? waitLoadList.Count : index, instance);
    }
}
