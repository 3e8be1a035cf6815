using Engine.Ui;

namespace Qel;

/// <summary>The pictures of one atlas, by name.</summary>
[ForScripts]
public sealed class QelSpriteAtlas(string tag)
{
    /// <summary>Hands over a picture, whatever the letter case of its name; null when there is none.</summary>
    public void GetSprite(string spriteName, Action<Sprite?>? onLoaded) =>
        Singletons.Get<Loads>().Answer($"{tag}/{spriteName}", () => onLoaded?.Invoke(Singletons.Get<Sprites>().Find(tag, spriteName)));
}

[ForScripts]
public static class ExtensionMethods
{
    /// <summary>The nearest number; halves go to the even one. What does not fit is an error.</summary>
    public static int ToInt(this float value) => checked((int)MathF.Round(value));

    public static float ToFloat(this int value) => value;

    /// <summary>Whether a mask of layers has a layer, or that of an object.</summary>
    public static bool Contains(this uint mask, int layer) => (mask & (1u << layer)) != 0;

    /// <inheritdoc cref="Contains(uint, int)"/>
    public static bool Contains(this uint mask, SceneObject sceneObject) => mask.Contains(sceneObject.Layer);
}
