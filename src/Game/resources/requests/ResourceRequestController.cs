using Engine.Ui;

namespace Com.Res;

/// <summary>All requests for one resource. It is loaded once for them, and freed when the last one is given back.</summary>
public class ResourceRequestController(int resourceID, Type? type = null, RES_MAX_LOAD_TYPE kind = RES_MAX_LOAD_TYPE.NORMAL)
    : IResourceRequestEvent
{
    private readonly Dictionary<int, RequestInstance> requests = [];
    private readonly List<int> unansweredIds = [];
    private SingleAssetsLoader? loader;
    private object? loadedObject;
    private int useID;

    [ForScripts]
    public int ResID => resourceID;

    [ForScripts]
    public int RequestCount => requests.Count;

    /// <summary>Adds a request. It is answered at once if the resource is loaded, and otherwise as soon as it is.</summary>
    public void GetRes(int id, RequestInstance request)
    {
        requests.Add(id, request);
        unansweredIds.Add(id);
        if (loadedObject is not null)
        {
            AnswerRequests();
            return;
        }

        if (loader is null)
        {
            loader = AssetsLoadManager.Instance.CreatSingleLoader();
            loader.SetMaxType(kind);
        }

        if (!loader.IsLoading)
            loader.Load(resourceID, eventType: 0, state: null, this, type);
    }

    /// <summary>Takes a request back. True when none is left.</summary>
    public bool RecycleRequest(int id)
    {
        unansweredIds.Remove(id);
        requests.Remove(id);
        return requests.Count == 0;
    }

    public int[] Find(Func<RequestInstance, bool> isWanted) =>
        [.. requests.Where(request => isWanted(request.Value)).Select(static request => request.Key)];

    public void Clear(float delay)
    {
        EngineObjectManager.Instance.ReturnEngineObject(ref useID, ref loadedObject, delay);
        AssetsLoadManager.Instance.Recycle(ref loader);
    }

    void IResourceRequestEvent.OnResourcePrepare(SingleAssetsLoader loader, int eventType, int id, object? state)
    {
        EngineObjectManager.Instance.ReturnEngineObject(ref useID);
        useID = EngineObjectManager.Instance.GetEngineObject(resourceID, out loadedObject);
        AnswerRequests();
    }

    private void AnswerRequests()
    {
        var resource = ResourceManager.Instance.GetLoadedInstance(resourceID);
        var waiting = unansweredIds.ToArray();
        unansweredIds.Clear();
        foreach (var id in waiting)
            if (requests.TryGetValue(id, out var request))
                Guard.Call(request, answered => answered.HandleRequest(resourceID, answered.Pick(resource, loadedObject)));
    }
}

/// <summary>All requests for pictures of one atlas.</summary>
public sealed class SpritRequestController(int resourceID) : ResourceRequestController(resourceID, typeof(Sprite), RES_MAX_LOAD_TYPE.UI);
