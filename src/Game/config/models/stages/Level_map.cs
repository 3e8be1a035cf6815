namespace TableTool;

/// <summary>The rooms as grids: all rows of a map in order, from the top.</summary>
public sealed class Level_mapModel(LocalModelManager tables)
{
    public const string Filename = "LevelMap";

    private (ConfigTable Table, ILookup<int, RowData> Rows)? maps;

    /// <summary>The rows of a map; null when there is none.</summary>
    public List<RowData>? GetMapList(int mapID)
    {
        if (tables.Store.GetTable(Filename) is not { } table)
            return null;
        if (maps?.Table != table)
            maps = (table, table.AllData.ToLookup(row => row.GetInt("MapID", -1)));
        return maps.Value.Rows.Contains(mapID) ? [.. maps.Value.Rows[mapID]] : null;
    }
}
