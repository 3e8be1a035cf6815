using Game.Save;
using Qel.Util;
using static TableTool.Goods_goods;

namespace TableTool;

/// <summary>What each star of an item gives and costs, and what the stage after the last star costs.</summary>
[TableRow]
public sealed partial class EquipStarUp
{
    public int ID = -1;
    [Column("BaseAttributes"), AttributeTexts] public DBCKeyValue[]? AttributesByStar;
    [Column("StarUpComd")] public DBCKeyValue[]? StarCosts;
    [Column("StageUpComd"), Costs] public DBCKeyValue[]? StageCosts;
    public int MaxStarNum = -1;
    [Costs] public DBCKeyValue[]? PayProtectSlot; // keeps the sockets at a stage-up

    /// <summary>The attribute texts at each number of stars.</summary>
    public Dictionary<int, string[]?> BaseAttributes { get; private set; } = [];

    /// <summary>How much star essence the next star costs, by the stars that are there.</summary>
    public Dictionary<int, int> StarUpComd { get; private set; } = [];

    public List<LocalSave.RewardData> StageUpComd { get; private set; } = [];

    /// <summary>How much stardust a number of stars has cost. The player gets it back when the item loses them.</summary>
    public int StardustIn(int stars) => StarUpComd.Where(price => price.Key < stars).Sum(static price => price.Value);

    /// <summary>How many stars some stardust pays for.</summary>
    public int StarsFor(int stardust)
    {
        var stars = 0;
        while (stars < MaxStarNum && StardustIn(stars + 1) <= stardust)
            stars++;
        return stars;
    }

    partial void OnRead(RowData row)
    {
        // Of several entries with the same key the last one counts.
        foreach (var entry in AttributesByStar ?? [])
            BaseAttributes[entry.KeyInt] = Utils.ParseStringToString(entry.StrValue);
        foreach (var entry in StarCosts ?? [])
            if (entry.IntValue >= 0)
                StarUpComd[entry.KeyInt] = entry.IntValue;
        StageUpComd = StageCosts.Costs();
    }
}

public sealed class EquipStarUpModel(LocalModelManager tables) : LocalModel<EquipStarUp, int>(tables)
{
    public List<GoodData> GetGoodDataList(int id, int starNum) => GetGoodDatas(GetBeanById(id)?.BaseAttributes.GetValueOrDefault(starNum));

    /// <summary>The attributes at a number of stars, by their names.</summary>
    [ForScripts]
    public Dictionary<string, GoodData> GetGoodDataDict(int id, int starNum) =>
        GetGoodDataList(id, starNum).DistinctBy(data => data.goodType).ToDictionary(data => data.goodType);
}
