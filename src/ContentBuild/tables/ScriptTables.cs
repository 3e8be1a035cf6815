using ClientLogic;
using ClientLogic.Common.ConfigBase;
using ClientLogic.GameCommon;
using ClientNet.Common;
using Com.Define;
using Utility;

namespace ContentBuild;

/// <summary>
/// Tables as Lua sources, for scripts that look things up in them: those whose line in the list of tables has IsExport 1, without
/// the columns that its LuaReadColum names. After <c>require "Config.DBC.Shop_Shop"</c> the rows stand in DBCConfig by the number
/// of the table's name, their cells by the numbers of the columns.
/// </summary>
public static class ScriptTables
{
    /// <summary>The folder for the Lua sources, below the built tables. The package takes them from there into its bundle.</summary>
    public const string Folder = "Scripts";

    /// <summary>The table whose rows are written into several files.</summary>
    private const string SplitTable = "Spirit";

    /// <summary>The number of the column that tells to which of the files a row belongs.</summary>
    private const int SplitColumn = 0x2cecf817;

    private const int SplitFileCount = 4;

    /// <summary>Tables whose file also holds the rows of another table, which has no file of its own.</summary>
    private static readonly Dictionary<string, string> companions = new()
    {
        ["Item"] = "Equip", ["SpecialObj"] = "CollectObj", ["Monster"] = "Robot", ["Effect"] = "Effect2", ["Skill"] = "Skill2",
    };

    /// <summary>Writes the Lua sources of all these tables, and lists of what they and other things are called.</summary>
    /// <inheritdoc cref="ScriptTable.Source" path="/param"/>
    public static void InitLuaConfigTable(LogicClientConfig store, string output, bool isCompact = false)
    {
        var folder = Path.Combine(output, "Config");
        var files = (store.MainTable?.AllData ?? []).Where(static line => line.GetBool("IsExport", defaultValue: false))
            .SelectMany(line => FilesOf(store, line)).ToArray();
        foreach (var file in files)
            FileIO.WriteFile(file.Source(isCompact), Path.Combine(folder, "DBC", file.Name + ".lua"));

        var tables = files.SelectMany(static file => file.Tables).Distinct().ToList();
        FileIO.WriteFile(InitConfigTable(tables) + InitGameErrorType() + InitUIEventType(), Path.Combine(folder, "Names.lua"));

        var modules = files.Select(static file => $"[{file.Key}]=\"Config.DBC.{file.Name}\",\n");
        FileIO.WriteFile(IndexSource(string.Concat(modules)), Path.Combine(folder, "Config.lua"));
        FileIO.WriteFile(IndexSource("") + string.Concat(files.Select(MemoryTestLine)), Path.Combine(folder, "Configtest.lua"));
    }

    /// <summary>The numbers of tables and columns by their names.</summary>
    public static string InitConfigTable(IReadOnlyCollection<ConfigTable> tables) =>
        NameTableSource("ConfigNameTable", tables.Select(static table => (table.name, EncryptAPI.CRC2(table.name))))
        + NameTableSource("ConfigNameKey",
            tables.SelectMany(static table => table.ColHeader).Select(static column => (column.valueName, column.valueHash)).Distinct());

    /// <summary>The numbers of the server's refusals by their names, with 0 for success and 1 for failure.</summary>
    public static string InitGameErrorType() =>
        NameTableSource("GameError",
            Enum.GetValues<GameError>().Select(static error => (error.ToString(), (int)error))
                .Append(("RET_SUCCESS", 0)).Append(("RET_FAIL", 1)));

    /// <summary>The numbers of the events that scripts can listen to, by their names.</summary>
    public static string InitUIEventType() =>
        NameTableSource("UI_EVENT_TYPE",
            Enumerable.Range(0, (int)UI_EVENT_TYPE.UI_EVENT_TYPE_NUM)
                .Select(static number => (((UI_EVENT_TYPE)number).ToString(), number)));

    /// <summary>A line of Lua that prints how much memory a table takes. It also runs outside the game, in the folder Config.</summary>
    private static string MemoryTestLine(ScriptTable file) =>
        $"do local before = collectgarbage(\"count\") require \"DBC.{file.Name}\" "
            + $"print(\"GC2 {file.Name} mem:,\", collectgarbage(\"count\") - before) end\n";

    /// <summary>The Lua files of a table, by its line in the list of tables. A companion has none.</summary>
    private static IEnumerable<ScriptTable> FilesOf(LogicClientConfig store, RowData line)
    {
        var name = line.GetString("Type") ?? "";
        if (companions.ContainsValue(name) || store.GetTable(name) is not { } table)
            return [];
        var companion = companions.TryGetValue(name, out var other) ? store.GetTable(other) : null;
        var omittedColumns = (line.GetDBCList("LuaReadColum") ?? []).Select(static column => column.StrValue).ToHashSet();
        // The companions of these two have more columns than the tables themselves.
        var widest = name is "Item" or "Monster" ? companion ?? table : table;
        var columns = widest.ColHeader.Where(column => !omittedColumns.Contains(column.valueName)).ToArray();
        if (name != SplitTable)
            return [new(name, EncryptAPI.CRC2(name).ToString(), companion is null ? [table] : [table, companion], columns)];
        return Enumerable.Range(0, SplitFileCount).Select(number =>
            new ScriptTable(name + number, ScriptCells.Quote(name + number), [table], columns)
            {
                HasRow = row => row.GetInt(SplitColumn, -1) == number,
            });
    }

    private static string IndexSource(string modules) => $"DBCConfig = DBCConfig or {{}}\nDBCConfig[\"All_Data\"]= {{\n{modules}}}\n";

    private static string NameTableSource(string table, IEnumerable<(string Name, int Number)> entries) =>
        $"{table} = {{\n{string.Concat(entries.Select(static entry => $"[{ScriptCells.Quote(entry.Name)}]={entry.Number},\n"))}}}\n";
}
