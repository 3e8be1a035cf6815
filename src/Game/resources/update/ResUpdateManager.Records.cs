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

    /// <summary>Notes where the versions of a complete update were written.</summary>
    internal static void LogSavedVersions()
    {
        Debug.Log("save server res version path : " + ResPackPath.SandboxRoot + AssetsPath.RES_VERSION);
        Debug.Log("save server app version path : " + ResPackPath.SandboxRoot + AssetsPath.APP_VERSION);
    }

    /// <summary>Forgets the list of bundles that only the download of the rest of the game needs.</summary>
    public static void ClearTailUpdateData()
    {
        State.TailPackList = [];
        Debug.Log("Clear cache data!");
    }
}
