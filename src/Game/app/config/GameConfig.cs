using Com.Config;
using Com.Define;

namespace Game.App;

/// <summary>How the resources of this build were packed.</summary>
public enum PACK_MOD
{
    EMPTY_PACK = 0,
    FIRST_PACK = 1,
    TOTAL_PACK = 2,
}

/// <summary>Where resources come from.</summary>
public enum RESOURCE_MOD
{
    LOCAL_RES = 0,
    LOCAL_PACK = 1,
    SERVER_PACK = 2,
    MOBILE_PACK = 3,
    NUM = 4,
}

/// <summary>What this build of the client is, and the gameplay constants of table Config_config.</summary>
public static partial class GameConfig
{
    /// <summary>The chapter that opens the first stage for heroes.</summary>
    public const int HeroModeStage = 10;

    public const int HPItemCount = 4;

    private static BuildState State => Singletons.Get<BuildState>();

    /// <summary>The id of the publisher's platform, a number as text.</summary>
    public static string PLATFORM_ID { get => State.PlatformId; set => State.PlatformId = value; }

    /// <summary>The platform id that the application was packaged with.</summary>
    public static string OrgPLATFORM_ID => State.PackagedPlatformId;

    public static PACK_MOD PackMod { get => State.PackMod; set => State.PackMod = value; }

    /// <summary>Every build ships its packs inside the application and installs them at the first start.</summary>
    public static RESOURCE_MOD ResMod => RESOURCE_MOD.MOBILE_PACK;

    public static bool IsPack => ResMod != RESOURCE_MOD.LOCAL_RES;

    /// <summary>Whether packs are enciphered; no build does it.</summary>
    public static bool IsEncryptPack => false;

    public static int GetPlatfromID() => int.TryParse(PLATFORM_ID, out var id) ? id : 0;

    /// <summary>Reads the packaged configuration. Called once at each start, by the splash panel.</summary>
    public static void Init()
    {
        LoadPlatform();
        LoadGameConfig();
        Debug.Log($"Platform:{PLATFORM_ID}");
        Debug.Log($"ResType:{ResMod}");
        Debug.Log($"EncryptType:{IsEncryptPack}");
        Debug.Log($"BundleIdentifier:{GameConst.BundleIdentifier}");
    }

    private static void LoadPlatform()
    {
        Debug.Log($"LoadPlatform1:  {PLATFORM_ID}");
        if (PackagedText.Read(AssetsPath.PLATFORM_PATH)?.Trim() is not { Length: > 0 } id)
            return;
        State.PackagedPlatformId = id;
        PLATFORM_ID = id;
        Debug.Log($"LoadPlatform2:  {id}");
    }

    private static void LoadGameConfig()
    {
        if (PackagedText.Read(AssetsPath.PACK_GAME_CONFIG)?.Trim() is { Length: > 0 } text)
            ServerConfig.SetGameConfig(text);
    }
}

/// <summary>The values behind <see cref="GameConfig"/>.</summary>
internal sealed partial class BuildState
{
    public string PlatformId = "0";
    public string PackagedPlatformId = "0";
    public PACK_MOD PackMod = PACK_MOD.TOTAL_PACK;
}
