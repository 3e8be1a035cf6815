using Com.Config;
using Common;
using Game.App;
using Game.Core;

namespace Com.Res;

/// <summary>
/// Fetches web addresses and local files. Several callers that ask for the same address share one request. Nothing is tried again:
/// all callers are called back, and see from the request's error whether it has worked.
/// </summary>
public sealed class Loader : SingletonComponent<Loader>, IUpdate
{
    /// <summary>The key that stands for no load.</summary>
    public const long None = -1;

    private readonly List<LoaderInfo> loadingList = [];
    private LoaderInfo? finishing;
    private int lastId;

    /// <summary>Starts a load, or joins one of the same address. The request is disposed of after the last callback.</summary>
    /// <param name="downloadHandler">
    /// Takes the content of a successful answer before anybody is called back. That of who joins later does not count.
    /// </param>
    /// <param name="timeout">Seconds; -1 for the usual time.</param>
    /// <returns>The key by which <see cref="RemoveStartLoad"/> withdraws the caller.</returns>
    public long StartLoad(string url, Action<object?, WebRequest> callBack,
        object? state = null, Action<byte[]>? downloadHandler = null, int timeout = -1)
    {
        url = AssetsPath.MergeUrl(url);
        // Who tries again when he hears of a failure needs another request, or he would hear of the same failure for ever.
        var load = loadingList.Find(loading => loading.Request.Url == url && !(loading == finishing && loading.Request.Error.Length > 0));
        if (load is null)
        {
            var limit = TimeSpan.FromSeconds(timeout < 0 ? ServerConfig.HttpRequestTimeout : timeout);
            lastId++;
            load = new(lastId, new(url, limit), downloadHandler);
            loadingList.Add(load);
        }

        lastId++;
        load.DelegateList.Add(new(lastId, callBack, state));
        return ((long)lastId << 32) | (uint)load.Id;
    }

    /// <summary>Withdraws one caller, and the request when nobody else waits for it.</summary>
    public void RemoveStartLoad(long loadKey)
    {
        // A key holds both numbers, as StartLoad has put them together.
        var requestId = (int)loadKey;
        var callerId = (int)(loadKey >> 32);
        var load = loadKey == None ? null : loadingList.Find(loading => loading.Id == requestId);
        if (load is null)
            return;
        var withdrawn = load.DelegateList.RemoveAll(caller => caller.Id == callerId);
        if (withdrawn == 0 || load.DelegateList.Count > 0 || load == finishing)
            return;
        loadingList.Remove(load);
        load.Request.Dispose();
    }

    /// <summary>Disposes of a request that was successful, with its content.</summary>
    [ForScripts]
    public void UnLoadAssetBundle(WebRequest? request)
    {
        if (request is { IsDone: true, Error: "" })
            request.Dispose();
    }

    void IUpdate.Update()
    {
        // Every second frame is enough for loads.
        if (GameTime.FrameCount % 2 == 0)
            return;
        for (var i = loadingList.Count - 1; i >= 0; i--)
        {
            // A callback may have withdrawn others.
            if (i >= loadingList.Count)
                continue;
            var load = loadingList[i];
            if (load.Request.IsDone && Singletons.Get<Loads>().IsHeldBack?.Invoke(load.Request.Url) != true)
                Finish(load);
        }
    }

    protected override void OnDestroy()
    {
        foreach (var load in loadingList)
            load.Request.Dispose();
        loadingList.Clear();
        base.OnDestroy();
    }

    private void Finish(LoaderInfo load)
    {
        finishing = load;
        if (load.Request.Error.Length == 0)
            Guard.Call(load, static finished => finished.DownloadHandler?.Invoke(finished.Request.Bytes));
        foreach (var caller in load.DelegateList.TakeOut())
            caller.Call(load.Request);
        finishing = null;
        loadingList.Remove(load);
        load.Request.Dispose();
    }

    private sealed record LoaderInfo(int Id, WebRequest Request, Action<byte[]>? DownloadHandler)
    {
        public List<LoaderDelegate> DelegateList { get; } = [];
    }

    private sealed record LoaderDelegate(int Id, Action<object?, WebRequest> CallBack, object? State)
    {
        public void Call(WebRequest request)
        {
            try
            {
                CallBack(State, request);
            }
            catch (Exception e)
            {
                Guard.Report(CallBack.Target, e);
            }
        }
    }
}
