namespace TableTool;

/// <summary>A sound, or several of which each time another one is heard.</summary>
[TableRow]
public sealed partial class Sound_sound
{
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

    /// <summary>The file to play; any one of them.</summary>
    public string Path
    {
        get
        {
            paths ??= [.. (IDS ?? "").Split(';').Select(ending => Stem + ending)];
            return paths[GameRandom.Range(0, paths.Length)];
        }
    }
}

public sealed class Sound_soundModel(LocalModelManager tables) : LocalModel<Sound_sound, int>(tables)
{
    public string GetSoundPath(int id) => GetBeanById(id)?.Path ?? id.ToString();
}

/// <summary>Which sound a model's clip makes.</summary>
[TableRow]
public sealed partial class RoleAnimation
{
    public int ID = -1;
    public string? ModelID;
    public string? AniName;
    [IdOf("Sound_sound")] public int SoundID = -1;
}

public sealed class RoleAnimationModel(LocalModelManager tables) : LocalModel<RoleAnimation, int>(tables)
{
    /// <summary>The sound of a clip; 0 for none.</summary>
    public int GetSoundID(string ModelID, string AniName)
    {
        foreach (var row in GetAllBeans())
            if (row.ModelID == ModelID && row.AniName == AniName)
                return row.SoundID;
        return 0;
    }
}
