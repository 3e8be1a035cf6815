namespace TableTool;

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
    private Dictionary<(string?, string?), int>? sounds;

    /// <summary>The sound of a clip; 0 for none.</summary>
    public int GetSoundID(string modelID, string clipName)
    {
        sounds ??= GetAllBeans().DistinctBy(static row => (row.ModelID, row.AniName))
            .ToDictionary(static row => (row.ModelID, row.AniName), static row => row.SoundID);
        return sounds.GetValueOrDefault((modelID, clipName));
    }

    protected override void OnReload() => sounds = null;
}
