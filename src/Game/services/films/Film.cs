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
/// Positions count from the middle of a screen of 720 × 1280, y up. While it shows, a picture moves from "at" to "to", or until the second
/// "by" if it stays there; "sway" moves it up and down by that many units.
/// </summary>
public sealed record Film(IReadOnlyList<FilmScene> Scenes)
{
    /// <exception cref="FormatException">A line cannot be read. The message begins with its number.</exception>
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

/// <summary>A scene of a film.</summary>
/// <param name="Length">How long it lasts, in seconds.</param>
/// <param name="TextId">The id of the text that is told; null for none.</param>
public sealed record FilmScene(float Length, string? TextId)
{
    public List<FilmPicture> Pictures { get; } = [];

    public List<(int Id, float At)> Sounds { get; } = [];
}

/// <summary>A picture on its way through a scene.</summary>
public sealed class FilmPicture
{
    internal FilmPicture(string art, FilmWords words, float length)
    {
        SpriteName = art;
        CoversScreen = words.TakeWord("cover");
        StartPosition = words.TakePair("at") ?? default;
        EndPosition = words.TakePair("to");
        Width = words.TakeNumber("width", 0);
        SwayHeight = words.TakeNumber("sway", 0);
        ScaleRange = words.TakePair("grow") ?? new(1);
        AngleRange = words.TakePair("turn") ?? default;
        ShowTimes = words.TakePair("show") ?? new(0, length);
        ArrivalTime = words.TakeNumber("by", ShowTimes.Y);
    }

    /// <summary>The name of the picture in the game.</summary>
    public string SpriteName { get; }

    public bool CoversScreen { get; }

    public float Width { get; }

    public Vector2 StartPosition { get; }

    /// <summary>Where the picture moves to; null when it stays in its place.</summary>
    public Vector2? EndPosition { get; }

    public Vector2 ScaleRange { get; }

    public Vector2 AngleRange { get; }

    /// <summary>The seconds of the scene at which the picture appears and disappears.</summary>
    public Vector2 ShowTimes { get; }

    /// <summary>The second of the scene at which the picture has come to the end of its way.</summary>
    public float ArrivalTime { get; }

    public float SwayHeight { get; }
}

/// <summary>The words of a line after the first one. A word that is read is taken out, so that unknown ones are left over.</summary>
internal sealed class FilmWords(IEnumerable<string> words)
{
    private readonly List<string> unread = [.. words];

    public float TakeFirstNumber()
    {
        if (unread.Count == 0)
            throw new FormatException("a number is missing");
        var text = unread[0];
        unread.RemoveAt(0);
        return Read(text);
    }

    /// <summary>Takes a word that stands by itself; false when the line does not have it.</summary>
    public bool TakeWord(string word) => unread.Remove(word);

    /// <summary>Takes the text after "key="; null when the line does not have it.</summary>
    public string? Take(string key)
    {
        var index = unread.FindIndex(word => word.StartsWith(key + "=", StringComparison.Ordinal));
        if (index < 0)
            return null;
        var value = unread[index][(key.Length + 1)..];
        unread.RemoveAt(index);
        return value;
    }

    public float TakeNumber(string key, float defaultValue) => Take(key) is { } text ? Read(text) : defaultValue;

    public Vector2? TakePair(string key) => Take(key)?.Split(',') switch
    {
        null => null,
        [var x, var y] => new(Read(x), Read(y)),
        _ => throw new FormatException($"'{key}' takes two numbers"),
    };

    /// <summary>Checks that all words have been read.</summary>
    public void ExpectEnd()
    {
        if (unread.Count > 0)
            throw new FormatException($"nobody knows '{unread[0]}'");
    }

    private static float Read(string text) =>
        float.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : throw new FormatException($"'{text}' is no number");
}
