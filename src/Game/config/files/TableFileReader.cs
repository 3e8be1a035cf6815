using System.Formats.Nrbf;

namespace ClientLogic;

/// <summary>Makes a table, or the pool of texts, from a decoded file. Anything that does not fit their classes is an error.</summary>
internal sealed class TableFileReader(StringPool texts, int fileLength)
{
    private readonly Dictionary<SerializationRecordId, object> lists = [];

    public Dictionary<int, string> ReadTexts(ClassRecord map)
    {
        var made = new Dictionary<int, string>();
        foreach (var pair in Records(map.GetArrayRecord("KeyValuePairs")))
            made[Class(pair).GetInt32("key")] = Class(pair).GetString("value") ?? throw Faulty("a text is missing");
        return made;
    }

    public ConfigTable ReadTable(ClassRecord record)
    {
        var table = new ConfigTable
        {
            Texts = texts,
            name = record.GetString("name") ?? throw Faulty("the table has no name"),
            keyName = record.GetString("keyName"),
            isIntKey = record.GetBoolean("isIntKey"),
            dataKeyInt = Values<int>(record.GetClassRecord("dataKeyInt")),
            dataKeyStr = Texts(record.GetClassRecord("dataKeyStr")),
            data = List(record.GetClassRecord("data"), group => List(Class(group), row => ReadRow(Class(row)))),
            valueKey = Texts(record.GetClassRecord("valueKey")) ?? [],
            valueIntKey = Values<int>(record.GetClassRecord("valueIntKey")) ?? [],
            valueIndex = Values<int>(record.GetClassRecord("valueIndex")) ?? [],
            flag = record.GetString("flag"),
            ColHeader = List(record.GetClassRecord("ColHeader"), header => ReadHeader(Class(header))),
        };
        if (table.data.Count != (table.isIntKey ? table.dataKeyInt?.Count : table.dataKeyStr?.Count))
            throw Faulty("keys and rows differ in number");
        if (table.valueKey.Count != table.valueIndex.Count)
            throw Faulty("columns and their places differ in number");
        table.Bind();
        return table;
    }

    private static ValueInfo ReadHeader(ClassRecord record) => new()
    {
        valueName = record.GetString("valueName") ?? throw Faulty("a column has no name"),
        valueHash = record.GetInt32("valueHash"),
        valueIndex = record.GetInt32("valueIndex"),
        valueType = (ConfigDataType)Class(record.GetRawValue("valueType")).GetInt32("value__"),
        IsPrimaryKey = record.GetInt32("IsPrimaryKey"),
    };

    private RowData ReadRow(ClassRecord record) => new()
    {
        ushortValues = ((SZArrayRecord<int>?)record.GetArrayRecord("ushortValues"))?.GetArray(),
        stringValues = Strings(record.GetArrayRecord("stringValues")),
        objectValues = record.GetArrayRecord("objectValues") is { } cells ? Array.ConvertAll(Records(cells), ReadList) : null,
    };

    /// <summary>A list cell. Rows with the same list share it.</summary>
    private object? ReadList(SerializationRecord? record)
    {
        if (record is null)
            return null;
        if (lists.TryGetValue(record.Id, out var known))
            return known;
        return lists[record.Id] = record switch
        {
            SZArrayRecord<int> numbers => numbers.GetArray(),
            SZArrayRecord<byte> numbers => numbers.GetArray(),
            SZArrayRecord<ushort> numbers => numbers.GetArray(),
            ArrayRecord entries => Array.ConvertAll(Records(entries), ReadEntry),
            _ => throw Faulty("a cell holds something else than a list"),
        };
    }

    private DBCKeyValue ReadEntry(SerializationRecord? item)
    {
        var record = Class(item);
        if (lists.TryGetValue(record.Id, out var known))
            return (DBCKeyValue)known;
        if (!record.TypeNameMatches(typeof(DBCKeyValue)))
            throw Faulty($"a list holds the class {record.TypeName.FullName}");
        var entry = new DBCKeyValue
        {
            Texts = texts,
            KeyInt = record.GetInt32("KeyInt"),
            KeyStrIndex = record.GetInt32("KeyStrIndex"),
            IntValue = record.GetInt32("IntValue"),
            StrValueIndex = record.GetInt32("StrValueIndex"),
            IsPecent = record.GetByte("IsPecent"),
            IntArray = ((SZArrayRecord<int>?)record.GetArrayRecord("IntArray"))?.GetArray(),
        };
        lists[record.Id] = entry;
        return entry;
    }

    private List<T> List<T>(ClassRecord? list, Func<SerializationRecord?, T> read)
    {
        if (list is null)
            return [];
        var items = Records(list.GetArrayRecord("_items"));
        var made = new List<T>(Size(list, items.Length));
        for (var i = 0; i < made.Capacity; i++)
            made.Add(read(items[i]));
        return made;
    }

    private static List<T>? Values<T>(ClassRecord? list) where T : unmanaged
    {
        if (list is null)
            return null;
        var items = ((SZArrayRecord<T>)list.GetArrayRecord("_items")!).GetArray();
        return [.. items.AsSpan(0, Size(list, items.Length))];
    }

    private List<string>? Texts(ClassRecord? list)
    {
        if (list is null)
            return null;
        var items = Strings(list.GetArrayRecord("_items"), Size(list, int.MaxValue));
        return [.. items];
    }

    private string[] Strings(ArrayRecord? array, int? count = null)
    {
        if (array is null)
            return [];
        var items = (Checked(array as SZArrayRecord<string>) ?? throw Faulty("a list of texts is missing")).GetArray().AsSpan();
        if (count > items.Length)
            throw Faulty($"a list of {items.Length} texts claims to have {count}");
        var made = items[..(count ?? items.Length)].ToArray();
        return Array.ConvertAll(made, text => text ?? throw Faulty("a text is missing"));
    }

    private static int Size(ClassRecord list, int items) =>
        list.GetInt32("_size") is var size && (uint)size <= (uint)items
            ? size : throw Faulty($"a list of {items} entries claims to have {size}");

    private SerializationRecord?[] Records(ArrayRecord? array) =>
        (Checked(array as SZArrayRecord<SerializationRecord>) ?? throw Faulty("a list is missing")).GetArray();

    /// <summary>A few bytes can stand for any number of empty elements, so the number is compared with the file.</summary>
    private T? Checked<T>(T? array) where T : ArrayRecord =>
        array is null || array.Lengths[0] <= fileLength ? array : throw Faulty($"a list claims to have {array.Lengths[0]} entries");

    private static ClassRecord Class(object? record) => record as ClassRecord ?? throw Faulty("an object is missing");

    private static InvalidDataException Faulty(string what) => new(what + ".");
}
