using Game.Battle;

namespace TableTool;

/// <summary>Something that a room can hold: a trap, a door, a box, a thing to pick up.</summary>
[TableRow]
public sealed partial class Goods_goods
{
    public int GoodID = -1;
    public string? ResName;
    public string? Notes;
    public int GoodsType = -1;
    public int MainType = -1;
    public int ChildType = -1;
    public int MustExist = -1; // 1: lies on top of the tiles
    public int Ground = -1;
    public string? DropSound;
    [IdOf("Sound_sound")] public int GetSound = -1;
    public int SizeX = -1, SizeY = -1; // in cells
    public float OffsetX, OffsetY;
    [AttributeTexts] public string[]? Args;
    public int Param0 = -1, Param1 = -1, Param2 = -1;
    public string[]? DynamicScripts;
    public int CacheNum = -1;

    private List<GoodData>? goods;
    private List<DynamicScriptData>? scripts;

    /// <summary>
    /// A component that gives the object its behaviour: its class, its arguments, and the path of the node that gets it ("" for the object
    /// itself).
    /// </summary>
    public sealed record DynamicScriptData(string ScriptPath, string ScriptName, List<string>? Args);

    /// <summary>
    /// The entries of DynamicScripts, written as "/|Goods7010|3|5": path, class, arguments. One without a class is left out.
    /// </summary>
    public List<DynamicScriptData> ScriptDataList => scripts ??= OnParseDynamicScripts();

    private List<DynamicScriptData> OnParseDynamicScripts() =>
    [
        .. from text in DynamicScripts ?? []
           let parts = text.Split('|', StringSplitOptions.RemoveEmptyEntries)
           where parts.Length > 1
           select new DynamicScriptData(parts[0] == "/" ? "" : parts[0], parts[1], parts.Length > 2 ? [.. parts[2..]] : null),
    ];
}

public sealed class Goods_goodsModel(LocalModelManager tables) : LocalModel<Goods_goods, int>(tables);

/// <summary>Something that changes the fighter who picks it up.</summary>
[TableRow]
public sealed partial class Goods_food
{
    public int GoodID = -1;
    public string? Notes;
    public string? DropSound;
    [IdOf("Sound_sound")] public int GetSound = -1;
    [AttributeTexts] public string[]? Values;

    private List<Goods_goods.GoodData>? goods;

    /// <inheritdoc cref="Goods_goods.Goods"/>
    public List<Goods_goods.GoodData> Goods => goods ??= Goods_goods.GetGoodDatas(Values);

    /// <summary>Gives a fighter all of <see cref="Goods"/>.</summary>
    public void GetGoods(EntityBase entity) => Goods.ForEach(attribute => Goods_goods.GetAttribute(entity, attribute));
}

public sealed class Goods_foodModel(LocalModelManager tables) : LocalModel<Goods_food, int>(tables);

/// <summary>Which pieces of water fit into a cell, by which of the nine cells around it are wet.</summary>
[TableRow]
public sealed partial class Goods_water
{
    public string? Key;
    public string? CheckID; // Key with "_" for cells that do not matter
    [Entries] public int[] WaterID = [];
}
