using Game.Core;

namespace Com.Res;

/// <summary>One bundle with its users: loading, loaded, or closed when nobody uses it any more.</summary>
public sealed partial class ResPackInfo(string resourceID, Type? resourceType, string path)
{
    private readonly List<CallDelegate> waitingCallbacks = [];
    private AssetBundle? assetBundle;

    public string ResId => resourceID;

    /// <summary>The bundle for which it was loaded: itself, or one that needs it.</summary>
    public string MainResID { get; init; } = "";

    public string Name => System.IO.Path.GetFileNameWithoutExtension(path);

    /// <summary>The type as which the main asset is read; null for the type that fits its file.</summary>
    public Type? ResType { get; private set; } = resourceType;

    /// <summary>The main asset; for a scene object its <see cref="ITemplate"/>. Null until it is read, or when there is none.</summary>
    public object? Obj { get; private set; }

    /// <summary>Set once the file has been read, even if that has failed.</summary>
    public bool IsLoaded { get; private set; }

    /// <summary>Whether it holds scenes, not assets: it has no object.</summary>
    public bool IsStreamedSceneAssetBundle { get; private set; }

    /// <summary>Set once all bundles that this one needs have been read, too.</summary>
    public bool IsCompleted { get; private set; }

    /// <summary>The bundle that must be read before this one, when this one is fetched; empty when there is none.</summary>
    public string LastResId { get; internal set; } = "";

    /// <summary>
    /// The load that fetches it from its address, in place of reading its file; <see cref="Loader.None"/> when there is none.
    /// </summary>
    public long LoadKey { get; private set; } = Loader.None;

    /// <summary>The bytes that were fetched, until they are opened.</summary>
    internal byte[]? AssetData { get; private set; }

    /// <summary>How many users it has: those who asked for it, and the bundles that need it.</summary>
    internal int Count { get; set; } = 1;

    internal IReadOnlyList<string> Dependencies { get; init; } = [];

    internal void AddDelegate(int key, Action<ResPackInfo, object?> callBack, object? state) =>
        waitingCallbacks.Add(new(key, callBack, state));

    internal void Withdraw(int key) => waitingCallbacks.RemoveAll(waiting => waiting.Key == key);

    /// <summary>Reads the main asset as another type than before.</summary>
    internal void ReadAs(Type type)
    {
        if (ResType == type)
            return;
        ResType = type;
        if (assetBundle?.Load(type) is { } other)
            Obj = other;
    }

    internal void Read() => Open(() => AssetBundle.Find(resourceID) ?? throw new FileNotFoundException($"there is no bundle {resourceID}"));

    internal void OpenFetched()
    {
        Open(() => AssetBundle.Open(AssetData!));
        AssetData = null;
    }

    internal void Complete()
    {
        IsCompleted = true;
        foreach (var waiting in waitingCallbacks.TakeOut())
        {
            try
            {
                waiting.Callback(this, waiting.State);
            }
            catch (Exception e)
            {
                Guard.Report(waiting.Callback.Target, e);
            }
        }
    }

    /// <summary>Makes another object like the main one.</summary>
    internal SceneObject? MakeClone() => (Obj as ITemplate)?.Make(Name, active: true);

    internal void Close()
    {
        Obj = null;
        AssetData = null;
        assetBundle?.Dispose();
        assetBundle = null;
    }

    /// <summary>A callback that waits for the bundle.</summary>
    private sealed record CallDelegate(int Key, Action<ResPackInfo, object?> Callback, object? State);

    private void Open(Func<AssetBundle> open)
    {
        IsLoaded = true;
        try
        {
            assetBundle = open();
            IsStreamedSceneAssetBundle = assetBundle.IsStreamedSceneAssetBundle;
            if (IsStreamedSceneAssetBundle)
            {
                Debug.LogWarning($"IsStreamedSceneAssetBundle:{resourceID}");
                return;
            }

            Obj = assetBundle.Load(ResType);
            if (Obj is null)
                Debug.LogWarning($"Obj is null ID:{resourceID}");
        }
        catch (Exception e) when (e is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            Debug.LogWarning($"assetBundle is null:{path}: {e.Message}");
        }
    }
}
