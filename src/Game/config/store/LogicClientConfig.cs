namespace ClientLogic;

/// <summary>
/// All rules of the game, as tables by name. The start-up says where the file of each table is; it is read when somebody
/// first asks for it. While the game runs, its server can change single cells.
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

    /// <summary>The texts by their hash.</summary>
    public Dictionary<int, string> StringDataEx => Texts.Texts;

    /// <summary>What is to happen when certain tables have been added.</summary>
    public TableAddHandleCollection Waiting { get; } = new();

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
        if (!tables.TryGetValue(name, out var table) && GetSourceTable(name) is { } source)
            table = tables[name] = source.GetDataObject() as ConfigTable;
        return table;
    }

    /// <summary>A table by the hash of its name.</summary>
    public ConfigTable? GetTable(int type) => namesByHash.TryGetValue(type, out var name) ? GetTable(name) : null;

    public RowData? GetRow(string tableName, int key) => GetTable(tableName)?.GetRow(key);

    public string? GetString(int index) => Texts.Get(index);

    public void SetStringDataEx(Dictionary<int, string> stringdata) => Texts.Texts = stringdata;

    public int TryAddStringData(string? value) => Texts.Add(value);

    /// <summary>Numbers stand in their cells as they are.</summary>
    public int GetInt(int index, int defaultValue) => index;

    /// <inheritdoc cref="GetInt"/>
    public int TryAddIntData(int value) => value;

    /// <summary>The number under which a text or a table is found.</summary>
    public int LocalStringConvert(string text) => EncryptAPI.CRC2(text);

    public ICollection<string> GetTableNames() => namesByHash.Values;

    public ICollection<int> GetTableKeys() => namesByHash.Keys;

    /// <summary>Registers the bytes of a table's file. The first ones under a name stay.</summary>
    public void AddSourceTable(string name, byte[]? data) => AddSourceTable(name, () => data);

    /// <summary>The same for a file that can wait until somebody asks for the table.</summary>
    public void AddSourceTable(string name, Func<byte[]?> file)
    {
        if (namesByHash.TryAdd(EncryptAPI.CRC2(name), name))
            sources.Add(name, new(name, file, Texts));
    }

    /// <summary>The file of a table; null when none was registered.</summary>
    public SourceTable? GetSourceTable(string name) => sources.GetValueOrDefault(name);

    /// <inheritdoc cref="GetSourceTable(string)"/>
    public SourceTable? GetSourceTable(int type) => namesByHash.TryGetValue(type, out var name) ? GetSourceTable(name) : null;

    /// <summary>Reads a table's file before anybody asks for the table.</summary>
    public void ConvertSourceTable(string name) => GetSourceTable(name)?.Convert();

    /// <inheritdoc cref="ConvertSourceTable(string)"/>
    public void ConvertSourceTable(int type) => GetSourceTable(type)?.Convert();

    /// <summary>Adds a table under its own name, unless the name is taken.</summary>
    public void AddTable(ConfigTable table)
    {
        if (!tables.TryAdd(table.name, table))
            return;
        namesByHash.TryAdd(EncryptAPI.CRC2(table.name), table.name);
        Waiting.AddName(table.name);
    }

    /// <summary>Puts other tables, by their names, in place of those that were read or added.</summary>
    public void SetTable(IReadOnlyDictionary<string, ConfigTable> others)
    {
        tables.Clear();
        foreach (var (name, table) in others)
            tables.Add(name, table);
        CreatIntTableDic();
    }

    /// <summary>Learns the names of all tables anew, and what is looked up in them.</summary>
    public void CreatIntTableDic()
    {
        InitIntKey();
        OnHandleAllTable();
    }

    /// <summary>Learns the names of all tables anew.</summary>
    public void InitIntKey()
    {
        namesByHash.Clear();
        foreach (var name in sources.Keys.Concat(tables.Keys))
            namesByHash.TryAdd(EncryptAPI.CRC2(name), name);
    }

    public void RemoveTable(string name)
    {
        namesByHash.Remove(EncryptAPI.CRC2(name));
        sources.Remove(name);
        tables.Remove(name);
    }
}
