namespace Engine;

/// <summary>The folder that the game may write to: settings, saves, updates, the database of the local server.</summary>
public sealed class DataFolder : IDisposable
{
    private string? root;
    private bool isTemporary;

    /// <summary>Set before the game starts; else a folder that ends with the game.</summary>
    public string Root
    {
        get
        {
            isTemporary |= root is null;
            return root ??= Directory.CreateTempSubdirectory("mirel-").FullName;
        }
        set => (root, isTemporary) = (value, false);
    }

    public string File(string name) => Path.Combine(Root, name);

    public void Dispose()
    {
        if (isTemporary && Directory.Exists(root))
            Directory.Delete(root, recursive: true);
    }
}
