namespace TableTool;

/// <summary>A recipe: one item becomes another, for a price.</summary>
[TableRow]
public sealed partial class ItemCompound
{
    [IdOf("Equip_equip")] public int MainItemID = -1;
    public int MainItemNum = -1;
    public int Type = -1; // 0 for gems
    public int SubType = -1; // the kind of gem
    [Costs] public DBCKeyValue[]? MaterialSet;
    public DBCKeyValue[]? SrcMaterialItemID, ChildMaterialItemID; // what an ancient piece is forged from
    public int LockBuildLv = -1; // level of the forge

    /// <summary>What it consumes; -1 when that is nothing but money.</summary>
    public int MaterialID { get; private set; } = -1;

    public int MaterialNum { get; private set; } = -1;

    /// <summary>The price by currency.</summary>
    public Dictionary<int, int> CostGoldDict { get; private set; } = [];

    partial void OnRead(RowData row)
    {
        CostGoldDict = MaterialSet.CurrencyCosts();
        if (MaterialSet.Costs().Find(cost => cost.type == 0) is { } item)
            (MaterialID, MaterialNum) = (item.id, item.count);
    }
}

public sealed class ItemCompoundModel(LocalModelManager tables) : LocalModel<ItemCompound, int>(tables)
{
    private Dictionary<int, ItemCompound>? byMaterial;
    private Dictionary<int, List<ItemCompound>>? gems;

    /// <summary>The first recipe that consumes an item.</summary>
    public ItemCompound? GetValueByMatID(int MaterialID) =>
        (byMaterial ??= GetAllBeans().DistinctBy(recipe => recipe.MaterialID).ToDictionary(recipe => recipe.MaterialID))
            .GetValueOrDefault(MaterialID);

    /// <summary>The recipes of one kind of gem.</summary>
    public List<ItemCompound> GetGemListByType(int gemtype) =>
        (gems ??= GetAllBeans().Where(recipe => recipe is { Type: 0, MaterialID: not -1 })
            .GroupBy(recipe => recipe.SubType).ToDictionary(kind => kind.Key, kind => kind.ToList()))
        .GetValueOrDefault(gemtype, []);

    public List<ItemCompound> GetAllGemList() => GetAllBeans();

    protected override void OnReload() => (byMaterial, gems) = (null, null);
}
