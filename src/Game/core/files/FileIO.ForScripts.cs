using System.Text;

namespace Utility;

public static partial class FileIO
{
    public static Encoding GetDefaultEncoding(bool encoderShouldEmitUTF8Identifier) => new UTF8Encoding(encoderShouldEmitUTF8Identifier);

    public static void WriteFileWithoutBom(string str, string path) => WriteFile(str, path);

    /// <summary>As <see cref="WriteFileByList"/>, with the line ends of Windows.</summary>
    public static void NewWriteFileByList(List<string> strList, string path, Encoding? encoding = null) =>
        WriteFile(string.Join("\r\n", strList), path, encoding);

    public static void WriteFileByListWithoutBom(List<string> strList, string path) => WriteFileByList(strList, path);

    public static void WriteFileByStringList(List<string> strList, string path) => NewWriteFileByList(strList, path);

    /// <summary>Adds a line end and the text.</summary>
    public static void WriteFileByAppend(string str, string path, Encoding? encoding = null) => Append("\n" + str, path, encoding);

    /// <summary>As <see cref="WriteFileByAppend"/>, with the line end of Windows.</summary>
    public static void NewWriteFileByAppend(string str, string path, Encoding? encoding = null) => Append("\r\n" + str, path, encoding);

    /// <summary>Takes a file in place of the one so far; false when there is none.</summary>
    public static bool OpenFile(string path)
    {
        if (!File.Exists(path))
        {
            Debug.LogWarning("not find file: " + path);
            return false;
        }

        Current.Path = path;
        return true;
    }

    public static void CloseFile() => Current.Path = null;

    /// <summary>Replaces what the open file holds, and closes it.</summary>
    public static void StreamWriteFile(string str, Encoding? encoding)
    {
        WriteFile(str, Current.Path ?? throw new InvalidOperationException("No file is open."), encoding);
        CloseFile();
    }

    public static void StreamWriteFile(List<string> strList, Encoding? encoding) => StreamWriteFile(string.Join('\n', strList), encoding);

    /// <summary>The same with the line ends of Windows.</summary>
    public static void NewStreamWriteFile(List<string> strList, Encoding? encoding) =>
        StreamWriteFile(string.Join("\r\n", strList), encoding);

    public static bool FileExists(string path) => File.Exists(path);

    public static bool DirectoryExists(string path) => Directory.Exists(path);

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
        TryChange(path, () => Directory.Delete(path, recursive));
    }

    /// <summary>Empties a folder.</summary>
    public static void DelectDir(string srcPath)
    {
        foreach (var entry in Directory.EnumerateFileSystemEntries(srcPath).ToList())
            Delete(entry);
    }

    /// <summary>Copies all files below a folder; with the flag only those that the other folder has already.</summary>
    public static void CopyDirectory(string sourceDirectory, string destDirectory, bool useDestDir)
    {
        var listed = useDestDir ? destDirectory : sourceDirectory;
        foreach (var file in Directory.EnumerateFiles(listed, "*", SearchOption.AllDirectories).ToList())
            Copy(Path.Combine(sourceDirectory, Path.GetRelativePath(listed, file)),
                Path.Combine(destDirectory, Path.GetRelativePath(listed, file)), overwrite: true);
    }

    private static void Append(string str, string path, Encoding? encoding)
    {
        CreateFile(path);
        File.AppendAllText(path, str, encoding ?? plainUtf8);
    }

    private static CurrentFile Current => Singletons.Get<CurrentFile>();

    /// <summary>One file at a time that is opened first and written later.</summary>
    private sealed class CurrentFile
    {
        public string? Path { get; set; }
    }
}
