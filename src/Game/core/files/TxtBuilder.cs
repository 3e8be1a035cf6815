using System.Text;

namespace Utility;

/// <summary>
/// Reads a table from a text file and writes it back: rows end with the line end of Windows, cells with a tab. Rows that begin with # are
/// remarks. It holds one table at a time.
/// </summary>
[ForScripts]
public static class TxtBuilder
{
    private static TextTable Current => Singletons.Get<TextTable>();

    public static List<string[]> Strs => Current.Rows;

    /// <summary>The rows of a file as texts, or null when there is no such file.</summary>
    public static string[]? GetLineString(string path, out Encoding encoding, bool isFilter)
    {
        encoding = Encoding.Default;
        if (!File.Exists(path))
            return null;
        var bytes = File.ReadAllBytes(path);
        encoding = FileEncoder.GetEncoding(bytes, Encoding.Default, out var markLength);
        var text = encoding.GetString(bytes, markLength, bytes.Length - markLength);
        var lines = text.Split("\r\n", StringSplitOptions.RemoveEmptyEntries);
        return [.. lines.Where(line => line[0] != '\n' && !(isFilter && IsRemark(line)))];
    }

    /// <summary>
    /// The encoding of a text, even of a single letter; null when the stream can't be read. Afterwards the stream is at its start again.
    /// </summary>
    public static Encoding? GetEncoding(FileStream stream, Encoding defaultEncoding)
    {
        if (!stream.CanRead)
            return null;
        var bytes = FileEncoder.ReadWhole(stream);
        if (bytes.Length < 2 && FileEncoder.IsUTF8Byte(bytes))
            return new UTF8Encoding(false);
        return FileEncoder.GetEncoding(bytes, defaultEncoding, out _);
    }

    public static bool CheckBytes(byte[] bytes, int count, int[] values) => FileEncoder.CheckBytes(bytes, count, values);

    public static bool IsUTF8Byte(FileStream fileStream) => FileEncoder.IsUTF8Byte(fileStream);

    public static string[] GetSingleString(string line) => line.Split('\t');

    public static void Load(string path, bool isFilter)
    {
        var lines = GetLineString(path, out var encoding, isFilter) ?? [];
        Current.Path = path;
        Current.Encoding = encoding;
        Strs.Clear();
        Strs.AddRange(lines.Select(GetSingleString));
    }

    public static void Export() => Export(Current.Path);

    public static void Export(string path)
    {
        var lines = Strs.Select(static row => string.Concat(row.Select(static cell => cell + "\t")) + "\r\n");
        FileIO.WriteFile(string.Concat(lines), path, Current.Encoding);
    }

    private static bool IsRemark(string line) => line[0] == '#' || line.StartsWith("\"#", StringComparison.Ordinal);

    private sealed class TextTable
    {
        public string Path { get; set; } = "";

        public Encoding Encoding { get; set; } = Encoding.Unicode;

        public List<string[]> Rows { get; } = [];
    }
}
