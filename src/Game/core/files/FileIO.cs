using System.Text;
using Game.Core;

namespace Utility;

/// <summary>
/// Text files and folders of the client. A file that is replaced stays whole until the new one is complete, so that the game
/// can be killed at any moment. Any thread may call.
/// </summary>
public static class FileIO
{
    private static readonly UTF8Encoding PlainUtf8 = new(encoderShouldEmitUTF8Identifier: false);

    public static bool FileExists(string path) => File.Exists(path);

    public static bool DirectoryExists(string path) => Directory.Exists(path);

    /// <summary>The whole text, or null when there is no such file.</summary>
    public static string? ReadFile(string path)
    {
        if (File.Exists(path))
            return FileEncoder.Decode(File.ReadAllBytes(path));
        Debug.LogWarning("not find file: " + path);
        return null;
    }

    /// <summary>All lines; with the filter without empty ones and without those that hold a #.</summary>
    public static List<string> ReadFileByLine(string path, bool isFilter)
    {
        if (ReadFile(path) is not { } text)
            return [];
        var lines = text.ReplaceLineEndings("\n").Split('\n').ToList();
        if (isFilter)
            lines.RemoveAll(static line => line.Length == 0 || line.Contains('#'));
        else if (lines[^1].Length > 0)
            lines.Add("");
        return lines;
    }

    public static void WriteFile(string str, string path, Encoding? encoding = null) => WriteBytes([.. Mark(encoding), .. (encoding ?? PlainUtf8).GetBytes(str)], path);

    /// <summary>Replaces a file as a whole: at any moment there is the old or the new one.</summary>
    public static void WriteBytes(byte[] bytes, string path)
    {
        CreateFolder(Path.GetDirectoryName(path)!);
        var unfinished = path + ".new";
        DiskSteps.Next();
        using (var file = File.Create(unfinished))
        {
            file.Write(bytes);
            file.Flush(flushToDisk: true);
        }

        DiskSteps.Next();
        File.Move(unfinished, path, overwrite: true);
    }

    /// <summary>One line for each text; nothing follows the last.</summary>
    public static void WriteFileByList(List<string> strList, string path, Encoding? encoding = null) => WriteFile(string.Join('\n', strList), path, encoding);

    /// <summary>As <see cref="WriteFileByList"/>, with the line ends of Windows.</summary>
    public static void NewWriteFileByList(List<string> strList, string path, Encoding? encoding = null) => WriteFile(string.Join("\r\n", strList), path, encoding);

    /// <summary>Adds a line end and the text.</summary>
    public static void WriteFileByAppend(string str, string path, Encoding? encoding = null)
    {
        CreateFolder(Path.GetDirectoryName(path)!);
        File.AppendAllText(path, "\n" + str, encoding ?? PlainUtf8);
    }

    public static void CreateFile(string path)
    {
        CreateFolder(Path.GetDirectoryName(path)!);
        if (!File.Exists(path))
            File.Create(path).Dispose();
    }

    public static void CreateFolder(string path) => Directory.CreateDirectory(path);

    public static void DeleteFile(string path)
    {
        if (File.Exists(path))
            File.Delete(path);
    }

    /// <summary>Deletes a folder with all that is in it. What cannot be deleted stays, and the log says so.</summary>
    public static void DeleteDir(string file)
    {
        try
        {
            if (Directory.Exists(file))
                Directory.Delete(file, recursive: true);
            else
                DeleteFile(file);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Debug.LogWarning($"{file} could not be deleted: {e.Message}");
        }
    }

    /// <summary>Empties a folder.</summary>
    public static void DelectDir(string srcPath)
    {
        foreach (var entry in Directory.EnumerateFileSystemEntries(srcPath).ToList())
            DeleteDir(entry);
    }

    /// <summary>Copies a file; false, with a warning, when that fails.</summary>
    public static bool Copy(string sourceFileName, string destFileName, bool overwrite)
    {
        try
        {
            CreateFolder(Path.GetDirectoryName(destFileName)!);
            File.Copy(sourceFileName, destFileName, overwrite);
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Debug.LogWarning($"{sourceFileName} could not be copied to {destFileName}: {e.Message}");
            return false;
        }
    }

    /// <summary>Copies all files below a folder; with the flag only those that the other folder has already.</summary>
    public static void CopyDirectory(string sourceDirectory, string destDirectory, bool useDestDir)
    {
        var listed = useDestDir ? destDirectory : sourceDirectory;
        foreach (var file in Directory.EnumerateFiles(listed, "*", SearchOption.AllDirectories).ToList())
            Copy(Path.Combine(sourceDirectory, Path.GetRelativePath(listed, file)), Path.Combine(destDirectory, Path.GetRelativePath(listed, file)), true);
    }

    private static byte[] Mark(Encoding? encoding) => encoding?.GetPreamble() ?? [];
}
