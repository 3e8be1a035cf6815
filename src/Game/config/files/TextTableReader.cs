namespace ClientLogic;

/// <summary>How the list of tables wants one table to be read.</summary>
public sealed record TextTableOptions
{
    /// <summary>The column whose cells are the keys, when it is not the first one.</summary>
    public string? LineKey { get; init; }

    /// <summary>Whether rows that follow each other may have the same key.</summary>
    public bool RepeatKey { get; init; }

    /// <summary>Whether texts stay in the rows instead of going to the pool.</summary>
    public bool ShouldKeepTexts { get; init; }

    /// <summary>The columns that are not read.</summary>
    public IReadOnlyCollection<string> SkippedColumns { get; init; } = [];

    public KeyNameCollection Names { get; init; } = new();
}

/// <summary>
/// Makes a table from tab-separated lines: types, names, a description that is not read, then the rows.
/// Any fault is a <see cref="TableTextException"/> that says where it stands.
/// </summary>
internal sealed class TextTableReader(string name, StringPool texts, TextTableOptions options, TablePlaces places)
{
    private const int FirstRow = 3;

    private readonly TableConverter converter = new(texts, options.Names, options.ShouldKeepTexts);
    private readonly List<int> cellNumbers = [];
    private readonly ConfigTable table = new() { name = name, keyName = options.LineKey, Texts = texts };
    private int columnCount;

    public ConfigTable Read(List<TableLine> lines)
    {
        if (lines.Count <= FirstRow)
            throw new TableTextException(
                $"{name} needs a line of types, a line of names, a line that describes them, and at least one row.",
                lines.Count > 0 ? lines[^1].File : name);
        CreateValueInfo(lines[0], lines[1]);
        places.NameLines[name] = lines[1];
        if (table.ColHeader[0].valueType != ConfigDataType.STRING)
            table.SetIntKeyData(ReadSingleFile(lines, NumberKeyOf));
        else
            table.SetStringKeyData(ReadSingleFile(lines, TextKeyOf));
        return table;
    }

    private int NumberKeyOf(RowData row) => options.LineKey is { } key ? row.GetInt(key, -1) : row.FirstInt;

    private string TextKeyOf(RowData row) => (options.LineKey is { } key ? row.GetString(key) : row.FirstString) ?? "";

    private void CreateValueInfo(TableLine typeLine, TableLine nameLine)
    {
        var types = typeLine.Text.Split('\t', StringSplitOptions.RemoveEmptyEntries);
        var columns = nameLine.Text.Split('\t', StringSplitOptions.RemoveEmptyEntries);
        if (types.Length != columns.Length)
            throw new TableTextException($"There are {types.Length} types but {columns.Length} names.", nameLine);
        columnCount = columns.Length;

        var headers = new List<ValueInfo>();
        var counts = new Dictionary<Type, int>();
        for (var i = 0; i < types.Length; i++)
        {
            if (types[i][0] == '#' || options.SkippedColumns.Contains(columns[i]))
                continue;
            // Enum.TryParse also accepts numbers, which are no types here.
            var isType = Enum.TryParse<ConfigDataType>(types[i], out var type) && char.IsLetter(types[i][0]);
            if (!isType || TableConverter.StorageTypeOf(type, options.ShouldKeepTexts) is not { } storageType)
                throw new TableTextException($"'{types[i]}' is no type of cells.", typeLine, i + 1);
            if (headers.Any(header => header.valueName == columns[i]))
                throw new TableTextException($"There are two columns '{columns[i]}'.", nameLine, i + 1);
            var index = counts.GetValueOrDefault(storageType);
            counts[storageType] = index + 1;
            cellNumbers.Add(i);
            headers.Add(new()
            {
                valueName = columns[i],
                valueHash = EncryptAPI.CRC2(columns[i]),
                valueIndex = index,
                valueType = type switch
                {
                    ConfigDataType.BOOL => ConfigDataType.BYTE,
                    ConfigDataType.CONST => ConfigDataType.INT,
                    _ => type,
                },
            });
        }

        if (headers.Count == 0)
            throw new TableTextException($"{name} has no column that is read.", nameLine);
        table.InitKeyData(headers);
    }

    private RowData ReadRow(TableLine line, int rowNumber)
    {
        var texts = line.Text.Split('\t');
        if (texts.Length <= cellNumbers[^1] || texts.Length > columnCount)
            throw new TableTextException($"The row has {texts.Length} cells, but there are {columnCount} columns: "
                + "one tab stands between two cells, empty or not.", line);
        List<int> numbers = [];
        List<string> strings = [];
        List<object?> lists = [];
        for (var i = 0; i < cellNumbers.Count; i++)
        {
            var header = table.ColHeader[i];
            var text = texts[cellNumbers[i]].Replace("\\n", "\n");
            if (header.valueType != ConfigDataType.STRING)
                text = RemoveInvalidString(text);
            if (!converter.OnParseString(header.valueType, i == 0, rowNumber, text, out var cell))
                throw new TableTextException($"'{text}' is no {header.valueType} for column {header.valueName}.", line, cellNumbers[i] + 1);
            if (cell is int value)
                numbers.Add(value);
            else if (cell is string textCell)
                strings.Add(textCell);
            else
                lists.Add(cell);
        }

        return new()
        {
            ushortValues = numbers.Count > 0 ? [.. numbers] : null,
            stringValues = [.. strings],
            objectValues = lists.Count > 0 ? [.. lists] : null,
        };
    }

    /// <summary>Removes what spreadsheets and authors leave around a value: remarks behind #, quotes, blanks.</summary>
    private static string RemoveInvalidString(string cell)
    {
        var remark = cell.IndexOf('#');
        if (remark >= 0)
            cell = cell[..remark];
        if (cell.StartsWith('"'))
            cell = cell[1..];
        var quote = cell.IndexOf('"');
        if (quote >= 0 && quote == cell.Length - 1)
            cell = cell[..quote];
        return cell.Replace('；', ';').Trim();
    }

    /// <summary>
    /// Reads the rows and groups them by their keys. Only rows that follow each other can share a key, if the list of tables
    /// allows it.
    /// </summary>
    private Dictionary<TKey, List<RowData>> ReadSingleFile<TKey>(List<TableLine> lines, Func<RowData, TKey> keyOf) where TKey : notnull
    {
        var groups = new Dictionary<TKey, List<RowData>>();
        List<RowData>? lastGroup = null;
        for (var i = FirstRow; i < lines.Count; i++)
        {
            var row = ReadRow(lines[i], i);
            row.Init(table, intKey: 0);
            places.Rows[row] = lines[i];
            var key = keyOf(row);
            if ((options.LineKey is not null && key is -1) || key is "")
                throw new TableTextException("The row has no key.", lines[i]);
            if (!groups.TryGetValue(key, out var group))
                groups.Add(key, group = []);
            else if (!options.RepeatKey || group != lastGroup)
                throw new TableTextException($"The key {key} is used a second time{FreeKeyHint(key, lines)}.", lines[i]);
            group.Add(row);
            lastGroup = group;
        }

        return groups;
    }

    /// <summary>Names the next free key, as the end of an error's text; empty when keys are no plain numbers.</summary>
    private string FreeKeyHint<TKey>(TKey key, List<TableLine> lines)
    {
        if (key is not int number || options.LineKey is not null)
            return "";
        var taken = lines.Skip(FirstRow).Select(static line => line.Text.Split('\t')[0].Trim()).ToHashSet();
        while (taken.Contains($"{number}"))
            number++;
        return $"; {number} is free";
    }
}
