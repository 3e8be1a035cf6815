namespace TableTool;

/// <summary>How long a closed window is kept, in seconds.</summary>
[TableRow]
public sealed partial class PanelDestroyTime
{
    public int ID = -1;
    public string? ClassName;
    public float DestroyTime;
}

public sealed class PanelDestroyTimeModel(LocalModelManager tables) : LocalModel<PanelDestroyTime, int>(tables)
{
    /// <summary>How many seconds a closed window is kept; -1 when the table does not say.</summary>
    public float GetDestroyTime(string className) => GetAllBeans().Find(row => row.ClassName == className)?.DestroyTime ?? -1;
}
