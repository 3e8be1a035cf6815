using Engine.Ui;

namespace Com.Res;

/// <summary>All who want one resource: they share one load and one claim.</summary>
public class ResourceRequestController(int resID, Type? type = null, RES_MAX_LOAD_TYPE kind = RES_MAX_LOAD_TYPE.NORMAL)
    : IResourceRequestEvent
{
    private readonly Dictionary<int, RequestInstance> request = [];
    private readonly List<int> unHandledRequest = [];
    private SingleAssetsLoader? loader;
    private object? res;
    private int useID;

    [ForScripts]
    public int ResID => resID;

    [ForScripts]
    public int RequestCount => request.Count;

    public void GetRes(int id, RequestInstance request)
    {
        this.request.Add(id, request);
        unHandledRequest.Add(id);
        if (res is not null)
        {
            HandleRequest();
            return;
        }

        if (loader is null)
        {
            loader = AssetsLoadManager.Instance.CreatSingleLoader();
            loader.SetMaxType(kind);
        }

        if (!loader.IsLoading)
            loader.Load(resID, 0, null, this, type);
    }

    /// <summary>Takes a request back. True when none is left.</summary>
    public bool RecycleRequest(int id)
    {
        unHandledRequest.Remove(id);
        request.Remove(id);
        return request.Count == 0;
    }

    public int[] Find(Func<RequestInstance, bool> isWanted) =>
        [.. request.Where(request => isWanted(request.Value)).Select(static request => request.Key)];

    public void Clear(float delay)
    {
        EngineObjectManager.Instance.ReturnEngineObject(ref useID, ref res, delay);
        AssetsLoadManager.Instance.Recycle(ref loader);
    }

    void IResourceRequestEvent.OnResourcePrepare(SingleAssetsLoader loader, int eventType, int id, object? par)
    {
        EngineObjectManager.Instance.ReturnEngineObject(ref useID);
        useID = EngineObjectManager.Instance.GetEngineObject(resID, out res);
        HandleRequest();
    }

    private void HandleRequest()
    {
        var resource = ResourceManager.Instance.GetLoadedInstance(resID);
        var waiting = unHandledRequest.ToArray();
        unHandledRequest.Clear();
        foreach (var id in waiting)
            if (this.request.TryGetValue(id, out var request))
                request.HandleRequest(resID, request.Pick(resource, res));
    }
}

/// <summary>All who want pictures of one atlas.</summary>
public sealed class SpritRequestController(int resID) : ResourceRequestController(resID, typeof(Sprite), RES_MAX_LOAD_TYPE.UI);
