namespace Desktop;

/// <summary>What the player asked for on the command line.</summary>
public sealed record Options
{
    private static readonly Option[] allOptions =
    [
        new("--drive", "FILE", "play by a text of steps, one a line; - reads them from the standard input",
            static (o, value) => o with { DriveFile = value }),
        new("--headless", Value: null, "open no window; pictures are drawn all the same", static (o, _) => o with { Headless = true }),
        new("--network", Value: null, "a driven run, too, talks to its servers over the network of this machine, in real time",
            static (o, _) => o with { Network = true }),
        new("--films", Value: null, "a driven run, too, shows a new player the films and the tutorial",
            static (o, _) => o with { ShowsFilms = true }),
        new("--master", Value: null, "the settings and the pause lead to the console for game masters",
            static (o, _) => o with { HasMasterConsole = true }),
        new("--data", "DIR", "the folder for saved games and settings", static (o, value) => o with { Data = Path.GetFullPath(value) }),
        new("--fresh", Value: null, "set the saved game aside and begin anew", static (o, _) => o with { Fresh = true }),
        new("--size", "WxH", "the size of the window, such as 360x640", static (o, value) => o with { Size = ReadSize(value) }),
        new("--lang", "EN", "the language of the game: EN or CN", static (o, value) => o with { Language = value }),
        new("--gallery", "NAME",
            "show one view, model, effect, room, weapon, skill, creature or thing, and say where it lives; "
                + "A,B,C: models side by side; all: everything",
            static (o, value) => o with { GalleryPiece = value }),
        new("--shot", "DIR", "save what the gallery shows as pictures, and end",
            static (o, value) => o with { ShotFolder = Path.GetFullPath(value) }),
        new("--verbose", Value: null, "say here all that log.txt in the folder of the saved game says, not only what is wrong",
            static (o, _) => o with { Verbose = true }),
        new("--help", Value: null, "show this", static (o, _) => o with { Help = true }),
    ];

    public string? DriveFile { get; init; }

    public bool Headless { get; init; }

    public bool Network { get; init; }

    public bool ShowsFilms { get; init; }

    public bool HasMasterConsole { get; init; }

    public string? Data { get; init; }

    public bool Fresh { get; init; }

    /// <summary>In pixels; not set, the window is as large as suits the display.</summary>
    public (int Width, int Height)? Size { get; init; }

    public string? Language { get; init; }

    public string? GalleryPiece { get; init; }

    public string? ShotFolder { get; init; }

    public bool Verbose { get; init; }

    public bool Help { get; init; }

    public static string HelpText =>
        "./play [options]\n" + string.Concat(allOptions.Select(o => $"  {o.Name + " " + o.Value,-16} {o.Description}\n"));

    public static Options Read(IReadOnlyList<string> words)
    {
        var options = new Options();
        for (var i = 0; i < words.Count; i++)
        {
            var option = Array.Find(allOptions, o => o.Name == words[i])
                ?? throw new FatalException($"There is no option '{words[i]}'; --help lists them all.");
            var value = "";
            if (option.Value is not null)
            {
                i++;
                if (i == words.Count)
                    throw new FatalException($"{option.Name} needs a value: {option.Name} {option.Value}");
                value = words[i];
            }

            options = option.Set(options, value);
        }

        if (options.ShotFolder is not null && options.GalleryPiece is null)
            throw new FatalException("--shot belongs to --gallery; a driven run takes pictures with the step 'shot FILE'.");
        return options;
    }

    private static (int Width, int Height) ReadSize(string text)
    {
        if (text.Split('x') is [var widthText, var heightText]
            && int.TryParse(widthText, out var width) && width is >= 64 and <= 8192
            && int.TryParse(heightText, out var height) && height is >= 64 and <= 8192)
            return (width, height);
        throw new FatalException($"--size takes two numbers from 64 to 8192, such as 360x640, not '{text}'.");
    }

    private sealed record Option(string Name, string? Value, string Description, Func<Options, string, Options> Set);
}
