using Game.App;

namespace Com.Res;

/// <summary>
/// Resources by their number. Each is loaded once, behind all that it needs, the urgent ones first and only some in a frame; it
/// stays as long as something that somebody has asked for needs it.
/// </summary>
public sealed partial class ResourceManager : Common.Singleton<ResourceManager>
{
    private const float Frequency = 0.03f;
    private const int OnceAmount = 30;

    private readonly Dictionary<int, List<int>> redReferenceData = [];
    private readonly List<ResourceInstance> waitLoadList = [];
    private readonly List<ResourceInstance> loadList = [];
    private readonly List<ResourceInstance> waitUnloadList = [];
    private float loadFrequency = Frequency;
    private float loadTimeCount;
    private float dynamicLoadNumSpeed = 1;
    private float loadSpeed = 1;
    private int baseLoadsPerFrame = OnceAmount;

    public Dictionary<int, ResourceInstance> Collection { get; } = [];

    /// <summary>Asks for a resource. 1 when nobody else waited for it, else 0; one that is there is handed over at once.</summary>
    public int StartLoad(int resKey, int eventType, IResourceLoadEvent? onLoaded,
        object? markPar = null, Type? type = null, int priority = 0, int loadType = 0, int maxType = 0)
    {
        if (resKey is 0 or -1)
        {
            onLoaded?.OnResourceLoaded(eventType, null, 0, markPar);
            return 0;
        }

        var instance = GetInstance(resKey) ?? CreateInstance(resKey);
        instance.Priority = priority;
        instance.MaxType = maxType;
        instance.LoadType = loadType;
        instance.ResType = type;
        waitUnloadList.Remove(instance);
        if (!instance.IsUnloaded)
            MakeMain(instance);
        StartWaitLoading(instance);
        return instance.AddResLoadedHandle(eventType, onLoaded, markPar);
    }

    /// <summary>A listener hears nothing any more; the resource is loaded all the same.</summary>
    public void RemoveLoadHandle(int resKey, IResourceLoadEvent onLoaded) => GetInstance(resKey)?.RemoveHandle(onLoaded);

    public ResourceInstance? GetInstance(int id) => Collection.GetValueOrDefault(id);

    public ResourceInstance? GetLoadedInstance(int id) => GetInstance(id) is { IsLoadFinish: true } found ? found : null;

    /// <summary>All that a resource needs.</summary>
    public List<int> FindRefrenceResID(int resID)
    {
        if (redReferenceData.TryGetValue(resID, out var needed))
            return needed;
        needed = [];
        foreach (var id in ManifestConfig.Instance.GetAllDependencies(resID))
            if (int.TryParse(id, out var number) && number != 0)
                needed.Add(number);
        redReferenceData.Add(resID, needed);
        return needed;
    }

    /// <summary>Called once a frame.</summary>
    public void Tick(float delta)
    {
        loadTimeCount += delta;
        if (!StartWaiting() || loadList.Count == 0)
            return;
        foreach (var instance in loadList.ToArray())
            instance.TickLoading(delta);
        loadList.RemoveAll(static instance => instance.State != ResourceInstance.STATE.LOADING);
        if (loadList.Count == 0)
            HandleLoadOver();
    }

    /// <summary>Starts as many as there is room for. False when the player has to decide first.</summary>
    private bool StartWaiting()
    {
        var most = (int)(loadSpeed * Math.Max(1, MathF.Ceiling(dynamicLoadNumSpeed * baseLoadsPerFrame)));
        var room = Math.Min(waitLoadList.Count, most - loadList.Count);
        if (room <= 0 || loadSpeed <= 0 || loadTimeCount < loadFrequency / loadSpeed)
            return true;
        loadTimeCount = 0;
        for (; room > 0 && !WaitLoadResource && waitLoadList.Count > 0; room--)
            if (!StartNext(waitLoadList[0]))
                return false;
        return true;
    }

    private ResourceInstance CreateInstance(int id)
    {
        var instance = new ResourceInstance(this, id);
        if (GetResData(id) is { } data)
        {
            instance.CacheType = data.ResCacheType;
            instance.Priority = data.LoadPriority;
            if (data.ResCacheType is 1 or 2)
                instance.SetStatic(OwnerId, true);
        }

        return Collection[id] = instance;
    }

    /// <summary>Lets it count by itself from now on, and for all that it needs.</summary>
    private void MakeMain(ResourceInstance instance)
    {
        instance.IsMainAssets = true;
        instance.BeUsedRes.Add(instance.ResID);
        foreach (var needed in instance.Refrence)
            (GetInstance(needed) ?? CreateInstance(needed)).BeUsedRes.Add(instance.ResID);
    }

    /// <summary>Lines it up, behind all that it needs.</summary>
    private void StartWaitLoading(ResourceInstance instance)
    {
        if (instance.State != ResourceInstance.STATE.IDLE)
            return;
        instance.State = ResourceInstance.STATE.WAIT_LOADING;
        foreach (var id in instance.Refrence)
        {
            var needed = GetInstance(id) ?? CreateInstance(id);
            needed.AddResLoadedHandle(0, instance, null);
            needed.Priority = instance.Priority;
            needed.MaxType = instance.MaxType;
            StartWaitLoading(needed);
        }

        AddToWaitLoadQueue(instance, instance.Priority);
    }

    /// <summary>Before the first that is less urgent; without a priority at the end.</summary>
    private void AddToWaitLoadQueue(ResourceInstance instance, int priority)
    {
        var index = priority > 0 ? waitLoadList.FindIndex(other => other.Priority < priority) : -1;
        waitLoadList.Insert(index < 0 ? waitLoadList.Count : index, instance);
    }
}
