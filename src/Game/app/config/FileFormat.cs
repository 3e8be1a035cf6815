/*
 * Maps a type argument to a file ending by exact comparison, so a subclass of a listed type gets
 * the logged fallback, .xml, rather than its parent's ending.
 */
using Engine.Ui;

namespace Game.App;

/// <summary>The endings that the files of assets have, by what the asset is.</summary>
public static partial class FileFormat
{
    public static string GetFileFormat<T>(string path)
    {
        var type = typeof(T);
        if (type == typeof(SceneObject))
            return DOT_TEMPLATE;
        if (type == typeof(SoundClip))
            return DOT_OGG;
        if (type == typeof(Sprite))
            return DOT_Texture;
        if (type == typeof(PaintMode))
            return DOT_MATERIAL;
        if (type == typeof(AudioMixer))
            return DOT_AUDIOMIXER;
        if (type == typeof(Qel.QelSpriteAtlas))
            return DOT_ASSET;
        // The path decides only here: "Game/Map/Tiled/1" gives .bytes, "Config/a" gives .txt. The
        // match is case-sensitive, and a null path throws.
        if (type == typeof(string) || type == typeof(byte[]))
            return path.Contains("Game/Map/Tiled") ? DOT_BYTES : DOT_TEXT;
        Debug.LogWarning($"need add Type:{type},path:{path}");
        return DOT_TEMPLATE;
    }
}
