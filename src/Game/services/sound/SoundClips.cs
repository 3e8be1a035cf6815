namespace Game.Services;

/// <summary>The loaded sounds. A sound that has not been played for a while is freed.</summary>
internal sealed class SoundClips
{
    private const double IdleSeconds = 10;

    private readonly Dictionary<string, LoadedClip> byPath = [];
    private readonly Dictionary<SoundClip, LoadedClip> byClip = [];

    /// <summary>Takes the clip of a path; null when it is not loaded. The caller must return it when it has been played.</summary>
    public SoundClip? Take(string path)
    {
        if (!byPath.TryGetValue(path, out var entry))
            return null;
        entry.UseCount++;
        return entry.Clip;
    }

    /// <summary>Loads a clip and takes it for the callback, which must return it like a clip of <see cref="Take"/>.</summary>
    public void Load(string path, Action<SoundClip?> onLoaded)
    {
        var fullPath = path.StartsWith("Sound/", StringComparison.Ordinal) ? path : "Sound/" + path;
        ResourceManager.LoadSound(fullPath, (clip, bundle) =>
        {
            if (clip is not null && !byPath.ContainsKey(path))
            {
                var entry = new LoadedClip(path, clip, bundle);
                byPath[path] = entry;
                byClip[clip] = entry;
            }

            onLoaded(Take(path));
        });
    }

    public void Return(SoundClip clip)
    {
        if (byClip.TryGetValue(clip, out var entry))
        {
            entry.UseCount--;
            entry.LastUseTime = GameTime.RealNow;
        }
    }

    /// <summary>
    /// Frees a clip that has been idle for long enough. It frees only one at a time, since several could be felt as a jerk.
    /// </summary>
    public void FreeOne()
    {
        foreach (var entry in byPath.Values)
            if (entry.UseCount == 0 && GameTime.RealNow >= entry.LastUseTime + IdleSeconds)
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

    private void Free(LoadedClip entry)
    {
        byPath.Remove(entry.Path);
        byClip.Remove(entry.Clip);
        ResourceManager.Release(entry.Bundle);
    }

    private sealed record LoadedClip(string Path, SoundClip Clip, string Bundle)
    {
        public int UseCount { get; set; }

        public double LastUseTime { get; set; }
    }
}
