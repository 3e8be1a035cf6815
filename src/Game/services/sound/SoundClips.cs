using Engine;

namespace Game.Services;

/// <summary>Loaded sounds. One that nobody plays for a while is let go.</summary>
internal sealed class SoundClips
{
    private const double IdleTime = 10;

    private readonly Dictionary<string, Loaded> loaded = [];

    /// <summary>The clip of a path; whoever takes it returns it.</summary>
    public SoundClip? Take(string path)
    {
        var name = path.StartsWith("Sound/", StringComparison.Ordinal) ? path : "Sound/" + path;
        if (!loaded.TryGetValue(name, out var entry))
        {
            if (SoundClip.Load(name) is not { } clip)
                return null;
            loaded.Add(name, entry = new(clip));
        }

        entry.Uses++;
        return entry.Clip;
    }

    public void Return(string name)
    {
        if (loaded.TryGetValue(name, out var entry))
            (entry.Uses, entry.LastUse) = (entry.Uses - 1, GameTime.Real);
    }

    /// <summary>Lets at most one clip go: many at once would be felt.</summary>
    public void FreeOne()
    {
        foreach (var (name, entry) in loaded)
            if (entry.Uses == 0 && GameTime.Real >= entry.LastUse + IdleTime)
            {
                loaded.Remove(name);
                return;
            }
    }

    public void Clear() => loaded.Clear();

    private sealed class Loaded(SoundClip clip)
    {
        public SoundClip Clip => clip;

        public int Uses { get; set; }

        public double LastUse { get; set; }
    }
}
