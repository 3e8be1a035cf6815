namespace TableTool;

/// <summary>An attribute that the window about the hero lists.</summary>
[TableRow]
public sealed partial class RoleInfo_Attr
{
    public int ID = -1;
    public string? Attribute;
    public int IsOpen = -1;
    public int Type = -1; // group
}

public sealed class RoleInfo_AttrModel(LocalModelManager tables) : LocalModel<RoleInfo_Attr, int>(tables)
{
    public List<string> GetAttrList() => [.. GetAllBeans().Select(row => row.Attribute).OfType<string>()];

    /// <summary>The attributes that are shown, group by group.</summary>
    public SortedDictionary<int, List<string>> GetAttrTypeDict() =>
        new(GetAllBeans().Where(row => row is { IsOpen: 1, Attribute: not null })
            .GroupBy(row => row.Type, row => row.Attribute!).ToDictionary(group => group.Key, group => group.ToList()));
}
