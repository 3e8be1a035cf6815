using System.Text;
using ClientLogic.Common.ConfigBase;

namespace ContentBuild;

/// <summary>One file of rows for scripts: a table, one with a companion whose rows follow its own, or a part of one.</summary>
/// <param name="Key">Where it stands in DBCConfig.</param>
internal sealed record ScriptTable(string Name, string Key, ConfigTable[] Tables, ValueInfo[] Columns)
{
    public Func<RowData, bool> Holds { get; init; } = static _ => true;

    /// <param name="isCompact">What occurs several times is written once, and the usual value of a column not at all.</param>
    public string Source(bool isCompact)
    {
        var cells = new ScriptCells(isCompact);
        var usual = isCompact ? Usual(cells) : [];
        var rows = new StringBuilder();
        foreach (var table in Tables)
        {
            rows.Append($"{new string('-', 20)}{table.name}{new string('-', 34)}\n");
            foreach (var (key, row) in RowsOf(table))
                rows.Append($"[{key}] = {{{Fields(row, cells, usual)}}},\n");
        }

        // The usual values come before what the cells share, so they are written out.
        var plain = new ScriptCells(isCompact: false);
        var defaults = usual.Select(entry => $"[{entry.Key.valueHash}]={plain.Source(entry.Value.Row, entry.Key)}");
        return $$"""
            DBCConfig = DBCConfig or {}
            local __default_values ={{{string.Join(", ", defaults)}}}
            {{cells.Shared}}DBCConfig[{{Key}}]= {
            {{rows}}}
            local base = {
              __index = __default_values, --基类，默认值存取
              __newindex = function() error("Attempt to modify read-only table") end,
            }
            for _, row in pairs(DBCConfig[{{Key}}]) do setmetatable(row, base) end
            base.__metatable = false

            """;
    }

    /// <summary>The cells of a row that are neither empty nor as usual.</summary>
    private string Fields(RowData row, ScriptCells cells, Dictionary<ValueInfo, (string Cell, RowData Row)> usual)
    {
        var fields = new List<string>();
        foreach (var column in Columns)
            if (cells.Source(row, column) is { } cell && cell != usual.GetValueOrDefault(column).Cell)
                fields.Add($"[{column.valueHash}]={cell}");
        return string.Join(", ", fields);
    }

    /// <summary>
    /// The value that most rows have in a column. It would also be read where a cell is empty, so such columns have none.
    /// </summary>
    private Dictionary<ValueInfo, (string Cell, RowData Row)> Usual(ScriptCells cells)
    {
        var all = Tables.SelectMany(RowsOf).Select(static entry => entry.Row).ToArray();
        var usual = new Dictionary<ValueInfo, (string, RowData)>();
        foreach (var column in Columns)
        {
            var values = all.GroupBy(row => cells.Source(row, column)).ToArray();
            if (Array.Exists(values, static value => value.Key is null))
                continue;
            if (values.MaxBy(static value => value.Count()) is { Key: { } cell } most && most.Count() > 1)
                usual.Add(column, (cell, most.First()));
        }

        return usual;
    }

    private IEnumerable<(string Key, RowData Row)> RowsOf(ConfigTable table) =>
        from i in Enumerable.Range(0, table.data.Count)
        let key = table.isIntKey ? table.dataKeyInt![i].ToString() : ScriptCells.Quote(table.dataKeyStr![i])
        where key != "-1" && Holds(table.data[i][0])
        select (key, table.data[i][0]);
}
