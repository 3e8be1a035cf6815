namespace ClientLogic;

/// <summary>Converts the text of a cell to the value in a row. Equal lists of a table are read once and shared.</summary>
public sealed partial class TableConverter(StringPool texts, KeyNameCollection names, bool shouldKeepTexts)
{
    private readonly TableSetRefrenceData shared = new();

    /// <summary>
    /// Whether cells of a type are numbers, texts or lists: a row keeps each kind by itself. Null for types that no cell can have.
    /// </summary>
    public static Type? StorageTypeOf(ConfigDataType type, bool shouldKeepTexts) => type switch
    {
        ConfigDataType.STRING when shouldKeepTexts => typeof(string),
        ConfigDataType.INT or ConfigDataType.CONST or ConfigDataType.FLOAT => typeof(int),
        ConfigDataType.BOOL or ConfigDataType.BYTE or ConfigDataType.STRING => typeof(int),
        ConfigDataType.ARRAYINT or ConfigDataType.ARRAYBYTE or ConfigDataType.ARRAYUINT16 or ConfigDataType.SET => typeof(object),
        _ => null,
    };

    /// <summary>
    /// Reads a cell: an int, a text, a list or null. Returns false when the text does not fit the type; the cell is then 0 or null.
    /// </summary>
    /// <param name="row">The value of an empty cell in the first column.</param>
    public bool OnParseString(ConfigDataType type, bool isFirst, int row, string text, out object? cell)
    {
        var fits = true;
        var emptyNumber = isFirst ? row : -1;
        cell = type switch
        {
            ConfigDataType.INT or ConfigDataType.CONST => text.Length == 0 ? emptyNumber : ReadNumber(text, out fits),
            ConfigDataType.FLOAT => text.Length == 0 ? 0 : ReadFloatBits(text, out fits),
            ConfigDataType.BOOL => text.Trim().Equals("true", StringComparison.OrdinalIgnoreCase) ? 1 : 0,
            ConfigDataType.BYTE => text.Length == 0 ? 0 : ReadByte(text, out fits),
            ConfigDataType.STRING => shouldKeepTexts ? text : texts.Add(text.Length == 0 ? null : text),
            ConfigDataType.ARRAYINT => ReadList<int[]>(text, TryConvertIntArray, out fits),
            ConfigDataType.ARRAYBYTE => ReadList<byte[]>(text, TryConvertByteArray, out fits),
            ConfigDataType.ARRAYUINT16 => ReadList<ushort[]>(text, TryConvertUInt16Array, out fits),
            ConfigDataType.SET => TryConvertSet(text, out fits),
            _ => null,
        };
        return fits;
    }

    private int ReadNumber(string text, out bool fits)
    {
        var named = names.TryConvertChinese(text);
        fits = int.TryParse(text, out var number) || named is not null;
        return named?.IntValue ?? number;
    }

    private static int ReadFloatBits(string text, out bool fits)
    {
        fits = ValueHelper.ConvertFloat(text, out var number);
        return BitConverter.SingleToInt32Bits(number);
    }

    private int ReadByte(string text, out bool fits)
    {
        fits = true;
        if (names.TryConvertChinese(text) is { } named)
            return (byte)named.IntValue;
        if (text == "-1")
            return byte.MaxValue;
        fits = byte.TryParse(text, out var number);
        return number;
    }

    private delegate bool Reader<T>(string text, out T? list);

    /// <summary>Reads a list. An empty cell is null, which is no fault.</summary>
    private static T? ReadList<T>(string text, Reader<T> read, out bool fits) where T : class
    {
        T? list = null;
        fits = text.Length == 0 || read(text, out list);
        return list;
    }

    /// <summary>Reads a list of entries "key=value" or "value", separated by semicolons or line feeds.</summary>
    private DBCKeyValue[]? TryConvertSet(string text, out bool fits)
    {
        var list = text.Length == 0 ? null : shared.GetSet(text) ?? ReadSet(text);
        fits = list is not null || text.Length == 0;
        return list;
    }

    private DBCKeyValue[]? ReadSet(string text)
    {
        var parts = text.Split([';', '\n'], StringSplitOptions.RemoveEmptyEntries);
        var entries = Array.ConvertAll(parts, part => shared.GetDbc(part) ?? ReadEntry(part));
        if (entries.Length == 0 || entries.Contains(null))
            return null;
        shared.AddSet(text, [.. entries.OfType<DBCKeyValue>()]);
        return shared.GetSet(text);
    }

    private DBCKeyValue? ReadEntry(string text)
    {
        var parts = text.Split('=', StringSplitOptions.RemoveEmptyEntries);
        if (parts.Length == 0)
            return null;
        var entry = new DBCKeyValue { Texts = texts };
        if (parts.Length == 2)
            SetKey(entry, parts[0]);
        if (!SetValue(entry, parts[^1].Replace('，', ',')))
            return null;
        shared.AddDbc(text, entry);
        return entry;
    }

    private void SetKey(DBCKeyValue entry, string key)
    {
        var text = key;
        if (names.TryConvertChinese(key) is { } named)
        {
            text = named.StrValue is ['[', ..] ? null : named.StrValue;
            entry.KeyInt = named.IntValue == KeyNameValues.NoNumber ? EncryptAPI.CRC2(text) : named.IntValue;
        }
        else
        {
            entry.KeyInt = int.TryParse(key, out var number) ? number : EncryptAPI.CRC2(key);
        }

        entry.KeyStrIndex = texts.Add(text);
    }

    /// <summary>
    /// Reads a number or a text, which can have numbers in brackets behind it, as in "gold(3,100)", or numbers in brackets alone, as in
    /// "(1,2)". Returns false when the brackets hold anything else.
    /// </summary>
    private bool SetValue(DBCKeyValue entry, string value)
    {
        // "Attack (Physical)" is a text: a blank before the bracket tells it from arguments.
        var bracket = value.Contains(" (") || value.Contains("\u00A0(") ? -1 : value.IndexOf('(');
        if (bracket < 0)
        {
            if (value.Contains(','))
                entry.StrValueIndex = texts.Add(value);
            else
                SetSingleValue(entry, value);
            return true;
        }

        var parts = value.Split([',', '(', ')'], StringSplitOptions.RemoveEmptyEntries);
        if (parts.Length == 0)
            return false;
        if (bracket > 0)
            SetSingleValue(entry, parts[0]);
        var args = new List<int>();
        foreach (var part in parts.Skip(bracket > 0 ? 1 : 0))
        {
            args.Add(ReadNumber(part, out var fits));
            if (!fits)
                return false;
        }

        entry.IntArray = args.Count > 0 ? [.. args] : null;
        return true;
    }

    private void SetSingleValue(DBCKeyValue entry, string text)
    {
        if (names.TryConvertChinese(text) is { } named)
        {
            entry.IntValue = named.IntValue;
            entry.StrValueIndex = texts.Add(named.StrValue);
        }
        else if (int.TryParse(text, out var number))
            entry.IntValue = number;
        else if (ValueHelper.ConvertFloat(text, out var decimalNumber))
            entry.IntValue = (int)decimalNumber;
        else
            entry.StrValueIndex = texts.Add(text);
    }
}
