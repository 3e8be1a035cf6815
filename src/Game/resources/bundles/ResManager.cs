using System.Collections;
using Com.Base;
using Game.App;

namespace Com.Res;

/// <summary>
/// Loads bundles of assets together with those that they need, each only once, and releases them when nobody needs them.
/// </summary>
public sealed partial class ResManager : BaseManager, IUpdate
{
    /// <summary>The answer of a load that cannot be withdrawn, because it is complete.</summary>
    public const int None = -1;

    private const int FilesPerFrame = 50;

    private readonly Dictionary<string, ResPackInfo> packs = [];
    private readonly Queue<ResPackInfo> loadingQueue = [];
    private readonly List<ResPackInfo> loadingList = [];
    private int lastKey;

    /// <summary>Answers which other bundles a bundle needs. While it is null, no bundle needs others.</summary>
    public Func<string, IReadOnlyList<string>>? GetAllDependencies { get; set; }

    /// <summary>Reads which bundles need others, if there is such a list, and calls back.</summary>
    public void Initialize(Action? onManifestInit)
    {
        ManifestConfig.Instance.LoadManifest();
        GetAllDependencies = ManifestConfig.Instance.GetAllDependencies;
        onManifestInit?.Invoke();
    }

    /// <summary>Asks for a bundle by the number that names it.</summary>
    /// <returns>The key by which the request can be withdrawn; -1 when no callback waits.</returns>
    public int StartLoad(string resourceKey, Action<ResPackInfo, object?>? onLoaded,
        object? state = null, Type? resourceType = null, string? resourcePath = null)
    {
        if (!packs.TryGetValue(resourceKey, out var pack))
            pack = LoadResAsyn(resourceKey, resourceKey, resourceType, resourcePath);
        else if (resourceType is not null)
            pack.ReadAs(resourceType);
        if (onLoaded is null)
            return None;
        if (pack.IsCompleted)
        {
            onLoaded(pack, state);
            return None;
        }

        lastKey++;
        pack.AddDelegate(lastKey, onLoaded, state);
        return lastKey;
    }

    public ResPackInfo? GetResPackInfo(string id) => packs.GetValueOrDefault(id);

    /// <summary>The asset of a bundle that was read.</summary>
    public object? GetLoadedObj(string id) => GetResPackInfo(id)?.Obj;

    /// <summary>A step of a routine that gives the asset of a bundle.</summary>
    public static IEnumerator WaitLoadAsset(ResPackInfo pack)
    {
        yield return pack.Obj;
    }

    public int StartLoad<T>(string path, Action<ResPackInfo, object?> onLoaded, object? state = null) =>
        StartLoadNewPath<T>(AssetsPath.GetPackPath<T>(path), onLoaded, state);

    /// <summary>Asks for an asset by its whole path. One that no bundle has is answered at once, without an object.</summary>
    public int StartLoadNewPath<T>(string newPath, Action<ResPackInfo, object?> onLoaded, object? state = null)
    {
        var id = AssetsPath.GetResId(newPath);
        if (AssetsConfig.Instance.GetPathById(id) is not null)
            return StartLoad(id, onLoaded, state, typeof(T), newPath);
        Debug.LogWarning($"AssetsList not contains path:{newPath}");
        onLoaded(new(resourceID: "", typeof(T), newPath), state);
        return None;
    }

    void IUpdate.Update()
    {
        Singletons.Find<ResourceManager>()?.Tick(GameTime.Delta);
        Singletons.Find<SceneObjectRequestManager>()?.Tick(GameTime.Delta);
        Singletons.Find<EngineObjectManager>()?.Tick(GameTime.Delta);
        for (var i = loadingList.Count - 1; i >= 0; i--)
        {
            if (i >= loadingList.Count || !IsLoadCompleted(loadingList[i]))
                continue;
            var pack = loadingList[i];
            loadingList.RemoveAt(i);
            pack.Complete();
        }

        for (var filesLeft = FilesPerFrame; filesLeft > 0 && loadingQueue.TryDequeue(out var pack); filesLeft--)
        {
            // The bundle may have been given up while it waited.
            if (packs.GetValueOrDefault(pack.ResId) != pack)
                continue;
            if (pack.LoadKey == Loader.None)
                pack.Read();
            loadingList.Add(pack);
        }
    }

    protected override void OnDestroy()
    {
        foreach (var pack in packs.Values)
            pack.Close();
        packs.Clear();
        base.OnDestroy();
    }

    /// <summary>Puts a bundle into the queue, behind those that it needs.</summary>
    private ResPackInfo LoadResAsyn(string id, string mainId, Type? type, string? path, string lastId = "")
    {
        path ??= AssetsConfig.Instance.GetPathById(id) ?? "";
        var pack = new ResPackInfo(id, type, path)
        {
            MainResID = mainId,
            LastResId = lastId,
            Dependencies = GetAllDependencies?.Invoke(id) ?? [],
        };
        packs.Add(id, pack);
        LoadDependencies(pack);
        loadingQueue.Enqueue(pack);
        return pack;
    }

    private void LoadDependencies(ResPackInfo pack)
    {
        foreach (var needed in pack.Dependencies)
            if (packs.TryGetValue(needed, out var dependency))
                dependency.Count++;
            else
                pack.LastResId = LoadResAsyn(needed, pack.ResId, type: null, path: null, pack.LastResId).ResId;
    }

    private bool IsLoadCompleted(ResPackInfo pack)
    {
        if (pack.AssetData is not null && IsRead(pack.LastResId))
            pack.OpenFetched();
        return pack.IsLoaded && pack.Dependencies.All(IsRead);
    }

    /// <summary>Whether a bundle was read. One that was given up counts too, as nobody waits for it any more.</summary>
    private bool IsRead(string id) => packs.GetValueOrDefault(id) is not { IsLoaded: false };
}
