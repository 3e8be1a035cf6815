namespace Com.Res;

/// <summary>Hears from a loader.</summary>
public interface IResourceRequestEvent
{
    /// <param name="resID">0 when there is nothing.</param>
    void OnResourcePrepare(SingleAssetsLoader loader, int type, int resID, object? par);
}

/// <summary>What is more urgent than the rest.</summary>
public enum RESOURCE_LOAD_PROORITY
{
    COMMON = 0,
    ANIMATION = 500,
    SPRIT = 800,
    SOUND = 1000,
}

/// <summary>Hands out loaders of single resources.</summary>
public sealed class AssetsLoadManager : Common.Singleton<AssetsLoadManager>
{
    private readonly Dictionary<int, SingleAssetsLoader> m_UsingLoader = [];
    private readonly Common.IDGenerator m_IDCreator = new();

    /// <summary>A loader for many loads, one after the other; <see cref="Recycle"/> ends it.</summary>
    public SingleAssetsLoader CreatSingleLoader() => new();

    public void StartLoad(out SingleAssetsLoader loader, int assetsID, int eventType, object? par, IResourceRequestEvent OnFinish) =>
        (loader = CreatSingleLoader()).Load(assetsID, eventType, par, OnFinish);

    public void StartLoad(int assetsID, int eventType, object? par, IResourceRequestEvent OnFinish) => StartLoad(out _, assetsID, eventType, par, OnFinish);

    /// <summary>Loads, and gives a number by which the load can be stopped.</summary>
    public void StartLoadRes(out int loader_id, int assetsID, int eventType, object? par, IResourceRequestEvent OnFinish)
    {
        var loader = new SingleAssetsLoader { UniqueID = loader_id = m_IDCreator.GeneratIntID() };
        m_UsingLoader.Add(loader_id, loader);
        loader.Load(assetsID, eventType, par, OnFinish);
    }

    public void StopLoad(int loaderID)
    {
        if (m_UsingLoader.Remove(loaderID, out var loader))
            loader.Stop();
    }

    /// <summary>Takes a loader back, unless it goes by a number.</summary>
    public void Recycle(ref SingleAssetsLoader? loader)
    {
        if (loader is not { UniqueID: 0 })
            return;
        loader.Stop();
        loader = null;
    }
}

/// <summary>Loads one resource at a time for one listener. Nobody hears of a load that was broken off.</summary>
public sealed class SingleAssetsLoader : IResourceLoadEvent
{
    private IResourceRequestEvent? m_HandleLoad;
    private object? m_Par;
    private int m_EventType;
    private int m_LoadResID;
    private int m_Priority;
    private int m_MaxType;

    /// <summary>Set from the end of the first load on.</summary>
    public bool IsDone { get; private set; }

    public bool IsLoading { get; private set; }

    internal int UniqueID { get; init; }

    public void Load(int id, int eventType, object? par, IResourceRequestEvent? callBack, Type? type = null)
    {
        BreakLoading();
        (m_HandleLoad, m_Par, m_LoadResID, m_EventType, IsLoading) = (callBack, par, id, eventType, true);
        ResourceManager.Instance.StartLoad(id, 0, this, par, type, m_Priority, loadType: 1, m_MaxType);
    }

    public void SetPriority(int priority) => m_Priority = priority;

    public void SetPriority(RESOURCE_LOAD_PROORITY priority) => m_Priority = (int)priority;

    public void SetMaxType(RES_MAX_LOAD_TYPE type) => m_MaxType = (int)type;

    public bool IsLoadingRes(int resID) => IsLoading && m_LoadResID == resID;

    public void BreakLoading()
    {
        if (!IsLoading)
            return;
        IsLoading = false;
        ResourceManager.Instance.RemoveLoadHandle(m_LoadResID, this);
        EngineObjectManager.Instance.StartDelay(m_LoadResID);
    }

    public void Stop()
    {
        BreakLoading();
        (m_HandleLoad, m_Par) = (null, null);
    }

    void IResourceLoadEvent.OnResourceLoaded(int eventType, object? res, int id, object? par)
    {
        // The listener may load the next one with this loader.
        var (listener, type, mark) = (m_HandleLoad, m_EventType, m_Par);
        (IsDone, IsLoading, m_HandleLoad, m_Par) = (true, false, null, null);
        listener?.OnResourcePrepare(this, type, res is null ? 0 : id, mark);
        EngineObjectManager.Instance.StartDelay(id);
    }
}
