using Engine.Ui;

namespace Game.Services;

/// <summary>Single pictures, and how they are painted.</summary>
public static partial class ResourceManager
{
    /// <summary>Shows a picture, if both are there.</summary>
    public static void UpdateSprite(Image? image, Sprite? sprite)
    {
        if (image.Exists() && sprite is not null)
            image.Sprite = sprite;
    }
}
