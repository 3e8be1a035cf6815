using Com.Main;
using Com.Res;
using Engine.Ui;
using Game.Battle;
using Qel;

namespace Game.Services;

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

        return bundles.StartLoad<T>(path, (info, _) =>
        {
            var asset = typeof(T) == typeof(SceneObject) ? bundles.CreateInstantiateObj(info) : info.Obj;
            OnLoaded(path, asset as T, callback);
        });
    }

    /// <summary>An asset of the application, at once; null when it has none.</summary>
    public static T? ResourcesLoad<T>(string path) where T : class => ResourcesLoad(typeof(T), path) as T;

    public static void StopLoad<T>(string path, int key) => AppFacade.getInstance().ResMgr?.StopLoad<T>(path, key);

    /// <summary>Hands over the pictures of an atlas; its key is "Atlas/" and its name.</summary>
    public static void GetAtlas(string key, Action<QelSpriteAtlas> callback) => callback(new(Path.GetFileName(key)));

    /// <summary>As <see cref="GetSprite"/>, for a picture that may go while it is loaded: then the log says so.</summary>
    public static void GetSpriteRenderer(string atlas, string name, Image? renderer, Action<Sprite?>? onLoaded = null) =>
        GetSprite(atlas, name, renderer, sprite =>
        {
            if (!renderer.Exists())
                SdkManager.CrashReport($"{nameof(ResourceManager)}.{nameof(GetSpriteRenderer)}",
                    $"GetAtlas[{AtlasKey(atlas)}] try sprite:{name} is no link sprite!");
            onLoaded?.Invoke(sprite);
        });

    /// <summary>A picture by its path.</summary>
    public static void LoadSprite(string path, Action<Sprite?> callback) => Load(path, callback);

    /// <summary>The same for one that is laid on something.</summary>
    public static void Load_Texture(string path, Action<Sprite?> onLoaded) => Load(path, onLoaded);

    /// <summary>How what cannot be used is painted.</summary>
    public static PaintMode GetGrayMaterial() => PaintMode.Gray;

    public static Sprite? GetDefaultSprite() => ResourcesLoad<Sprite>("common_back");

    /// <inheritdoc cref="ClearPool"/>
    public static void UnloadUnused() => ClearPool();

    /// <summary>Ends what waits in the pools that scripts have made.</summary>
    public static void ClearPool() => PathObjectPool.Clear();

    /// <summary>Assets are there from the start.</summary>
    public static void Init()
    {
    }
}
