namespace ClientLogic;

/// <summary>How the list of tables wants one table to be read.</summary>
public sealed record TextTableOptions
{
    /// <summary>The column whose cells are the keys, when it is not the first one.</summary>
    public string? LineKey { get; init; }

    /// <summary>Rows that follow each other may have the same key.</summary>
    public bool RepeatKey { get; init; }

    /// <summary>Texts stay in the rows instead of going to the pool.</summary>
    public bool KeepTexts { get; init; }

    /// <summary>Columns that are not read.</summary>
    public IReadOnlyCollection<string> LeftOut { get; init; } = [];

    public KeyNameCollection Names { get; init; } = new();
}

/// <summary>
/// Makes a table from tab-separated lines: types, names, a description that is not read, then the rows.
/// Any fault is a <see cref="TableTextException"/> with its place.
/// </summary>
internal sealed class TextTableReader(string name, StringPool texts, TextTableOptions options, TablePlaces places)
{
    private const int FirstRow = 3;

    private readonly TableConverter converter = new(texts, options.Names, options.KeepTexts);
    private readonly List<int> cellNumbers = [];
    private readonly HashSet<object> known = [];
    private readonly ConfigTable table = new() { name = name, keyName = options.LineKey, Texts = texts };

    public ConfigTable Read(List<TableLine> lines)
    {
        if (lines.Count <= FirstRow)
            throw new TableTextException(
                $"{name} needs a line of types, a line of names, a line that describes them, and at least one row.",
                lines.Count > 0 ? lines[^1].File : name);
        ReadHeaders(lines[0], lines[1]);
        places.Names[name] = lines[1];
        for (var i = FirstRow; i < lines.Count; i++)
            AddRow(ReadRow(lines[i], i), lines[i]);
        table.Bind();
        return table;
    }

    private void ReadHeaders(TableLine typeLine, TableLine nameLine)
    {
        var types = typeLine.Text.Split('\t', StringSplitOptions.RemoveEmptyEntries);
        var columns = nameLine.Text.Split('\t', StringSplitOptions.RemoveEmptyEntries);
        if (types.Length != columns.Length)
            throw new TableTextException($"There are {types.Length} types but {columns.Length} names.", nameLine);

        var headers = new List<ValueInfo>();
        var places = new Dictionary<Type, int>();
        for (var i = 0; i < types.Length; i++)
        {
            if (types[i][0] == '#' || options.LeftOut.Contains(columns[i]))
                continue;
            if (!char.IsLetter(types[i][0]) || !Enum.TryParse<ConfigDataType>(types[i], out var type) || TableConverter.KindOf(type, options.KeepTexts) is not { } kind)
                throw new TableTextException($"'{types[i]}' is no type of cells.", typeLine, i + 1);
            if (headers.Any(h => h.valueName == columns[i]))
                throw new TableTextException($"There are two columns '{columns[i]}'.", nameLine, i + 1);
            var place = places.GetValueOrDefault(kind);
            places[kind] = place + 1;
            cellNumbers.Add(i);
            headers.Add(new()
            {
                valueName = columns[i],
                valueHash = EncryptAPI.CRC2(columns[i]),
                valueIndex = place,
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
        table.SetColumns(headers);
        table.isIntKey = headers[0].valueType != ConfigDataType.STRING;
        if (table.isIntKey)
            table.dataKeyInt = [];
        else
            table.dataKeyStr = [];
    }

    private RowData ReadRow(TableLine line, int number)
    {
        var texts = line.Text.Split('\t');
        if (texts.Length <= cellNumbers[^1])
            throw new TableTextException($"The row has {texts.Length} cells, but there are {cellNumbers[^1] + 1} columns.", line);
        List<int> numbers = [];
        List<string> strings = [];
        List<object?> lists = [];
        for (var i = 0; i < cellNumbers.Count; i++)
        {
            var header = table.ColHeader[i];
            var text = texts[cellNumbers[i]].Replace("\\n", "\n");
            if (header.valueType != ConfigDataType.STRING)
                text = RemoveInvalidString(text);
            if (!converter.TryConvert(header.valueType, i == 0, number, text, out var cell))
                throw new TableTextException($"'{text}' is no {header.valueType} for column {header.valueName}.", line, cellNumbers[i] + 1);
            if (cell is int value)
                numbers.Add(value);
            else if (cell is string kept)
                strings.Add(kept);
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
        if (cell.IndexOf('#') is var remark and >= 0)
            cell = cell[..remark];
        if (cell.StartsWith('"'))
            cell = cell[1..];
        if (cell.IndexOf('"') is var quote and >= 0 && quote == cell.Length - 1)
            cell = cell[..quote];
        return cell.Replace('；', ';').Trim();
    }

    private void AddRow(RowData row, TableLine line)
    {
        row.Bind(table, 0);
        places.Rows[row] = line;
        if (table.isIntKey)
            AddRow(row, line, table.dataKeyInt!, options.LineKey is { } key ? row.GetInt(key, -1) : row.FirstInt);
        else
            AddRow(row, line, table.dataKeyStr!, (options.LineKey is { } key ? row.GetString(key) : texts.Get(row.FirstInt)) ?? "");
    }

    private void AddRow<TKey>(RowData row, TableLine line, List<TKey> keys, TKey key)
    {
        if (options.LineKey is not null && key is -1 || key is "")
            throw new TableTextException("The row has no key.", line);
        if (options.RepeatKey && keys.Count > 0 && key!.Equals(keys[^1]))
        {
            table.data[^1].Add(row);
            return;
        }

        if (!known.Add(key!))
            throw new TableTextException($"The key {key} is used a second time.", line);
        keys.Add(key);
        table.data.Add([row]);
    }
}
