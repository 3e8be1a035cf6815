namespace TableTool;

/// <summary>A recipe: one item becomes another, for a price.</summary>
[TableRow]
public sealed partial class ItemCompound
{
    [IdOf("Equip_equip")] public int MainItemID = -1;
    public int MainItemNum = -1;
    public int Type = -1; // 0 makes a gem, 1 an ancient piece, 2 the next step of an ancient piece
    public int SubType = -1; // the kind of gem
    [Costs] public DBCKeyValue[]? MaterialSet;
    [IdOf("Equip_equip")] public DBCKeyValue[]? SrcMaterialItemID, ChildMaterialItemID; // what an ancient piece is forged from
    public int LockBuildLv = -1; // level of the forge

    /// <summary>The item that the recipe consumes; -1 when it costs only money.</summary>
    public int MaterialID { get; private set; } = -1;

    public int MaterialNum { get; private set; } = -1;

    /// <summary>For each of the further pieces, the item that can replace it; 0 for none.</summary>
    public IEnumerable<int> Substitutes =>
        (ChildMaterialItemID ?? []).Select(static entry => entry.IntArray is [> 0 and var item, ..] ? item : 0);

    /// <summary>The price by currency.</summary>
    public Dictionary<int, int> CostGoldDict { get; private set; } = [];

    partial void OnRead(RowData row)
    {
        CostGoldDict = MaterialSet.CurrencyCosts();
        if (MaterialSet.Costs().Find(cost => cost.type == 0) is { } item)
        {
            MaterialID = item.id;
            MaterialNum = item.count;
        }
    }
}

public sealed class ItemCompoundModel(LocalModelManager tables) : LocalModel<ItemCompound, int>(tables)
{
    private const int MaxStepRow = 10086; // the row of Config_config with the highest ancient step that is open

    // Types of recipes
    private const int GemRecipe = 0, AncientRecipe = 1, AncientStepRecipe = 2;

    private Dictionary<int, ItemCompound>? recipesByMaterial;
    private Dictionary<int, List<ItemCompound>>? gemRecipes;

    /// <summary>The first recipe that consumes an item.</summary>
    public ItemCompound? GetValueByMatID(int materialID)
    {
        recipesByMaterial ??= GetAllBeans().DistinctBy(recipe => recipe.MaterialID).ToDictionary(recipe => recipe.MaterialID);
        return recipesByMaterial.GetValueOrDefault(materialID);
    }

    /// <summary>The recipes of one kind of gem.</summary>
    public List<ItemCompound> GetGemListByType(int gemType)
    {
        gemRecipes ??= GetAllBeans().Where(recipe => recipe is { Type: GemRecipe, MaterialID: not -1 })
            .GroupBy(recipe => recipe.SubType).ToDictionary(kind => kind.Key, kind => kind.ToList());
        return gemRecipes.GetValueOrDefault(gemType, []);
    }

    public List<ItemCompound> GetAllGemList() => GetAllBeans();

    /// <summary>The recipe by which a piece becomes an ancient one, or takes its next step as such; null for most pieces.</summary>
    public ItemCompound? GetAncientRecipe(Equip_equip piece) =>
        GetAllBeans().Find(recipe => IsAncient(recipe) && IsListed(recipe.SrcMaterialItemID, piece));

    /// <summary>Whether a recipe makes ancient pieces and is open already.</summary>
    public bool IsAncient(ItemCompound recipe) => recipe.Type == AncientRecipe
        || (recipe.Type == AncientStepRecipe && recipe.SubType <= Tables.Config_config.GetValue<int>(MaxStepRow));

    /// <summary>
    /// Whether a recipe lists a piece: by its number, or by the series and the quality in the entry of another piece of the same level.
    /// </summary>
    public bool IsListed(DBCKeyValue[]? pieces, Equip_equip piece) =>
        (pieces ?? []).Any(entry => entry.IntValue == piece.Id || IsOfSeries(entry, piece));

    protected override void OnReload()
    {
        recipesByMaterial = null;
        gemRecipes = null;
    }

    private bool IsOfSeries(DBCKeyValue entry, Equip_equip piece)
    {
        if (piece.GroupID <= 0 || entry.IntArray is not [_, var series, var quality, ..])
            return false;
        return series == piece.GroupID
            && quality == piece.Quality
            && Tables.Equip_equip.GetBeanById(entry.IntValue)?.StepLevel == piece.StepLevel;
    }
}
