using ClientLogic;
using ClientLogic.Common.ConfigBase;
using Com.Res;
using Engine;
using Game.App;
using TableTool;

namespace LocalServer;

/// <summary>The tables of the game in a store of the server's own, so that a changed client changes no rule here.</summary>
internal static class Tables
{
    /// <summary>Reads the tables from the client's folder. Each is only parsed when a rule first asks for it.</summary>
    public static LocalModelManager Read(string folder)
    {
        Check(folder);
        var store = new LogicClientConfig();
        if (File.Exists(FileOf(LogicClientConfig.Table_Config_Name)))
        {
            if (Open(GameTable.STRING_CONFIG_NAME) is Dictionary<int, string> texts)
                store.SetStringDataEx(texts);
            store.MainTable = Open(LogicClientConfig.Table_Config_Name) as ConfigTable;
        }

        foreach (var name in (store.MainTable?.AllData ?? []).Select(row => row.GetString("Type")!))
            store.AddSourceTable(name, () => ConfigSerializer.ReadFile(FileOf(name)));
        if (store.GetTableNames().Count == 0)
            Log.Error($"The server has no rules: there are no tables in {folder}.");
        return new(store);

        string FileOf(string name) => Path.Combine(folder, name + ".dat");

        object? Open(string name) => ConfigSerializer.DeserializeConfig(FileOf(name), store.Texts);
    }

    /// <summary>Stops the start when a table is missing or damaged: no battle could begin, and the player should learn why.</summary>
    private static void Check(string folder)
    {
        var package = Path.Combine(folder, "..");
        foreach (var (name, info) in RecordInfo.Read(Path.Combine(package, AssetsPath.RECORD, AssetsPath.DATA_MANIFEST)) ?? [])
        {
            var file = Path.Combine(package, name);
            if (!File.Exists(file) || RecordInfo.OfFile(file) != info)
                throw new InvalidDataException($"{name} is damaged: the game has to be installed again.");
        }
    }
}
