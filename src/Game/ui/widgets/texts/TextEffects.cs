using Engine.Ui;
using LanguageIds = Game.Services.LanguageIds;

namespace Qel.UI;

/// <summary>Changes how a text looks while it is enabled.</summary>
public abstract class TextEffect : Component
{
    private (Color Color, TextLook Look)? original;

    private Label? Label => SceneObject.GetComponent<Label>();

    protected override void OnEnable()
    {
        original = Label is { } label ? (label.Color, label.Look) : null;
        Show();
    }

    protected override void OnDisable()
    {
        if (original is { } before && Label is { } label)
            Remove(label, before.Color, before.Look);
        original = null;
    }

    /// <summary>Sets a property of the effect. A text that has the effect shows it at once.</summary>
    protected void Set<T>(ref T property, T value)
    {
        property = value;
        Show();
    }

    protected abstract void Apply(Label label);

    /// <summary>Gives back what the text had before, as far as this effect has changed it.</summary>
    protected abstract void Remove(Label label, Color originalColor, TextLook originalLook);

    private void Show()
    {
        if (original is not null && Label is { } label)
            Apply(label);
    }
}

/// <summary>Gives a text two colours, which run into each other from top to bottom.</summary>
public sealed class TextColorQel : TextEffect
{
    public Color topColor
    {
        get;
        set => Set(ref field, value);
    } = Color.White;

    public Color bottomColor
    {
        get;
        set => Set(ref field, value);
    } = Color.White;

    protected override void Apply(Label label) => label.SetColors(topColor, bottomColor);

    protected override void Remove(Label label, Color originalColor, TextLook originalLook) =>
        label.SetColors(originalColor, originalLook.Low ?? originalColor);
}

/// <summary>Gives a text an edge and a hard shadow.</summary>
public sealed class OutLineQel : TextEffect
{
    /// <summary>How far the shadow lies below the letters, for a font size of 50.</summary>
    private const float ShadowDistance = 6;

    public Color effectColor
    {
        get;
        set => Set(ref field, value);
    } = Color.Black;

    public float effectDistance
    {
        get;
        set => Set(ref field, value);
    } = 2;

    protected override void Apply(Label label) => label.Look = label.Look with
    {
        Outline = effectColor,
        OutlineWidth = effectDistance,
        Drop = effectColor,
        DropDistance = label.FontSize * 0.02f * ShadowDistance,
    };

    protected override void Remove(Label label, Color originalColor, TextLook originalLook) => label.Look = originalLook;
}

/// <summary>Scales its object down once, so that it fits into a narrow window.</summary>
public sealed class UIWidthScaler : Component
{
    protected override void Start()
    {
        Transform.LocalScale = new(Game.Battle.GameLogic.WidthScaleAll);
        Enabled = false;
    }
}

/// <summary>Paints a picture, or the pictures in a text, gray while it is enabled.</summary>
public sealed class GrayColor : Component
{
    public Graphic? graphic => SceneObject.GetComponent<Graphic>();

    protected override void OnEnable() => graphic?.PaintMode = PaintMode.Gray;

    protected override void OnDisable() => graphic?.PaintMode = PaintMode.Normal;
}

/// <summary>Fills its node with copies of a picture in its own size.</summary>
public sealed class TiledImage : Image
{
    protected override void Awake()
    {
        base.Awake();
        Fit = ImageFit.Tile;
    }
}

/// <summary>The fonts of the languages.</summary>
[ForScripts]
public static class UIText
{
    /// <summary>The font for a language.</summary>
    /// <param name="language">Its number: see <see cref="LanguageIds"/>.</param>
    /// <param name="path">The font for all languages that have none of their own.</param>
    public static string GetFontPath(int language, string path) => language switch
    {
        LanguageIds.Chinese or LanguageIds.ChineseSimplified => "Font/FZDHTJW",
        LanguageIds.English or LanguageIds.Indonesian => "Font/arial",
        LanguageIds.Japanese => "Font/japanese",
        LanguageIds.Thai => "Font/twzt",
        LanguageIds.ChineseTraditional => "Font/fzcyft",
        _ => path,
    };
}
