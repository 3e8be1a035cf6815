using System.Diagnostics.CodeAnalysis;

namespace Game.Core;

/// <summary>A folder that files from outside are put into: a name that would lead out of it is refused.</summary>
public sealed class SafeFolder(string root)
{
    private readonly string root = Path.GetFullPath(root).TrimEnd(Path.DirectorySeparatorChar) + Path.DirectorySeparatorChar;

    public string Root => root;

    /// <summary>Whether a full path lies in the folder.</summary>
    public bool Contains(string path) => Path.GetFullPath(path).StartsWith(root, StringComparison.Ordinal);

    /// <summary>The full path of a relative one, or false when that is rooted, leaves the folder or names the folder itself.</summary>
    public bool TryResolve(string name, [NotNullWhen(true)] out string? fullPath)
    {
        fullPath = null;
        var parts = name.Replace('\\', '/').TrimEnd('/').Split('/');
        if (parts.Any(static part => part is "" or "." or ".." || part.AsSpan().ContainsAny(':', '\0')))
            return false;
        var path = Path.GetFullPath(Path.Combine(root, Path.Combine(parts)));
        if (!Contains(path))
            return false;
        fullPath = path;
        return true;
    }

    /// <summary>The full path of a relative one.</summary>
    /// <exception cref="InvalidDataException">The name leads out of the folder.</exception>
    public string Resolve(string name) =>
        TryResolve(name, out var fullPath) ? fullPath : throw new InvalidDataException($"The path '{name}' leads out of its folder.");
}
