/*
 * Starts loads in two ways: StartLoad hands out a loader that the caller keeps and can recycle,
 * while StartLoadRes keeps it here under a number for StopLoad.
 */
namespace Com.Res;

public sealed partial class AssetsLoadManager
{
    private readonly Dictionary<int, SingleAssetsLoader> m_UsingLoader = [];
    private readonly Common.IDGenerator m_IDCreator = new();

    public void StartLoad(out SingleAssetsLoader loader, int assetsID, int eventType, object? par, IResourceRequestEvent OnFinish)
    {
        loader = CreatSingleLoader();
        loader.Load(assetsID, eventType, par, OnFinish);
    }

    public void StartLoad(int assetsID, int eventType, object? par, IResourceRequestEvent OnFinish) =>
        StartLoad(out _, assetsID, eventType, par, OnFinish);

    /// <summary>Loads, and gives a number by which the load can be stopped.</summary>
    public void StartLoadRes(out int loader_id, int assetsID, int eventType, object? par, IResourceRequestEvent OnFinish)
    {
        loader_id = m_IDCreator.GeneratIntID();
        var loader = new SingleAssetsLoader { UniqueID = loader_id };
        // Entered before Load, so that a listener answered during that call can already stop it by
        // number.
        m_UsingLoader.Add(loader_id, loader);
        loader.Load(assetsID, eventType, par, OnFinish);
    }

    public void StopLoad(int loaderID)
    {
        // A number that is unknown or already stopped does nothing.
        if (m_UsingLoader.Remove(loaderID, out var loader))
            loader.Stop();
    }
}
