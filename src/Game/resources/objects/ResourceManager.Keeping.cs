namespace Com.Res;

/// <summary>How a table wants a resource to be kept: 1 for ever, 2 until everything is cleared.</summary>
public sealed record ResData(int ResID, byte ResCacheType, int LoadPriority);

/// <summary>Knows how long each resource is to be kept.</summary>
public sealed partial class ResourceManager
{
    private readonly Dictionary<int, ResData> resourceData = [];

    public ResData? GetResData(int id) => resourceData.GetValueOrDefault(id);
}
