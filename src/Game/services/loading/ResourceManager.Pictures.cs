using Com.Res;
using Engine.Ui;
using Game.App;

namespace Game.Services;

/// <summary>Pictures that a publisher can add to the game's resources: his logo, and the background of the login.</summary>
public static partial class ResourceManager
{
    /// <summary>Shows the publisher's logo. If he has none, the image keeps its picture.</summary>
    public static void LoadLogo(Image? image, Action? onDone = null) => LoadPicture(AssetsPath.GAME_LOGO, image, _ => onDone?.Invoke());

    /// <summary>Shows the background of the publisher. If he has none, the game's own one is shown.</summary>
    public static void LoadSplash(Image? image) => LoadPicture(AssetsPath.SPLASH, image, exists =>
    {
        if (!exists)
            GetSprite("icon", "Splash", image);
    });

    /// <summary>Shows the background of the publisher. If he has none, the image is hidden.</summary>
    public static void LoadPublisherSplash(Image? image) =>
        LoadPicture(AssetsPath.SPLASH, image, exists => image?.SceneObject.SetActive(exists));

    /// <param name="onDone">Called with whether there is such a picture.</param>
    private static void LoadPicture(string name, Image? image, Action<bool> onDone)
    {
        var pictures = Singletons.Get<PublisherPictures>();
        if (pictures.Sprites.TryGetValue(name, out var cached))
        {
            Show(cached);
            return;
        }

        var path = new[] { ResPackPath.SandboxRoot + name, ResPackPath.PackageRoot + name }.FirstOrDefault(File.Exists);
        if (path is null)
        {
            onDone(false);
            return;
        }

        Loader.Instance.StartLoad(path, (_, loaded) =>
        {
            if (ReadPicture(name, loaded.Bytes) is not { } sprite)
            {
                onDone(false);
                return;
            }

            pictures.Sprites[name] = sprite;
            Show(sprite);
        });

        void Show(Sprite sprite)
        {
            if (image.Exists())
                image.Sprite = sprite;
            onDone(true);
        }
    }

    private static Sprite? ReadPicture(string name, byte[] bytes)
    {
        try
        {
            return Singletons.Get<LoosePictures>().Read(name, bytes);
        }
        catch (InvalidDataException e)
        {
            Debug.LogWarning($"{name} is not shown: {e.Message}");
            return null;
        }
    }

    /// <summary>The pictures that have been loaded, by their names.</summary>
    private sealed class PublisherPictures
    {
        public Dictionary<string, Sprite> Sprites { get; } = [];
    }
}
