using Game.Core;

namespace Utility;

/// <summary>Makes, copies and deletes files and folders, each with a line in the log.</summary>
public static partial class FileIO
{
    [ForScripts]
    public static void CreateFile(string path)
    {
        CreateFolder(Path.GetDirectoryName(path)!);
        if (File.Exists(path))
            return;
        File.Create(path).Dispose();
        Debug.Log("Create new file: " + path);
    }

    public static void CreateFolder(string path)
    {
        if (Directory.Exists(path))
            return;
        Directory.CreateDirectory(path);
        Debug.Log("Create new folder: " + path);
    }

    /// <summary>Deletes a folder with all that is in it, or a file. What cannot be deleted stays, and the log says so.</summary>
    public static void DeleteDir(string path) => TryChange(path, () => Delete(path));

    /// <summary>Copies a file; false, with a warning, when that fails. What stood there before stays until the copy is complete.</summary>
    public static bool Copy(string sourceFileName, string destFileName, bool overwrite)
    {
        Debug.LogFormat("Copy:{0} to:{1}", sourceFileName, destFileName);
        if (!File.Exists(sourceFileName))
        {
            Debug.LogWarningFormat("File not exists:{0}", sourceFileName);
            return false;
        }

        if (!overwrite && File.Exists(destFileName))
        {
            Debug.LogWarningFormat("File exists:{0}", destFileName);
            return false;
        }

        var unfinished = destFileName + ".new";
        var isCopied = TryChange(destFileName, () =>
        {
            CreateFolder(Path.GetDirectoryName(destFileName)!);
            DiskSteps.Next();
            File.Copy(sourceFileName, unfinished, overwrite: true);
            File.Move(unfinished, destFileName, overwrite);
        });
        if (!isCopied)
            TryChange(unfinished, () => File.Delete(unfinished));
        return isCopied;
    }

    private static void Delete(string path)
    {
        if (Directory.Exists(path))
            Directory.Delete(path, recursive: true);
        else
            File.Delete(path);
    }

    private static bool TryChange(string path, Action work)
    {
        try
        {
            work();
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Debug.LogWarning($"{path}: {e.Message}");
            return false;
        }
    }
}
