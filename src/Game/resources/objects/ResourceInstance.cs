using Engine.Ui;

namespace Com.Res;

/// <summary>Is told when a resource is there.</summary>
public interface IResourceLoadEvent
{
    /// <param name="type">What the listener has asked with.</param>
    /// <param name="res">Null when the resource has nothing in it.</param>
    void OnResourceLoaded(int type, object? res, int resID, object? par);
}

/// <summary>Somebody who waits for a resource, and what he has asked with.</summary>
public sealed record ResLoadHandleData(int EventType, IResourceLoadEvent Handle, object? Par)
{
    public void OnResourceLoaded(object? obj, int resID, object? par) => Handle.OnResourceLoaded(EventType, obj, resID, par);
}

/// <summary>Which kind of things a resource is loaded for.</summary>
public enum RES_MAX_LOAD_TYPE
{
    NORMAL = 0,
    UI = 1,
    NUM = 2,
}

/// <summary>One resource: waiting, loading, loaded, or refused because no file holds it.</summary>
public sealed partial class ResourceInstance(ResourceManager controller, int id) : IResourceLoadEvent
{
    private const float LongWait = 60;

    private readonly List<ResLoadHandleData> waiting = [];
    private readonly HashSet<int> staticClamer = [];
    private readonly Dictionary<string, Sprite> sprites = [];
    private AssetBundle? bound;
    private int referenceLoadedCount;
    private float waited;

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

    /// <summary>The main thing in it.</summary>
    public object? ResObj { get; private set; }

    public Type? ResType { get; internal set; }

    /// <summary>Somebody has asked for it, and not only for what needs it.</summary>
    public bool IsMainAssets { get; internal set; }

    /// <summary>How many hold its object.</summary>
    public int UseCount { get; private set; }

    public int Priority { get; internal set; }

    public int MaxType { get; internal set; }

    public byte CacheType { get; internal set; }

    /// <summary>Megabytes, as far as somebody has measured them.</summary>
    public float MemorySize { get; set; }

    /// <summary>Why it was let go last: 1 unused for a while, 2 everything was cleared.</summary>
    public int DeleteType { get; internal set; }

    /// <summary>All that it needs.</summary>
    public IReadOnlyList<int> Refrence { get; } = controller.FindRefrenceResID(id);

    /// <summary>The main resources that need it, itself among them.</summary>
    public HashSet<int> BeUsedRes { get; } = [];

    public bool IsLoadFinish => State == STATE.LOADED;

    public bool IsUnloaded => State == STATE.UNLOADED;

    /// <summary>Whether it holds scenes, not assets.</summary>
    public bool IsStreamedSceneAssetBundle => bound is { IsStreamedSceneAssetBundle: true };

    /// <summary>Whether it stays whoever lets it go.</summary>
    public bool IsStatic => staticClamer.Count > 0;

    /// <summary>A picture of an atlas by its name; null, with a warning, when it has none.</summary>
    public Sprite? GetSprite(string spriteName)
    {
        if (sprites.Count == 0)
            Debug.LogWarning($"There is no picture {spriteName} in the resource {id}");
        return sprites.GetValueOrDefault(spriteName);
    }

    public void AddUseCount() => UseCount++;

    public void RemoveUseCount() => UseCount = Math.Max(0, UseCount - 1);

    public void SetStatic(int clamer, bool isStatic) => _ = isStatic ? staticClamer.Add(clamer) : staticClamer.Remove(clamer);

    /// <summary>Something that it needs is there.</summary>
    void IResourceLoadEvent.OnResourceLoaded(int type, object? res, int resID, object? par) => referenceLoadedCount++;

    /// <summary>1 for the first who waits, 0 for others and for whoever is answered at once.</summary>
    internal int AddResLoadedHandle(int type, IResourceLoadEvent? handle, object? par)
    {
        if (handle is null)
            return 0;
        if (IsLoadFinish)
        {
            handle.OnResourceLoaded(type, ResObj, id, par);
            return 0;
        }

        waiting.Add(new(type, handle, par));
        return waiting.Count == 1 ? 1 : 0;
    }

    internal void RemoveHandle(IResourceLoadEvent handle) => waiting.RemoveAll(waiter => waiter.Handle == handle);

    internal void StartLoad()
    {
        State = STATE.LOADING;
        try
        {
            bound = Open(id.ToString());
        }
        catch (Exception e) when (e is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            Debug.LogWarning($"The resource {id} cannot be opened: {e.Message}");
        }
    }

    /// <summary>Goes on once all is there that it needs.</summary>
    internal void TickLoading(float delta)
    {
        if (State != STATE.LOADING)
            return;
        if (bound is not null && referenceLoadedCount < Refrence.Count)
        {
            waited += delta;
            if (waited >= LongWait)
                Debug.LogWarning($"资源等待引用项时间过长，资源id:{id}");
            waited %= LongWait;
            return;
        }

        Take();
        LoadedHandle();
    }

    /// <summary>Whatever came of it, who waits learns it.</summary>
    private void LoadedHandle()
    {
        State = STATE.LOADED;
        Answer(ResObj);
    }

    /// <summary>Lets go of it, and tells all that still wait for it.</summary>
    internal void ClearRes()
    {
        if (State is STATE.WAIT_LOADING or STATE.LOADING or STATE.LOADFAIL)
            foreach (var needed in Refrence)
                controller.GetInstance(needed)?.RemoveHandle(this);
        State = STATE.UNLOADED;
        Answer(null);
        sprites.Clear();
        ResObj = null;
        bound?.Dispose();
        bound = null;
    }

    private void Take()
    {
        List<(string Name, object Asset)> assets = [];
        try
        {
            assets = IsStreamedSceneAssetBundle ? [] : bound?.LoadAll() ?? [];
        }
        catch (Exception e) when (e is IOException or InvalidDataException)
        {
            Debug.LogWarning($"assets load error,{e.Message}");
        }

        // The first file of an atlas is its texture; what counts are its pictures.
        ResObj = assets is [_, (_, Sprite picture), ..] ? picture : assets.FirstOrDefault().Asset;
        if (assets.Count > 1)
            foreach (var (name, asset) in assets)
                if (asset is Sprite sprite)
                    sprites[name] = sprite;
    }

    private void Answer(object? res)
    {
        var told = waiting.ToArray();
        waiting.Clear();
        foreach (var waiter in told)
        {
            try
            {
                waiter.OnResourceLoaded(res, id, waiter.Par);
            }
            catch (Exception e)
            {
                Guard.Report(waiter.Handle, e);
            }
        }
    }
}
