namespace Com.Res;

public sealed partial class ResourceInstance
{
    public int LoadType { get; internal set; }

    public bool IsAudioClip => ResObj is SoundClip;

    /// <summary>How many main resources need it.</summary>
    public int BeUsedCount => BeUsedRes.Count;

    /// <summary>The main thing in it, whatever type is asked for.</summary>
    public object? GetObj(Type? type) => ResObj;

    /// <summary>Takes a bundle that came by another way. While something is missing that it needs, the call has to be made again.</summary>
    public void LoadAssetsBundleFromServerCallBack(AssetBundle? bundle)
    {
        if (bundle is null)
            return;
        openBundle = bundle;
        State = STATE.LOADING;
        TickLoading(0);
    }

    /// <summary>Only the copy in the writable folder counts.</summary>
    public void SetLoadFromSandBox() => source = Source.SandBox;

    /// <summary>Only the packs that ship with the game count.</summary>
    public void SetLoadFromStreamPack() => source = Source.StreamPack;

    /// <summary>Only the packs that were loaded later count.</summary>
    public void SetLoadFromResourcePack() => source = Source.ResourcePack;

    /// <summary>It is not read here: somebody hands it to <see cref="LoadAssetsBundleFromServerCallBack"/>.</summary>
    public void SetLoadFromServer() => source = Source.Server;

    public void SetLoadFromStreamAssets() => source = Source.Newest;

    /// <summary>From which pack it comes is said by the others.</summary>
    public void SetLoadFromPack()
    {
    }
}
