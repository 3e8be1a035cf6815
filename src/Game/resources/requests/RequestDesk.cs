namespace Com.Res;

/// <summary>The requests of one kind. All that want the same resource share one load and one claim.</summary>
/// <param name="delay">Seconds for which a resource stays when its last request was given back.</param>
internal sealed class RequestDesk(float delay, Func<int, ResourceRequestController> make)
{
    private readonly Dictionary<int, ResourceRequestController> requestController = [];
    private readonly Dictionary<int, int> requestMap = [];
    private readonly Common.IDGenerator ids = new();

    public int GetRequest(int resource, RequestInstance request)
    {
        var id = ids.GeneratIntID();
        requestMap.Add(id, resource);
        GetController(resource).GetRes(id, request);
        return id;
    }

    /// <summary>The controller of a resource, made when it is first asked for.</summary>
    public ResourceRequestController GetController(int id)
    {
        if (!requestController.TryGetValue(id, out var controller))
            requestController.Add(id, controller = make(id));
        return controller;
    }

    public void ReturnRequest(int id)
    {
        if (!requestMap.Remove(id, out var resource) || !requestController.TryGetValue(resource, out var controller))
            return;
        if (!controller.RecycleRequest(id))
            return;
        requestController.Remove(resource);
        controller.Clear(delay);
    }

    /// <summary>Drops requests without an answer.</summary>
    public void Clear(Func<RequestInstance, bool> isWanted)
    {
        foreach (var controller in requestController.Values.ToArray())
            foreach (var id in controller.Find(isWanted))
                ReturnRequest(id);
    }
}
