using ClientLogic.Common.Base;

namespace ClientLogic.Common.ConfigBase;

public sealed partial class RowData
{
    /// <summary>No cell holds a vector.</summary>
    public Float3 GetFloat3(ColumnKey column) => default;

    /// <summary>Nothing: a row is read cell by cell.</summary>
    public override string ToString() => "";

    public void SetUshortValues(int[]? values) => ushortValues = values;

    public void SetStringValues(string[] values) => stringValues = values;

    public void SetObjectValues(object?[]? values) => objectValues = values;

    /// <summary>The column's place among the cells of its kind, or -1.</summary>
    public int GetIndex(ColumnKey column) => column.IndexIn(table);

    /// <summary>Whether the row knows its table; without one its cells have no names.</summary>
    public bool DataInited => table is not null;

    public DBCKeyValue? GetSubDBC(ColumnKey column, int subkeyInt, string? subvalue)
    {
        foreach (var entry in GetDBCList(column) ?? [])
            if (entry.KeyInt == subkeyInt && entry.StrValue == subvalue)
                return entry;
        return null;
    }

    public DBCKeyValue? GetSubDBCByValue(ColumnKey column, int value)
    {
        foreach (var entry in GetDBCList(column) ?? [])
            if (entry.IntValue == value)
                return entry;
        return null;
    }

    public DBCKeyValue? GetSubDBCByValue(ColumnKey column, string? value)
    {
        foreach (var entry in GetDBCList(column) ?? [])
            if (entry.StrValue == value)
                return entry;
        return null;
    }

    public DBCKeyValue? GetSubDBCByValueStr(ColumnKey column, string? value_str) => GetSubDBCByValue(column, value_str);

    public int GetSubInt(ColumnKey column, int subKey, int defaultValue) => GetSubDBC(column, subKey)?.IntValue ?? defaultValue;

    public uint GetSubUINT(ColumnKey column, string? subKey, uint defaultValue) => (uint)GetSubInt(column, subKey, (int)defaultValue);

    public bool GetSubDBC_BOOL(ColumnKey column, string? sub_key, bool default_val) =>
        GetSubDBC(column, sub_key) is { } entry ? entry.IntValue == 1 : default_val;

    public int[]? GetSubIntArray(ColumnKey column, string? subKey) => GetSubDBC(column, subKey)?.IntArray;
}
