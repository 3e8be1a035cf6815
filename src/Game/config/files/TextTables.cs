namespace ClientLogic;

/// <summary>
/// The tables as their authors write them: a folder with a file, or a folder of files, for each. Every one of them is read
/// in the same way; the file TableConfig.txt only lists those that need something else, Const.txt the names that cells may use.
/// </summary>
public sealed class TextTables
{
    private readonly LogicClientConfig store;
    private readonly ConfigTable? constants;
    private readonly TablePlaces places = new();

    public TextTables(LogicClientConfig store, string folder)
    {
        (this.store, Folder) = (store, folder);
        constants = LoadConstTable();
        store.MainTable = LoadMainTable();
    }

    public string Folder { get; }

    /// <summary>Reads all tables into the store. A faulty one is left out and reported.</summary>
    public void LoadAllTable(Action<TableTextException> report)
    {
        foreach (var row in store.MainTable!.AllData)
            if (row.GetBool("Combine", false))
                try
                {
                    store.AddTable(LoadTable(row));
                }
                catch (TableTextException e)
                {
                    report(e);
                }
    }

    /// <summary>Where a table, a row or a cell is written.</summary>
    public (string File, int Line, int Column) PlaceOf(ConfigTable table, RowData? row = null, string? column = null) =>
        places.Of(table.name, row, column);

    /// <summary>A cell as its author wrote it.</summary>
    public string TextOf(ConfigTable table, RowData row, string column) =>
        places.Rows[row].Text.Split('\t')[places.Of(table.name, row, column).Column - 1];

    /// <summary>Makes a table of texts whose rows come from somewhere else.</summary>
    public static ConfigTable Make(LogicClientConfig store, string name, string[] columns, IEnumerable<string[]> rows, string source)
    {
        string[][] headers = [[.. columns.Select(_ => nameof(ConfigDataType.STRING))], columns, columns];
        var lines = headers.Concat(rows).Select(cells => new TableLine(string.Join('\t', cells), source, 1));
        return new TextTableReader(name, store.Texts, new(), new()).Read([.. lines]);
    }

    /// <summary>Reads one table anew, as its row in the list says.</summary>
    public ConfigTable LoadTable(RowData row)
    {
        var name = row.GetString("Type")!;
        var path = row.GetString("Path") is { } given ? Path.Combine(Folder, given) : Find(name);
        var files = TableText.GetLineStringAndFilePath(path ?? "");
        if (files.Count == 0)
            throw new TableTextException($"The table {name} has no file.",
                Folder + LogicClientConfig.Table_Config_Path);
        return Read(name, Join(files), new()
        {
            LineKey = row.GetString("LineKey"),
            RepeatKey = row.GetBool("RepeatKey", false),
            KeepTexts = row.GetBool("ConvertToInt", false),
            LeftOut = [.. (row.GetDBCList("ReadColum") ?? []).Select(column => column.StrValue).OfType<string>()],
            Names = GetTableConstKeyName(name, row.GetDBCList("KeyName")),
        });
    }

    private ConfigTable Read(string name, List<TableLine> lines, TextTableOptions options) =>
        new TextTableReader(name, store.Texts, options, places).Read(lines);

    private string? Find(string table)
    {
        var path = Path.Combine(Folder, table);
        return File.Exists(path + ".txt") ? path + ".txt" : Directory.Exists(path) ? path : null;
    }

    /// <summary>The names that cells may use, if there are any.</summary>
    private ConfigTable? LoadConstTable() =>
        Folder + LogicClientConfig.Table_Const_Path2 is var file && File.Exists(file) ? Read(LogicClientConfig.Table_Const_Name2, TableText.ReadLines(file), new()) : null;

    /// <summary>The list of tables: the rows that are written, and an ordinary one for every other file.</summary>
    private ConfigTable LoadMainTable()
    {
        var file = Folder + LogicClientConfig.Table_Config_Path;
        var lines = TableText.ReadLines(file);
        var listed = lines.Select(line => line.Text.Split('\t')[0]).Append(LogicClientConfig.Table_Config_Name)
            .Append(LogicClientConfig.Table_Const_Name2).ToHashSet();
        var columns = lines.Count > 1 ? lines[1].Text.Split('\t') : [];
        foreach (var name in Directory.EnumerateFileSystemEntries(Folder).Select(Path.GetFileNameWithoutExtension)
            .Order(StringComparer.Ordinal))
            if (listed.Add(name!))
                lines.Add(new(string.Join('\t', columns.Select(column => Ordinary(column, name!))), file, 1));
        return Read(LogicClientConfig.Table_Config_Name, lines, new());
    }

    /// <summary>What an ordinary table would have in a column of the list.</summary>
    private static string Ordinary(string column, string name) => column switch
    {
        "Type" => name,
        "ReadPack" or "StartLoad" or "Combine" => "1",
        _ => "",
    };

    /// <summary>Several files are one table: their rows follow each other, and their headers are the same.</summary>
    private static List<TableLine> Join(Dictionary<string, List<TableLine>> files)
    {
        var (first, lines) = files.First();
        foreach (var (file, more) in files.Skip(1))
        {
            for (var i = 0; i < 2; i++)
                if (more.Count <= i || more[i].Text != lines[i].Text)
                    throw new TableTextException($"The types and names differ from those in {Path.GetFileName(first)}.", file, i + 1);
            lines.AddRange(more.Skip(3));
        }

        return lines;
    }

    private KeyNameCollection GetTableConstKeyName(string table, DBCKeyValue[]? own)
    {
        var names = new KeyNameCollection();
        names.AddNameDic(ConvertSetKeyName(own ?? []));
        var common = new Dictionary<string, KeyNameValues>();
        foreach (var row in constants?.AllData ?? [])
            if (row.GetString("Key") is { } key && (row.GetString("TableName") is not { } tables || tables.Contains(table)))
                common.TryAdd(key, new(row.GetString("Comment"), row.GetInt("Const", 0)));
        names.AddNameDic(common);
        return names;
    }

    /// <summary>The names that only one table has, each with its text.</summary>
    private static Dictionary<string, KeyNameValues> ConvertSetKeyName(DBCKeyValue[] set) =>
        set.Where(entry => entry.KeyStr is not null).DistinctBy(entry => entry.KeyStr)
            .ToDictionary(entry => entry.KeyStr!, entry => new KeyNameValues(entry.StrValue, KeyNameValues.NoNumber));
}
