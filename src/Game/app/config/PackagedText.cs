namespace Game.App;

/// <summary>Texts that are built into the application.</summary>
public static class PackagedText
{
    /// <summary>The text at a path such as "Config/Platform", or null when there is none.</summary>
    public static string? Read(string path)
    {
        if (path.Split('/', 2) is not [var folder, var name])
            return null;
        return Singletons.Get<ContentFolder>().TryFind(folder, name, out var file) ? File.ReadAllText(file) : null;
    }
}
