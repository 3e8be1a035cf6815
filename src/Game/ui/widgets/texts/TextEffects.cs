using Engine.Ui;

namespace Qel.UI;

/// <summary>Colours a text from top to bottom while it is enabled.</summary>
public sealed class TextColorQel : Component
{
    private (Color Color, Color? Low)? plain;

    private Label? Label => SceneObject.GetComponent<Label>();

    public Color topColor { get; set; } = Color.White;

    public Color bottomColor { get; set; } = Color.White;

    protected override void OnEnable()
    {
        plain = Label is { } label ? (label.Color, label.Look.Low) : null;
        Label?.SetColors(topColor, bottomColor);
    }

    protected override void OnDisable()
    {
        if (plain is { } colors)
            Label?.SetColors(colors.Color, colors.Low ?? colors.Color);
    }
}

/// <summary>Gives a text an edge and a hard shadow while it is enabled.</summary>
public sealed class OutLineQel : Component
{
    /// <summary>How far below the letters the shadow lies, for letters of size 50.</summary>
    private const float DOWNWIDTH = 6;

    private TextLook? plain;

    public Color effectColor { get; set; } = Color.Black;

    public float effectDistance { get; set; } = 2;

    protected override void OnEnable()
    {
        if (SceneObject.GetComponent<Label>() is not { } label)
            return;
        plain = label.Look;
        label.Look = plain with
        {
            Outline = effectColor,
            OutlineWidth = effectDistance,
            Drop = effectColor,
            DropDistance = label.FontSize * 0.02f * DOWNWIDTH,
        };
    }

    protected override void OnDisable()
    {
        if (plain is not null && SceneObject.GetComponent<Label>() is { } label)
            label.Look = plain;
    }
}

/// <summary>Makes its object as small as narrow windows ask for, once.</summary>
public sealed class UIWidthScaler : Component
{
    protected override void Start()
    {
        Transform.LocalScale = new(Game.Battle.GameLogic.WidthScaleAll);
        Enabled = false;
    }
}

/// <summary>Takes the colours of a picture or a text away while it is enabled.</summary>
public sealed class GrayColor : Component
{
    public Graphic? graphic => SceneObject.GetComponent<Graphic>();

    protected override void OnEnable() => graphic?.Paint = Paint.Gray;

    protected override void OnDisable() => graphic?.Paint = Paint.Normal;
}

/// <summary>Fills its node with a picture in its own size, again and again.</summary>
public sealed class TiledImage : Image
{
    protected override void Awake()
    {
        base.Awake();
        Fit = ImageFit.Tile;
    }
}

/// <summary>Knows the letters of each language.</summary>
[ForScripts]
public static class UIText
{
    /// <summary>The font for a language by the engine's number for it, or the one that is given.</summary>
    public static string GetFontPath(int language, string path) => language switch
    {
        6 or 40 => "Font/FZDHTJW",
        10 or 20 => "Font/arial",
        22 => "Font/japanese",
        36 => "Font/twzt",
        41 => "Font/fzcyft",
        _ => path,
    };
}
