namespace Com.Res;

/// <summary>Hands out the objects of resources. Each request is to be given back when its object is no longer needed.</summary>
[ForScripts]
public sealed class ResourceRequestManager : Common.Singleton<ResourceRequestManager>
{
    private readonly RequestDesk desk = new(delay: 20, static id => new(id));

    public int GetRequest(int resourceId, OnGetResource? onLoaded, object? state = null) =>
        desk.GetRequest(resourceId, new() { HandleFunc = onLoaded, Par = state });

    public int GetRequest(int resourceId, IResourceRequestObject requester, int type, object? state) =>
        desk.GetRequest(resourceId, new() { HandleObject = requester, RequestType = type, Par = state });

    public ResourceRequestController GetController(int id) => desk.GetController(id);

    public void ReturnRequest(int id) => desk.ReturnRequest(id);

    public void ReturnRequest(ref int id)
    {
        desk.ReturnRequest(id);
        id = 0;
    }

    public void ClearAllRequest() => desk.Clear(static _ => true);
}
