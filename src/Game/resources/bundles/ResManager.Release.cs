using Game.App;

namespace Com.Res;

/// <summary>Releases bundles.</summary>
public sealed partial class ResManager
{
    /// <summary>The game constant that says whether bundles are released as soon as nobody uses them.</summary>
    private const int ReleaseAtOnceRow = 10011;

    /// <summary>
    /// Gives one use of a bundle back. Sounds are released at once; others stay for their next use, unless a game constant says
    /// otherwise.
    /// </summary>
    public void DeleteObject(string assetId)
    {
        if (GetLoadedObj(assetId) is SoundClip || GameConfig.GetValue<int>(ReleaseAtOnceRow) > 0)
            Release(assetId);
    }

    /// <summary>Forgets a bundle. Code that still holds it can go on using its content.</summary>
    public void RemoveLoadedResPackInfo(string id) => packs.Remove(id);

    /// <summary>Forgets a bundle that may still be loading.</summary>
    public void RemoveResLoadingAndLoadedList(ResPackInfo pack)
    {
        RemoveLoadedResPackInfo(pack.ResId);
        loadingList.Remove(pack);
    }

    /// <summary>Counts one user less. Without users the bundle is closed, and releases those that it needs.</summary>
    internal void Release(string assetId)
    {
        if (!packs.TryGetValue(assetId, out var pack))
            return;
        pack.Count--;
        if (pack.Count > 0)
            return;
        RemoveResLoadingAndLoadedList(pack);
        pack.Close();
        foreach (var needed in pack.Dependencies)
            Release(needed);
    }
}
