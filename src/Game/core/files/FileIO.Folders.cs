using Game.Core;

namespace Utility;

/// <summary>Files and folders as a whole. What is made, copied and deleted is a line in the log.</summary>
public static partial class FileIO
{
    public static bool FileExists(string path) => File.Exists(path);

    public static bool DirectoryExists(string path) => Directory.Exists(path);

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

    public static void DeleFile(string path)
    {
        if (!File.Exists(path))
            return;
        File.Delete(path);
        Debug.Log("Delete file: " + path);
    }

    /// <summary>Deletes a folder; one that is not empty only with what is in it. When that fails the log says so.</summary>
    public static void DeleFolder(string path, bool recursive)
    {
        if (!Directory.Exists(path))
            return;
        Debug.Log("Delete folder1: " + path);
        Try(path, () => Directory.Delete(path, recursive));
    }

    /// <summary>Deletes a folder with all that is in it, or a file. What cannot be deleted stays, and the log says so.</summary>
    public static void DeleteDir(string file) => Try(file, () => Delete(file));

    /// <summary>Empties a folder.</summary>
    public static void DelectDir(string srcPath)
    {
        foreach (var entry in Directory.EnumerateFileSystemEntries(srcPath).ToList())
            Delete(entry);
    }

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
        var isCopied = Try(destFileName, () =>
        {
            CreateFolder(Path.GetDirectoryName(destFileName)!);
            DiskSteps.Next();
            File.Copy(sourceFileName, unfinished, overwrite: true);
            File.Move(unfinished, destFileName, overwrite);
        });
        if (!isCopied)
            Try(unfinished, () => File.Delete(unfinished));
        return isCopied;
    }

    /// <summary>Copies all files below a folder; with the flag only those that the other folder has already.</summary>
    public static void CopyDirectory(string sourceDirectory, string destDirectory, bool useDestDir)
    {
        var listed = useDestDir ? destDirectory : sourceDirectory;
        foreach (var file in Directory.EnumerateFiles(listed, "*", SearchOption.AllDirectories).ToList())
            Copy(Path.Combine(sourceDirectory, Path.GetRelativePath(listed, file)), Path.Combine(destDirectory, Path.GetRelativePath(listed, file)), true);
    }

    private static void Delete(string path)
    {
        if (Directory.Exists(path))
            Directory.Delete(path, recursive: true);
        else
            File.Delete(path);
    }

    private static bool Try(string path, Action work)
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
