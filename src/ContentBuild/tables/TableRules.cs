using ClientLogic.Common.ConfigBase;
using TableTool;

namespace ContentBuild;

/// <summary>What is wrong with a table, and where, as far as it has a place.</summary>
internal readonly record struct TableFault(string Table, RowData? Row, string? Column, string Text);

/// <summary>Ways to ask all rows of a table the same question.</summary>
internal static class TableRules
{
    /// <summary>The answer is what is wrong with that column of the row, or null.</summary>
    public static IEnumerable<TableFault> Each<T, TKey>(LocalModel<T, TKey> model, string column, Func<T, string?> fault)
        where T : LocalBean<TKey>, ITableRow, new() where TKey : notnull =>
        from row in model.GetAllBeans().Zip(model.Rows)
        let text = fault(row.First)
        where text is not null
        select new TableFault(model.Filename, row.Second, column, text);

    public static IEnumerable<TableFault> Counted<T>(LocalModel<T, int> model, int first) where T : LocalBean<int>, ITableRow, new() =>
        model.GetBeanKeyList().Select((key, index) => key == first + index).All(right => right)
            ? [] : [new(model.Filename, null, null, $"The rows must be counted {first}, {first + 1}, {first + 2} and so on.")];

    public static IEnumerable<TableFault> Falling<T>(LocalModel<T, int> model, string column, Func<T, int> value)
        where T : LocalBean<int>, ITableRow, new() =>
        model.GetAllBeans().Zip(model.GetAllBeans().Skip(1)).All(pair => value(pair.First) > value(pair.Second))
            ? [] : [new(model.Filename, null, column, "The rows must go from the highest to the lowest.")];
}
