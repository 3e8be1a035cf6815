using System.Collections;

namespace Com.Res;

/// <summary>Loads resources. A routine can wait for it.</summary>
public abstract class BaseAssetsLoader : IResourceLoadEvent, IEnumerator
{
    /// <summary>Set from the end of the first load on.</summary>
    public bool IsDone { get; protected set; }

    public bool IsLoading { get; protected set; }

    internal int UniqueID { get; init; }

    object? IEnumerator.Current => null;

    public abstract void OnResourceLoaded(int type, object? res, int resID, object? par);

    public abstract void Stop();

    bool IEnumerator.MoveNext() => !IsDone;

    void IEnumerator.Reset()
    {
    }
}

/// <summary>Loads one resource at a time for one listener. Nobody hears of a load that was broken off.</summary>
public sealed class SingleAssetsLoader : BaseAssetsLoader
{
    private IResourceRequestEvent? m_HandleLoad;
    private object? m_Par;
    private int m_EventType;
    private int m_LoadResID;
    private int m_Priority;
    private int m_MaxType;

    public void Load(int id, int eventType, object? par, IResourceRequestEvent? callBack, Type? type = null)
    {
        BreakLoading();
        m_HandleLoad = callBack;
        m_Par = par;
        m_LoadResID = id;
        m_EventType = eventType;
        IsLoading = true;
        ResourceManager.Instance.StartLoad(id, 0, this, par, type, m_Priority, loadType: 1, m_MaxType);
    }

    public void SetPriority(int priority) => m_Priority = priority;

    [ForScripts]
    public void SetPriority(RESOURCE_LOAD_PROORITY priority) => m_Priority = (int)priority;

    public void SetMaxType(RES_MAX_LOAD_TYPE type) => m_MaxType = (int)type;

    [ForScripts]
    public bool IsLoadingRes(int resID) => IsLoading && m_LoadResID == resID;

    public void BreakLoading()
    {
        if (!IsLoading)
            return;
        IsLoading = false;
        ResourceManager.Instance.RemoveLoadHandle(m_LoadResID, this);
        EngineObjectManager.Instance.StartDelay(m_LoadResID);
    }

    public override void Stop()
    {
        BreakLoading();
        (m_HandleLoad, m_Par) = (null, null);
    }

    public override void OnResourceLoaded(int eventType, object? res, int id, object? par)
    {
        // The listener may load the next one with this loader.
        var (listener, type, mark) = (m_HandleLoad, m_EventType, m_Par);
        IsDone = true;
        IsLoading = false;
        m_HandleLoad = null;
        m_Par = null;
        listener?.OnResourcePrepare(this, type, res is null ? 0 : id, mark);
        EngineObjectManager.Instance.StartDelay(id);
    }
}
