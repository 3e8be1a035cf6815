using System.Diagnostics.CodeAnalysis;

namespace Engine;

/// <summary>
/// The built content that the game reads. A path has no ending and its letter case does not count:
/// "Game/Models/3001_01" finds "game/models/3001_01.txt" below the folder of its kind ("models").
/// </summary>
public sealed class ContentFolder
{
    private readonly Dictionary<string, Dictionary<string, string>> filesByKind = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>
    /// Where the content lies: the nearest folder of that name beside or above the program, unless a test says otherwise.
    /// </summary>
    public string Root { get; set; } = FindNearestFolder("content");

    public IEnumerable<string> Paths(string kind) => Files(kind).Keys;

    public bool Has(string kind, string path) => Files(kind).ContainsKey(path);

    /// <summary>The file behind a path, or false when there is none.</summary>
    public bool TryFind(string kind, string path, [NotNullWhen(true)] out string? file) => Files(kind).TryGetValue(path, out file);

    private static string FindNearestFolder(string name)
    {
        for (var folder = AppContext.BaseDirectory; folder is not null; folder = Path.GetDirectoryName(folder))
        {
            var candidate = Path.Combine(folder, name);
            if (Directory.Exists(candidate))
                return candidate;
        }

        return Path.Combine(AppContext.BaseDirectory, name);
    }

    private Dictionary<string, string> Files(string kind)
    {
        if (filesByKind.TryGetValue(kind, out var files))
            return files;
        files = new(StringComparer.OrdinalIgnoreCase);
        var folder = Path.Combine(Root, kind.ToLowerInvariant());
        if (Directory.Exists(folder))
            foreach (var file in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
                files[Path.ChangeExtension(Path.GetRelativePath(folder, file), null).Replace('\\', '/')] = file;
        return filesByKind[kind] = files;
    }
}
