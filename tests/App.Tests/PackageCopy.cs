/*
 * Builds a temporary content folder out of symbolic links and points ContentFolder at it, so that
 * a test can hide and restore package files without touching the real ones. Dispose deletes the
 * folder.
 */
using Engine;

namespace App.Tests;

/// <summary>The game's content with a package of its own, whose files a test can take away.</summary>
public sealed class PackageCopy : IDisposable
{
    private const string Aside = ".aside";

    private readonly string root = Directory.CreateTempSubdirectory("mirel-content-").FullName;

    public PackageCopy()
    {
        var content = Singletons.Get<ContentFolder>();
        // Other folders are linked whole. The package is linked file by file, since a rename
        // inside a linked folder would reach the real content.
        foreach (var kind in Directory.EnumerateDirectories(content.Root))
            if (Path.GetFileName(kind) != "package")
                Directory.CreateSymbolicLink(Path.Combine(root, Path.GetFileName(kind)), kind);
        foreach (var file in Directory.EnumerateFiles(Path.Combine(content.Root, "package"), "*", SearchOption.AllDirectories))
        {
            var copy = Path.Combine(root, Path.GetRelativePath(content.Root, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.CreateSymbolicLink(copy, file);
        }

        // The root changes last, because the loops above still read the real one.
        content.Root = root;
    }

    /// <summary>Takes a file of the package away.</summary>
    public string Hide(string name)
    {
        var file = Path.Combine(root, "package", name);
        File.Move(file, file + Aside);
        return file;
    }

    /// <summary>
    /// Takes the path that Hide returned, without the ending.
    /// </summary>
    public void Restore(string file) => File.Move(file + Aside, file);

    /// <summary>
    /// Deleting removes the links and leaves their targets alone.
    /// </summary>
    public void Dispose() => Directory.Delete(root, recursive: true);
}
