using ClientLogic.Common.ConfigBase;
using TableTool;

namespace ContentBuild;

/// <summary>What is wrong with a table. Without a row or a column, the fault concerns all of them.</summary>
internal readonly record struct TableFault(string Table, RowData? Row, string? Column, string Text);

/// <summary>Checks that several tables share.</summary>
internal static class TableRules
{
    /// <summary>Checks each row of a table by itself.</summary>
    /// <param name="column">Where a fault is reported.</param>
    /// <param name="check">Gives back what is wrong with a row, or null.</param>
    public static IEnumerable<TableFault> Each<T, TKey>(LocalModel<T, TKey> model, string column, Func<T, string?> check)
        where T : LocalBean<TKey>, ITableRow, new() where TKey : notnull =>
        from row in model.GetAllBeans().Zip(model.Rows)
        let text = check(row.First)
        where text is not null
        select new TableFault(model.Filename, row.Second, column, text);

    /// <summary>A fault unless the keys of all rows count up from a first one.</summary>
    public static IEnumerable<TableFault> NumberingFault<T>(LocalModel<T, int> model, int first)
        where T : LocalBean<int>, ITableRow, new()
    {
        var keys = model.GetBeanKeyList();
        if (keys.SequenceEqual(Enumerable.Range(first, keys.Count)))
            return [];
        return [new(model.Filename, Row: null, Column: null, $"The rows must be counted {first}, {first + 1}, {first + 2} and so on.")];
    }

    /// <summary>A fault unless a value gets lower from row to row.</summary>
    public static IEnumerable<TableFault> OrderFault<T>(LocalModel<T, int> model, string column, Func<T, int> value)
        where T : LocalBean<int>, ITableRow, new()
    {
        var values = model.GetAllBeans().Select(value).ToArray();
        if (values.Zip(values.Skip(1)).All(static pair => pair.First > pair.Second))
            return [];
        return [new(model.Filename, Row: null, column, "The rows must go from the highest to the lowest.")];
    }

    /// <summary>The numbers that two columns name by the first and the last of them.</summary>
    public static IEnumerable<int> Numbers(int first, int last) => Enumerable.Range(first, Math.Max(0, last - first + 1));
}
