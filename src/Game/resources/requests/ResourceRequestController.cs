using Engine.Ui;

namespace Com.Res;

/// <summary>All who want one resource: they share one load and one claim.</summary>
public class ResourceRequestController(int resID, Type? type = null, RES_MAX_LOAD_TYPE kind = RES_MAX_LOAD_TYPE.NORMAL) : IResourceRequestEvent
{
    private readonly Dictionary<int, RequestInstance> m_Request = [];
    private readonly List<int> m_UnHandledRequest = [];
    private SingleAssetsLoader? m_Loader;
    private object? m_Res;
    private int m_UseID;

    [ForScripts]
    public int ResID => resID;

    [ForScripts]
    public int RequestCount => m_Request.Count;

    public void GetRes(int id, RequestInstance request)
    {
        m_Request.Add(id, request);
        m_UnHandledRequest.Add(id);
        if (m_Res is not null)
        {
            HandleRequest();
            return;
        }

        if (m_Loader is null)
            (m_Loader = AssetsLoadManager.Instance.CreatSingleLoader()).SetMaxType(kind);
        if (!m_Loader.IsLoading)
            m_Loader.Load(resID, 0, null, this, type);
    }

    /// <summary>True when nobody is left.</summary>
    public bool RecycleRequest(int id)
    {
        m_UnHandledRequest.Remove(id);
        m_Request.Remove(id);
        return m_Request.Count == 0;
    }

    public int[] Find(Func<RequestInstance, bool> isMeant) => [.. m_Request.Where(request => isMeant(request.Value)).Select(static request => request.Key)];

    public void Clear(float delay)
    {
        EngineObjectManager.Instance.ReturnEngineObject(ref m_UseID, ref m_Res, delay);
        AssetsLoadManager.Instance.Recycle(ref m_Loader);
    }

    void IResourceRequestEvent.OnResourcePrepare(SingleAssetsLoader loader, int eventType, int id, object? par)
    {
        EngineObjectManager.Instance.ReturnEngineObject(ref m_UseID);
        m_UseID = EngineObjectManager.Instance.GetEngineObject(resID, out m_Res);
        HandleRequest();
    }

    private void HandleRequest()
    {
        var resource = ResourceManager.Instance.GetLoadedInstance(resID);
        var waiting = m_UnHandledRequest.ToArray();
        m_UnHandledRequest.Clear();
        foreach (var id in waiting)
            if (m_Request.TryGetValue(id, out var request))
                request.HandleRequest(resID, request.Pick(resource, m_Res));
    }
}

/// <summary>All who want pictures of one atlas.</summary>
public sealed class SpritRequestController(int resID) : ResourceRequestController(resID, typeof(Sprite), RES_MAX_LOAD_TYPE.UI);
