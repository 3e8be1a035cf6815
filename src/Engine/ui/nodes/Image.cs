using System.Numerics;
using Engine.Drawing;

namespace Engine.Ui;

/// <summary>A picture or a frame from the atlases.</summary>
public class Image : Graphic
{
    public Sprite? Sprite
    {
        get;
        set
        {
            IsEmpty = false;
            if (field == value)
                return;
            field = value;
            MarkChanged();
        }
    }

    /// <summary>Whether a node without a picture stays empty, as code will choose the picture. Else it shows its plain colour.</summary>
    internal bool IsEmpty { get; set; }

    /// <summary>The part of the picture that is shown, from the left or, with <see cref="ImageFit.Slice"/>, around its middle.</summary>
    public float FillAmount
    {
        get;
        set
        {
            value = Math.Clamp(value, 0, 1);
            if (field == value)
                return;
            field = value;
            MarkChanged();
        }
    } = 1;

    public ImageFit Fit
    {
        get;
        set
        {
            field = value;
            MarkChanged();
        }
    }

    /// <summary>
    /// Two colours for the dark and the light parts of the picture; if both are the same, only its shape is left. Null for its own.
    /// </summary>
    public (Color Dark, Color Light)? Tint
    {
        get;
        set
        {
            field = value;
            MarkChanged();
        }
    }

    /// <summary>The radius of the blur in units; 0 shows the picture sharp.</summary>
    public float Blur
    {
        get;
        set => Set(ref field, value);
    }

    protected internal override void Draw(Brush brush) => PictureBrush.Draw(brush, this);
}

/// <summary>How a picture fills a node of another shape.</summary>
public enum ImageFit
{
    /// <summary>Whole, in its own proportions.</summary>
    Whole,

    /// <summary>In its own proportions, cut where it is too long.</summary>
    Cover,

    Stretch,

    /// <summary>In its own size, again and again.</summary>
    Tile,

    /// <summary>Whole; a part of it is a slice from the top on, clockwise.</summary>
    Slice,
}

/// <summary>A picture that is drawn at run time: a hero turned by the finger, a photo.</summary>
public sealed class RawImage : Graphic
{
    public Texture? Texture
    {
        get;
        set
        {
            field = value;
            MarkChanged();
        }
    }

    /// <summary>The part of the texture that is shown, from its lower left corner.</summary>
    public Rect TexturePart { get; set; } = new(Vector2.Zero, Vector2.One);

    protected internal override void Draw(Brush brush)
    {
        if (Texture is null)
            return;
        brush.UseTexture(Texture);
        brush.AddPicture(Rect.Rect, layer: 0,
            new(TexturePart.Min.X, TexturePart.Max.Y, TexturePart.Max.X, TexturePart.Min.Y), Color, Color, default);
    }
}
