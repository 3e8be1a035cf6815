namespace TableTool;

/// <summary>A sound. It can have several files, one of which is played each time.</summary>
[TableRow]
public sealed partial class Sound_sound
{
    private const string VoiceGroup = "Voice";

    public int ID = -1;
    public string? IDS; // endings of the file's name, with ";" between them
    [Column("Path")] public string? Stem;
    public bool Loop;
    public bool AutoDestroy;
    public float LoopTime; // seconds before it may start again
    public bool Stereo; // heard from where it happens
    public float Volumn;
    public string? Groups;

    private string[]? paths;
    private int turn;

    /// <summary>
    /// Chooses the file to play now, each time anew. Usually it is a random one. Voices take turns, so that they use up none of the
    /// battle's random numbers.
    /// </summary>
    public string Path
    {
        get
        {
            paths ??= [.. (IDS ?? "").Split(';').Select(ending => Stem + ending)];
            if (Groups != VoiceGroup)
                return paths[GameRandom.Range(0, paths.Length)];
            var next = paths[turn % paths.Length];
            turn++;
            return next;
        }
    }
}

public sealed class Sound_soundModel(LocalModelManager tables) : LocalModel<Sound_sound, int>(tables)
{
    [ForScripts]
    public string GetSoundPath(int id) => GetBeanById(id)?.Path ?? id.ToString();
}
