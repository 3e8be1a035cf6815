namespace ClientLogic.Common.ConfigBase;

/// <summary>The lists and entries of one table by their texts: what is written alike is one object.</summary>
public sealed class TableSetRefrenceData
{
    private readonly Dictionary<string, DBCKeyValue[]> lists = [];
    private readonly Dictionary<string, DBCKeyValue> entries = [];

    /// <summary>Keeps a list under its text, unless one is there.</summary>
    public void AddSet(string content, DBCKeyValue[] list) => lists.TryAdd(content, list);

    /// <summary>Keeps an entry under its text, unless one is there.</summary>
    public void AddDbc(string content, DBCKeyValue entry) => entries.TryAdd(content, entry);

    public DBCKeyValue[]? GetSet(string content) => lists.GetValueOrDefault(content);

    public DBCKeyValue? GetDbc(string content) => entries.GetValueOrDefault(content);
}
