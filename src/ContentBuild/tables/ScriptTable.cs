using System.Text;
using ClientLogic.Common.ConfigBase;

namespace ContentBuild;

/// <summary>A Lua file with rows for scripts: those of one table, of a table and its companion, or a part of a table's rows.</summary>
/// <param name="Key">The key of these rows in DBCConfig, as Lua source.</param>
internal sealed record ScriptTable(string Name, string Key, ConfigTable[] Tables, ValueInfo[] Columns)
{
    /// <summary>Tells which rows of the tables belong to this file.</summary>
    public Func<RowData, bool> HasRow { get; init; } = static _ => true;

    /// <param name="isCompact">Whether values that cells share are written once, and the usual value of a column only as a default.</param>
    public string Source(bool isCompact)
    {
        var cells = new ScriptCells(isCompact);
        var commonValues = isCompact ? CommonValues(cells) : [];
        var rows = new StringBuilder();
        foreach (var table in Tables)
        {
            rows.Append($"{new string('-', 20)}{table.name}{new string('-', 34)}\n");
            foreach (var (key, row) in RowsOf(table))
                rows.Append($"[{key}] = {{{RowSource(row, cells, commonValues)}}},\n");
        }

        // The defaults stand before the lists of shared values, and so cannot refer to them.
        var plain = new ScriptCells(isCompact: false);
        var defaults = commonValues.Select(entry => $"[{entry.Key.valueHash}]={plain.Source(entry.Value.Row, entry.Key)}");
        return $$"""
            DBCConfig = DBCConfig or {}
            local __default_values ={{{string.Join(", ", defaults)}}}
            {{cells.SharedLists}}DBCConfig[{{Key}}]= {
            {{rows}}}
            local base = {
              __index = __default_values, --基类，默认值存取
              __newindex = function() error("Attempt to modify read-only table") end,
            }
            for _, row in pairs(DBCConfig[{{Key}}]) do setmetatable(row, base) end
            base.__metatable = false

            """;
    }

    /// <summary>The cells of a row that are neither empty nor equal to the column's usual value.</summary>
    private string RowSource(RowData row, ScriptCells cells, Dictionary<ValueInfo, (string Cell, RowData Row)> commonValues)
    {
        var fields = new List<string>();
        foreach (var column in Columns)
            if (cells.Source(row, column) is { } cell && cell != commonValues.GetValueOrDefault(column).Cell)
                fields.Add($"[{column.valueHash}]={cell}");
        return string.Join(", ", fields);
    }

    /// <summary>
    /// For each column the value that most rows have there, and one of these rows. Columns with empty cells are left out, as scripts
    /// would read the usual value in these cells.
    /// </summary>
    private Dictionary<ValueInfo, (string Cell, RowData Row)> CommonValues(ScriptCells cells)
    {
        var allRows = Tables.SelectMany(RowsOf).Select(static entry => entry.Row).ToArray();
        var commonValues = new Dictionary<ValueInfo, (string, RowData)>();
        foreach (var column in Columns)
        {
            var rowsByCell = allRows.GroupBy(row => cells.Source(row, column)).ToArray();
            if (Array.Exists(rowsByCell, static rows => rows.Key is null))
                continue;
            var mostCommon = rowsByCell.MaxBy(static rows => rows.Count());
            if (mostCommon?.Key is { } cell && mostCommon.Count() > 1)
                commonValues.Add(column, (cell, mostCommon.First()));
        }

        return commonValues;
    }

    private IEnumerable<(string Key, RowData Row)> RowsOf(ConfigTable table) =>
        from i in Enumerable.Range(0, table.data.Count)
        let key = table.isIntKey ? table.dataKeyInt![i].ToString() : ScriptCells.Quote(table.dataKeyStr![i])
        where key != "-1" && HasRow(table.data[i][0])
        select (key, table.data[i][0]);
}
