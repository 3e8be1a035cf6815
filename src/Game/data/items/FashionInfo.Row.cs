namespace ClientLogic.Data;

/// <summary>What the table says about the fashion: -1, an empty text or nothing when no row is given.</summary>
public sealed partial class FashionInfo
{
    /// <summary>Always null: fashions have no levels of their own.</summary>
    public RowData? GetLevelData(int level) => null;

    private int ReadInt(int level, string column) => GetLevelData(level)?.GetInt(column, -1) ?? -1;

    private int ReadInt(string column) => row?.GetInt(column, -1) ?? -1;
}
