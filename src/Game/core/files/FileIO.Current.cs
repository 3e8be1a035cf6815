using System.Text;

namespace Utility;

/// <summary>One file at a time that is opened first and written later.</summary>
public static partial class FileIO
{
    private static CurrentFile Current => Singletons.Get<CurrentFile>();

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
    public static void NewStreamWriteFile(List<string> strList, Encoding? encoding) => StreamWriteFile(string.Join("\r\n", strList), encoding);

    private sealed class CurrentFile
    {
        public string? Path { get; set; }
    }
}
