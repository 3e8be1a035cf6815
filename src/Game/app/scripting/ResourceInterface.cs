using Com.Main;
using Com.Res;
using Engine.Ui;
using Game.App;

namespace LuaInterfaces;

/// <summary>
/// Pictures and materials for scripts, by their number in the list of assets. They arrive now or later; the number of the request
/// gives them back. A material is the way in which a picture is painted.
/// </summary>
public static class ResourceInterface
{
    private static ResourceRequests Requests => Singletons.Get<ResourceRequests>();

    public static int CreateSprite(int res_id, ScriptFunction? func) => Load(res_id, sprite => func?.Tell(sprite));

    /// <summary>Shows a picture, or the other one when there is none.</summary>
    public static int LinkSprite(int res_id, Image? image, Sprite? default_image = null) => Load(res_id, sprite => Show(image, sprite), () => Show(image, default_image));

    public static void RecycleSprit(int id) => Requests.End(id);

    public static int LoadMaterial(int res_id, ScriptFunction? handle) => Requests.Start(res_id, typeof(Paint), material =>
    {
        if (material is Paint)
            handle?.Tell(material);
    });

    /// <summary>Paints a picture in another way; with 0 as usual.</summary>
    public static int LinkMaterial(int res_id, Image? image, Paint? default_material = null)
    {
        if (res_id != 0)
            return Requests.Start(res_id, typeof(Paint), material =>
            {
                if (material is not Paint paint)
                    Debug.Log("Material is null:" + res_id);
                else if (image.Exists())
                    image.Paint = paint;
            });
        if (image.Exists())
            image.Paint = Paint.Normal;
        return 0;
    }

    public static void RecycleMaterial(int useID) => Requests.End(useID);

    public static Sprite? GetDefaultSprite() => Singletons.Get<Sprites>().Find("common_back");

    /// <summary>Has something ready before it is needed.</summary>
    public static void LoadResource(int resID) => AppFacade.getInstance().ResMgr?.StartLoad(resID.ToString(), null);

    private static int Load(int res_id, Action<Sprite> done, Action? none = null) => Requests.Start(res_id, typeof(Sprite), loaded =>
    {
        if (loaded is Sprite sprite && sprite.GetType() == typeof(Sprite))
        {
            done(sprite);
            return;
        }

        none?.Invoke();
        Debug.LogWarning($"Sprite is null:{res_id}");
    });

    private static void Show(Image? image, Sprite? sprite)
    {
        if (image.Exists() && sprite is not null)
            image.Sprite = sprite;
    }
}
