using System.Collections;
using Com.Main;
using Engine.Ui;
using Game.App;

namespace Game.Services;

/// <summary>
/// Loads single assets by their path. They are built into the application. An asset that a bundle has, too, is taken from the bundle,
/// so that an update can replace it.
/// </summary>
public static partial class ResourceManager
{
    public static Dictionary<string, ResourceOrgInfo> ObjList => Singletons.Get<KeptAssets>().ByName;

    /// <summary>
    /// Loads a sound. The callback also gets the id of the bundle that has it, which is empty for a sound of the application.
    /// </summary>
    public static void LoadSound(string path, Action<SoundClip?, string> callback)
    {
        if (IsInBundle<SoundClip>(path) && AppFacade.getInstance().ResMgr is { } bundles)
            bundles.StartLoad<SoundClip>(path, (pack, _) => callback(pack.Obj as SoundClip, pack.ResId));
        else
            callback(Singletons.Get<SoundLibrary>().Find(path), "");
    }

    /// <summary>Loads an asset that is built into the application; null when there is none of that type.</summary>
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

    /// <summary>Frees an asset of a bundle. Nothing happens for an empty id.</summary>
    public static void Release(string resourceID)
    {
        if (resourceID.Length > 0)
            AppFacade.getInstance().ResMgr?.DeleteObject(resourceID);
    }

    /// <summary>
    /// Puts a picture on an image, if the image still exists. When there is no such picture, the image keeps its old one.
    /// </summary>
    public static void GetSprite(string atlas, string name, Image? image, Action<Sprite?>? onLoaded = null) =>
        Singletons.Get<Loads>().Answer($"{atlas}/{name}", () =>
        {
            var sprite = Singletons.Get<Sprites>().Find(atlas, name);
            if (sprite is null)
            {
                var request = name.Length > 0 ? $" try sprite:{name}" : "";
                SdkManager.CrashReport($"{nameof(ResourceManager)}.{nameof(GetSprite)}", $"GetAtlas[{AtlasKey(atlas)}]{request} is not found!");
            }
            else
            {
                UpdateSprite(image, sprite);
            }

            onLoaded?.Invoke(sprite);
        });

    private static string AtlasKey(string atlas) => "Atlas/" + atlas.ToLowerInvariant();

    /// <summary>A step of a routine that hands an asset over a frame later.</summary>
    public static IEnumerator WaitOnLoaded<T>(string path, T? asset, Action<T?> callback) where T : class
    {
        yield return null;
        OnLoaded(path, asset, callback);
    }

    /// <summary>Hands an asset over. When it is missing, there is also a line in the log.</summary>
    public static void OnLoaded<T>(string path, T? asset, Action<T?> callback) where T : class
    {
        if (asset is null)
            Debug.LogWarning($"Obj is null:{path}");
        callback(asset);
    }

    public static void GameOverCleanUpObjList() => ObjList.Clear();

    /// <summary>Puts a picture on an image. Nothing changes when either is missing.</summary>
    public static void UpdateSprite(Image? image, Sprite? sprite)
    {
        if (image.Exists() && sprite is not null)
            image.Sprite = sprite;
    }

    private static bool IsInBundle<T>(string path) => (GameConfig.IsPack && !GameConfig.IsResSync) || GameConfig.IsResBlend<T>(path);

    private sealed class KeptAssets
    {
        public Dictionary<string, ResourceOrgInfo> ByName { get; } = [];
    }
}

/// <summary>An asset that is kept, and when it was loaded, in seconds.</summary>
public sealed record ResourceOrgInfo(object? OgrInfo = null, float LoadTime = 0);
