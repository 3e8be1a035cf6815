using System.Globalization;
using ClientLogic.Common.ConfigBase;

namespace ContentBuild;

/// <summary>Cells as Lua sources. When it is compact, what several cells hold is written once, and they name its number.</summary>
internal sealed class ScriptCells(bool isCompact)
{
    private readonly SharedValues texts = new("__substrrt", isCompact);
    private readonly SharedValues numbers = new("__subchildrt", isCompact);
    private readonly SharedValues entries = new("__subrt", isCompact);
    private readonly SharedValues lists = new("__subsetrt", isCompact);

    /// <summary>What the cells share. Each of the four needs only those before it.</summary>
    public string Shared => texts.Source + numbers.Source + entries.Source + lists.Source;

    /// <summary>Null for an empty cell.</summary>
    public string? Source(RowData row, ValueInfo column)
    {
        ColumnKey key = column.valueHash;
        return column.valueType switch
        {
            ConfigDataType.STRING => row.GetString(key) is { } text ? texts.Of(Quote(text)) : null,
            ConfigDataType.FLOAT => row.GetFloat(key, 0).ToString(CultureInfo.InvariantCulture),
            ConfigDataType.SET => row.GetDBCList(key) is { } list ? lists.Of(List(list)) : null,
            ConfigDataType.ARRAYINT => row.GetObject<int[]>(key) is { } array ? Numbers(array) : null,
            _ => row.GetInt(key, -1).ToString(),
        };
    }

    public static string Quote(string text) =>
        $"\"{text.Replace("\\", "\\\\").Replace("\"", "\\\"").Replace("\n", "\\n").Replace("\r", "")}\"";

    /// <summary>Entries stand by their place, those with a name in brackets by that name.</summary>
    private string List(DBCKeyValue[] list) => $"{{{string.Join(", ", list.Select(Field))}}}";

    private string Field(DBCKeyValue entry, int index) =>
        entry.KeyStr is { } name && name.Contains('[')
            ? $"[{Quote(name)}]={entries.Of(Entry("", entry))}"
            : $"[{index + 1}]={entries.Of(Entry($"KInt={entry.KeyInt}, ", entry))}";

    private string Entry(string key, DBCKeyValue entry)
    {
        var text = entry.StrValue is { } value ? $", SVal={texts.Of(Quote(value))}" : "";
        var array = entry.IntArray is { } all ? $", Array={Numbers(all)}" : "";
        return $"{{{key}IVal={entry.IntValue}{text}, Pct={entry.IsPecent}{array}}}";
    }

    private string Numbers(int[] array) => numbers.Of($"{{{string.Join(", ", array)}}}");

    private sealed class SharedValues(string name, bool isCompact)
    {
        private readonly Dictionary<string, int> numbers = [];

        public string Source => $"local {name} = {{{string.Concat(numbers.Keys.Select(static value => $"\n{value},"))}}}\n";

        public string Of(string value)
        {
            if (!isCompact)
                return value;
            numbers.TryAdd(value, numbers.Count + 1);
            return $"{name}[{numbers[value]}]";
        }
    }
}
