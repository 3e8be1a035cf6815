using System.Globalization;
using ClientLogic.Common.ConfigBase;

namespace ContentBuild;

/// <summary>
/// Writes cells as Lua source. In a compact source each value stands once, in a list before the rows, and cells refer to it by its
/// number there.
/// </summary>
internal sealed class ScriptCells(bool isCompact)
{
    private readonly SharedValues texts = new("__substrrt", isCompact);
    private readonly SharedValues numbers = new("__subchildrt", isCompact);
    private readonly SharedValues entries = new("__subrt", isCompact);
    private readonly SharedValues lists = new("__subsetrt", isCompact);

    /// <summary>The lists of shared values. Their order matters: entries refer to texts and numbers, and lists to entries.</summary>
    public string SharedLists => texts.Source + numbers.Source + entries.Source + lists.Source;

    /// <summary>The source of a cell; null for an empty one.</summary>
    public string? Source(RowData row, ValueInfo column)
    {
        ColumnKey key = column.valueHash;
        return column.valueType switch
        {
            ConfigDataType.STRING => row.GetString(key) is { } text ? texts.ReferenceTo(Quote(text)) : null,
            ConfigDataType.FLOAT => row.GetFloat(key, 0).ToString(CultureInfo.InvariantCulture),
            ConfigDataType.SET => row.GetDBCList(key) is { } list ? lists.ReferenceTo(ListSource(list)) : null,
            ConfigDataType.ARRAYINT => row.GetObject<int[]>(key) is { } array ? NumberListSource(array) : null,
            _ => row.GetInt(key, -1).ToString(),
        };
    }

    public static string Quote(string text) =>
        $"\"{text.Replace("\\", "\\\\").Replace("\"", "\\\"").Replace("\n", "\\n").Replace("\r", "")}\"";

    /// <summary>A table of entries. The key of an entry is its name in brackets, or else its place in the list.</summary>
    private string ListSource(DBCKeyValue[] list) => $"{{{string.Join(", ", list.Select(FieldSource))}}}";

    private string FieldSource(DBCKeyValue entry, int index) =>
        entry.KeyStr is { } name && name.Contains('[')
            ? $"[{Quote(name)}]={entries.ReferenceTo(EntrySource(firstField: "", entry))}"
            : $"[{index + 1}]={entries.ReferenceTo(EntrySource($"KInt={entry.KeyInt}, ", entry))}";

    /// <param name="firstField">What stands before the other fields of the entry; can be empty.</param>
    private string EntrySource(string firstField, DBCKeyValue entry)
    {
        var text = entry.StrValue is { } value ? $", SVal={texts.ReferenceTo(Quote(value))}" : "";
        var array = entry.IntArray is { } intArray ? $", Array={NumberListSource(intArray)}" : "";
        return $"{{{firstField}IVal={entry.IntValue}{text}, Pct={entry.IsPecent}{array}}}";
    }

    private string NumberListSource(int[] array) => numbers.ReferenceTo($"{{{string.Join(", ", array)}}}");

    /// <summary>A Lua list of values that cells share. It is empty unless the source is compact: cells then hold the values.</summary>
    private sealed class SharedValues(string name, bool isCompact)
    {
        private readonly Dictionary<string, int> numbers = [];

        public string Source => $"local {name} = {{{string.Concat(numbers.Keys.Select(static value => $"\n{value},"))}}}\n";

        public string ReferenceTo(string value)
        {
            if (!isCompact)
                return value;
            numbers.TryAdd(value, numbers.Count + 1);
            return $"{name}[{numbers[value]}]";
        }
    }
}
