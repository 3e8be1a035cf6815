using Engine.Ui;
using Game.Battle;
using Qel;

namespace Game.Services;

/// <summary>Single pictures, and how they are painted.</summary>
public static partial class ResourceManager
{
    /// <summary>Hands over the pictures of an atlas; its key is "Atlas/" and its name.</summary>
    public static void GetAtlas(string key, Action<QelSpriteAtlas> callback) => callback(new(Path.GetFileName(key)));

    /// <summary>A picture by its path.</summary>
    public static void LoadSprite(string path, Action<Sprite?> callback) => Load(path, callback);

    /// <summary>The same for one that is laid on something.</summary>
    public static void Load_Texture(string path, Action<Sprite?> onLoaded) => Load(path, onLoaded);

    /// <summary>Shows a picture, if both are there.</summary>
    public static void UpdateSprite(Image? image, Sprite? sprite)
    {
        if (image.Exists() && sprite is not null)
            image.Sprite = sprite;
    }

    /// <summary>How what cannot be used is painted.</summary>
    public static Paint GetGrayMaterial() => Paint.Gray;

    public static Sprite? GetDefaultSprite() => ResourcesLoad<Sprite>("common_back");

    /// <inheritdoc cref="ClearPool"/>
    public static void UnloadUnused() => ClearPool();

    /// <summary>Lets go of the things that battles keep to use them again.</summary>
    public static void ClearPool()
    {
        GameLogic.Release.EntityCache.Release();
        GameLogic.Release.GoodsCache.Release();
    }
}
