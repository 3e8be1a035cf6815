namespace TableTool;

/// <summary>A feature that opens later.</summary>
[TableRow]
public sealed partial class NewFunction
{
    public int ID = -1;
    public int BuildType = -1;
    [TextId] public string? Des;
    public int Level = -1;
    [TextId] public string? Tips;
    [Picture] public string? Icon;
}

public sealed class NewFunctionModel(LocalModelManager tables) : LocalModel<NewFunction, int>(tables)
{
    /// <summary>The next feature after a level.</summary>
    [ForScripts]
    public NewFunction? GetItemByLevel(int level) => GetAllBeans().Find(row => row.Level > level);

    public NewFunction? GetItemByType(int type) => GetAllBeans().Find(row => row.BuildType == type);

    public NewFunction? GetItemByID(int id) => GetBeanById(id);
}
