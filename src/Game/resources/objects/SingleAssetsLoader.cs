using System.Collections;

namespace Com.Res;

/// <summary>Loads resources. A routine can yield it to wait for the end.</summary>
public abstract class BaseAssetsLoader : IResourceLoadEvent, IEnumerator
{
    /// <summary>Whether the loader has ended a load since it was made.</summary>
    public bool IsDone { get; protected set; }

    public bool IsLoading { get; protected set; }

    internal int UniqueID { get; init; }

    object? IEnumerator.Current => null;

    public abstract void OnResourceLoaded(int type, object? resource, int resourceID, object? state);

    public abstract void Stop();

    bool IEnumerator.MoveNext() => !IsDone;

    void IEnumerator.Reset()
    {
    }
}

/// <summary>Loads one resource at a time for one listener. The listener is not told of a load that was broken off.</summary>
public sealed class SingleAssetsLoader : BaseAssetsLoader
{
    private IResourceRequestEvent? requester;
    private object? state;
    private int eventType;
    private int loadResourceID;
    private int priority;
    private int maxType;

    public void Load(int id, int eventType, object? state, IResourceRequestEvent? callBack, Type? type = null)
    {
        BreakLoading();
        requester = callBack;
        this.state = state;
        loadResourceID = id;
        this.eventType = eventType;
        IsLoading = true;
        ResourceManager.Instance.StartLoad(id, eventType: 0, this, state, type, priority, loadType: 1, maxType);
    }

    public void SetPriority(int priority) => this.priority = priority;

    [ForScripts]
    public void SetPriority(RESOURCE_LOAD_PROORITY priority) => this.priority = (int)priority;

    public void SetMaxType(RES_MAX_LOAD_TYPE type) => maxType = (int)type;

    [ForScripts]
    public bool IsLoadingRes(int resourceID) => IsLoading && loadResourceID == resourceID;

    public void BreakLoading()
    {
        if (!IsLoading)
            return;
        IsLoading = false;
        ResourceManager.Instance.RemoveLoadHandle(loadResourceID, this);
        EngineObjectManager.Instance.StartDelay(loadResourceID);
    }

    public override void Stop()
    {
        BreakLoading();
        requester = null;
        state = null;
    }

    public override void OnResourceLoaded(int eventType, object? resource, int id, object? state)
    {
        // The fields are cleared first, because the listener may load the next resource with this loader.
        var listener = requester;
        var type = this.eventType;
        var listenerState = this.state;
        IsDone = true;
        IsLoading = false;
        requester = null;
        this.state = null;
        listener?.OnResourcePrepare(this, type, resource is null ? 0 : id, listenerState);
        EngineObjectManager.Instance.StartDelay(id);
    }
}
