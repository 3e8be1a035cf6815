using Engine.Ui;
using LanguageIds = Game.Services.LanguageIds;

namespace Qel.UI;

/// <summary>Gives a text two colours, which run into each other from top to bottom. They are removed when it is disabled.</summary>
public sealed class TextColorQel : Component
{
    private (Color Color, Color? Low)? original;

    private Label? Label => SceneObject.GetComponent<Label>();

    public Color topColor
    {
        get;
        set
        {
            field = value;
            Show();
        }
    } = Color.White;

    public Color bottomColor
    {
        get;
        set
        {
            field = value;
            Show();
        }
    } = Color.White;

    protected override void OnEnable()
    {
        original = Label is { } label ? (label.Color, label.Look.Low) : null;
        Show();
    }

    protected override void OnDisable()
    {
        if (original is { } colors)
            Label?.SetColors(colors.Color, colors.Low ?? colors.Color);
        original = null;
    }

    private void Show()
    {
        if (original is not null)
            Label?.SetColors(topColor, bottomColor);
    }
}

/// <summary>Gives a text an edge and a hard shadow. They are removed when it is disabled.</summary>
public sealed class OutLineQel : Component
{
    /// <summary>How far the shadow lies below the letters, for a font size of 50.</summary>
    private const float ShadowDistance = 6;

    private TextLook? original;

    private Label? Label => SceneObject.GetComponent<Label>();

    public Color effectColor
    {
        get;
        set
        {
            field = value;
            Show();
        }
    } = Color.Black;

    public float effectDistance
    {
        get;
        set
        {
            field = value;
            Show();
        }
    } = 2;

    protected override void OnEnable()
    {
        original = Label?.Look;
        Show();
    }

    protected override void OnDisable()
    {
        if (original is not null)
            Label?.Look = original;
        original = null;
    }

    private void Show()
    {
        if (original is null || Label is not { } label)
            return;
        label.Look = label.Look with
        {
            Outline = effectColor,
            OutlineWidth = effectDistance,
            Drop = effectColor,
            DropDistance = label.FontSize * 0.02f * ShadowDistance,
        };
    }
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
