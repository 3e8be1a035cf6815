using Engine.Ui;
using Game.Core;

namespace Com.Res;

/// <summary>A listener that is told when a resource is loaded.</summary>
public interface IResourceLoadEvent
{
    /// <param name="type">The event type that the listener has passed with its request.</param>
    /// <param name="resource">Null when the resource has nothing in it.</param>
    void OnResourceLoaded(int type, object? resource, int resourceID, object? state);
}

/// <summary>A listener that waits for a resource, with the parameters of its request.</summary>
public sealed record ResLoadHandleData(int EventType, IResourceLoadEvent Handle, object? Par)
{
    public void OnResourceLoaded(object? resource, int resourceID, object? state) =>
        Handle.OnResourceLoaded(EventType, resource, resourceID, state);
}

/// <summary>What a resource is loaded for.</summary>
public enum RES_MAX_LOAD_TYPE
{
    NORMAL = 0,
    UI = 1,
    NUM = 2,
}

/// <summary>One resource: waiting, loading, loaded, or refused because no file holds it.</summary>
public sealed partial class ResourceInstance(ResourceManager controller, int id) : IResourceLoadEvent
{
    private const float LongWaitSeconds = 60;

    private readonly List<ResLoadHandleData> waitingHandles = [];
    private readonly HashSet<int> staticClaimers = [];
    private readonly Dictionary<string, Sprite> sprites = [];
    private AssetBundle? openBundle;
    private int referenceLoadedCount;
    private float waitedSeconds;

    public enum STATE
    {
        IDLE = 0,
        WAIT_LOADING = 1,
        LOADING = 2,
        LOADED = 3,
        UNLOADED = 4,
        LOADFAIL = 5,
    }

    public int ResID => id;

    public STATE State { get; internal set; }

    /// <summary>The main asset of the resource.</summary>
    public object? ResObj { get; private set; }

    public Type? ResType { get; internal set; }

    /// <summary>Whether this resource was requested itself, not only another one that needs it.</summary>
    public bool IsMainAssets { get; internal set; }

    /// <summary>How many users hold its object.</summary>
    public int UseCount { get; private set; }

    public int Priority { get; internal set; }

    public int MaxType { get; internal set; }

    public byte CacheType { get; internal set; }

    /// <summary>The size in megabytes; 0 until it has been measured.</summary>
    public float MemorySize { get; set; }

    /// <summary>Why it was last released: 1 because it was unused for a while, 2 because all resources were cleared.</summary>
    public int DeleteType { get; internal set; }

    /// <summary>The resources that this one needs.</summary>
    public IReadOnlyList<int> Refrence { get; } = controller.FindRefrenceResID(id);

    /// <summary>The main resources that need it, itself among them.</summary>
    public HashSet<int> BeUsedRes { get; } = [];

    public bool IsLoadFinish => State == STATE.LOADED;

    public bool IsUnloaded => State == STATE.UNLOADED;

    /// <summary>Whether it holds scenes, not assets.</summary>
    public bool IsStreamedSceneAssetBundle => openBundle is { IsStreamedSceneAssetBundle: true };

    /// <summary>Whether it is open, and goes on when those are loaded that it needs.</summary>
    internal bool IsWaitingForOthers => openBundle is not null && referenceLoadedCount < Refrence.Count;

    /// <summary>Whether it is kept, even if somebody releases it.</summary>
    public bool IsStatic => staticClaimers.Count > 0;

    /// <summary>A picture of an atlas by its name; null, with a warning, when it has none.</summary>
    public Sprite? GetSprite(string spriteName)
    {
        if (sprites.Count == 0)
            Debug.LogWarning($"There is no picture {spriteName} in the resource {id}");
        return sprites.GetValueOrDefault(spriteName);
    }

    public void AddUseCount() => UseCount++;

    public void RemoveUseCount() => UseCount = Math.Max(0, UseCount - 1);

    /// <summary>Lets a claimer keep the resource, or gives that up.</summary>
    public void SetStatic(int claimer, bool isStatic)
    {
        if (isStatic)
            staticClaimers.Add(claimer);
        else
            staticClaimers.Remove(claimer);
    }

    /// <summary>Counts a resource that this one needs and that is loaded now.</summary>
    void IResourceLoadEvent.OnResourceLoaded(int type, object? resource, int resourceID, object? state) => referenceLoadedCount++;

    /// <summary>Adds a listener, or answers it at once if the resource is loaded.</summary>
    /// <returns>1 for the first listener that waits, else 0.</returns>
    internal int AddResLoadedHandle(int type, IResourceLoadEvent? handle, object? state)
    {
        if (handle is null)
            return 0;
        if (IsLoadFinish)
        {
            handle.OnResourceLoaded(type, ResObj, id, state);
            return 0;
        }

        waitingHandles.Add(new(type, handle, state));
        return waitingHandles.Count == 1 ? 1 : 0;
    }

    internal void RemoveHandle(IResourceLoadEvent handle) => waitingHandles.RemoveAll(waiter => waiter.Handle == handle);

    internal void StartLoad()
    {
        State = STATE.LOADING;
        try
        {
            openBundle = Open(id.ToString());
            if (openBundle is null)
                Debug.Log($"1 资源出错，资源id:{id}");
        }
        catch (Exception e) when (e is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            Debug.LogWarning($"The resource {id} cannot be opened: {e.Message}");
        }
    }

    /// <summary>Ends the loading once all resources that it needs are loaded.</summary>
    internal void TickLoading(float delta)
    {
        if (State != STATE.LOADING)
            return;
        if (IsWaitingForOthers)
        {
            waitedSeconds += delta;
            if (waitedSeconds >= LongWaitSeconds)
                Debug.LogWarning($"资源等待引用项时间过长，资源id:{id}");
            waitedSeconds %= LongWaitSeconds;
            return;
        }

        ReadAssets();
        LoadedHandle();
    }

    /// <summary>Releases the resource, and tells all who still wait for it.</summary>
    internal void ClearRes()
    {
        if (State is STATE.WAIT_LOADING or STATE.LOADING or STATE.LOADFAIL)
            foreach (var needed in Refrence)
                controller.GetInstance(needed)?.RemoveHandle(this);
        State = STATE.UNLOADED;
        AnswerWaiting(null);
        sprites.Clear();
        ResObj = null;
        openBundle?.Dispose();
        openBundle = null;
    }

    /// <summary>Tells all who wait, also when the resource could not be read.</summary>
    private void LoadedHandle()
    {
        State = STATE.LOADED;
        AnswerWaiting(ResObj);
    }

    private void ReadAssets()
    {
        List<(string Name, object Asset)> assets = [];
        try
        {
            assets = IsStreamedSceneAssetBundle ? [] : openBundle?.LoadAll() ?? [];
        }
        catch (Exception e) when (e is IOException or InvalidDataException)
        {
            Debug.LogWarning($"assets load error,{e.Message}");
        }

        // The first file of an atlas is its texture, so its main asset is the picture behind it.
        ResObj = assets is [_, (_, Sprite picture), ..] ? picture : assets.FirstOrDefault().Asset;
        if (assets.Count > 1)
            foreach (var (name, asset) in assets)
                if (asset is Sprite sprite)
                    sprites[name] = sprite;
    }

    private void AnswerWaiting(object? resource)
    {
        foreach (var waiter in waitingHandles.TakeOut())
        {
            try
            {
                waiter.OnResourceLoaded(resource, id, waiter.Par);
            }
            catch (Exception e)
            {
                Guard.Report(waiter.Handle, e);
            }
        }
    }
}
