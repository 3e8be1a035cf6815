using System.Xml;
using System.Xml.Linq;

namespace Engine.Ui;

/// <summary>The colours, frames and styles of words of the whole game, from one file. Nothing else names a colour or a size.</summary>
public sealed class Theme
{
    private static readonly string[] wordKeys =
    [
        "fontsize", "least", "lines", "leading", "spacing", "align", "color", "outline", "drop", "bold",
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
        foreach (var e in root.Elements())
        {
            var id = (string?)e.Attribute("id") ?? "";
            if (e.Name == "color" && Color.TryParse((string?)e.Attribute("value"), out var color))
                colors[id] = color;
            else if (e.Name == "skin")
                skins[id] = e;
            else if (e.Name == "style")
                styleSources[id] = e;
            else if (e.Name == "motion" && ReadMotion(id, e) is { } motion)
                motions[id] = motion;
            else
                Fault(e, $"<{e.Name}> '{id}' is no colour, frame, style or motion");
        }

        foreach (var (id, e) in styleSources)
            styles[id] = ReadStyle(key => Find(styleSources, e, key), e);
    }

    [ForScripts]
    public IEnumerable<string> Skins => skins.Keys;

    /// <summary>A role ("ink"), a role with its opacity in percent ("ink/40"), or #RRGGBB.</summary>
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
    /// The words of one part of a frame ("edge" gives "ink", "5"), looked up along the frames that it is like. None when it lacks the part.
    /// </summary>
    public string[] Part(string skin, string key) =>
        skins.TryGetValue(skin, out var e) ? Find(skins, e, key).Split(' ', StringSplitOptions.RemoveEmptyEntries) : [];

    [ForScripts]
    public int LineOf(string skin) => skins.TryGetValue(skin, out var e) ? ((IXmlLineInfo)e).LineNumber : 0;

    public Motion? Motion(string id) => motions.GetValueOrDefault(id);

    public TextStyle? Style(string id) => styles.GetValueOrDefault(id);

    /// <summary>A style with what one text says differently.</summary>
    internal TextStyle Style(ViewNode text, string id) =>
        !Array.Exists(wordKeys, text.Has) && Style(id) is { } plain
            ? plain
            : ReadStyle(key => text.Has(key) ? None(text.Get(key)) : Find(styleSources, styleSources.GetValueOrDefault(id), key), null);

    private static string None(string value) => value == "none" ? "" : value;

    private static string Find(Dictionary<string, XElement> all, XElement? e, string key)
    {
        // A frame that is like itself must not hang the game.
        for (var depth = 0; e is not null && depth < 8; depth++)
        {
            if ((string?)e.Attribute(key) is { } value)
                return None(value);
            e = (string?)e.Attribute("like") is { } like ? all.GetValueOrDefault(like) : null;
        }

        return "";
    }

    private TextStyle ReadStyle(Func<string, string> find, XElement? element)
    {
        var plain = TextStyle.Plain;
        var colors = find("color").Split(' ', StringSplitOptions.RemoveEmptyEntries);
        foreach (var name in colors)
            if (element is not null && !TryColor(name, out _))
                Fault(element, $"There is no colour '{name}'");
        var (outline, outlineWidth) = Stroke(find("outline"));
        var (drop, dropDistance) = Stroke(find("drop"));
        return new()
        {
            Size = Number("fontsize", plain.Size),
            Least = Number("least", plain.Least),
            Lines = (int)Number("lines", plain.Lines),
            Leading = Number("leading", plain.Leading),
            Spacing = Number("spacing", 0),
            Align = find("align") switch { "left" => 0, "right" => 1, _ => 0.5f },
            Color = colors.Length > 0 ? ColorOf(colors[0]) : Color.White,
            Look = new(colors.Length > 1 ? ColorOf(colors[1]) : null, outline, outlineWidth, drop, dropDistance, Number("bold", 0)),
        };

        float Number(string key, float fallback) => ViewNode.ReadNumbers(find(key)) is [var number] ? number : fallback;
    }

    private static Motion? ReadMotion(string id, XElement e)
    {
        var tracks = new Dictionary<string, (float, float)[]>();
        foreach (var a in e.Attributes().Where(static a => a.Name.LocalName is "x" or "y" or "scale" or "turn" or "alpha"))
            if (Ui.Motion.Read(a.Value) is { } keys)
                tracks[a.Name.LocalName] = keys;
            else
                return null;
        return ViewNode.ReadNumbers((string?)e.Attribute("seconds") ?? "") is [> 0 and var seconds]
            ? new(id, seconds, e.Attribute("loops") is not null, tracks)
            : null;
    }

    private (Color Color, float Width) Stroke(string text) =>
        text.Split(' ') is [var color, var width] && ViewNode.ReadNumbers(width) is [var number] ? (ColorOf(color), number) : default;

    private void Fault(XElement e, string text) => faults.Add(new(file, ((IXmlLineInfo)e).LineNumber, text));
}
