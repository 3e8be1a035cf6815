namespace TableTool;

/// <summary>
/// Rules that the game server changes while the game runs. A cell counts at once for who reads its row; the models follow
/// when no change has come for two seconds, so that many changes make one reload.
/// </summary>
public sealed class TableUpdates(LocalModelManager tables)
{
    private const int Quiet = 2;

    private readonly HashSet<string> changed = [];
    private int lastChange;

    /// <summary>Changes one cell, written as in the table's text.</summary>
    /// <param name="now">The server's time in seconds.</param>
    public void Apply(string table, int row, string column, string value, int now)
    {
        tables.Store.UpdateTableData(table, row, column, value);
        changed.Add(table);
        lastChange = now;
    }

    /// <summary>Called now and then.</summary>
    public void Update(int now)
    {
        if (changed.Count == 0 || now < lastChange + Quiet)
            return;
        string[] names = [.. changed];
        changed.Clear();
        foreach (var name in names)
            tables.ReloadConfig(name);
    }
}
