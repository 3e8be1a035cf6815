using Game.Core;
using Utility;

namespace Com.Res;

/// <summary>
/// Replaces files of the writable folder all at once. The new files are gathered in a folder of their own first. When all are there,
/// their list is written, and they move into place. If the game is killed before the list is complete, nothing has changed; if it is
/// killed later, <see cref="FinishCommit"/> moves the rest.
/// </summary>
public sealed class StagedFiles(string root)
{
    private const string Folder = "Staged/";

    /// <summary>What a line of the list begins with, before the name of its file. Both marks are equally long.</summary>
    private const string RemoveMark = "- ", PlaceMark = "+ ";

    private readonly SafeFolder target = new(root);
    private readonly SafeFolder gatheredFolder = new(Path.Combine(root, Folder, "Files"));
    private readonly string listPath = Path.Combine(root, Folder, "Ready.txt");
    private readonly HashSet<string> names = [];
    private readonly HashSet<string> filesToRemove = [];

    /// <summary>The path at which a new file waits until it is moved to its name.</summary>
    /// <exception cref="InvalidDataException">The name leads out of the folder, or to where the files are gathered.</exception>
    public string PathOf(string name)
    {
        if ($"{target.Resolve(name)}/".StartsWith(Path.Combine(target.Root, Folder), StringComparison.OrdinalIgnoreCase))
            throw new InvalidDataException($"No file can be called '{name}'.");
        return gatheredFolder.Resolve(name);
    }

    public void Put(string name, byte[] content)
    {
        FileIO.WriteBytes(content, PathOf(name));
        AddWritten(name);
    }

    public void Put(string name, string text) => Put(name, System.Text.Encoding.UTF8.GetBytes(text));

    /// <summary>Adds a file that the caller has written to its <see cref="PathOf"/>.</summary>
    public void AddWritten(string name)
    {
        lock (names)
            names.Add(name);
    }

    /// <summary>Marks a file of the folder for removal.</summary>
    public void Remove(string name) => filesToRemove.Add(name);

    /// <summary>Marks all files of the folder for removal that are not replaced.</summary>
    public void RemoveOthers()
    {
        if (!Directory.Exists(target.Root))
            return;
        foreach (var file in Directory.EnumerateFiles(target.Root, "*", SearchOption.AllDirectories))
        {
            var name = Path.GetRelativePath(target.Root, file).Replace('\\', '/');
            if (!name.StartsWith(Folder, StringComparison.Ordinal) && !names.Contains(name))
                filesToRemove.Add(name);
        }
    }

    /// <summary>Whether the file waits already and is complete, so that an interrupted update need not fetch it again.</summary>
    public bool Has(string name, RecordInfo expected) => expected.Matches(PathOf(name));

    /// <summary>Puts all files into place.</summary>
    public void Commit()
    {
        FileIO.WriteFileByList([.. filesToRemove.Select(name => RemoveMark + name), .. names.Select(name => PlaceMark + name)], listPath);
        FinishCommit();
        names.Clear();
        filesToRemove.Clear();
    }

    /// <summary>Ends what an earlier <see cref="Commit"/> began. Call it before anything is read from the folder.</summary>
    public void FinishCommit()
    {
        if (!File.Exists(listPath))
            return;
        foreach (var line in File.ReadAllLines(listPath))
        {
            // A disk can lose what was written, and damage the list. The records will show which files are missing then.
            if (line.Length <= PlaceMark.Length || !target.TryResolve(line[PlaceMark.Length..], out var destination))
            {
                Debug.LogWarning($"{listPath} names no file: '{line}'");
                continue;
            }

            DiskSteps.Next();
            if (line.StartsWith(RemoveMark, StringComparison.Ordinal))
                FileIO.DeleteDir(destination);
            else
                MoveIntoPlace(gatheredFolder.Resolve(line[PlaceMark.Length..]), destination);
        }

        DiskSteps.Next();
        FileIO.DeleteDir(gatheredFolder.Root);
        DiskSteps.Next();
        File.Delete(listPath);
    }

    private static void MoveIntoPlace(string source, string destination)
    {
        // It is in place already when an earlier attempt was interrupted after it.
        if (!File.Exists(source))
            return;
        Directory.CreateDirectory(Path.GetDirectoryName(destination)!);
        // Nothing in this folder belongs to the player.
        if (Directory.Exists(destination))
            Directory.Delete(destination, recursive: true);
        File.Move(source, destination, overwrite: true);
    }
}
