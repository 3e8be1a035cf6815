namespace Com.Res;

/// <summary>A listener that is told when a loader has finished.</summary>
public interface IResourceRequestEvent
{
    /// <param name="resourceID">The loaded resource; 0 when there is none.</param>
    void OnResourcePrepare(SingleAssetsLoader loader, int type, int resourceID, object? state);
}

/// <summary>How urgent loads are. Higher numbers come first.</summary>
public enum RESOURCE_LOAD_PROORITY
{
    COMMON = 0,
    ANIMATION = 500,
    SPRIT = 800,
    SOUND = 1000,
}

/// <summary>Hands out loaders of single resources.</summary>
public sealed partial class AssetsLoadManager : Common.Singleton<AssetsLoadManager>
{
    /// <summary>A loader for many loads, one after the other; <see cref="Recycle"/> ends it.</summary>
    public SingleAssetsLoader CreatSingleLoader() => new();

    /// <summary>Takes a loader back, unless it is kept under a number of its own.</summary>
    public void Recycle(ref SingleAssetsLoader? loader)
    {
        if (loader is not { UniqueID: 0 })
            return;
        loader.Stop();
        loader = null;
    }
}
