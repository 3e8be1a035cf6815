using Game.App;

namespace Com.Res;

/// <summary>Copies of objects from bundles, and the end of bundles.</summary>
public sealed partial class ResManager
{
    /// <summary>The game constant that lets bundles go as soon as nobody uses them.</summary>
    private const int LetGo = 10011;

    /// <summary>
    /// One user less. Sounds are let go at once; the rest stays for its next use, unless the game constants say otherwise.
    /// </summary>
    public void DeleteObject(string assetId)
    {
        if (GetLoadedObj(assetId) is SoundClip || GameConfig.GetValue<int>(LetGo) > 0)
            Release(assetId);
    }

    /// <summary>Forgets a bundle; whoever holds it keeps what is in it.</summary>
    public void RemoveLoadedResPackInfo(string id) => packs.Remove(id);

    /// <summary>Forgets a bundle that may still be loading.</summary>
    public void RemoveResLoadingAndLoadedList(ResPackInfo info)
    {
        RemoveLoadedResPackInfo(info.ResId);
        loadingList.Remove(info);
    }

    /// <summary>What nobody uses any more goes, and so does what only it needed.</summary>
    private void Release(string assetId)
    {
        if (!packs.TryGetValue(assetId, out var info) || --info.Count > 0)
            return;
        RemoveResLoadingAndLoadedList(info);
        info.Close();
        foreach (var needed in info.Dependencies)
            Release(needed);
    }
}
