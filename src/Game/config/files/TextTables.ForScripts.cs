/*
 * Loads the listed text tables into the store and tells where their rows and cells were written.
 * LoadAllTable passes the rows of the main table to LoadTable, which finds the files, joins them
 * and turns the row's cells into reading options. Reading also records each line in places, so
 * PlaceOf and TextOf work only for tables that this object has read. Make records its lines in a
 * separate TablePlaces, so its tables cannot be looked up here.
 */
namespace ClientLogic;

public sealed partial class TextTables
{
    /// <summary>Reads all tables into the store. A faulty one is left out and reported.</summary>
    public void LoadAllTable(Action<TableTextException> report)
    {
        // The constructor has set MainTable. A row without a Combine cell counts as false and is
        // skipped.
        foreach (var row in store.MainTable!.AllData.Where(static row => row.GetBool("Combine", defaultValue: false)))
        {
            try
            {
                store.AddTable(LoadTable(row));
            }
            catch (TableTextException e)
            {
                // The loop goes on with the next table. Other exceptions, such as an IOException
                // from a locked file, end it.
                report(e);
            }
        }
    }

    /// <summary>Where a table, a row or a cell is written.</summary>
    public (string File, int Line, int Column) PlaceOf(ConfigTable table, RowData? row = null, string? column = null) =>
        places.PositionOf(table.name, row, column);

    /// <summary>A cell as its author wrote it.</summary>
    public string TextOf(ConfigTable table, RowData row, string column) =>
        places.Rows[row].Text.Split('\t')[places.PositionOf(table.name, row, column).Column - 1];

    /// <summary>Makes a table of texts whose rows come from somewhere else.</summary>
    public static ConfigTable Make(LogicClientConfig store, string name, string[] columns, IEnumerable<string[]> rows, string source)
    {
        // The reader expects types, names and a description before the rows, so the names serve
        // twice. As the first column is a STRING, its cells are the keys: they must be filled and
        // unique, and at least one row is needed.
        string[][] headers = [[.. columns.Select(_ => nameof(ConfigDataType.STRING))], columns, columns];
        var lines = headers.Concat(rows).Select(cells => new TableLine(string.Join('\t', cells), source, 1));
        return new TextTableReader(name, store.Texts, new(), new()).Read([.. lines]);
    }

    /// <summary>Reads one table anew, as its row in the list says.</summary>
    public ConfigTable LoadTable(RowData row)
    {
        var name = row.GetString("Type")!;
        var path = row.GetString("Path") is { } given ? Path.Combine(Folder, given) : Find(name);
        // An unknown table yields an empty path, which is neither a file nor a folder and so gives
        // no files. A folder without .txt files ends in the same error.
        var files = TableText.GetLineStringAndFilePath(path ?? "");
        if (files.Count == 0)
            throw new TableTextException($"The table {name} has no file.", Folder + LogicClientConfig.Table_Config_Path);
        // A set ConvertToInt cell keeps the texts in the rows instead of the pool.
        return Read(name, JoinFiles(files), new()
        {
            LineKey = row.GetString("LineKey"),
            RepeatKey = row.GetBool("RepeatKey", defaultValue: false),
            ShouldKeepTexts = row.GetBool("ConvertToInt", defaultValue: false),
            SkippedColumns = [.. (row.GetDBCList("ReadColum") ?? []).Select(column => column.StrValue).OfType<string>()],
            Names = GetTableConstKeyName(name, row.GetDBCList("KeyName")),
        });
    }

    private string? Find(string table)
    {
        // A text file takes precedence over a folder of the same name.
        var path = Path.Combine(Folder, table);
        if (File.Exists(path + ".txt"))
            return path + ".txt";
        return Directory.Exists(path) ? path : null;
    }

    private KeyNameCollection GetTableConstKeyName(string table, DBCKeyValue[]? ownNames)
    {
        var names = new KeyNameCollection();
        names.AddNameDic(ConvertSetKeyName(ownNames ?? []));
        var common = new Dictionary<string, KeyNameValues>();
        // Without a file of constants this loop has no rows, and only the table's own names
        // remain.
        foreach (var row in constants?.AllData ?? [])
        {
            var tables = row.GetString("TableName");
            // A row without TableName serves all tables; otherwise the table's name must occur
            // somewhere in that text. Of several matching rows with the same Key, TryAdd keeps the
            // first.
            if (row.GetString("Key") is { } key && (tables is null || tables.Contains(table)))
                common.TryAdd(key, new(row.GetString("Comment"), row.GetInt("Const", 0)));
        }

        names.AddNameDic(common);
        return names;
    }

    /// <summary>The names that only one table has, each with its text.</summary>
    private static Dictionary<string, KeyNameValues> ConvertSetKeyName(DBCKeyValue[] set) =>
        set.Where(entry => entry.KeyStr is not null).DistinctBy(entry => entry.KeyStr)
            .ToDictionary(entry => entry.KeyStr!, entry => new KeyNameValues(entry.StrValue, KeyNameValues.NoNumber));
}
