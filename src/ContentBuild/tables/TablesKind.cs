using ClientLogic;
using Engine;

namespace ContentBuild;

/// <summary>
/// The rules of the game: text tables become the files that the client reads, one for each table and one for all their texts.
/// </summary>
public sealed class TablesKind : IContentKind
{
    public string Name => "tables";

    /// <summary>Rows name texts, pictures, effects, models and sounds, and classes of the programs.</summary>
    public IEnumerable<string> OtherInputs => ["texts", "art", "effects", "models", "sounds", .. Programs.Files];

    public string OutputFolder => "package/Android/ConfigRes";

    public void Build(ContentJob job)
    {
        var store = new LogicClientConfig();
        store.Texts.OnClash = (kept, lost) => job.Error(job.Source, 1,
            $"'{kept}' and '{lost}' have the same number: write one of them a little differently.");
        var textTables = new TextTables(store, job.Source);
        textTables.LoadAllTable(fault => job.Error(fault.File, fault.Line, fault.Message, fault.Column));
        var isSound = job.Errors.Count == 0;
        LanguageTable.Add(job, store);
        if (isSound)
            new TableChecks(job, store, textTables).Run();
        if (job.Errors.Count > 0)
            return;

        Write(job, LogicClientConfig.Table_Config_Name, store.MainTable!);
        foreach (var name in store.GetTableNames())
            Write(job, name, store.GetTable(name)!);
        Write(job, GameTable.STRING_CONFIG_NAME, store.StringDataEx);
        ScriptTables.InitLuaConfigTable(store, Path.Combine(job.OutputFolder, ScriptTables.Folder));
        // The client looks for the list of script bundles among its tables.
        File.WriteAllText(Path.Combine(job.OutputFolder, "LuaList.dat"), Package.Bundle);
    }

    private static void Write(ContentJob job, string name, object content) =>
        File.WriteAllBytes(Path.Combine(job.OutputFolder, name + ".dat"), NrbfWriter.ToBytes(content));
}
