/*
 * Holds file endings as compile-time constants, from which GetFileFormat picks one by the type of
 * an asset. The endings named DOT_ carry their leading dot, so they can be appended to a bare path
 * as they are. The compiler copies constants into the assemblies that use them, so those need
 * rebuilding after a change.
 */
namespace Game.App;

/// <summary>The endings by name.</summary>
public static partial class FileFormat
{
    // Of templates and of bundles
    public const string DOT_TEMPLATE = ".xml";
    public const string DOT_MANIFEST = ".manifest";
    public const string DOT_SCENE = ".scene";

    // Of pictures, models and sounds
    public const string MATERIAL = "mat";
    /// <summary>
    /// Has the dot that MATERIAL lacks, so the two are not interchangeable when a path is built.
    /// </summary>
    public const string DOT_MATERIAL = ".mat";
    public const string DOT_Texture = ".png";
    public const string DOT_EXR = ".exr";
    public const string DOT_SHADER = ".shader";
    public const string DOT_FONT = ".ttf";
    public const string DOT_ANIM = ".anim";
    public const string DOT_CONTROLLER = ".controller";
    public const string DOT_MOVIETEXTURE = ".mp4";
    public const string DOT_WAV = ".wav";
    public const string DOT_OGG = ".ogg";
    public const string DOT_AUDIOMIXER = ".mixer";

    // Of data
    public const string NULL_STR = "NULL";
    public const string DOT_TEXT = ".txt";
    public const string DOT_BYTES = ".bytes";
    public const string DOT_DAT = ".dat";
    public const string DOT_JSON = ".json";
    public const string DOT_ASSET = ".asset";
    public const string DOT_ASSETS = ".asset";

    // Of the application and its project
    public const string DOT_APK = ".apk";
    public const string DOT_IPA = ".ipa";
    public const string DOT_ZIP = ".zip";
    public const string DOT_META = ".meta";
    public const string DOT_SVN = ".svn";
}
