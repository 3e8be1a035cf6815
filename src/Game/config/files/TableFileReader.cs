/*
 * Turns the object graph parsed from a file into a ConfigTable, or into a dictionary of texts by
 * number. ReadTable works downwards from the table to its groups, rows, cells and list entries.
 * The lists of the file are objects that hold an _items array and a _size, so their contents pass
 * through UsedItems before they are converted. One instance remembers the converted cells and
 * entries by the identity of their sources, across all tables that it reads. What is found faulty
 * here ends the reading with an InvalidDataException.
 */
namespace ClientLogic;

/// <summary>
/// Makes a table, or the pool of texts, from what a file describes. Anything that does not fit their classes is an error.
/// </summary>
internal sealed class TableFileReader(StringPool texts)
{
    /// <summary>Lists and entries that were read. Cells that share one in the file share the object here too.</summary>
    private readonly Dictionary<object, object> shared = new(ReferenceEqualityComparer.Instance);

    public static Dictionary<int, string> ReadTexts(NrbfObject map)
    {
        var pairs = map.Get<NrbfArray>("KeyValuePairs")?.Items ?? throw Faulty("the texts are missing");
        var textsByKey = new Dictionary<int, string>(pairs.Length);
        // When a key occurs twice, the later text replaces the earlier one.
        foreach (var pair in pairs)
            textsByKey[ObjectOf(pair).GetInt("key")] = ObjectOf(pair).GetText("value") ?? throw Faulty("a text is missing");
        return textsByKey;
    }

    public ConfigTable ReadTable(NrbfObject file)
    {
        // A missing "data" or "ColHeader" gives an empty list, but missing key lists stay null,
        // which the count check below relies on.
        var table = new ConfigTable
        {
            Texts = texts,
            name = file.GetText("name") ?? throw Faulty("the table has no name"),
            keyName = file.GetText("keyName"),
            isIntKey = file.GetInt("isIntKey") != 0,
            dataKeyInt = ReadNumbers(file, "dataKeyInt"),
            dataKeyStr = ReadStrings(file, "dataKeyStr"),
            data = ReadItems(file.Get<NrbfObject>("data"), group => ReadItems(ObjectOf(group), row => ReadRow(ObjectOf(row)))),
            valueKey = ReadStrings(file, "valueKey") ?? [],
            valueIntKey = ReadNumbers(file, "valueIntKey") ?? [],
            valueIndex = ReadNumbers(file, "valueIndex") ?? [],
            flag = file.GetText("flag"),
            ColHeader = ReadItems(file.Get<NrbfObject>("ColHeader"), header => ReadHeader(ObjectOf(header))),
        };
        // Only the key list that isIntKey selects is compared. If that list is missing, its count
        // is null, which differs from any number, so even a table with 0 rows is refused.
        if (table.data.Count != (table.isIntKey ? table.dataKeyInt?.Count : table.dataKeyStr?.Count))
            throw Faulty("keys and rows differ in number");
        if (table.valueKey.Count != table.valueIndex.Count)
            throw Faulty("columns and their places differ in number");
        // Runs last, when keys, rows and columns are filled in and their numbers agree.
        table.InitDataList();
        return table;
    }

    /// <summary>
    /// An enum arrives as an object of its own, with its number in the field value__.
    /// </summary>
    private static ValueInfo ReadHeader(NrbfObject header) => new()
    {
        valueName = header.GetText("valueName") ?? throw Faulty("a column has no name"),
        valueHash = header.GetInt("valueHash"),
        valueIndex = header.GetInt("valueIndex"),
        valueType = (ConfigDataType)(header.Get<NrbfObject>("valueType") ?? throw Faulty("a column has no type")).GetInt("value__"),
        IsPrimaryKey = header.GetInt("IsPrimaryKey"),
    };

