namespace Com.Res;

/// <summary>Hands a loaded resource to a function, with its number and the parameter of the request.</summary>
public sealed class ResourceLoadTempData(Action<object?, int, object?>? function) : IResourceLoadEvent
{
    public void OnResourceLoaded(int type, object? resource, int resourceID, object? state) =>
        function?.Invoke(resource, resourceID, state);
}

/// <summary>Hands the answer of a loader to a function: the number of the resource, 0 for none, and the parameter of the request.</summary>
public sealed class ResourceRequestTempData(Action<int, object?>? function) : IResourceRequestEvent
{
    public void OnResourcePrepare(SingleAssetsLoader loader, int type, int resourceID, object? state) =>
        function?.Invoke(resourceID, state);
}
