using Engine;
using Engine.Ui;

namespace Game.App;

/// <summary>The endings that the files of assets have, by what the asset is.</summary>
public static class FileFormat
{
    private const string Template = ".xml";

    public static string GetFileFormat<T>(string path)
    {
        var type = typeof(T);
        if (type == typeof(SceneObject))
            return Template;
        if (type == typeof(SoundClip))
            return ".ogg";
        if (type == typeof(Sprite))
            return ".png";
        if (type == typeof(AudioMixer))
            return ".mixer";
        if (type == typeof(Qel.QelSpriteAtlas))
            return ".asset";
        if (type == typeof(string) || type == typeof(byte[]))
            return path.Contains("Game/Map/Tiled") ? ".bytes" : ".txt";
        Debug.LogWarning($"need add Type:{type},path:{path}");
        return Template;
    }
}
