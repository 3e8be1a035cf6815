using Com.Res;
using Engine.Ui;
using Game.App;

namespace LuaInterfaces;

/// <summary>
/// Pictures and materials for scripts, by their number. They may arrive later. Each request returns a number, with which the script
/// gives the picture or material back. A material is the way in which a picture is painted.
/// </summary>
[ForScripts]
public static class ResourceInterface
{
    private static SpritRequestManager Pictures => SpritRequestManager.Instance;
    private static ResourceRequestManager Materials => ResourceRequestManager.Instance;

    public static int CreateSprite(int resourceID, ScriptFunction? onLoaded) =>
        Pictures.GetRequest(resourceID, OnSpriteCreated, onLoaded, image: null, defaultSprite: null);

    /// <summary>Shows a picture, or the other one when there is none.</summary>
    public static int LinkSprite(int resourceID, Image? image, Sprite? defaultImage = null) =>
        Pictures.GetRequest(resourceID, OnSpriteCreated, state: null, image, defaultImage);

    public static void RecycleSprit(int id) => Pictures.ReturnRequest(id);

    public static int LoadMaterial(int resourceID, ScriptFunction? handle) => Materials.GetRequest(resourceID, (_, material, _) =>
    {
        if (material is PaintMode)
            handle?.CallWith(material);
    });

    /// <summary>Paints a picture with a material, or as usual for 0.</summary>
    public static int LinkMaterial(int resourceID, Image? image, PaintMode? defaultMaterial = null)
    {
        if (resourceID != 0)
            return Materials.GetRequest(resourceID, (_, material, _) =>
            {
                if (material is not PaintMode paint)
                    Debug.Log("Material is null:" + resourceID);
                else if (image.Exists())
                    image.PaintMode = paint;
            });
        if (image.Exists())
            image.PaintMode = PaintMode.Normal;
        return 0;
    }

    public static void RecycleMaterial(int useID) => Materials.ReturnRequest(useID);

    public static Sprite? GetDefaultSprite() => Game.Services.ResourceManager.GetDefaultSprite();

    /// <summary>Loads something before it is needed.</summary>
    public static void LoadResource(int resourceID) => ResourceManager.Instance.StartLoad(resourceID, eventType: 0, onLoaded: null);

    private static void OnSpriteCreated(int id, object? resource, object? callback, Image? image, Sprite? defaultSprite)
    {
        var sprite = resource as Sprite;
        if (sprite is null)
            Debug.LogWarning($"Sprite is null:{id}");
        if (image.Exists() && (sprite ?? defaultSprite) is { } shownSprite)
            image.Sprite = shownSprite;
        if (sprite is not null)
            (callback as ScriptFunction)?.CallWith(sprite);
    }
}
