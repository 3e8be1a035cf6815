using Engine.Ui;

namespace Game.Services;

/// <summary>Puts pictures on images.</summary>
public static partial class ResourceManager
{
    /// <summary>Puts a picture on an image. Nothing changes when either is missing.</summary>
    public static void UpdateSprite(Image? image, Sprite? sprite)
    {
        if (image.Exists() && sprite is not null)
            image.Sprite = sprite;
    }
}
