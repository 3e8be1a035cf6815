namespace ClientLogic.Common.ConfigBase;

/// <summary>
/// One row of a table. A cell is read by its column's name and with the value that a missing cell has. The caller knows
/// the column's type: nothing checks it here, the build of the tables does.
/// </summary>
[Serializable]
public sealed partial class RowData
{
    /// <summary>The cells that fit into a number: numbers, switches, the bits of floats, and the hashes of texts.</summary>
    public int[]? ushortValues;

    /// <summary>The text cells of those tables that keep their texts in the rows.</summary>
    public string[] stringValues = [];

    /// <summary>The list cells.</summary>
    public object?[]? objectValues;

    [NonSerialized] private ConfigTable? table;
    [NonSerialized] private int key;

    /// <summary>The row's key; 0 when the keys of its table are texts.</summary>
    public int Key => key;

    public int FirstInt => ushortValues is [var first, ..] ? first : 0;

    public string? FirstString => ushortValues is [var first, ..] ? table?.Texts?.Get(first) : null;

    /// <summary>The number in a cell. -1 stands for an empty cell, and so gives the default.</summary>
    public int GetInt(ColumnKey column, int defaultValue) =>
        TryGet(ushortValues, column, out var cell) && cell != -1 ? cell : defaultValue;

    public float GetFloat(ColumnKey column, float defaultValue) =>
        TryGet(ushortValues, column, out var cell) ? BitConverter.Int32BitsToSingle(cell) : defaultValue;

    public bool GetBool(ColumnKey column, bool defaultValue) => TryGet(ushortValues, column, out var cell) ? cell == 1 : defaultValue;

    public byte GetByte(ColumnKey column, byte defaultValue) => TryGet(ushortValues, column, out var cell) ? (byte)cell : defaultValue;

    public string? GetString(ColumnKey column)
    {
        if (TryGet(stringValues, column, out var text))
            return text;
        return TryGet(ushortValues, column, out var hash) && hash != 0 ? table!.Texts?.Get(hash) : null;
    }

    /// <summary>A list cell, when it is of that type.</summary>
    public T? GetObject<T>(ColumnKey column) where T : class => TryGet(objectValues, column, out var cell) ? cell as T : null;

    internal void Init(ConfigTable owner, int intKey)
    {
        table = owner;
        key = intKey;
    }

    internal void UpdateUshortValue(ColumnKey column, int cell) => Set(ushortValues, column, cell);

    internal void UpdateStringValue(ColumnKey column, string cell) => Set(stringValues, column, cell);

    internal void UpdateObjectValues(ColumnKey column, object? cell) => Set(objectValues, column, cell);

    private bool TryGet<T>(T[]? cells, ColumnKey column, out T cell)
    {
        var index = column.IndexIn(table);
        var isFound = cells is not null && (uint)index < (uint)cells.Length;
        cell = isFound ? cells![index] : default!;
        return isFound;
    }

    private void Set<T>(T[]? cells, ColumnKey column, T cell)
    {
        var index = column.IndexIn(table);
        if (cells is not null && (uint)index < (uint)cells.Length)
            cells[index] = cell;
    }
}
