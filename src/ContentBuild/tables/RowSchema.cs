using System.Reflection;
using System.Text.RegularExpressions;
using ClientLogic.Common.ConfigBase;
using TableTool;

namespace ContentBuild;

/// <summary>What the game knows of a table: the class of its rows with its columns and their rules.</summary>
internal sealed partial class RowSchema
{
    private static readonly Dictionary<string, Type> rows = typeof(LocalBean).Assembly.GetTypes()
        .Where(type => type.IsDefined(typeof(TableRowAttribute)))
        .SelectMany(type => type.GetCustomAttribute<TableRowAttribute>()!.Tables.DefaultIfEmpty(type.Name), (type, table) => (table, type))
        .ToDictionary(row => row.table, row => row.type);

    private readonly object blank;

    private RowSchema(Type type)
    {
        blank = type.GetConstructor([])!.Invoke(null);
        Columns = type.GetFields().SelectMany(field => NamesOf(field), (field, name) => (name, field))
            .ToDictionary(column => column.name, column => column.field);
    }

    /// <summary>The fields by the names of their columns.</summary>
    public Dictionary<string, FieldInfo> Columns { get; }

    /// <summary>The column by which the rows are found.</summary>
    public string Key => Columns.First().Key;

    /// <summary>Null when no class describes the table. The tables of chapters are all alike.</summary>
    public static RowSchema? Find(string table) =>
        rows.GetValueOrDefault(ChapterNumber().Replace(table, "$1")) is { } type ? new(type) : null;

    /// <summary>Whether 255 stands for none in a column, which an empty cell is not.</summary>
    public bool HasNone(FieldInfo field) => field.GetValue(blank) is byte.MaxValue;

    /// <summary>Whether cells of that type can be read into a field.</summary>
    public static bool Fits(FieldInfo field, ConfigDataType type) => type switch
    {
        ConfigDataType.INT => CellOf(field) == typeof(int),
        ConfigDataType.FLOAT => CellOf(field) == typeof(float),
        ConfigDataType.BYTE => CellOf(field) == typeof(byte) || CellOf(field) == typeof(bool),
        ConfigDataType.SET => CellOf(field) == typeof(DBCKeyValue[]) || field.IsDefined(typeof(EntriesAttribute)),
        ConfigDataType.STRING => CellOf(field) == typeof(string) || CellOf(field) == typeof(string[])
            || CellOf(field) == typeof(float[]) || CellOf(field) == typeof(int[]) && !field.IsDefined(typeof(EntriesAttribute)),
        _ => false,
    };

    /// <summary>What one cell of a column is read as.</summary>
    public static Type CellOf(FieldInfo field) =>
        field.IsDefined(typeof(NumberedAttribute)) ? field.FieldType.GetElementType()! : field.FieldType;

    private static IEnumerable<string> NamesOf(FieldInfo field)
    {
        var name = field.GetCustomAttribute<ColumnAttribute>()?.Name ?? field.Name;
        return field.GetCustomAttribute<NumberedAttribute>() is { } numbered
            ? Enumerable.Range(numbered.First, numbered.Last - numbered.First + 1).Select(number => name + number) : [name];
    }

    [GeneratedRegex(@"^(Stage_Level_chapter)\d+$")]
    private static partial Regex ChapterNumber();
}
