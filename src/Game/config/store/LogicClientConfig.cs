namespace ClientLogic;

/// <summary>
/// All rules of the game, as tables by name. When the game starts, the file of each table is only registered. It is read when its table is
/// first needed. While the game runs, the server can change single cells.
/// </summary>
public sealed partial class LogicClientConfig
{
    /// <summary>Where the authors keep the list of tables and the names that cells may use, below the folder of all tables.</summary>
    public const string Table_Config_Path = "/TableConfig.txt", Table_Const_Path2 = "/Const.txt";

    public const string Table_Config_Name = "TableConfig";
    public const string Table_Const_Name2 = "Const";
    public const string EMPTY_STRING = "null";

    private readonly Dictionary<string, SourceTable> sources = [];
    private readonly Dictionary<string, ConfigTable?> tables = [];
    private readonly Dictionary<int, string> namesByHash = [];

    /// <summary>The tables of this game.</summary>
    public static LogicClientConfig Instance => Singletons.Get<LogicClientConfig>();

    /// <summary>The texts of all tables.</summary>
    public StringPool Texts { get; } = new();

    /// <summary>The list of the tables, by name.</summary>
    public ConfigTable? MainTable { get; set; }

    /// <summary>Puts an empty store in place of the one in use, if there is one.</summary>
    public static void CleanUp()
    {
        if (Singletons.Find<LogicClientConfig>() is not null)
            Singletons.Set(new LogicClientConfig());
    }

    /// <summary>A table, or null when there is none of that name or its file is faulty.</summary>
    public ConfigTable? GetTable(string name)
    {
        if (tables.TryGetValue(name, out var table))
            return table;
        if (GetSourceTable(name) is not { } source)
            return null;
        var loadedTable = source.GetDataObject() as ConfigTable;
        tables[name] = loadedTable;
        return loadedTable;
    }

    public RowData? GetRow(string tableName, int key) => GetTable(tableName)?.GetRow(key);

    public void SetStringDataEx(Dictionary<int, string> texts) => Texts.Texts = texts;

    public ICollection<string> GetTableNames() => namesByHash.Values;

    /// <summary>Registers a table whose file is read when somebody asks for it. The first one under a name stays.</summary>
    public void AddSourceTable(string name, Func<byte[]?> file)
    {
        if (namesByHash.TryAdd(EncryptAPI.CRC2(name), name))
            sources.Add(name, new(name, file, Texts));
    }

    /// <summary>The file of a table; null when none was registered.</summary>
    public SourceTable? GetSourceTable(string name) => sources.GetValueOrDefault(name);
}
