namespace TableTool;

/// <summary>
/// Marks a class as the row of a table, or of several equal ones. Its public fields are the columns, each with the value
/// for an empty cell; the first one is the key. The compiler adds the code that reads them. What is derived from the cells is a
/// property, made on first use or in <c>partial void OnRead(RowData row)</c>.
/// </summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class TableRowAttribute(params string[] tables) : Attribute
{
    /// <summary>The names of the tables, if they differ from that of the class.</summary>
    [ForScripts]
    public string[] Tables => tables;
}

/// <summary>The name of a column, if it differs from that of the field.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class ColumnAttribute(string name) : Attribute
{
    [ForScripts]
    public string Name => name;
}

/// <summary>Marks numbers from a list cell ("1;2;3"), and not from a text ("[1,2,3]"). An empty cell is an empty list.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class EntriesAttribute : Attribute;

/// <summary>One row of a table as a typed record.</summary>
public abstract class LocalBean
{
    /// <summary>A copy of the row that can be changed. Lists are shared with the original.</summary>
    [ForScripts]
    public virtual LocalBean Copy() => (LocalBean)MemberwiseClone();

    protected internal abstract void Read(RowData row);
}

/// <inheritdoc/>
public abstract class LocalBean<TKey> : LocalBean where TKey : notnull
{
    protected internal abstract TKey RowKey { get; }
}

/// <summary>Tells the table of a row.</summary>
public interface ITableRow
{
    static abstract string Table { get; }
}
