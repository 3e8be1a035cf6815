using static TableTool.Goods_goods;

namespace TableTool;

/// <summary>What one of the eight places for equipment gives, growing with its level or with its stars.</summary>
[TableRow("Equip_LevelUp", "Equip_suit")]
public sealed partial class Equip_LevelUp
{
    public int ID = -1;
    [AttributeTexts] public string[]? Attributes;
    public int[]? AttributesUp;
    public int MaxLevel = -1;

    /// <summary>The attributes at a level.</summary>
    public List<GoodData> At(int level)
    {
        var found = new List<GoodData>();
        foreach (var (i, text) in (Attributes ?? []).Index())
        {
            if (GetGoodData(text) is not { } data)
                continue;
            var growth = AttributesUp?.ElementAtOrDefault(i) ?? 0;
            data.value += level * growth * (data.percent ? 100 : 1);
            found.Add(data);
        }

        return found;
    }
}

public sealed class Equip_LevelUpModel(LocalModelManager tables) : LocalModel<Equip_LevelUp, int>(tables)
{
    /// <summary>What a place gives at a level, or at the player's own level when that is below 1.</summary>
    public List<GoodData> GetEquipAttributes(int index, bool isNext, int levelNum)
    {
        var level = (levelNum < 1 ? Tables.Player.GetEquipSlotLevel(index) : levelNum) + (isNext ? 1 : 0);
        return level == 0 ? [] : GetBeanById(index)?.At(level) ?? [];
    }

    /// <summary>What a place gives now, for the player to read.</summary>
    public List<GoodShowData> GetEquipShowAttrs(int index)
    {
        if (GetBeanById(index) is not { } row)
            return [];
        var level = Math.Clamp(Tables.Player.GetEquipSlotLevel(index), 0, Math.Max(0, row.MaxLevel));
        return Show(row, level);
    }

    /// <summary>What a place gives now or at the next level, by the shown name; empty above the highest level.</summary>
    public Dictionary<string, GoodShowData> GetEquipAttrDict(int index, bool isNext)
    {
        var level = Tables.Player.GetEquipSlotLevel(index) + (isNext ? 1 : 0);
        var row = GetBeanById(index);
        if (row is null || level > row.MaxLevel)
            return [];
        return Show(row, level).DistinctBy(data => data.goodType).ToDictionary(data => data.goodType);
    }

    /// <summary>What a row gives at any level.</summary>
    /// <param name="bonus">The part that comes on top.</param>
    public static List<GoodShowData> Show(Equip_LevelUp row, int level, float bonus = 0)
    {
        var shown = new List<GoodShowData>();
        foreach (var data in row.At(level))
        {
            data.value = MathF.Truncate(data.value * (1 + bonus));
            if (data.value != 0)
                shown.Add(GetGoodShowData(data));
        }

        return shown;
    }
}
