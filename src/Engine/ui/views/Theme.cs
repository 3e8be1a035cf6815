using System.Xml;
using System.Xml.Linq;

namespace Engine.Ui;

/// <summary>The colours, frames, motions and text styles of all windows, from one file.</summary>
public sealed class Theme
{
    private static readonly string[] textStyleKeys =
    [
        "fontsize", "least", "lines", "leading", "spacing", "align", "color", "outline", "drop", "bold", "strike",
    ];

    private readonly Dictionary<string, Color> colors = [];
    private readonly Dictionary<string, XElement> skins = [];
    private readonly Dictionary<string, XElement> styleSources = [];
    private readonly Dictionary<string, TextStyle> styles = [];
    private readonly Dictionary<string, Motion> motions = [];
    private readonly List<ViewFault> faults;
    private readonly string file;

    public Theme(string file, XElement root, List<ViewFault> faults)
    {
        this.file = file;
        this.faults = faults;
        foreach (var element in root.Elements())
        {
            var id = (string?)element.Attribute("id") ?? "";
            if (element.Name == "color" && Color.TryParse((string?)element.Attribute("value"), out var color))
                colors[id] = color;
            else if (element.Name == "skin")
                skins[id] = element;
            else if (element.Name == "style")
                styleSources[id] = element;
            else if (element.Name == "motion" && ReadMotion(id, element) is { } motion)
                motions[id] = motion;
            else
                AddFault(element, $"<{element.Name}> '{id}' is no colour, frame, style or motion");
        }

        foreach (var (id, element) in styleSources)
            styles[id] = ReadStyle(key => FindValue(styleSources, element, key), element);
    }

    [ForScripts]
    public IEnumerable<string> Skins => skins.Keys;

    [ForScripts]
    public IEnumerable<Motion> Motions => motions.Values;

    /// <summary>Reads a colour: one of the theme ("ink"), the same with an opacity in percent ("ink/40"), or #RRGGBB.</summary>
    public bool TryColor(string text, out Color color)
    {
        var cut = text.IndexOf('/');
        var name = cut < 0 ? text : text[..cut];
        if (!colors.TryGetValue(name, out color) && !Color.TryParse(name, out color))
            return false;
        if (cut >= 0 && float.TryParse(text.AsSpan(cut + 1), out var percent))
            color = color.WithAlpha(color.A * percent / 100);
        return true;
    }

    public Color ColorOf(string text) => TryColor(text, out var color) ? color : Color.White;

    /// <summary>
    /// The words of one part of a frame: "edge" gives "ink", "5". What a frame does not say itself comes from the one that it is like.
    /// </summary>
    public string[] PartOf(string skin, string key) =>
        skins.TryGetValue(skin, out var element) ? FindValue(skins, element, key).Split(' ', StringSplitOptions.RemoveEmptyEntries) : [];

    [ForScripts]
    public int LineOf(string skin) => skins.TryGetValue(skin, out var element) ? ((IXmlLineInfo)element).LineNumber : 0;

    public Motion? Motion(string id) => motions.GetValueOrDefault(id);

    public TextStyle? Style(string id) => styles.GetValueOrDefault(id);

    /// <summary>A style with what one text says differently.</summary>
    internal TextStyle Style(ViewNode text, string id)
    {
        var isPlain = !Array.Exists(textStyleKeys, text.Has);
        if (isPlain && Style(id) is { } style)
            return style;
        var source = styleSources.GetValueOrDefault(id);
        return ReadStyle(key => text.Has(key) ? ReadValue(text.Get(key)) : FindValue(styleSources, source, key), source: null);
    }

    /// <summary>"none" takes away what a style or a frame would have from the one that it is like.</summary>
    private static string ReadValue(string value) => value == "none" ? "" : value;

    /// <summary>What an element says about a key, or else the one that it is like.</summary>
    private static string FindValue(Dictionary<string, XElement> elements, XElement? element, string key)
    {
        // A frame that is like itself must not hang the game.
        for (var depth = 0; element is not null && depth < 8; depth++)
        {
            if ((string?)element.Attribute(key) is { } value)
                return ReadValue(value);
            element = (string?)element.Attribute("like") is { } like ? elements.GetValueOrDefault(like) : null;
        }

        return "";
    }

    /// <param name="find">Gives the value of a key.</param>
    /// <param name="source">The style's own element, where faults are reported; null for a style that a text has changed.</param>
    private TextStyle ReadStyle(Func<string, string> find, XElement? source)
    {
        var plain = TextStyle.Plain;
        var colors = find("color").Split(' ', StringSplitOptions.RemoveEmptyEntries);
        foreach (var name in colors)
            if (source is not null && !TryColor(name, out _))
                AddFault(source, $"There is no colour '{name}'");
        var (outline, outlineWidth) = ReadStroke(find("outline"));
        var (drop, dropDistance) = ReadStroke(find("drop"));
        var (strike, strikeWidth) = ReadStroke(find("strike"));
        return new()
        {
            Size = Number("fontsize", plain.Size),
            SmallestSizePart = Number("least", plain.SmallestSizePart),
            MaxLines = (int)Number("lines", plain.MaxLines),
            Leading = Number("leading", plain.Leading),
            Spacing = Number("spacing", 0),
            Align = find("align") switch { "left" => 0, "right" => 1, _ => 0.5f },
            Color = colors.Length > 0 ? ColorOf(colors[0]) : Color.White,
            Look = new(colors.Length > 1 ? ColorOf(colors[1]) : null,
                outline, outlineWidth, drop, dropDistance, Number("bold", 0), strike, strikeWidth),
        };

        float Number(string key, float fallback) => ViewNode.ReadNumbers(find(key)) is [var number] ? number : fallback;
    }

    private static Motion? ReadMotion(string id, XElement element)
    {
        var tracks = new Dictionary<string, (float, float)[]>();
        foreach (var a in element.Attributes().Where(static a => a.Name.LocalName is "x" or "y" or "scale" or "turn" or "alpha"))
            if (Ui.Motion.Read(a.Value) is { } keys)
                tracks[a.Name.LocalName] = keys;
            else
                return null;
        return ViewNode.ReadNumbers((string?)element.Attribute("seconds") ?? "") is [> 0 and var seconds]
            ? new(id, seconds, element.Attribute("loops") is not null, tracks)
            : null;
    }

    private (Color Color, float Width) ReadStroke(string text) =>
        text.Split(' ') is [var color, var width] && ViewNode.ReadNumbers(width) is [var number] ? (ColorOf(color), number) : default;

    private void AddFault(XElement element, string text) => faults.Add(new(file, ((IXmlLineInfo)element).LineNumber, text));
}
