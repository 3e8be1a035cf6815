using System.Reflection;
using ClientLogic;
using ClientLogic.Common.ConfigBase;
using Qel.Util;
using TableTool;

namespace ContentBuild;

/// <summary>
/// Finds what a table cannot know by itself: columns that nobody
/// reads, numbers that lead nowhere, texts that mean nothing.
/// </summary>
internal sealed class TableChecks(ContentJob job, LogicClientConfig store, TextTables authored)
{
    public void Run()
    {
        foreach (var table in store.GetTableNames().Select(store.GetTable).OfType<ConfigTable>())
            if (table.name is not LanguageTable.Name)
                Check(table);
        foreach (var (table, row, text) in StructureChecks.Run(new(store)))
            Report(store.GetTable(table)!, row, null, text);
    }

    private void Check(ConfigTable table)
    {
        if (RowSchema.Find(table.name) is not { } schema)
        {
            Report(table, null, null,
                $"Nothing reads the table {table.name}: describe its rows with a class marked [TableRow(\"{table.name}\")].");
            return;
        }

        foreach (var column in table.ColHeader)
            if (!schema.Columns.TryGetValue(column.valueName, out var field))
                Report(table, null, column.valueName, $"Nothing reads the column {column.valueName}.");
            else if (!RowSchema.Fits(field, column.valueType))
                Report(table, null, column.valueName,
                    $"The column {column.valueName} is read as {RowSchema.CellOf(field).Name}, which {column.valueType} does not give.");
            else
                foreach (var row in table.AllData)
                    foreach (var fault in FaultsIn(row, column, field))
                        Report(table, row, column.valueName, fault);
    }

    private IEnumerable<string> FaultsIn(RowData row, ValueInfo header, FieldInfo field)
    {
        var column = header.valueName;
        if (field.GetCustomAttribute<IdOfAttribute>() is { } other && store.GetTable(other.Table) is { } table)
            foreach (var id in NumbersIn(row, column, field).Where(id => id > 0 && table.GetRow(id) is null))
                yield return $"{other.Table} has no row {id}.";
        if (field.IsDefined(typeof(AttributeTextsAttribute)))
            foreach (var text in TextsIn(row, column, field).Where(ChangesNothing))
                yield return $"'{text}' changes no attribute.";
        if (field.IsDefined(typeof(CostsAttribute)))
            foreach (var fault in FaultsInEntries(row.GetDBCList(column), CostEntries.CostCurrency, CostEntries.CostItem))
                yield return fault;
        if (field.IsDefined(typeof(RewardsAttribute)))
            foreach (var fault in FaultsInEntries(row.GetDBCList(column), CostEntries.RewardCurrency, CostEntries.RewardItem))
                yield return fault;
        if (field.IsDefined(typeof(TextIdAttribute)) && row.GetString(column) is { } textId
            && store.GetTable(LanguageTable.Name)?.GetRow(textId) is null)
            yield return $"No language has the text '{textId}'.";
        if (header.valueType == ConfigDataType.STRING && RowSchema.CellOf(field).IsArray
            && row.GetString(column) is { } list and not ['[', .., ']'])
            yield return $"The list '{list}' needs brackets.";
    }

    private IEnumerable<string> FaultsInEntries(DBCKeyValue[]? entries, string currency, string item)
    {
        foreach (var entry in entries ?? [])
            if (entry.IntArray is not [var id, _, ..] || entry.StrValue != currency && entry.StrValue != item)
                yield return $"Write '{currency}(id,amount)' or '{item}(id,amount)'.";
            else if (store.GetTable(entry.StrValue == currency ? "Currency_Info" : "Equip_equip") is { } table && table.GetRow(id) is null)
                yield return $"{table.name} has no row {id}.";
    }

    /// <summary>Whether an attribute text, which may have a prefix, cannot be read. A change by 0 is meant.</summary>
    private static bool ChangesNothing(string text) =>
        Goods_goods.GetGoodData(text[(text.IndexOf(':') + 1)..]) is null or { value: 0 } && !text.EndsWith(" 0");

    private static IEnumerable<int> NumbersIn(RowData row, string column, FieldInfo field) =>
        RowSchema.CellOf(field) == typeof(int) ? [row.GetInt(column, -1)]
        : RowSchema.CellOf(field) == typeof(DBCKeyValue[]) || field.IsDefined(typeof(EntriesAttribute)) ? row.GetDBCIntValueList(column)
        : row.GetNumbers(column) ?? [];

    /// <summary>Attribute texts stand in a list, or in a list for each level.</summary>
    private static IEnumerable<string> TextsIn(RowData row, string column, FieldInfo field) =>
        RowSchema.CellOf(field) == typeof(string[]) ? row.GetTexts(column) ?? []
        : (row.GetDBCList(column) ?? []).Select(entry => entry.StrValue).OfType<string>()
            .SelectMany(text => text.StartsWith('[') ? Utils.ParseStringToString(text) ?? [] : [text]);

    private void Report(ConfigTable table, RowData? row, string? column, string text)
    {
        var (file, line, cell) = authored.PlaceOf(table, row, column);
        job.Error(file, line, text, Math.Max(1, cell));
    }
}
