using System.Reflection;
using System.Text.RegularExpressions;
using ClientLogic.Common.ConfigBase;
using TableTool;

namespace ContentBuild;

/// <summary>What the game knows of a table: the class of its rows, with the columns and their rules.</summary>
internal sealed partial class RowSchema
{
    /// <summary>The classes of rows by the names of their tables.</summary>
    private static readonly Dictionary<string, Type> rowTypes = FindRowTypes();

    /// <summary>A row as it is before anything is read: its fields hold their defaults.</summary>
    private readonly object emptyRow;

    private RowSchema(Type type)
    {
        emptyRow = type.GetConstructor([])!.Invoke(null);
        Columns = type.GetFields().SelectMany(field => ColumnNamesOf(field), (field, name) => (name, field))
            .ToDictionary(column => column.name, column => column.field);
    }

    /// <summary>The fields by the names of their columns.</summary>
    public Dictionary<string, FieldInfo> Columns { get; }

    /// <summary>The column by which the rows are found.</summary>
    public string Key => Columns.First().Key;

    /// <summary>The schema of a table; null when no class describes its rows. The tables of all chapters share a class.</summary>
    public static RowSchema? Find(string table)
    {
        var sharedName = ChapterNumberPattern().Replace(table, "$1");
        return rowTypes.TryGetValue(sharedName, out var type) ? new(type) : null;
    }

    /// <summary>Whether a column of bytes holds 255 for "none". An empty cell would be read as 0 there.</summary>
    public bool CanBeNone(FieldInfo field) => field.GetValue(emptyRow) is byte.MaxValue;

    /// <summary>Whether cells of that type can be read into a field.</summary>
    public static bool CanRead(FieldInfo field, ConfigDataType type)
    {
        var cellType = CellTypeOf(field);
        var hasEntries = field.IsDefined(typeof(EntriesAttribute));
        return type switch
        {
            ConfigDataType.INT => cellType == typeof(int),
            ConfigDataType.FLOAT => cellType == typeof(float),
            ConfigDataType.BYTE => cellType == typeof(byte) || cellType == typeof(bool),
            ConfigDataType.SET => cellType == typeof(DBCKeyValue[]) || hasEntries,
            ConfigDataType.STRING => cellType == typeof(string) || cellType == typeof(string[]) || cellType == typeof(float[])
                || (cellType == typeof(int[]) && !hasEntries),
            _ => false,
        };
    }

    /// <summary>The type as which a cell is read. Where several numbered columns fill an array, each cell is one of its elements.</summary>
    public static Type CellTypeOf(FieldInfo field) =>
        field.IsDefined(typeof(NumberedAttribute)) ? field.FieldType.GetElementType()! : field.FieldType;

    private static Dictionary<string, Type> FindRowTypes()
    {
        var types = new Dictionary<string, Type>();
        foreach (var type in typeof(LocalBean).Assembly.GetTypes())
            if (type.GetCustomAttribute<TableRowAttribute>() is { } row)
                foreach (var table in row.Tables.DefaultIfEmpty(type.Name))
                    types.Add(table, type);
        return types;
    }

    /// <summary>The names of the columns that are read into a field.</summary>
    private static IEnumerable<string> ColumnNamesOf(FieldInfo field)
    {
        var name = field.GetCustomAttribute<ColumnAttribute>()?.Name ?? field.Name;
        if (field.GetCustomAttribute<NumberedAttribute>() is not { } numbered)
            return [name];
        return Enumerable.Range(numbered.First, numbered.Last - numbered.First + 1).Select(number => name + number);
    }

    [GeneratedRegex(@"^(Stage_Level_chapter)\d+$")]
    private static partial Regex ChapterNumberPattern();
}
