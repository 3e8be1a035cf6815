using Com.Config;
using Com.Define;
using Game.Services;
using LuaInterfaces;
using Utility;

namespace Game.App;

public static partial class AssetsPath
{
    /// <summary>The folder that the application lies in.</summary>
    public static string RootPath => Path.GetDirectoryName(Singletons.Get<ContentFolder>().Root) + "/";

    public static string PACK => $"Pack{GameConfig.PLATFORM_ID}/";

    public static string PATCH => $"Patch/{GameConfig.PLATFORM_ID}/";

    public static string LOG_PATH => RootPath + LOG + EXPORT_lOG;

    public static string PACK_RESOURCE => $"PackResource/{GameConfig.PLATFORM_ID}/";

    /// <summary>The name of a file in enciphered packages; there are none, so it stays as it is.</summary>
    public static string GetNewPath(string filePath)
    {
        if (!GameConfig.IsEncryptPack)
            return filePath;
        var stem = Path.GetFileNameWithoutExtension(filePath);
        if (stem.Length == 0)
            stem = Path.GetFileName(Path.GetDirectoryName(filePath)) ?? "";
        if (stem.Length > 0)
            return filePath.Replace(stem, GetResId($"{GameConfig.PLATFORM_ID}_{stem}"));
        Debug.LogWarning("fileName is empty:" + filePath);
        return filePath;
    }

    /// <summary>The moment in a form such as "yyyyMMdd".</summary>
    public static string GetTimePath(string format) => Singletons.Get<Device>().Time.GetLocalNow().ToString(format);

    public static string GetNetInfo() => Sdk.SdkManager.Instance.GetGetNetInfo() ?? "";

    public static string EncryptionString(string _input) => GameCrypto.AESEncrypt(_input, ENCRYPT_KEY, ENCRYPT_KEY);

    public static byte[] EncryptionAssetBundle(byte[] data) => GameCrypto.AESEncrypt(data, ENCRYPT_KEY, ENCRYPT_KEY);

    public static byte[] DecryptionAssetBundle(byte[] data) => GameCrypto.AESDecrypt(data, ENCRYPT_KEY, ENCRYPT_KEY);

    /// <summary>As <see cref="MainUrl"/>, with the moment, which keeps old answers out.</summary>
    public static string MainUrlDate => GroupUrl($"date={GetTimePath("yyyymmddhhmmss")}&p=I&c=Server&a=getGroup");

    /// <summary>Reports that this device has the game.</summary>
    public static string StatisticsUrl => BuildUrl(ServerConfig.MAIN_URL, "&p=I&c=Device&a=judgeDevice",
        [.. DeviceFields, ("pi", Platform), ("code", GetDeviceUniqueID()), ("acc", AccountInterface.GetUserName())]);

    /// <summary>Reports that the game was started today.</summary>
    public static string StatisticsDailyUrl => BuildUrl(ServerConfig.MAIN_URL, "&p=I&c=Device&a=everyday", DeviceFields);

    /// <summary>Asks which resources there are for this platform.</summary>
    public static string UpdateResUrl =>
        BuildUrl(ServerConfig.MAIN_URL, "p=I&c=Resource&a=judgeResource",
            ("gi", GameConfig.PLATFORM_ID), ("pack", GameConst.BundleIdentifier));

    /// <summary>Asks which version of the application is the newest.</summary>
    public static string GroupVersionUrl => BuildUrl(ServerConfig.MAIN_URL, "p=I&c=Server&a=getGroupVersion",
        ("gi", GameConfig.PLATFORM_ID), ("type", "0"), ("pi", Platform),
        ("lang", LanguageManager.Instance.GetLanguageString()), ("pack", GameConst.BundleIdentifier));
}
