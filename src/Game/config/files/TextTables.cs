namespace ClientLogic;

/// <summary>
/// The tables as their authors write them: each is a text file, or a folder of text files. All are read in the same way, except for those
/// that TableConfig.txt lists with options of their own. Const.txt lists the names that cells may use.
/// </summary>
public sealed partial class TextTables
{
    private const int HeaderLines = 3;

    private readonly LogicClientConfig store;
    private readonly ConfigTable? constants;
    private readonly TablePlaces places = new();

    public TextTables(LogicClientConfig store, string folder)
    {
        this.store = store;
        Folder = folder;
        constants = LoadConstTable();
        store.MainTable = LoadMainTable();
    }

    public string Folder { get; }

    private ConfigTable Read(string name, List<TableLine> lines, TextTableOptions options) =>
        new TextTableReader(name, store.Texts, options, places).Read(lines);

    /// <summary>The names that cells may use, if there are any.</summary>
    private ConfigTable? LoadConstTable()
    {
        var file = Folder + LogicClientConfig.Table_Const_Path2;
        return File.Exists(file) ? Read(LogicClientConfig.Table_Const_Name2, TableText.ReadLines(file), new()) : null;
    }

    /// <summary>The list of tables: the rows of its file, and a usual row for every other table.</summary>
    private ConfigTable LoadMainTable()
    {
        var file = Folder + LogicClientConfig.Table_Config_Path;
        var lines = TableText.ReadLines(file);
        var listed = lines.Select(line => line.Text.Split('\t')[0]).ToHashSet();
        listed.Add(LogicClientConfig.Table_Config_Name);
        listed.Add(LogicClientConfig.Table_Const_Name2);
        var columns = lines.Count > 1 ? lines[1].Text.Split('\t') : [];
        var tables = Directory.EnumerateFileSystemEntries(Folder).Select(Path.GetFileNameWithoutExtension).Order(StringComparer.Ordinal);
        foreach (var table in tables)
            if (listed.Add(table!))
                lines.Add(new(string.Join('\t', columns.Select(column => UsualCell(column, table!))), file, 1));
        return Read(LogicClientConfig.Table_Config_Name, lines, new());
    }

    /// <summary>The cell of a usual table in a column of the list.</summary>
    private static string UsualCell(string column, string name) => column switch
    {
        "Type" => name,
        "ReadPack" or "StartLoad" or "Combine" => "1",
        _ => "",
    };

    /// <summary>Joins several files to one table. Their headers must be the same.</summary>
    private static List<TableLine> JoinFiles(Dictionary<string, List<TableLine>> files)
    {
        var (first, lines) = files.First();
        foreach (var (file, moreLines) in files.Skip(1))
        {
            for (var i = 0; i < 2; i++)
                if (moreLines.Count <= i || moreLines[i].Text != lines[i].Text)
                    throw new TableTextException($"The types and names differ from those in {Path.GetFileName(first)}.", file, i + 1);
            lines.AddRange(moreLines.Skip(HeaderLines));
        }

        return lines;
    }
}
