using System.Text;
using Game.Core;

namespace Utility;

/// <summary>
/// Text files of the client. A file that is replaced stays whole until the new one is complete, so that the game
/// can be killed at any moment. Any thread may call.
/// </summary>
public static partial class FileIO
{
    private static readonly UTF8Encoding plainUtf8 = new(encoderShouldEmitUTF8Identifier: false);

    /// <summary>The whole text, or null when there is no such file.</summary>
    public static string? ReadFile(string path)
    {
        if (File.Exists(path))
            return FileEncoder.Decode(File.ReadAllBytes(path));
        Debug.LogWarning("not find file: " + path);
        return null;
    }

    /// <summary>The lines of a file. The filter leaves out empty ones and those that hold a #.</summary>
    public static List<string> ReadFileByLine(string path, bool isFilter)
    {
        if (ReadFile(path) is not { } text)
            return [];
        var lines = text.Replace("\r\n", "\n").Split('\n', '\r').ToList();
        if (isFilter)
            lines.RemoveAll(static line => line.Length == 0 || line.Contains('#'));
        else if (lines[^1].Length > 0)
            lines.Add("");
        return lines;
    }

    public static void WriteFile(string text, string path, Encoding? encoding = null) =>
        WriteBytes([.. ByteOrderMark(encoding), .. (encoding ?? plainUtf8).GetBytes(text)], path);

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
    public static void WriteFileByList(List<string> texts, string path, Encoding? encoding = null) =>
        WriteFile(string.Join('\n', texts), path, encoding);

    private static byte[] ByteOrderMark(Encoding? encoding) => encoding?.GetPreamble() ?? [];
}
