using System.Globalization;
using System.Numerics;

namespace Game.Services;

/// <summary>
/// A film as its author writes it: scenes, and in each the pictures that move through it, what is told and what is heard.
/// <code>
/// scene 6 say=film.opening.1            seconds, and the id of a text
///   home.sky cover grow=1,1.1           fills the screen; the first picture lies lowest
///   hero.wave at=-80,-900 to=-80,-200 width=420 show=1,6 turn=-4,4 sway=6
///   sound 1060095 at=1.5                its row in the table of sounds
/// </code>
/// Places count from the middle of a screen of 720 × 1280, y up. From "at" to "to" a picture takes the time in which it shows; "sway"
/// lets it bob by so many units.
/// </summary>
public sealed record Film(IReadOnlyList<FilmScene> Scenes)
{
    /// <exception cref="FormatException">A line is none; the message names it.</exception>
    public static Film Read(IEnumerable<string> lines)
    {
        var scenes = new List<FilmScene>();
        var number = 0;
        foreach (var line in lines)
        {
            number++;
            if (line.Split(' ', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries) is not [var first, .. var rest]
                || first[0] == '#')
                continue;
            try
            {
                var words = new FilmWords(rest);
                if (first == "scene")
                    scenes.Add(new(words.Length, words.Take("say")));
                else if (first == "sound")
                    scenes[^1].Sounds.Add(((int)words.Length, words.Number("at", 0)));
                else
                    scenes[^1].Pictures.Add(new(first, words, scenes[^1].Length));
                words.End();
            }
            catch (Exception e) when (e is FormatException or ArgumentOutOfRangeException)
            {
                throw new FormatException($"{number}: {(e is FormatException ? e.Message : "a film begins with a scene")}");
            }
        }

        return new(scenes);
    }
}

/// <summary>One place of a film, for so many seconds.</summary>
public sealed record FilmScene(float Length, string? Say)
{
    public List<FilmPicture> Pictures { get; } = [];

    public List<(int Id, float At)> Sounds { get; } = [];
}

/// <summary>A picture on its way through a scene.</summary>
public sealed class FilmPicture
{
    internal FilmPicture(string art, FilmWords words, float length)
    {
        Art = art;
        Covers = words.Has("cover");
        From = words.Pair("at", default);
        To = words.Place("to", null);
        Width = words.Number("width", 0);
        Sway = words.Number("sway", 0);
        Grow = words.Pair("grow", new(1));
        Turn = words.Pair("turn", default);
        Show = words.Pair("show", new(0, length));
    }

    /// <summary>Its name among the pictures of the game.</summary>
    public string Art { get; }

    public bool Covers { get; }

    public float Width { get; }

    public Vector2 From { get; }

    /// <summary>Null: it stays where it is.</summary>
    public Vector2? To { get; }

    public Vector2 Grow { get; }

    public Vector2 Turn { get; }

    /// <summary>The seconds of the scene in which it comes and goes.</summary>
    public Vector2 Show { get; }

    public float Sway { get; }
}

/// <summary>What stands behind the first word of a line.</summary>
internal sealed class FilmWords(IEnumerable<string> words)
{
    private readonly List<string> left = [.. words];

    /// <summary>The number that comes first.</summary>
    public float Length =>
        left.Count > 0 && left[0] is var text && left.Remove(text) ? Read(text) : throw new FormatException("a number is missing");

    public bool Has(string word) => left.Remove(word);

    public string? Take(string key)
    {
        var at = left.FindIndex(word => word.StartsWith(key + "=", StringComparison.Ordinal));
        if (at < 0)
            return null;
        var value = left[at][(key.Length + 1)..];
        left.RemoveAt(at);
        return value;
    }

    public float Number(string key, float none) => Take(key) is { } text ? Read(text) : none;

    public Vector2 Pair(string key, Vector2 none) => Place(key, none)!.Value;

    public Vector2? Place(string key, Vector2? none) => Take(key)?.Split(',') switch
    {
        null => none,
        [var x, var y] => new(Read(x), Read(y)),
        _ => throw new FormatException($"'{key}' takes two numbers"),
    };

    /// <summary>Nothing may be left that nobody has understood.</summary>
    public void End()
    {
        if (left.Count > 0)
            throw new FormatException($"nobody knows '{left[0]}'");
    }

    private static float Read(string text) =>
        float.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : throw new FormatException($"'{text}' is no number");
}
