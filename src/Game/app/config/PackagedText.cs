namespace Game.App;

/// <summary>Texts that are built into the application.</summary>
public static class PackagedText
{
    /// <summary>The text at a path such as "Config/Platform", or null when there is none.</summary>
    public static string? Read(string path) =>
        path.IndexOf('/') is >= 0 and var cut && Singletons.Get<ContentFolder>().TryFind(path[..cut], path[(cut + 1)..], out var file)
            ? File.ReadAllText(file)
            : null;
}
