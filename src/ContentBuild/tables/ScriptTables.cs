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
    /// <summary>Where they lie below the built tables, until the package takes them into its bundle of scripts.</summary>
    public const string Folder = "Scripts";

    /// <summary>A table that is written in parts, and the column that says which row goes where.</summary>
    private const string Split = "Spirit";
    private const int SplitColumn = 0x2cecf817, Parts = 4;

    /// <summary>Tables that never stand alone: their rows follow those of another one.</summary>
    private static readonly Dictionary<string, string> companions = new()
    {
        ["Item"] = "Equip", ["SpecialObj"] = "CollectObj", ["Monster"] = "Robot", ["Effect"] = "Effect2", ["Skill"] = "Skill2",
    };

    /// <inheritdoc cref="ScriptTable.Source"/>
    public static void InitLuaConfigTable(LogicClientConfig store, string output, bool isCompact = false)
    {
        var folder = Path.Combine(output, "Config");
        var files = (store.MainTable?.AllData ?? []).Where(static line => line.GetBool("IsExport", false))
            .SelectMany(line => FilesOf(store, line)).ToArray();
        foreach (var file in files)
            FileIO.WriteFile(file.Source(isCompact), Path.Combine(folder, "DBC", file.Name + ".lua"));
        FileIO.WriteFile(
            InitConfigTable([.. files.SelectMany(static file => file.Tables).Distinct()]) + InitGameErrorType() + InitUIEventType(),
            Path.Combine(folder, "Names.lua"));

        FileIO.WriteFile(Index(string.Concat(files.Select(static file => $"[{file.Key}]=\"Config.DBC.{file.Name}\",\n"))),
            Path.Combine(folder, "Config.lua"));
        FileIO.WriteFile(Index("") + string.Concat(files.Select(MemoryTest)), Path.Combine(folder, "Configtest.lua"));
    }

    /// <summary>The numbers of tables and columns by their names.</summary>
    public static string InitConfigTable(IReadOnlyCollection<ConfigTable> tables) =>
        Names("ConfigNameTable", tables.Select(static table => (table.name, EncryptAPI.CRC2(table.name))))
        + Names("ConfigNameKey",
            tables.SelectMany(static table => table.ColHeader).Select(static column => (column.valueName, column.valueHash)).Distinct());

    /// <summary>The server's refusals by their names, and how an attempt to reach it can go.</summary>
    public static string InitGameErrorType() =>
        Names("GameError",
            Enum.GetValues<GameError>().Select(static error => (error.ToString(), (int)error))
                .Append(("RET_SUCCESS", 0)).Append(("RET_FAIL", 1)));

    /// <summary>What scripts are told, by its name.</summary>
    public static string InitUIEventType() =>
        Names("UI_EVENT_TYPE",
            Enumerable.Range(0, (int)UI_EVENT_TYPE.UI_EVENT_TYPE_NUM)
                .Select(static number => (((UI_EVENT_TYPE)number).ToString(), number)));

    /// <summary>Tells how much memory a table takes. It runs from its own folder, in any Lua.</summary>
    private static string MemoryTest(ScriptTable file) =>
        $"do local before = collectgarbage(\"count\") require \"DBC.{file.Name}\" "
            + $"print(\"GC2 {file.Name} mem:,\", collectgarbage(\"count\") - before) end\n";

    private static IEnumerable<ScriptTable> FilesOf(LogicClientConfig store, RowData line)
    {
        var name = line.GetString("Type") ?? "";
        if (companions.ContainsValue(name) || store.GetTable(name) is not { } table)
            return [];
        var companion = companions.TryGetValue(name, out var other) ? store.GetTable(other) : null;
        var leftOut = (line.GetDBCList("LuaReadColum") ?? []).Select(static column => column.StrValue).ToHashSet();
        // These two have the columns of their companions, which are more.
        var described = name is "Item" or "Monster" ? companion ?? table : table;
        var columns = described.ColHeader.Where(column => !leftOut.Contains(column.valueName)).ToArray();
        if (name != Split)
            return [new(name, EncryptAPI.CRC2(name).ToString(), companion is null ? [table] : [table, companion], columns)];
        return Enumerable.Range(0, Parts).Select(part =>
            new ScriptTable(name + part, ScriptCells.Quote(name + part), [table], columns)
            {
                Holds = row => row.GetInt(SplitColumn, -1) == part,
            });
    }

    private static string Index(string modules) => $"DBCConfig = DBCConfig or {{}}\nDBCConfig[\"All_Data\"]= {{\n{modules}}}\n";

    private static string Names(string table, IEnumerable<(string Name, int Number)> all) =>
        $"{table} = {{\n{string.Concat(all.Select(static entry => $"[{ScriptCells.Quote(entry.Name)}]={entry.Number},\n"))}}}\n";
}
