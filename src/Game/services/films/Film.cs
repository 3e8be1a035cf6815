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
            var parts = line.Split(' ', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
            if (parts is not [var first, .. var rest] || first[0] == '#')
                continue;
            try
            {
                var words = new FilmWords(rest);
                if (first == "scene")
                    scenes.Add(new(words.TakeFirstNumber(), words.Take("say")));
                else if (first == "sound")
                    scenes[^1].Sounds.Add(((int)words.TakeFirstNumber(), words.TakeNumber("at", 0)));
                else
                    scenes[^1].Pictures.Add(new(first, words, scenes[^1].Length));
                words.ExpectEnd();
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
        Covers = words.TakeWord("cover");
        From = words.TakePair("at") ?? default;
        To = words.TakePair("to");
        Width = words.TakeNumber("width", 0);
        Sway = words.TakeNumber("sway", 0);
        Grow = words.TakePair("grow") ?? new(1);
        Turn = words.TakePair("turn") ?? default;
        Show = words.TakePair("show") ?? new(0, length);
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

/// <summary>What stands behind the first word of a line. Each part is taken out when it is read.</summary>
internal sealed class FilmWords(IEnumerable<string> words)
{
    private readonly List<string> left = [.. words];

    public float TakeFirstNumber()
    {
        if (left.Count == 0)
            throw new FormatException("a number is missing");
        var text = left[0];
        left.RemoveAt(0);
        return Read(text);
    }

    /// <summary>False when the word is not there.</summary>
    public bool TakeWord(string word) => left.Remove(word);

    /// <summary>The text behind "key="; null without one.</summary>
    public string? Take(string key)
    {
        var index = left.FindIndex(word => word.StartsWith(key + "=", StringComparison.Ordinal));
        if (index < 0)
            return null;
        var value = left[index][(key.Length + 1)..];
        left.RemoveAt(index);
        return value;
    }

    public float TakeNumber(string key, float otherwise) => Take(key) is { } text ? Read(text) : otherwise;

    public Vector2? TakePair(string key) => Take(key)?.Split(',') switch
    {
        null => null,
        [var x, var y] => new(Read(x), Read(y)),
        _ => throw new FormatException($"'{key}' takes two numbers"),
    };

    /// <summary>Nothing may be left that nobody has understood.</summary>
    public void ExpectEnd()
    {
        if (left.Count > 0)
            throw new FormatException($"nobody knows '{left[0]}'");
    }

    private static float Read(string text) =>
        float.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : throw new FormatException($"'{text}' is no number");
}
