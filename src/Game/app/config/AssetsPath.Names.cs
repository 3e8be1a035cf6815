/*
 * Holds the fixed pieces that paths to folders and files are joined from. The names in the first
 * two groups end in a slash, so the next piece can be added with a plain +, as LOG_PATH does with
 * RootPath + LOG + EXPORT_lOG. File names begin with no slash, and TABLE is the one value that
 * does. All are compile-time constants, so another assembly that uses one keeps the old text until
 * it is compiled again.
 */
namespace Game.App;

/// <summary>Names of folders and files.</summary>
public static partial class AssetsPath
{
    // Folders of the project that the game is built from
    public const string ASSETS = "Assets/";
    public const string BUILDS = "Builds/";
    public const string SRC = "_SRC/";
    public const string ART = "Art/";
    public const string FONT = "Fonts/";
    public const string SHADER = "Shaders/";
    public const string RESOURCES = "Resources/";
    public const string STANDARD_ASSETS = "Standard Assets/";
    public const string SKY_BOXES = "Skyboxes/";
    public const string STREAMING_ASSETS = "StreamingAssets/";
    public const string SCENES = "Scenes/";
    public const string RES = "Res/";
    public const string SCRIPT = "Script/";
    public const string CREATE_PATCH = "CreatePatch/";
    /// <summary>
    /// LOG_PATH puts this between RootPath and EXPORT_lOG: with the content in /opt/game/content,
    /// the log is at /opt/game/Log/ExportLog.ini.
    /// </summary>
    public const string LOG = "Log/";

    // Folders of resources
    public const string ASSET_BUNDLES = "AssetBundles/";
    public const string TAIL_RESOURCE = "TailResource/";
    public const string TOTAL_RESOURCE = "TotalResource/";
    /// <summary>
    /// The value is spelled Spilt, unlike the constant's name; a folder or a list that must match
    /// it needs the spelling of the value.
    /// </summary>
    public const string SPLIT_RESOURCE = "SpiltResource/";
    public const string CHECK_RESOURCE = "CheckResource/";
    public const string PATCH_RESOURCE = "PatchResource/";
    public const string NEW_PATCH_PACK = "NewPathchPack/";
    /// <summary>
    /// PlatformPath takes this value, slash included. CTargetPlat spells the same folder by itself,
    /// without the slash, so a change here does not reach it.
    /// </summary>
    public const string ANDROID = "Android/";
    public const string IOS = "iOS/";
    public const string RECORD = "Record/";
    public const string OBB = "obb/";
    public const string CONFIG = "Config/";
    public const string CONFIG_RES = "ConfigRes/";
    /// <summary>
    /// The PATCH property writes its own "Patch/" before the platform's id and does not read this,
    /// so both must change together.
    /// </summary>
    public const string PATCH_PATH = "Patch/";
    public const string RUN_PACK_RECORD = "RunPackRecord/";
    public const string DEFAULT_RESOURCE = "DefaultResource/";
    public const string LOAD_RESOURCE = "LoadResource/";
    public const string BACK_UP = "BackUp/";

    // Lists of packs
    public const string STREAM_PACK = "StreamPack";
    public const string STREAM_PACK_INFO = "StreamPackInfo.txt";
    public const string LOAD_RESOURCE_LIST = "LoadResourceList.txt";
    public const string PRIORITY_PACK_LIST = "PriorityPackList.txt";
    public const string TAIL_PRIORITY_LOAD_LIST = "TailPriorityLoadList.txt";
    public const string DEFAULT_AB = "DefaultAssetsBundle.txt";
    public const string DEFAULT_DATA = "DefaultData.txt";
    /// <summary>
    /// Has no extension, unlike the list of checksums below, so whoever needs a file name with one
    /// must add it.
    /// </summary>
    public const string ASSETS_BUNDLE_LIST = "AssetsBundleList";
    public const string ASSETS_BUNDLE_MD5 = "AssetsBundleMd5.txt";
    public const string SPLIT_TAIL_PACK_RECORD = "SplitTailPackRecord.txt";
    public const string PATCH_RECORD = "PatchRecord.txt";
    public const string TOTAL_PACK_LIST = "TotalPackList.txt";
    public const string FIRST_PACK_LIST = "FirstPackList.txt";
    public const string SUB_PACK_LIST = "SubPackList.txt";
    public const string TAIL_PACK_LIST = "TailPackList.txt";
    public const string TAIL_PACK_QUEST = "TailPackQuest.txt";

    // Versions and configuration
    public const string APP_VERSION = "AppVersion.txt";
    public const string RES_VERSION = "ResVersion.txt";
    public const string OBB_VERSION = "ObbVersion.txt";
    public const string PLATFORM_TXT = "Platform.txt";
    public const string PACK_TYPE = "PackType.txt";
    public const string UPDATE_RES_URL = "UpdateResUrl.txt";
    public const string GAME_CONFIG = "GameConfig.txt";
    public const string LOAD_INFO = "LoadInfo.txt";
    public const string EXPORT_lOG = "ExportLog.ini";
    /// <summary>
    /// Begins with a slash and ends without one, the reverse of the folders above: added to a root
    /// that already ends in a slash, it gives two in a row.
    /// </summary>
    public const string TABLE = "/Config/Resource";
    public const string ASSET_CONFIG = "AssetsList.json";
    public const string RES_MANIFEST = "ResManifest.json";
    public const string DATA_MANIFEST = "DataManifest.json";
    public const string SPRITE_MANIFEST = "SpriteManifest.dat";

    // Texts built into the application
    public const string PLATFORM_PATH = "Config/Platform";
    /// <summary>
    /// Already holds the Config folder and has no extension, so putting CONFIG before it would name
    /// that folder twice.
    /// </summary>
    public const string PACK_TYPE_PATH = "Config/PackType";
    public const string PACK_ENCRYPT_PATH = "Config/IsEncrypt";
    public const string PACK_GAME_CONFIG = "Config/GameConfig";

    // Pictures and films
    public const string LOGO_VIDEO = "LOGO.mp4";
    public const string GAME_LOGO = "Logo.png";
    public const string GAME_TITLE = "title.png";
    public const string SPLASH = "Splash.png";
    public const string CAMERA_CANVAS = "Camera/Canvas";
    public const string CAMERA_3DCANVAS = "Camera/3DCanvas";
    public const string MAIN_CAMERA = "Camera/Camera";

    // Code patch
    public const string AssemblysSuffiix = ".patch.bytes";
}
