using Com.Res;
using Game.Core;
using Utility;

namespace Game.App;

/// <summary>Where a data file or a bundle is read from: the newest copy that is installed, else what ships with the client.</summary>
public static partial class AssetsPath
{
    /// <summary>The key of enciphered packs.</summary>
    [ForScripts]
    public static string ENCRYPT_KEY => BuildKeys.Get("RESOURCE_KEY");

    /// <summary>The whole path of an asset, by which its bundle is named.</summary>
    public static string GetPackPath<T>(string path) => $"Assets/Resources/{path}{FileFormat.GetFileFormat<T>(path)}";

    public static string GetDataPackPath(string path) => ResPackPath.Instance.GetDataUpdatePath(path);

    public static string GetResPackPath(string path) => ResPackPath.Instance.GetResUpdatePath(path);

    [ForScripts]
    public static bool IsEncryptPath(string url) =>
        GameConfig.IsEncryptPack && GameConfig.ResMod == RESOURCE_MOD.MOBILE_PACK && url.Contains(streamingAssetsPath);

    [ForScripts]
    public static string DecryptionString(string valueDense) => GameCrypto.AESDecrypt(valueDense, ENCRYPT_KEY, ENCRYPT_KEY);
}
