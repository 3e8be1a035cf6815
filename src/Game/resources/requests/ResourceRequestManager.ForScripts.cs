/*
 * Passes requests for resources to the desk, where those for the same resource share one load. The
 * number returned by GetRequest is what ReturnRequest takes later.
 */
namespace Com.Res;

public sealed partial class ResourceRequestManager
{
    public int GetRequest(int res, OnGetResource? requestFunc, object? par = null) => desk.GetRequest(res, new() { HandleFunc = requestFunc, Par = par });

    public int GetRequest(int res, IResourceRequestObject requestObj, int type, object? par) =>
        desk.GetRequest(res, new() { HandleObject = requestObj, RequestType = type, Par = par });

    public ResourceRequestController GetController(int id) => desk.GetController(id);

    public void ReturnRequest(int id) => desk.ReturnRequest(id);

    public void ReturnRequest(ref int id)
    {
        // Clearing the variable afterwards keeps the caller from holding a returned number.
        desk.ReturnRequest(id);
        id = 0;
    }

    public void ClearAllRequest() => desk.Clear(static _ => true);
}
