using Engine;

namespace LocalServer;

/// <summary>
/// Replaces files of the store by new ones, in such steps that the old or the new file is there and whole whenever the machine stops.
/// </summary>
internal static class FileRenewal
{
    private const string SetAsideSuffix = ".bad", JournalSuffix = "-wal";

    /// <summary>Makes a new file and, once it is whole, puts it into the place of the old one.</summary>
    /// <param name="keepsOld">Whether the old file is kept under another name.</param>
    /// <param name="make">Writes the new file to the path that it gets.</param>
    public static void Renew(string file, bool keepsOld, Action<string> make)
    {
        var newFile = file + ".new";
        try
        {
            Delete(newFile);
            make(newFile);
            // A database that closes on a full disk reports no error, but its journal stays.
            if (File.Exists(newFile + JournalSuffix))
                throw new IOException($"There is no room for {newFile}.");
            if (Exchange(file, newFile, keepsOld) is { } keptName)
                Log.Warning($"{file} was damaged or of an earlier version. It is kept as {keptName}; what could be read is there.");
        }
        finally
        {
            // On a full disk, an unfinished file would take the last room.
            Delete(newFile);
        }
    }

    /// <summary>Puts the new file into the place of the old one.</summary>
    /// <returns>Where the old file is kept; null if it is not.</returns>
    private static string? Exchange(string file, string newFile, bool keepsOld)
    {
        var mustKeep = keepsOld && Path.Exists(file) || Directory.Exists(file); // a folder cannot be replaced, only moved
        var keptName = mustKeep ? FreeName(file) : null;
        if (keptName is not null && File.Exists(file + JournalSuffix))
            File.Move(file + JournalSuffix, keptName + JournalSuffix);
        // A journal that is still there would be taken for that of the new file.
        File.Delete(file + JournalSuffix);
        if (Directory.Exists(file))
            Directory.Move(file, keptName!);
        if (keptName is not null && File.Exists(file))
            Replace(file, newFile, keptName);
        else
            File.Move(newFile, file, overwrite: true);
        return keptName;
    }

    /// <summary>Replaces a file in one step. A file of another user can only be moved away, which takes two.</summary>
    private static void Replace(string file, string newFile, string keptName)
    {
        try
        {
            File.Replace(newFile, file, keptName);
        }
        catch (UnauthorizedAccessException)
        {
            File.Move(file, keptName);
            File.Move(newFile, file);
        }
    }

    private static void Delete(string file)
    {
        File.Delete(file);
        File.Delete(file + JournalSuffix);
    }

    private static string FreeName(string file) =>
        Enumerable.Range(1, int.MaxValue).Select(n => file + SetAsideSuffix + (n == 1 ? "" : n)).First(static name => !Path.Exists(name));
}
