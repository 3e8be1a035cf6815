using System.Text;
using Utility;

namespace ClientLogic;

/// <summary>One line of a table as its author wrote it.</summary>
internal readonly record struct TableLine(string Text, string File, int Number);

/// <summary>A fault in the text of a table, and where it stands.</summary>
public sealed partial class TableTextException(string message, string file, int line = 1, int column = 1) : Exception(message)
{
    internal TableTextException(string message, TableLine line, int column = 1) : this(message, line.File, line.Number, column)
    {
    }
}

/// <summary>Remembers the file and the line of tables, rows and cells, to report faults that are found later.</summary>
internal sealed class TablePlaces
{
    public Dictionary<string, TableLine> NameLines { get; } = [];

    public Dictionary<RowData, TableLine> Rows { get; } = [];

    public (string File, int Line, int Column) PositionOf(string table, RowData? row, string? column)
    {
        var names = NameLines[table];
        var line = row is null ? names : Rows[row];
        return (line.File, line.Number, Array.IndexOf(names.Text.Split('\t', StringSplitOptions.RemoveEmptyEntries), column) + 1);
    }
}

/// <summary>Reads the lines of text files in whatever encoding they were saved.</summary>
internal static class TableText
{
    private const int ChineseCodePage = 936;

    /// <summary>The lines of a file, or of each file in a folder, by its path.</summary>
    public static Dictionary<string, List<TableLine>> GetLineStringAndFilePath(string path)
    {
        string[] files = [];
        if (File.Exists(path))
            files = [path];
        else if (Directory.Exists(path))
            files = [.. Directory.GetFiles(path, "*.txt", SearchOption.AllDirectories).Order(StringComparer.Ordinal)];
        return files.ToDictionary(file => file, ReadLines);
    }

    /// <summary>The lines of a file, without empty ones and remarks, which begin with # or a double quote.</summary>
    public static List<TableLine> ReadLines(string file)
    {
        var lines = new List<TableLine>();
        var number = 0;
        foreach (var text in ReadText(File.ReadAllBytes(file)).ReplaceLineEndings("\n").Split('\n'))
        {
            number++;
            if (text is not ("" or ['#' or '"', ..]))
                lines.Add(new(text, file, number));
        }

        return lines;
    }

    /// <summary>The text of a file. Without a mark at the start it is UTF-8, or the Chinese encoding of old editors.</summary>
    private static string ReadText(byte[] bytes)
    {
        var encoding = FileEncoder.GetEncoding(bytes, CodePagesEncodingProvider.Instance.GetEncoding(ChineseCodePage)!, out var markLength);
        return encoding.GetString(bytes, markLength, bytes.Length - markLength);
    }
}
