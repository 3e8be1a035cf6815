using Engine.Ui;

namespace Game.Ui;

/// <summary>
/// Lets a text take the pictures among its words from a sheet of its own: that of the <see cref="SpriteGraphic"/> on it or below.
/// </summary>
public sealed partial class InlieText : Component
{
    /// <summary>By how many units the pictures lie lower.</summary>
    [View] public int OffsetImageY;

    protected override void OnEnable() =>
        Use(SceneObject.GetComponentInChildren<SpriteGraphic>(alsoInactive: true)?.m_spriteAsset, OffsetImageY);

    protected override void OnDisable() => Use(null, 0);

    private void Use(SpriteAsset? sheet, float drop)
    {
        if (SceneObject.GetComponent<Label>() is { } label)
        {
            label.Pictures = sheet is null ? null : sheet.Find;
            label.PictureDrop = drop;
        }
    }
}

/// <summary>Names the sheet of a text.</summary>
public sealed partial class SpriteGraphic : Component
{
    [View] public string sheet = "";

    public SpriteAsset m_spriteAsset { get => field ??= SpriteAsset.Of(sheet); set; }
}

/// <summary>Pictures by the names that texts use.</summary>
public sealed class SpriteAsset
{
    public List<SpriteInfor> listSpriteInfor { get; } = [];

    /// <summary>The pictures of an atlas.</summary>
    public static SpriteAsset Of(string atlas)
    {
        var made = new SpriteAsset();
        foreach (var sprite in Singletons.Get<Sprites>().In(atlas))
            made.listSpriteInfor.Add(new(made.listSpriteInfor.Count, sprite.Name, sprite));
        return made;
    }

    /// <summary>Of two with one name the later; for a name that nobody has, the first of all.</summary>
    public Sprite? Find(string name) => (listSpriteInfor.FindLast(info => info.name == name) ?? listSpriteInfor.FirstOrDefault())?.sprite;
}

public sealed record SpriteInfor(int ID, string name, Sprite sprite);
