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

    private readonly Dictionary<int, List<int>> m_RedRefrenceData = [];
    private readonly List<ResourceInstance> m_WaitLoadList = [];
    private readonly List<ResourceInstance> m_LoadList = [];
    private readonly List<ResourceInstance> m_WaitUnloadList = [];
    private float m_LoadRrequency = Frequency;
    private float m_LoadTimeCount;
    private float m_DynamicLoadNumSpeed = 1;
    private float m_LoadSpeed = 1;
    private int m_OneOrignFramLoadAmount = OnceAmount;

    public Dictionary<int, ResourceInstance> Collection { get; } = [];

    /// <summary>Asks for a resource. 1 when nobody else waited for it, else 0; one that is there is handed over at once.</summary>
    public int StartLoad(int resKey, int eventType, IResourceLoadEvent? onLoaded, object? markPar = null, Type? type = null, int priority = 0, int loadType = 0, int maxType = 0)
    {
        if (resKey is 0 or -1)
        {
            onLoaded?.OnResourceLoaded(eventType, null, 0, markPar);
            return 0;
        }

        var instance = GetInstance(resKey) ?? CreatInstance(resKey);
        instance.Priority = priority;
        instance.MaxType = maxType;
        instance.LoadType = loadType;
        instance.ResType = type;
        m_WaitUnloadList.Remove(instance);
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
        if (!m_RedRefrenceData.TryGetValue(resID, out var needed))
            m_RedRefrenceData[resID] = needed = [.. ManifestConfig.Instance.GetAllDependencies(resID).Select(static id => int.TryParse(id, out var number) ? number : 0).Where(static id => id != 0)];
        return needed;
    }

    /// <summary>Called once a frame.</summary>
    public void Tick(float delta)
    {
        m_LoadTimeCount += delta;
        var budget = (int)(m_LoadSpeed * Math.Max(1, MathF.Ceiling(m_DynamicLoadNumSpeed * m_OneOrignFramLoadAmount)));
        if (m_WaitLoadList.Count > 0 && m_LoadSpeed > 0 && m_LoadTimeCount >= m_LoadRrequency / m_LoadSpeed && m_LoadList.Count < budget)
        {
            m_LoadTimeCount = 0;
            for (var left = Math.Min(m_WaitLoadList.Count, budget - m_LoadList.Count); left > 0 && !WaitLoadResource && m_WaitLoadList.Count > 0; left--)
                if (!StartNext(m_WaitLoadList[0]))
                    return;
        }

        if (m_LoadList.Count == 0)
            return;
        foreach (var instance in m_LoadList.ToArray())
            instance.TickLoading(delta);
        m_LoadList.RemoveAll(static instance => instance.State != ResourceInstance.STATE.LOADING);
        if (m_LoadList.Count == 0)
            HanldeLoadOver();
    }

    private ResourceInstance CreatInstance(int id)
    {
        var instance = new ResourceInstance(this, id);
        if (GetResData(id) is { } data)
        {
            (instance.CacheType, instance.Priority) = (data.ResCacheType, data.LoadPriority);
            if (data.ResCacheType is 1 or 2)
                instance.SetStatic(Own, true);
        }

        return Collection[id] = instance;
    }

    /// <summary>It counts by itself from now on, and for all that it needs.</summary>
    private void MakeMain(ResourceInstance instance)
    {
        instance.IsMainAssets = true;
        instance.BeUsedRes.Add(instance.ResID);
        foreach (var needed in instance.Refrence)
            (GetInstance(needed) ?? CreatInstance(needed)).BeUsedRes.Add(instance.ResID);
    }

    /// <summary>Lines it up, behind all that it needs.</summary>
    private void StartWaitLoading(ResourceInstance instance)
    {
        if (instance.State != ResourceInstance.STATE.IDLE)
            return;
        instance.State = ResourceInstance.STATE.WAIT_LOADING;
        foreach (var id in instance.Refrence)
        {
            var needed = GetInstance(id) ?? CreatInstance(id);
            needed.AddResLoadedHandle(0, instance, null);
            (needed.Priority, needed.MaxType) = (instance.Priority, instance.MaxType);
            StartWaitLoading(needed);
        }

        AddToWaitLoadQueue(instance, instance.Priority);
    }

    /// <summary>Before the first that is less urgent; without a priority at the end.</summary>
    private void AddToWaitLoadQueue(ResourceInstance instance, int priority)
    {
        var place = priority > 0 ? m_WaitLoadList.FindIndex(other => other.Priority < priority) : -1;
        m_WaitLoadList.Insert(place < 0 ? m_WaitLoadList.Count : place, instance);
    }
}