    /// <summary>
    /// Missing numbers or lists leave null in the row, while missing texts become an empty array,
    /// because a null array converts to an empty span.
    /// </summary>
    private RowData ReadRow(NrbfObject row) => new()
    {
        ushortValues = row.Get<int[]>("ushortValues"),
        stringValues = ReadStrings(row.Get<string[]>("stringValues")),
        objectValues = row.Get<NrbfArray>("objectValues") is { } cells ? Array.ConvertAll(cells.Items, cell => ReadList(cell.Object)) : null,
    };

    /// <summary>
    /// Null and arrays of plain numbers are passed on as they are; only arrays of entries are
    /// converted and remembered.
    /// </summary>
    private object? ReadList(object? cell)
    {
        if (cell is null or int[] or byte[] or ushort[])
            return cell;
        if (shared.TryGetValue(cell, out var list))
            return list;
        var array = cell as NrbfArray ?? throw Faulty("a cell holds something else than a list");
        return shared[cell] = Array.ConvertAll(array.Items, ReadEntry);
    }

    private DBCKeyValue ReadEntry(NrbfValue item)
    {
        var entry = ObjectOf(item);
        // Entries are stored under their own source object and lists under their array, so what is
        // found here is an entry.
        if (shared.TryGetValue(entry, out var knownEntry))
            return (DBCKeyValue)knownEntry;
        if (entry.Type != typeof(DBCKeyValue).FullName)
            throw Faulty($"a list holds the class {entry.Type}");
        var newEntry = new DBCKeyValue
        {
            Texts = texts,
            KeyInt = entry.GetInt("KeyInt"),
            KeyStrIndex = entry.GetInt("KeyStrIndex"),
            IntValue = entry.GetInt("IntValue"),
            StrValueIndex = entry.GetInt("StrValueIndex"),
            IsPecent = (byte)entry.GetInt("IsPecent"),
            IntArray = entry.Get<int[]>("IntArray"),
        };
        // Stored so that the next list holding the same source entry gets this very object.
        shared[entry] = newEntry;
        return newEntry;
    }

    private static List<T> ReadItems<T>(NrbfObject? list, Func<NrbfValue, T> read)
    {
        if (list is null)
            return [];
        var items = UsedItems(list, list.Get<NrbfArray>("_items")?.Items);
        var values = new List<T>(items.Length);
        foreach (var item in items)
            values.Add(read(item));
        return values;
    }

    /// <summary>
    /// Null means that the table lacks the list, an empty result that the list has no used entries.
    /// </summary>
    private static List<int>? ReadNumbers(NrbfObject table, string name) =>
        table.Get<NrbfObject>(name) is { } list ? [.. UsedItems(list, list.Get<int[]>("_items"))] : null;

    private static List<string>? ReadStrings(NrbfObject table, string name) =>
        table.Get<NrbfObject>(name) is { } list ? [.. ReadStrings(UsedItems(list, list.Get<string[]>("_items")))] : null;

    private static string[] ReadStrings(ReadOnlySpan<string?> texts)
    {
        // Free places of a list are cut off before this check, so a null here stands among the
        // used texts.
        if (texts.Contains(null))
            throw Faulty("a text is missing");
        return texts.ToArray()!;
    }

    /// <summary>The used part of a list. The file also has its free places.</summary>
    private static ReadOnlySpan<T> UsedItems<T>(NrbfObject list, T[]? items)
    {
        // With _items of 5, 7, 0, 0 and a _size of 2, the result is 5, 7. A size equal to the
        // length is allowed, and 0 gives an empty span.
        var size = list.GetInt("_size");
        if (items is null || size < 0 || size > items.Length)
            throw Faulty($"a list of {items?.Length} entries claims to have {size}");
        return items.AsSpan(0, size);
    }

    /// <summary>
    /// Refuses a null as well as a value of another kind, such as an array.
    /// </summary>
    private static NrbfObject ObjectOf(NrbfValue value) => value.Object as NrbfObject ?? throw Faulty("an object is missing");

    private static InvalidDataException Faulty(string fault) => new(fault + ".");
}
