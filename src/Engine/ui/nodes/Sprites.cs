using System.Globalization;

namespace Engine.Ui;

/// <summary>All pictures and frames that the content has, by name. Letter case does not count.</summary>
public sealed class Sprites
{
    private readonly Dictionary<string, Sprite> spritesByName = new(StringComparer.OrdinalIgnoreCase);

    public Sprites() : this(Singletons.Get<ContentFolder>())
    {
    }

    internal Sprites(ContentFolder content)
    {
        if (content.TryFind("art", "atlas", out var file))
            Read(File.ReadLines(file));
        else
            Log.Error($"There are no pictures: {Path.Combine(content.Root, "art/atlas.txt")} is missing.");
    }

    /// <summary>A picture by its name alone, or null.</summary>
    public Sprite? Find(string name) => spritesByName.GetValueOrDefault(name);

    /// <summary>A picture by its atlas and name, or null. Pictures can move between atlases: the name alone finds it too.</summary>
    public Sprite? Find(string atlas, string name) => spritesByName.GetValueOrDefault(atlas + "/" + name) ?? Find(name);

    /// <summary>All pictures of an atlas, in the order of their names.</summary>
    public IEnumerable<Sprite> InAtlas(string atlas) => spritesByName.Values.Distinct()
        .Where(sprite => sprite.Atlas.Equals(atlas, StringComparison.OrdinalIgnoreCase))
        .OrderBy(static sprite => sprite.Name, StringComparer.Ordinal);

    private void Read(IEnumerable<string> lines)
    {
        Frame? frame = null;
        foreach (var line in lines)
        {
            try
            {
                Read(line.Split('\t'), ref frame);
            }
            catch (Exception e) when (e is IndexOutOfRangeException or FormatException or KeyNotFoundException)
            {
                Log.ErrorOnce($"The list of pictures is damaged: some are missing. {e.Message}");
            }
        }
    }

    /// <param name="frame">The last frame that was read. The cuts that follow it in the file are its own.</param>
    private void Read(string[] words, ref Frame? frame)
    {
        if (words[0] == "sprite")
            Add(ReadSprite(words));
        else if (words[0] == "name")
            spritesByName.TryAdd(words[1], spritesByName[words[2]]);
        else if (words[0] == "frame")
        {
            frame = ReadFrame(words);
            Add(frame);
        }
        else
        {
            frame?.Cuts.Add(ReadCut(words));
        }
    }

    private void Add(Sprite sprite)
    {
        spritesByName[sprite.Atlas + "/" + sprite.Name] = sprite;
        spritesByName.TryAdd(sprite.Name, sprite);
    }

    private static Sprite ReadSprite(string[] words)
    {
        var width = ParseNumber(words[3]);
        var height = ParseNumber(words[4]);
        var scale = ParseNumber(words[5]);
        var left = ParseNumber(words[6]);
        var top = ParseNumber(words[7]);
        var spot = Spot.Read(words[8]);
        return new(atlas: words[1], name: words[2], new(width, height))
        {
            Spot = spot,
            FilledPart = new(left, top, spot.Pixels.X / scale, spot.Pixels.Y / scale),
        };
    }

    private Frame ReadFrame(string[] words) => new(words[1])
    {
        Face = words[2].Split(' ') is [var high, var low] ? (ReadColor(high) ?? Color.White, ReadColor(low) ?? Color.White) : null,
        Halo = ReadColor(words[3]),
        Pattern = words[4].Split(' ') is [var sprite, var width, var percent] && Find(sprite) is { } tile
            ? (tile, ParseNumber(width), ParseNumber(percent))
            : null,
        Glint = ReadColor(words[5]),
        Tails = words[6].Split(' ') is [var length, var drop] && Find(words[1] + ".tail") is { } end
            ? (end, ParseNumber(length), ParseNumber(drop))
            : null,
        Edge = ParseNumber(words[7]),
        Lip = ParseNumber(words[8]),
        Radius = ParseNumber(words[9]),
    };

    private static FrameCut ReadCut(string[] words) => new(
        Height: ParseNumber(words[1]),
        Stretches: words[2] == "1",
        Slices: new(ParseNumber(words[3]), ParseNumber(words[4]), ParseNumber(words[5]), ParseNumber(words[6])),
        Margin: new(ParseNumber(words[7]), ParseNumber(words[8]), ParseNumber(words[9])),
        Period: ParseNumber(words[10]),
        Over: Spot.Read(words[11]),
        Face: Spot.Read(words[12]));

    private static Color? ReadColor(string text) => Color.TryParse(text, out var color) ? color : null;

    private static float ParseNumber(string text) => float.Parse(text, CultureInfo.InvariantCulture);
}
