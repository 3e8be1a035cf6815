namespace Com.Res;

/// <summary>The requests of one kind. All that want the same resource share one load and one claim.</summary>
/// <param name="delay">Seconds for which a resource stays when its last request was given back.</param>
internal sealed class RequestDesk(float delay, Func<int, ResourceRequestController> make)
{
    private readonly Dictionary<int, ResourceRequestController> m_RequstController = [];
    private readonly Dictionary<int, int> m_RequestMap = [];
    private readonly Common.IDGenerator ids = new();

    public int GetRequest(int resource, RequestInstance request)
    {
        var id = ids.GeneratIntID();
        m_RequestMap.Add(id, resource);
        GetController(resource).GetRes(id, request);
        return id;
    }

    /// <summary>That of a resource, made when it is first asked for.</summary>
    public ResourceRequestController GetController(int id)
    {
        if (!m_RequstController.TryGetValue(id, out var controller))
            m_RequstController.Add(id, controller = make(id));
        return controller;
    }

    public void ReturnRequest(int id)
    {
        if (!m_RequestMap.Remove(id, out var resource) || !m_RequstController.TryGetValue(resource, out var controller) || !controller.RecycleRequest(id))
            return;
        m_RequstController.Remove(resource);
        controller.Clear(delay);
    }

    /// <summary>Drops requests without an answer.</summary>
    public void Clear(Func<RequestInstance, bool> isMeant)
    {
        foreach (var controller in m_RequstController.Values.ToArray())
            foreach (var id in controller.Find(isMeant))
                ReturnRequest(id);
    }
}
