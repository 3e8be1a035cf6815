using System.Collections;
using Com.Main;
using Engine.Ui;
using Game.App;

namespace Game.Services;

/// <summary>
/// The door to single assets by path. They are built into the application; those that a bundle has, too, come from there, so that
/// an update can bring others.
/// </summary>
public static partial class ResourceManager
{
    /// <summary>Hands over a sound and the number of the bundle that it came from; that is empty for a sound of the application.</summary>
    public static void LoadSound(string path, Action<SoundClip?, string> callback)
    {
        if (IsInBundle<SoundClip>(path) && AppFacade.getInstance().ResMgr is { } bundles)
            bundles.StartLoad<SoundClip>(path, (info, _) => callback(info.Obj as SoundClip, info.ResId));
        else
            callback(Singletons.Get<SoundLibrary>().Find(path), "");
    }

    public static object? ResourcesLoad(Type type, string path)
    {
        if (type == typeof(SceneObject))
            return Singletons.Get<Templates>().TryMake(path);
        if (type == typeof(SoundClip))
            return Singletons.Get<SoundLibrary>().Find(path);
        if (type == typeof(Sprite))
            return Singletons.Get<Sprites>().Find(path);
        return type == typeof(string) ? PackagedText.Read(path) : null;
    }

    /// <summary>Gives back what came from a bundle.</summary>
    public static void Release(string resID)
    {
        if (resID.Length > 0)
            AppFacade.getInstance().ResMgr?.DeleteObject(resID);
    }

    /// <summary>Puts a picture on an image, if it is still there; without the picture it keeps its old one.</summary>
    public static void GetSprite(string atlas, string name, Image? image, Action<Sprite?>? done = null) =>
        Singletons.Get<Loads>().Answer($"{atlas}/{name}", () =>
        {
            var sprite = Singletons.Get<Sprites>().Find(atlas, name);
            if (sprite is null)
                SdkManager.CrashReport($"{nameof(ResourceManager)}.{nameof(GetSprite)}",
                    $"GetAtlas[{atlas}] try sprite:{name} is not found!");
            else
                UpdateSprite(image, sprite);
            done?.Invoke(sprite);
        });

    private static bool IsInBundle<T>(string path) => (GameConfig.IsPack && !GameConfig.IsResSync) || GameConfig.IsResBlend<T>(path);

    /// <summary>A step of a routine that hands an asset over a frame later.</summary>
    public static IEnumerator WaitOnLoaded<T>(string path, T? asset, Action<T?> callback) where T : class
    {
        yield return null;
        OnLoaded(path, asset, callback);
    }

    /// <summary>Hands an asset over; that there is none is a line in the log.</summary>
    public static void OnLoaded<T>(string path, T? asset, Action<T?> callback) where T : class
    {
        if (asset is null)
            Debug.LogWarning($"Obj is null:{path}");
        callback(asset);
    }
}
