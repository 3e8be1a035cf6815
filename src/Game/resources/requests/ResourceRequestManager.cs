namespace Com.Res;

/// <summary>Hands out the objects of resources. Each request is to be given back when its object is no longer needed.</summary>
public sealed partial class ResourceRequestManager : Common.Singleton<ResourceRequestManager>
{
    private readonly RequestDesk desk = new(delay: 20, static id => new(id));
}

/// <summary>Hands out pictures by their number. Those of one atlas share its resource.</summary>
public sealed partial class SpritRequestManager : Common.Singleton<SpritRequestManager>
{
    private readonly RequestDesk desk = new(delay: 5, static id => new SpritRequestController(id));
}
