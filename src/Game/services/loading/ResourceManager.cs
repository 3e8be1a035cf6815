using System.Collections;
using Com.Main;
using Com.Res;
using Engine.Ui;
using Game.App;

namespace Game.Services;

/// <summary>
/// The door to single assets by path. They are built into the application; those that a bundle has, too, come from there, so that
/// an update can bring others.
/// </summary>
public static partial class ResourceManager
{
    /// <summary>
    /// Hands over an asset, or null and a warning when there is none. An object is always a new one. The answer serves to withdraw;
    /// it is -1 when all is done already.
    /// </summary>
    public static int Load<T>(string path, Action<T?> callback) where T : class
    {
        if (!IsInBundle<T>(path) || AppFacade.getInstance().ResMgr is not { } bundles)
        {
            Singletons.Get<Loads>().Answer(path, () => OnLoaded(path, ResourcesLoad<T>(path), callback));
            return ResManager.None;
        }

        return bundles.StartLoad<T>(path, (info, _) => OnLoaded(path, (typeof(T) == typeof(SceneObject) ? bundles.CreateInstantiateObj(info) : info.Obj) as T, callback));
    }

    /// <summary>Hands over a sound and the number of the bundle that it came from; that is empty for a sound of the application.</summary>
    public static void LoadSound(string path, Action<SoundClip?, string> callback)
    {
        if (IsInBundle<SoundClip>(path) && AppFacade.getInstance().ResMgr is { } bundles)
            bundles.StartLoad<SoundClip>(path, (info, _) => callback(info.Obj as SoundClip, info.ResId));
        else
            callback(Singletons.Get<SoundLibrary>().Find(path), "");
    }

    /// <summary>An asset of the application, at once; null when it has none.</summary>
    public static T? ResourcesLoad<T>(string path) where T : class => ResourcesLoad(typeof(T), path) as T;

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

    public static void StopLoad<T>(string path, int key) => AppFacade.getInstance().ResMgr?.StopLoad<T>(path, key);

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
                SdkManager.CrashReport($"{nameof(ResourceManager)}.{nameof(GetSprite)}", $"GetAtlas[{atlas}] try sprite:{name} is not found!");
            else
                UpdateSprite(image, sprite);
            done?.Invoke(sprite);
        });

    private static bool IsInBundle<T>(string path) => GameConfig.IsPack && !GameConfig.IsResSync || GameConfig.IsResBlend<T>(path);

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
