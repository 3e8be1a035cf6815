using Engine.Ui;

namespace Game.Ui;

/// <summary>
/// Gives a text its own pictures, which stand among its words. They come from the <see cref="SpriteGraphic"/> on the text or below it.
/// </summary>
public sealed partial class InlieText : Component
{
    /// <summary>By how many units the pictures are moved down.</summary>
    [View] public int OffsetImageY;

    protected override void OnEnable() =>
        Use(SceneObject.GetComponentInChildren<SpriteGraphic>(alsoInactive: true)?.m_spriteAsset, OffsetImageY);

    protected override void OnDisable() => Use(sheet: null, 0);

    private void Use(SpriteAsset? sheet, float drop)
    {
        if (SceneObject.GetComponent<Label>() is { } label)
        {
            label.Pictures = sheet is null ? null : sheet.Find;
            label.PictureDrop = drop;
        }
    }
}

/// <summary>Says from which atlas a text takes its pictures.</summary>
public sealed partial class SpriteGraphic : Component
{
    [View] public string sheet = "";

    public SpriteAsset m_spriteAsset { get => field ??= SpriteAsset.FromAtlas(sheet); set; }
}

/// <summary>Pictures by the names that texts use.</summary>
public sealed class SpriteAsset
{
    public List<SpriteInfor> listSpriteInfor { get; } = [];

    /// <summary>The pictures of an atlas.</summary>
    public static SpriteAsset FromAtlas(string atlas)
    {
        var asset = new SpriteAsset();
        foreach (var sprite in Singletons.Get<Sprites>().InAtlas(atlas))
            asset.listSpriteInfor.Add(new(asset.listSpriteInfor.Count, sprite.Name, sprite));
        return asset;
    }

    /// <summary>The last picture with a name. If no picture has it, this is the first of all.</summary>
    public Sprite? Find(string name)
    {
        var picture = listSpriteInfor.FindLast(info => info.name == name) ?? listSpriteInfor.FirstOrDefault();
        return picture?.sprite;
    }
}

/// <summary>A picture with the name that texts use.</summary>
public sealed record SpriteInfor(int ID, string name, Sprite sprite);
