using System.Globalization;

namespace Engine.Fonts;

/// <summary>The fonts of the game in the order in which they are asked for a character, and what is known of each character.</summary>
public sealed class FontBook
{
    private readonly Dictionary<int, Glyph> glyphs = [];
    private readonly List<Lazy<FontFile?>> fonts = [];

    public FontBook() : this(Singletons.Get<ContentFolder>())
    {
    }

    internal FontBook(ContentFolder content)
    {
        if (!content.TryFind("fonts", "order", out var orderFile))
        {
            Log.Error($"There are no fonts: {Path.Combine(content.Root, "fonts/order.txt")} is missing. Texts stay empty.");
            return;
        }

        // Each font is opened when it is first needed: some are large, and many players never see a character of them.
        foreach (var line in File.ReadLines(orderFile).Where(static l => l.Length > 0 && l[0] != '#'))
            fonts.Add(new(() => Open(orderFile, line)));
    }

    public Glyph Find(int code)
    {
        if (glyphs.TryGetValue(code, out var glyph))
            return glyph;
        foreach (var lazy in fonts)
        {
            if (lazy.Value is not { } font)
                continue;
            var index = font.IndexOf(code);
            if (index > 0)
                return glyphs[code] = new(font, code, index, font.Advance(index));
        }

        // A character that no font has still takes its room.
        return glyphs[code] = new(font: null, code, index: 0, advance: char.IsControl((char)code) ? 0 : 0.5f);
    }

    /// <summary>Opens the font of a line, which names a file, its scale and its swell.</summary>
    private static FontFile? Open(string orderFile, string line)
    {
        var parts = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        try
        {
            if (parts.Length != 3)
                throw new InvalidDataException("a line holds a file, a scale and a swell");
            var file = Path.Combine(Path.GetDirectoryName(orderFile)!, parts[0]);
            return new(file, float.Parse(parts[1], CultureInfo.InvariantCulture), float.Parse(parts[2], CultureInfo.InvariantCulture));
        }
        catch (Exception e) when (e is IOException or FormatException or InvalidDataException or UnauthorizedAccessException)
        {
            Log.Error($"The font '{parts[0]}' is left out: {e.Message}. The other fonts stand in for it.");
            return null;
        }
    }
}
