namespace Engine;

/// <summary>All sounds that have been asked for, by path. They stay: to read one again would be felt, and all take a few megabytes.</summary>
public sealed class SoundLibrary
{
    private readonly Dictionary<string, SoundClip?> clips = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>The sound of a path below the sounds of the content; null and one log line when there is none.</summary>
    public SoundClip? Find(string path) => clips.TryGetValue(path, out var known) ? known : clips[path] = SoundClip.Load(path);
}
