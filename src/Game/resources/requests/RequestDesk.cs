namespace Com.Res;

/// <summary>The requests of one kind. Requests for the same resource share one load and one claim.</summary>
/// <param name="delay">Seconds for which a resource stays when its last request was given back.</param>
internal sealed class RequestDesk(float delay, Func<int, ResourceRequestController> createController)
{
    private readonly Dictionary<int, ResourceRequestController> controllers = [];
    private readonly Dictionary<int, int> resources = [];
    private readonly Common.IDGenerator ids = new();

    public int GetRequest(int resource, RequestInstance request)
    {
        var id = ids.GeneratIntID();
        resources.Add(id, resource);
        GetController(resource).GetRes(id, request);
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
        if (!resources.Remove(id, out var resource) || !controllers.TryGetValue(resource, out var controller))
            return;
        if (!controller.RecycleRequest(id))
            return;
        controllers.Remove(resource);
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
