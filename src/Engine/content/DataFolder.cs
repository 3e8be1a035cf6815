namespace Engine;

/// <summary>The folder that the game may write to: settings, saves, updates, the database of the local server.</summary>
public sealed class DataFolder
{
    private string? root;

    /// <summary>Set before the game starts; else a new folder among the temporary ones.</summary>
    public string Root
    {
        get => root ??= Directory.CreateTempSubdirectory("mirel-").FullName;
        set => root = value;
    }

    public string File(string name) => Path.Combine(Root, name);
}
