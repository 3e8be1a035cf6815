using Game.App;
using Utility;

namespace Com.Res;

/// <summary>
/// What is written down of an installation, piece by piece, for whoever puts files into place by hand. An update writes all of it at
/// once with its files; while one runs, nothing here writes. Each file is the old or the new one at any moment.
/// </summary>
public static partial class ResUpdateManager
{
    /// <summary>Makes the folders that updates go to.</summary>
    public static void CreateUpdateDirectory()
    {
        foreach (var folder in (string[])[AssetsPath.ASSET_BUNDLES, AssetsPath.CONFIG_RES, AssetsPath.RECORD])
            FileIO.CreateFolder(ResPackPath.SandboxRoot + folder);
    }

    /// <summary>Forgets what only the download of the rest needs.</summary>
    public static void ClearTailUpdateData()
    {
        State.TailPackList = [];
        Debug.Log("Clear cache data!");
    }
}
