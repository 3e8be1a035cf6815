namespace ClientLogic;

public sealed partial class LogicClientConfig
{
    /// <summary>The tables straight from their authors' files, as the build of the content reads them.</summary>
    private TextTables? authored;

    /// <summary>The texts by their hash.</summary>
    public Dictionary<int, string> StringDataEx => Texts.Texts;

    /// <summary>What is to happen when certain tables have been added.</summary>
    public TableAddHandleCollection Waiting { get; } = new();

    /// <summary>A table by the hash of its name.</summary>
    public ConfigTable? GetTable(int type) => namesByHash.TryGetValue(type, out var name) ? GetTable(name) : null;

    public string? GetString(int index) => Texts.Get(index);

    public int TryAddStringData(string? value) => Texts.Add(value);

    /// <summary>Numbers stand in their cells as they are.</summary>
    public void SetIntDataEx(Dictionary<int, int> intData)
    {
    }

    /// <inheritdoc cref="SetIntDataEx"/>
    public int GetInt(int index, int defaultValue) => index;

    /// <inheritdoc cref="SetIntDataEx"/>
    public int TryAddIntData(int value) => value;

    /// <summary>The number under which a text or a table is found.</summary>
    public int LocalStringConvert(string text) => EncryptAPI.CRC2(text);

    public ICollection<int> GetTableKeys() => namesByHash.Keys;

    /// <summary>Registers the bytes of a table's file. The first ones under a name stay.</summary>
    public void AddSourceTable(string name, byte[]? data) => AddSourceTable(name, () => data);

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

    public void InitAllGetFunc()
    {
        for (var question = GET_FUNC.GetUIResConf; question < GET_FUNC.NUM; question++)
            TryInitGetFunc(question);
    }

    /// <summary>Makes all indexes anew: the tables were exchanged.</summary>
    public void OnHandleAllTable()
    {
        uiResources = null;
        shops = null;
        shopsByType = null;
        dailyQuests = null;
        areForbiddenWordsLoaded = false;
        InitAllGetFunc();
    }

    public ConfigTable? GetUIResTB() => GetTable("UIRes");

    /// <summary>What is known of a window's view, by its resource name.</summary>
    public RowData? GetUIResConf(string ui_res_name)
    {
        TryInitGetFunc(GET_FUNC.GetUIResConf);
        return uiResources!.GetValueOrDefault(ui_res_name);
    }

    /// <summary>What a shop that changes its goods draws from; null when there is no such shop.</summary>
    public List<RowData>? GetRandShopConf(byte shop_type)
    {
        TryInitGetFunc(GET_FUNC.GetRandShopConf);
        return shopsByType!.GetValueOrDefault(shop_type);
    }

    public RowData? GetFirstRandShopConf(byte shop_type) => GetRandShopConf(shop_type)?[0];

    /// <summary>The number behind each key that the lists of a table write as a word; null when they write none.</summary>
    public Dictionary<string, int>? GetTableDBCKey(string tableName)
    {
        var keys = new Dictionary<string, int>();
        var entries = RowsOf(tableName).SelectMany(row => row.objectValues ?? []).OfType<DBCKeyValue[]>().SelectMany(list => list).ToList();
        foreach (var entry in entries)
            if (entry.KeyStr is { } key and not EMPTY_STRING)
                keys.TryAdd(key, entry.KeyInt);
        return entries.Count > 0 ? keys : null;
    }

    /// <summary>Reads all tables of a folder. A faulty one is left out; without a word where to report it, it goes to the log.</summary>
    public void Init(string path, Action<TableTextException>? report = null)
    {
        ClearTempData();
        tables.Clear();
        authored = new(this, path);
        authored.LoadAllTable(report ?? Tell);
        CreatIntTableDic();
    }

    /// <summary>Reads all of them again.</summary>
    public void ReInit()
    {
        if (authored is not null)
            Init(authored.Folder);
    }

    /// <summary>Reads one table again after its author has changed it. A faulty one is gone until it is mended.</summary>
    public void ReloadTable(string tableName)
    {
        if (authored is null || MainTable?.GetRow(tableName) is not { } row || !row.GetBool("Combine", defaultValue: false))
            return;
        RemoveTable(tableName);
        try
        {
            AddTable(authored.LoadTable(row));
        }
        catch (TableTextException e)
        {
            Tell(e);
        }
    }

    /// <summary>Forgets the texts of all tables.</summary>
    public void ClearTempData() => Texts.Texts.Clear();

    private static void Tell(TableTextException fault) => Debug.LogError($"{fault.File}({fault.Line},{fault.Column}): {fault.Message}");
}
