namespace TableTool;

/// <summary>
/// Marks a class as the row of a table, or of several that are alike. Its public fields are the columns, each with the value
/// that an empty cell has; the first one is the key. The compiler adds the reading. What is derived from the cells is a
/// property, made on first use or in <c>partial void OnRead(RowData row)</c>.
/// </summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class TableRowAttribute(params string[] tables) : Attribute
{
    /// <summary>The names of the tables, where it is not that of the class.</summary>
    [ForScripts]
    public string[] Tables => tables;
}

/// <summary>Gives the column's name, where it is not that of the field.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class ColumnAttribute(string name) : Attribute
{
    [ForScripts]
    public string Name => name;
}

/// <summary>The numbers come from a list cell ("1;2;3"), not from a text ("[1,2,3]"). An empty cell gives an empty list.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class EntriesAttribute : Attribute;

/// <summary>One row of a table as a typed record.</summary>
public abstract class LocalBean
{
    protected internal abstract void Read(RowData row);

    /// <summary>A row that can be changed without the others who know it. Its lists stay those of the first.</summary>
    [ForScripts]
    public virtual LocalBean Copy() => (LocalBean)MemberwiseClone();
}

/// <inheritdoc/>
public abstract class LocalBean<TKey> : LocalBean where TKey : notnull
{
    protected internal abstract TKey RowKey { get; }
}

/// <summary>Says to which table a row belongs.</summary>
public interface ITableRow
{
    static abstract string Table { get; }
}
