namespace Engine;

/// <summary>Sounds that share a volume: music, the battle, windows.</summary>
public sealed class AudioGroup(string path)
{
    public string Path { get; } = path;

    public float Volume { get; set; } = 1;

    /// <summary>How many sounds of the group may be heard at once; 0 for any number.</summary>
    public int MaxHeard { get; init; }
}

/// <summary>
/// The groups of sounds by path ("Master/Music"), as a text file lists them: on each line a path, its volume, and perhaps how many
/// sounds may be heard at once.
/// </summary>
public sealed class AudioMixer
{
    private readonly List<AudioGroup> groups = [];

    public static AudioMixer? Load(string path)
    {
        if (!Singletons.Get<ContentFolder>().TryFind("sounds", path, out var file))
        {
            Log.ErrorOnce($"There is no list of sound groups '{path}'.");
            return null;
        }

        var mixer = new AudioMixer();
        foreach (var line in File.ReadLines(file).Where(static line => line.Length > 0 && line[0] != '#'))
            if (Read(line) is { } group)
                mixer.groups.Add(group);
            else
                Log.Error($"{file}: '{line}' is no group; it needs a path and a volume.");
        return mixer;
    }

    /// <summary>The first group whose path holds these words.</summary>
    public AudioGroup? FindGroup(string path) => groups.Find(group => group.Path.Contains(path, StringComparison.OrdinalIgnoreCase));

    private static AudioGroup? Read(string line)
    {
        var words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (words.Length < 2 || !float.TryParse(words[1], out var volume))
            return null;
        var maxHeard = words.Length == 3 && int.TryParse(words[2], out var number) ? number : 0;
        return new(words[0]) { Volume = volume, MaxHeard = maxHeard };
    }
}
