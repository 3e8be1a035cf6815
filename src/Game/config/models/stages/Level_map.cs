namespace TableTool;

/// <summary>One row of a room's floor. The rows of a map follow each other from the top.</summary>
[TableRow("LevelMap")]
public sealed partial class Level_map
{
    public int ID = -1;
    public int MapID = -1;
    [Numbered(1, 35)] public int[] Column = []; // 0: floor; -1: beyond the end of the row

    /// <summary>How many cells the row has.</summary>
    [ForScripts]
    public int Width
    {
        get
        {
            var end = Array.IndexOf(Column, -1);
            return end >= 0 ? end : Column.Length;
        }
    }
}

public sealed class Level_mapModel(LocalModelManager tables) : LocalModel<Level_map, int>(tables)
{
    private Dictionary<int, List<Level_map>>? maps;

    /// <summary>The rows of a map; null when there is none.</summary>
    public List<Level_map>? GetMapList(int mapID)
    {
        maps ??= GetAllBeans().GroupBy(row => row.MapID).ToDictionary(map => map.Key, map => map.ToList());
        return maps.GetValueOrDefault(mapID);
    }

    protected override void OnReload() => maps = null;
}
