using System.Globalization;
using System.Text;
using ClientLogic;
using ClientLogic.Common.ConfigBase;
using ClientLogic.GameCommon;
using ClientNet.Common;
using Utility;

namespace ContentBuild;

/// <summary>
/// Tables as Lua sources, for scripts that look things up in them: those whose line in the list of tables has IsExport 1. After
/// <c>require "Config.DBC.Shop_Shop"</c> the rows stand in DBCConfig by the number of the table's name, their cells by the numbers
/// of the columns.
/// </summary>
public static class ScriptTables
{
    /// <summary>Where they lie below the built tables, until the package takes them into its bundle of scripts.</summary>
    public const string Folder = "Scripts";

    /// <summary>No script may change a table: all of them see the same one.</summary>
    private const string Locked = """
        local base = {
          __index = function() return nil end,
          __newindex = function() error("Attempt to modify read-only table") end,
          __metatable = false,
        }
        for _, row in pairs(rows) do setmetatable(row, base) end
        """;

    public static void InitLuaConfigTable(LogicClientConfig store, string output)
    {
        var tables = from line in store.MainTable?.AllData ?? []
                     where line.GetBool("IsExport", false)
                     select store.GetTable(line.GetString("Type") ?? "") into table
                     where table is not null
                     select table;
        var written = tables.ToArray();
        foreach (var table in written)
            FileIO.WriteFile(Source(table), Path.Combine(output, "Config", "DBC", table.name + ".lua"));
        FileIO.WriteFile(InitConfigTable(written) + InitGameErrorType(), Path.Combine(output, "Config", "Names.lua"));
    }

    /// <summary>The numbers of tables and columns by their names.</summary>
    public static string InitConfigTable(IReadOnlyCollection<ConfigTable> tables) =>
        Names("ConfigNameTable", tables.Select(static table => (table.name, EncryptAPI.CRC2(table.name))))
        + Names("ConfigNameKey", tables.SelectMany(static table => table.ColHeader).Select(static column => (column.valueName, column.valueHash)).Distinct());

    /// <summary>The server's refusals by their names.</summary>
    public static string InitGameErrorType() =>
        Names("GameError", Enum.GetValues<GameError>().Select(static error => (error.ToString(), (int)error)));

    private static string Names(string table, IEnumerable<(string Name, int Number)> all) =>
        $"{table} = {{\n{string.Concat(all.Select(static one => $"[{Quote(one.Name)}]={one.Number},\n"))}}}\n";

    public static string Source(ConfigTable table)
    {
        var text = new StringBuilder("DBCConfig = DBCConfig or {}\nlocal rows = {\n");
        for (var i = 0; i < table.data.Count; i++)
        {
            var key = table.isIntKey ? table.dataKeyInt![i].ToString() : Quote(table.dataKeyStr![i]);
            if (key != "-1")
                text.Append($"[{key}] = {{{string.Join(", ", table.ColHeader.Select(column => Cell(table.data[i][0], column)).OfType<string>())}}},\n");
        }

        return text.Append($"}}\nDBCConfig[{EncryptAPI.CRC2(table.name)}] = rows\n").Append(Locked).Append('\n').ToString();
    }

    /// <summary>Null for an empty cell.</summary>
    private static string? Cell(RowData row, ValueInfo column)
    {
        ColumnKey key = column.valueHash;
        var value = column.valueType switch
        {
            ConfigDataType.STRING => row.GetString(key) is { } text ? Quote(text) : null,
            ConfigDataType.FLOAT => row.GetFloat(key, 0).ToString(CultureInfo.InvariantCulture),
            ConfigDataType.SET => row.GetDBCList(key) is { } entries ? $"{{{string.Join(", ", entries.Select(Entry))}}}" : null,
            ConfigDataType.ARRAYINT => row.GetObject<int[]>(key) is { } numbers ? Numbers(numbers) : null,
            _ => row.GetInt(key, -1).ToString(),
        };
        return value is null ? null : $"[{column.valueHash}]={value}";
    }

    private static string Entry(DBCKeyValue entry)
    {
        List<string> fields = [entry.KeyStr is { } name ? $"Key={Quote(name)}" : $"KInt={entry.KeyInt}", $"IVal={entry.IntValue}"];
        if (entry.StrValue is { } text)
            fields.Add($"SVal={Quote(text)}");
        if (entry.IsPecent == 1)
            fields.Add("Pct=1");
        if (entry.IntArray is { } numbers)
            fields.Add($"Array={Numbers(numbers)}");
        return $"{{{string.Join(", ", fields)}}}";
    }

    private static string Numbers(int[] numbers) => $"{{{string.Join(", ", numbers)}}}";

    private static string Quote(string text) => $"\"{text.Replace("\\", "\\\\").Replace("\"", "\\\"").Replace("\n", "\\n").Replace("\r", "")}\"";
}
