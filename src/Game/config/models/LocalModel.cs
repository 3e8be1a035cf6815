namespace TableTool;

/// <summary>What the model of any table can do.</summary>
public interface ModelBase
{
    /// <summary>The table's name.</summary>
    string Filename { get; }

    /// <summary>1 for a table that every game server has as well, 0 for one of the client alone.</summary>
    int PathType { get; }

    /// <summary>How many rows were read.</summary>
    int Count { get; }

    /// <summary>
    /// Lets the rows be read again when they are next needed, because the server may have changed some. Older row objects stay as they are.
    /// </summary>
    void Reload();
}

/// <summary>
/// A table as typed rows, in their order and by their keys. The rows are read when they are first needed. A table with queries of its own
/// has a subclass for them.
/// </summary>
public class LocalModel<T, TKey> : ModelBase where T : LocalBean<TKey>, ITableRow, new() where TKey : notnull
{
    private Content? content;

    public LocalModel(LocalModelManager tables, string? table = null)
    {
        Tables = tables;
        Filename = table ?? T.Table;
        tables.RegisterConfig(Filename, Reload);
    }

    public string Filename { get; }

    public int PathType => LocalModelManager.IsShared(Filename) ? 1 : 0;

    public int Count => Read().Beans.Count;

    /// <summary>The models of the other tables.</summary>
    protected LocalModelManager Tables { get; }

    /// <summary>The rows of the table itself.</summary>
    public List<RowData> Rows => Tables.Store.GetTable(Filename)?.AllData ?? [];

    /// <summary>The row with a key; the last one if several have it, null if none has.</summary>
    public T? GetBeanById(TKey key) => Read().ByKey.GetValueOrDefault(key);

    public List<T> GetAllBeans() => Read().Beans;

    [ForScripts]
    public Dictionary<TKey, T> GetBeanDic() => Read().ByKey;

    public List<TKey> GetBeanKeyList() => Read().Keys;

    public TKey GetBeanKey(T row) => row.RowKey;

    /// <summary>Does nothing: the game never writes tables.</summary>
    [ForScripts]
    public void SaveToLocation()
    {
    }

    public void Reload()
    {
        content = null;
        OnReload();
    }

    /// <summary>Called when the rows will be read again, to forget what was derived from them.</summary>
    protected virtual void OnReload()
    {
    }

    private Content Read() => content ??= ArrangeBeans(GetBeanList());

    private List<T> GetBeanList() => [.. Rows.Select(ReadBean).OfType<T>()];

    private T? ReadBean(RowData row)
    {
        try
        {
            var bean = new T();
            bean.Read(row);
            return bean;
        }
        catch (Exception e) when (e is FormatException or OverflowException or ArgumentException or IndexOutOfRangeException)
        {
            Debug.LogWarning($"Row {(row.Key != 0 ? row.Key : row.FirstString)} of table {Filename} cannot be read: {e.Message}");
            return null;
        }
    }

    private Content ArrangeBeans(List<T> beans)
    {
        var rows = new Content(beans, [], []);
        foreach (var row in beans)
            if (GetBeanKey(row) is { } key)
            {
                rows.ByKey[key] = row;
                rows.Keys.Add(key);
            }
            else
            {
                Debug.LogWarning($"beanKey is null Filename:{Filename},Type:{typeof(T).Name}");
            }

        return rows;
    }

    private sealed record Content(List<T> Beans, Dictionary<TKey, T> ByKey, List<TKey> Keys);
}
