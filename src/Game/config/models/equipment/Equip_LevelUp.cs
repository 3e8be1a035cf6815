using static TableTool.Goods_goods;

namespace TableTool;

/// <summary>The attributes of one of the eight places for equipment. They grow with its level or its stars.</summary>
[TableRow("Equip_LevelUp", "Equip_suit")]
public sealed partial class Equip_LevelUp
{
    public int ID = -1;
    [AttributeTexts] public string[]? Attributes;
    public int[]? AttributesUp;
    public int MaxLevel = -1;

    /// <summary>The attributes at a level.</summary>
    public List<GoodData> AttributesAt(int level)
    {
        var attributes = new List<GoodData>();
        foreach (var (i, text) in (Attributes ?? []).Index())
        {
            if (GetGoodData(text) is not { } attribute)
                continue;
            var growth = AttributesUp?.ElementAtOrDefault(i) ?? 0;
            attribute.value += level * growth * (attribute.percent ? 100 : 1);
            attributes.Add(attribute);
        }

        return attributes;
    }
}

public sealed class Equip_LevelUpModel(LocalModelManager tables) : LocalModel<Equip_LevelUp, int>(tables)
{
    /// <summary>The attributes of a place at a level. For a level below 1 the player's own level counts.</summary>
    public List<GoodData> GetEquipAttributes(int slot, bool isNext, int levelNum)
    {
        var level = (levelNum < 1 ? Tables.Player.GetEquipSlotLevel(slot) : levelNum) + (isNext ? 1 : 0);
        return level == 0 ? [] : GetBeanById(slot)?.AttributesAt(level) ?? [];
    }

    /// <summary>The attributes of a place at its current level, in the form that the player reads.</summary>
    public List<GoodShowData> GetEquipShowAttrs(int slot)
    {
        if (GetBeanById(slot) is not { } row)
            return [];
        var level = Math.Clamp(Tables.Player.GetEquipSlotLevel(slot), 0, Math.Max(0, row.MaxLevel));
        return Show(row, level);
    }

    /// <summary>The attributes of a place at its current or next level, by their names; empty above the highest level.</summary>
    public Dictionary<string, GoodShowData> GetEquipAttrDict(int slot, bool isNext)
    {
        var level = Tables.Player.GetEquipSlotLevel(slot) + (isNext ? 1 : 0);
        var row = GetBeanById(slot);
        if (row is null || level > row.MaxLevel)
            return [];
        return Show(row, level).ToDictionary(static data => data.goodDataType);
    }

    /// <summary>The attributes of a row at a level, in the form that the player reads.</summary>
    public static List<GoodShowData> Show(Equip_LevelUp row, int level)
    {
        var shownAttributes = new List<GoodShowData>();
        foreach (var attribute in row.AttributesAt(level))
        {
            attribute.value = MathF.Truncate(attribute.value);
            if (attribute.value != 0)
                shownAttributes.Add(GetGoodShowData(attribute));
        }

        return shownAttributes;
    }
}
