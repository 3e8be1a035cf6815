namespace TableTool;

/// <summary>What the model of any table can do.</summary>
public interface ModelBase
{
    /// <summary>The table's name.</summary>
    string Filename { get; }

    /// <summary>How many rows were read.</summary>
    int Count { get; }

    /// <summary>Reads the rows again after the server has changed some. Rows handed out before keep their values.</summary>
    void Reload();
}

/// <summary>One table as typed rows, in table order and by their key. Queries that belong to the table stand in its model.</summary>
public class LocalModel<T, TKey> : ModelBase where T : LocalBean<TKey>, ITableRow, new() where TKey : notnull
{
    private readonly List<T> beans = [];
    private readonly Dictionary<TKey, T> byKey = [];
    private readonly List<TKey> keys = [];

    public LocalModel(LocalModelManager tables, string? table = null)
    {
        Tables = tables;
        Filename = table ?? T.Table;
        tables.RegisterConfig(Filename, Reload);
        Reload();
    }

    public string Filename { get; }

    public int Count => beans.Count;

    /// <summary>The models of the other tables.</summary>
    protected LocalModelManager Tables { get; }

    /// <summary>The row with that key, the last one if several have it; null when there is none.</summary>
    public T? GetBeanById(TKey key) => byKey.GetValueOrDefault(key);

    public List<T> GetAllBeans() => beans;

    /// <summary>The rows of the table itself.</summary>
    public List<RowData> Rows => Tables.Store.GetTable(Filename)?.AllData ?? [];

    public Dictionary<TKey, T> GetBeanDic() => byKey;

    public List<TKey> GetBeanKeyList() => keys;

    public void Reload()
    {
        beans.Clear();
        byKey.Clear();
        keys.Clear();
        foreach (var row in Rows)
            if (Make(row) is { } bean)
                Add(bean);
        OnLoaded();
    }

    /// <summary>Forgets what was derived from the rows before.</summary>
    protected virtual void OnLoaded()
    {
    }

    private T? Make(RowData row)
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

    private void Add(T bean)
    {
        beans.Add(bean);
        if (bean.RowKey is not { } key)
        {
            Debug.LogWarning($"A row of table {Filename} has no key.");
            return;
        }

        byKey[key] = bean;
        keys.Add(key);
    }
}
