using Engine;

namespace LocalServer;

/// <summary>
/// Puts new files of the store into the place of old ones: whenever the machine stops, one of the two is there and whole.
/// </summary>
internal static class FileRenewal
{
    private const string SetAsideSuffix = ".bad", Journal = "-wal";

    /// <summary>Puts a new file into the place of an old one, as soon as it is whole.</summary>
    public static void Renew(string file, bool keepsOld, Action<string> make)
    {
        var made = file + ".new";
        try
        {
            Delete(made);
            make(made);
            // A database that closes on a full disk tells nobody, but its journal stays.
            if (File.Exists(made + Journal))
                throw new IOException($"There is no room for {made}.");
            var aside = keepsOld && Path.Exists(file) || Directory.Exists(file) ? FreeName(file) : null;
            if (aside is not null && File.Exists(file + Journal))
                File.Move(file + Journal, aside + Journal);
            // It must not be taken for the journal of the new file.
            File.Delete(file + Journal);
            if (Directory.Exists(file))
                Directory.Move(file, aside!);
            if (aside is not null && File.Exists(file))
                Replace(file, made, aside);
            else
                File.Move(made, file, overwrite: true);
            if (aside is not null)
                Log.Warning($"{file} was damaged or of an earlier version. It is kept as {aside}; what could be read is there.");
        }
        finally
        {
            // When the disk is full, what was begun would keep the last of it.
            Delete(made);
        }
    }

    /// <summary>In one step, unless the file belongs to somebody else: such a one can only be moved away.</summary>
    private static void Replace(string file, string made, string aside)
    {
        try
        {
            File.Replace(made, file, aside);
        }
        catch (UnauthorizedAccessException)
        {
            File.Move(file, aside);
            File.Move(made, file);
        }
    }

    private static void Delete(string file)
    {
        File.Delete(file);
        File.Delete(file + Journal);
    }

    private static string FreeName(string file) =>
        Enumerable.Range(1, int.MaxValue).Select(n => file + SetAsideSuffix + (n == 1 ? "" : n)).First(static name => !Path.Exists(name));
}
