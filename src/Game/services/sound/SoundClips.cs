namespace Game.Services;

/// <summary>Loaded sounds. One that nobody plays for a while is let go.</summary>
internal sealed class SoundClips
{
    private const double IdleTime = 10;

    private readonly Dictionary<string, Loaded> byPath = [];
    private readonly Dictionary<SoundClip, Loaded> byClip = [];

    /// <summary>The clip of a path, if it is there; whoever takes it returns it.</summary>
    public SoundClip? Take(string path)
    {
        if (!byPath.TryGetValue(path, out var entry))
            return null;
        entry.Uses++;
        return entry.Clip;
    }

    /// <summary>Loads a clip and hands it over as <see cref="Take"/> does, at once or later.</summary>
    public void Load(string path, Action<SoundClip?> taken)
    {
        var fullPath = path.StartsWith("Sound/", StringComparison.Ordinal) ? path : "Sound/" + path;
        ResourceManager.LoadSound(fullPath, (clip, bundle) =>
        {
            if (clip is not null && !byPath.ContainsKey(path))
            {
                var entry = new Loaded(path, clip, bundle);
                byPath[path] = entry;
                byClip[clip] = entry;
            }

            taken(Take(path));
        });
    }

    public void Return(SoundClip clip)
    {
        if (byClip.TryGetValue(clip, out var entry))
        {
            entry.Uses--;
            entry.LastUse = GameTime.Real;
        }
    }

    /// <summary>Lets at most one clip go: many at once would be felt.</summary>
    public void FreeOne()
    {
        foreach (var entry in byPath.Values)
            if (entry.Uses == 0 && GameTime.Real >= entry.LastUse + IdleTime)
            {
                Free(entry);
                return;
            }
    }

    public void Clear()
    {
        foreach (var entry in byPath.Values.ToArray())
            Free(entry);
    }

    private void Free(Loaded entry)
    {
        byPath.Remove(entry.Path);
        byClip.Remove(entry.Clip);
        ResourceManager.Release(entry.Bundle);
    }

    private sealed record Loaded(string Path, SoundClip Clip, string Bundle)
    {
        public int Uses { get; set; }

        public double LastUse { get; set; }
    }
}
