namespace Engine;

/// <summary>The folder that the game may write to: settings, saves, updates, the database of the local server.</summary>
public sealed class DataFolder : IDisposable
{
    private string? root;
    private bool isTemporary;
    private FileStream? claim;

    /// <summary>The folder's path. Unless it is set before the game starts, it is a temporary folder that is deleted at the end.</summary>
    public string Root
    {
        get
        {
            if (root is null)
            {
                root = Directory.CreateTempSubdirectory("mirel-").FullName;
                isTemporary = true;
            }

            return root;
        }

        set
        {
            root = value;
            isTemporary = false;
        }
    }

    public string PathOf(string name) => Path.Combine(Root, name);

    /// <summary>Keeps other games out of the folder until this one ends, however it ends. False when another is in it.</summary>
    public bool Claim()
    {
        try
        {
            claim ??= new(PathOf(".lock"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            return true;
        }
        catch (IOException)
        {
            return false;
        }
    }

    /// <summary>Gives up the claim: other games may use the folder again.</summary>
    public void ReleaseClaim()
    {
        claim?.Dispose();
        claim = null;
    }

    public void Dispose()
    {
        ReleaseClaim();
        if (isTemporary && Directory.Exists(root))
            Directory.Delete(root, recursive: true);
    }
}
