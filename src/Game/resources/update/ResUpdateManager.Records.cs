using Game.App;
using Utility;

namespace Com.Res;

/// <summary>The folders and lists that updates work with.</summary>
public static partial class ResUpdateManager
{
    /// <summary>Makes the folders that updates go to.</summary>
    public static void CreateUpdateDirectory()
    {
        foreach (var folder in (string[])[AssetsPath.ASSET_BUNDLES, AssetsPath.CONFIG_RES, AssetsPath.RECORD])
            FileIO.CreateFolder(ResPackPath.SandboxRoot + folder);
    }

    /// <summary>Forgets the list of bundles that only the download of the rest of the game needs.</summary>
    public static void ClearTailUpdateData()
    {
        State.TailPackList = [];
        Debug.Log("Clear cache data!");
    }
}
