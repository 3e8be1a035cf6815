using System.Text;

namespace ClientLogic;

/// <summary>One line of a table as its author wrote it.</summary>
internal readonly record struct TableLine(string Text, string File, int Number);

/// <summary>A fault in the text of a table, with its place.</summary>
public sealed class TableTextException(string message, string file, int line = 1, int column = 1) : Exception(message)
{
    public string File => file;

    public int Line => line;

    public int Column => column;

    internal TableTextException(string message, TableLine line, int column = 1) : this(message, line.File, line.Number, column)
    {
    }
}

/// <summary>Remembers where tables, rows and cells were written, for whoever finds a fault in them later.</summary>
internal sealed class TablePlaces
{
    public Dictionary<string, TableLine> Names { get; } = [];

    public Dictionary<RowData, TableLine> Rows { get; } = [];

    public (string File, int Line, int Column) Of(string table, RowData? row, string? column)
    {
        var names = Names[table];
        var line = row is null ? names : Rows[row];
        return (line.File, line.Number, Array.IndexOf(names.Text.Split('\t', StringSplitOptions.RemoveEmptyEntries), column) + 1);
    }
}

/// <summary>Reads the lines of a text file in whatever encoding it was saved.</summary>
internal static class TableText
{
    private const int Chinese = 936;

    /// <summary>The lines that count: those that begin with # or a double quote are remarks.</summary>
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

    /// <summary>Without a mark at its start a file is UTF-8, or Chinese as old editors saved it.</summary>
    internal static string ReadText(byte[] bytes)
    {
        var encoding = bytes switch
        {
            [0, 0, 0xFE, 0xFF, ..] => new UTF32Encoding(bigEndian: true, byteOrderMark: true),
            [0xFF, 0xFE, 0, 0, ..] => Encoding.UTF32,
            [0xEF, 0xBB, 0xBF, ..] => Encoding.UTF8,
            [0xFE, 0xFF, ..] => Encoding.BigEndianUnicode,
            [0xFF, 0xFE, ..] => Encoding.Unicode,
            _ => null,
        };
        if (encoding is not null)
            return encoding.GetString(bytes.AsSpan(encoding.Preamble.Length));
        if (System.Text.Unicode.Utf8.IsValid(bytes))
            return Encoding.UTF8.GetString(bytes);
        return CodePagesEncodingProvider.Instance.GetEncoding(Chinese)!.GetString(bytes);
    }
}
