namespace Engine.Ui;

/// <summary>What surrounds and fills the letters of a text.</summary>
/// <param name="Low">The colour at the foot of the letters; null for one colour all over.</param>
/// <param name="Outline">The colour of the edge, with its width in units.</param>
/// <param name="Drop">The colour of the hard shadow below, with its distance in units.</param>
/// <param name="Boldness">Extra thickness at size 30.</param>
/// <param name="Strike">The colour of the line that crosses the words out, with its width in units.</param>
public sealed record TextLook(Color? Low = null, Color Outline = default, float OutlineWidth = 0,
    Color Drop = default, float DropDistance = 0, float Boldness = 0, Color Strike = default, float StrikeWidth = 0)
{
    public static readonly TextLook Plain = new();
}

/// <summary>A style of words, as the theme names them.</summary>
public sealed record TextStyle
{
    public static readonly TextStyle Plain = new();

    public float Size { get; init; } = 26;

    /// <summary>The smallest part of the size to which the words shrink.</summary>
    public float SmallestSizePart { get; init; } = 0.7f;

    public int MaxLines { get; init; } = 1;

    public float Leading { get; init; } = 1.3f;

    public float Spacing { get; init; }

    /// <summary>0 left, 0.5 middle, 1 right.</summary>
    public float Align { get; init; } = 0.5f;

    public Color Color { get; init; } = Color.White;

    public TextLook Look { get; init; } = TextLook.Plain;
}
