namespace ContentBuild;

/// <summary>
/// Files are made beside those that the client reads, and take their places one by one, each at once. Whoever plays or tests
/// while a build runs finds no gap and no half file.
/// </summary>
public static class BuiltFiles
{
    /// <summary>An empty folder to make files in. A build that was stopped may have left some.</summary>
    public static void Begin(string made)
    {
        if (Directory.Exists(made))
            Directory.Delete(made, recursive: true);
        Directory.CreateDirectory(made);
    }

    /// <summary>Moves what was made to where the client reads it. A file that is the same as before stays.</summary>
    /// <param name="alone">Whatever else lies there is deleted.</param>
    public static void Place(string made, string folder, bool alone)
    {
        var files = Names(made);
        foreach (var name in files)
        {
            var fresh = Path.Combine(made, name);
            var target = Path.Combine(folder, name);
            Directory.CreateDirectory(Path.GetDirectoryName(target)!);
            if (!IsSame(fresh, target))
                File.Move(fresh, target, overwrite: true);
        }

        if (alone && Directory.Exists(folder))
            foreach (var name in Names(folder).Except(files))
                File.Delete(Path.Combine(folder, name));
        Directory.Delete(made, recursive: true);
    }

    private static List<string> Names(string folder) =>
        [.. Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories).Select(file => Path.GetRelativePath(folder, file))];

    private static bool IsSame(string file, string other) =>
        File.Exists(other) && new FileInfo(file).Length == new FileInfo(other).Length
            && File.ReadAllBytes(file).AsSpan().SequenceEqual(File.ReadAllBytes(other));
}
