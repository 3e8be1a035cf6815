using Qel.Util;
using static TableTool.Goods_goods;

namespace TableTool;

/// <summary>One level of the player: the experience it takes to leave it, what reaching it brings, what it gives.</summary>
[TableRow]
public sealed partial class Character_Level
{
    public int ID = -1;
    public int Exp = -1;
    [Column("Rewards"), Rewards] public DBCKeyValue[]? RewardEntries;
    [AttributeTexts] public DBCKeyValue[]? BaseAttributes;

    /// <summary>The rewards in the form of drops: type, id, count.</summary>
    public string[] Rewards { get; private set; } = [];

    /// <summary>The attributes that the level gives.</summary>
    public List<GoodData> Attributes
    {
        get
        {
            var texts = (BaseAttributes ?? []).Select(entry => entry.StrValue).Where(text => !string.IsNullOrEmpty(text));
            return GetGoodDatas(texts.Select(text => Utils.RemoveStringBracket(text!)));
        }
    }

    partial void OnRead(RowData row) =>
        Rewards = [.. RewardEntries.Rewards(itemType: (int)PropType.eEquip).Select(reward => $"{reward.type},{reward.id},{reward.count}")];
}

public sealed class Character_LevelModel(LocalModelManager tables) : LocalModel<Character_Level, int>(tables)
{
    public int GetMaxLevel() => GetAllBeans().Count;

    /// <summary>The experience from one level to the next. Past the last row every point is a level.</summary>
    public int GetExp(int level) => GetBeanById(level)?.Exp ?? 1;

    /// <summary>How many levels the player gains with so much more experience.</summary>
    [ForScripts]
    public int GetLevelUpCount(int addExp)
    {
        var level = Tables.Player.Level;
        var remainingExp = (int)Tables.Player.Exp + addExp;
        var reachedLevel = level;
        while (GetBeanById(reachedLevel) is { } row && remainingExp >= row.Exp)
        {
            remainingExp -= row.Exp;
            reachedLevel++;
        }

        var beyondTable = GetBeanById(reachedLevel) is null ? Math.Max(0, remainingExp) : 0;
        return reachedLevel - level + beyondTable;
    }

    public List<GoodData> GetAttributes(int level) => GetBeanById(level)?.Attributes ?? [];

    /// <summary>The attributes that a level gives, by their name.</summary>
    public Dictionary<string, GoodData> GetAttributesDict(int level) =>
        GetAttributes(level).DistinctBy(data => data.goodType).ToDictionary(data => data.goodType);
}
