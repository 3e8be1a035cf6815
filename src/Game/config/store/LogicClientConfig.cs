namespace ClientLogic;

/// <summary>
/// All rules of the game, as tables by name. The start-up says where the file of each table is; it is read when somebody
/// first asks for it. While the game runs, its server can change single cells.
/// </summary>
public sealed partial class LogicClientConfig
{
    public const string Table_Config_Name = "TableConfig";
    public const string Table_Const_Name2 = "Const";
    public const string EMPTY_STRING = "null";

    /// <summary>The files of tables that nobody has asked for yet.</summary>
    private readonly Dictionary<string, Func<byte[]?>> unread = [];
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
        if (tables.TryGetValue(name, out var table) || !unread.Remove(name, out var file))
            return table;
        return tables[name] = GameTable.Read(file(), name, Texts) as ConfigTable;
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
            unread.Add(name, file);
    }

    /// <summary>Adds a table under its own name, unless the name is taken.</summary>
    public void AddTable(ConfigTable table)
    {
        if (!namesByHash.TryAdd(EncryptAPI.CRC2(table.name), table.name))
            return;
        tables.Add(table.name, table);
        Waiting.AddName(table.name);
    }

    public void RemoveTable(string name)
    {
        namesByHash.Remove(EncryptAPI.CRC2(name));
        unread.Remove(name);
        tables.Remove(name);
    }
}
