namespace ClientLogic.Common.ConfigBase;

/// <summary>The lists and entries of one table by their texts: what is written alike is one object.</summary>
public sealed class TableSetRefrenceData
{
    private readonly Dictionary<string, DBCKeyValue[]> set = [];
    private readonly Dictionary<string, DBCKeyValue> dbc = [];

    /// <summary>Keeps a list; the first one of a text stays.</summary>
    public void AddSet(string content, DBCKeyValue[] s) => set.TryAdd(content, s);

    /// <summary>Keeps an entry; the first one of a text stays.</summary>
    public void AddDbc(string content, DBCKeyValue d) => dbc.TryAdd(content, d);

    public DBCKeyValue[]? GetSet(string content) => set.GetValueOrDefault(content);

    public DBCKeyValue? GetDbc(string content) => dbc.GetValueOrDefault(content);
}
