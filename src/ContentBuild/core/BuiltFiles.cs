namespace ContentBuild;

/// <summary>
/// New files are made in a folder of their own, and then moved one by one to where the client reads them. A game or a test that runs
/// during a build finds neither a missing nor a half file.
/// </summary>
public static class BuiltFiles
{
    /// <summary>Makes an empty folder for new files. A build that was stopped may have left some in it.</summary>
    public static void Begin(string newFolder)
    {
        if (Directory.Exists(newFolder))
            Directory.Delete(newFolder, recursive: true);
        Directory.CreateDirectory(newFolder);
    }

    /// <summary>Moves new files to where the client reads them. A file that is the same as before stays.</summary>
    /// <param name="deletesOthers">Whether all other files there are deleted.</param>
    public static void MoveIntoPlace(string newFolder, string folder, bool deletesOthers)
    {
        var files = FileNames(newFolder);
        foreach (var name in files)
        {
            var newFile = Path.Combine(newFolder, name);
            var target = Path.Combine(folder, name);
            Directory.CreateDirectory(Path.GetDirectoryName(target)!);
            if (!IsSame(newFile, target))
                File.Move(newFile, target, overwrite: true);
        }

        if (deletesOthers && Directory.Exists(folder))
            foreach (var name in FileNames(folder).Except(files))
                File.Delete(Path.Combine(folder, name));
        Directory.Delete(newFolder, recursive: true);
    }

    private static List<string> FileNames(string folder) =>
        [.. Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories).Select(file => Path.GetRelativePath(folder, file))];

    private static bool IsSame(string file, string other) =>
        File.Exists(other) && new FileInfo(file).Length == new FileInfo(other).Length
            && File.ReadAllBytes(file).AsSpan().SequenceEqual(File.ReadAllBytes(other));
}
