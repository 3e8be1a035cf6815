using ClientLogic;
using ClientLogic.Common.ConfigBase;
using Engine;
using TableTool;

namespace LocalServer;

/// <summary>The tables of the game in a store of the server's own, so that a changed client changes no rule here.</summary>
internal static class Tables
{
    /// <summary>From the folder that the client reads too. A table is only taken apart when a rule asks for it.</summary>
    public static LocalModelManager Read(string folder)
    {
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
}
