namespace Com.Res;

/// <summary>The requests of one kind. Requests for the same resource share one load and one claim.</summary>
/// <param name="delay">Seconds for which a resource stays when its last request was given back.</param>
internal sealed class RequestDesk(float delay, Func<int, ResourceRequestController> createController)
{
    private readonly Dictionary<int, ResourceRequestController> controllers = [];
    private readonly Dictionary<int, int> resourceByRequest = [];
    private readonly Common.IDGenerator ids = new();

    public int GetRequest(int resourceId, RequestInstance request)
    {
        var id = ids.GeneratIntID();
        resourceByRequest.Add(id, resourceId);
        GetController(resourceId).GetRes(id, request);
        return id;
    }

    /// <summary>The controller of a resource, made when it is first asked for.</summary>
    public ResourceRequestController GetController(int id)
    {
        if (controllers.TryGetValue(id, out var existing))
            return existing;
        var controller = createController(id);
        controllers.Add(id, controller);
        return controller;
    }

    public void ReturnRequest(int id)
    {
        if (!resourceByRequest.Remove(id, out var resourceId) || !controllers.TryGetValue(resourceId, out var controller))
            return;
        if (!controller.RecycleRequest(id))
            return;
        controllers.Remove(resourceId);
        controller.Clear(delay);
    }

    /// <summary>Gives back all requests that match. Those that were not answered yet get no answer.</summary>
    public void Clear(Func<RequestInstance, bool> isMatch)
    {
        foreach (var controller in controllers.Values.ToArray())
            foreach (var id in controller.Find(isMatch))
                ReturnRequest(id);
    }
}
