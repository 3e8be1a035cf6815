using System.Text;

namespace Utility;

/// <summary>A table in a text file: rows end with the line end of Windows, cells with a tab. Rows that begin with # are remarks.</summary>
[ForScripts]
public sealed class TxtBuilder
{
    private string path = "";
    private Encoding fileEncoding = Encoding.Unicode;

    public List<string[]> Strs { get; } = [];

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

    public void Load(string path, bool isFilter)
    {
        this.path = path;
        Strs.Clear();
        Strs.AddRange((GetLineString(path, out fileEncoding, isFilter) ?? []).Select(GetSingleString));
    }

    public void Export() => Export(path);

    public void Export(string path)
    {
        var lines = Strs.Select(static row => string.Concat(row.Select(static cell => cell + "\t")) + "\r\n");
        FileIO.WriteFile(string.Concat(lines), path, fileEncoding);
    }

    private static bool IsRemark(string line) => line[0] == '#' || line.StartsWith("\"#", StringComparison.Ordinal);
}
