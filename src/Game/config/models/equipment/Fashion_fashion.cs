using Game.Save;
using Qel.Util;
using static TableTool.Goods_goods;

namespace TableTool;

/// <summary>An outfit: who can wear it, what it costs, and what it gives at each level and quality.</summary>
[TableRow("Fashion")]
public sealed partial class Fashion_fashion
{
    public int ID = -1;
    [TextId] public string? Name;
    public string? Icon;
    public int PayType = -1; // 0 bought with money, 1 with the currencies of PriceSet1, 2 won in an event
    [Column("PriceSet1"), Costs] public DBCKeyValue[]? Prices;
    public float PriceSet2;
    [Column("CharID"), Entries, IdOf("Character_Char")] public int[] Wearers = [];
    [AttributeTexts] public DBCKeyValue[]? BaseAttributes;
    public DBCKeyValue[]? BaseAttributesText;
    [Column("LevelUpConsume"), Costs] public DBCKeyValue[]? LevelCosts;
    [AttributeTexts] public DBCKeyValue[]? LockAttributes; // with "all:" before a text it counts for every worn outfit
    public string? SKUIOS, SKUAndroid;
    [IdOf("Skill_skill")] public DBCKeyValue[]? PlayerSkill;
    [Column("ComsumeLevelUp"), Costs] public DBCKeyValue[]? QualityCosts;
    [AttributeTexts] public DBCKeyValue[]? QualityAttribute;
    public int QualityLevel = -1;
    [IdOf("Equip_equip")] public int ItemID = -1; // unlocks it
    public int Sort = -1;
    public int IsOpen = -1;
    public float OldPrice;
    public DBCKeyValue[]? OtherReward;

    /// <summary>An attribute that a level or quality unlocks.</summary>
    /// <param name="IsAll">Whether the attribute counts for every worn outfit.</param>
    public sealed record LockAttrClass(GoodData goodData, bool IsAll);

    /// <summary>The price by currency.</summary>
    public Dictionary<int, int> PriceSet1 { get; private set; } = [];

    public List<int> CharID { get; private set; } = [];

    /// <summary>What the next level costs, by the level that is there.</summary>
    public Dictionary<int, List<LocalSave.RewardData>> LevelUpConsume { get; private set; } = [];

    /// <summary>What the next quality costs.</summary>
    public Dictionary<int, List<LocalSave.RewardData>> ComsumeLevelUp { get; private set; } = [];

    partial void OnRead(RowData row)
    {
        CharID = [.. Wearers.Distinct()];
        LevelUpConsume = CostsByStep(LevelCosts);
        ComsumeLevelUp = CostsByStep(QualityCosts);
        foreach (var price in (Prices ?? []).Select(CostOf))
            if (price is not null && price.IsCurrency())
                PriceSet1[price.id] = PriceSet1.GetValueOrDefault(price.id) + price.count;
    }

    private static Dictionary<int, List<LocalSave.RewardData>> CostsByStep(DBCKeyValue[]? entries) =>
        (entries ?? []).GroupBy(entry => entry.KeyInt)
            .ToDictionary(group => group.Key, group => group.Select(CostOf).OfType<LocalSave.RewardData>().ToList());

    /// <summary>Reads a cost. This table also marks a currency by the number 6 and an item by 1.</summary>
    private static LocalSave.RewardData? CostOf(DBCKeyValue entry)
    {
        var isCurrency = entry.IntValue == 6 || entry.StrValue == CostEntries.CostCurrency;
        var isItem = entry.IntValue == 1 || entry.StrValue == CostEntries.CostItem;
        if (!isCurrency && !isItem)
            return null;
        return new(isCurrency ? (int)PropType.eCurrency : 0, entry.GetArg(0, 0), entry.GetArg(1, 0));
    }
}

public sealed class Fashion_fashionModel(LocalModelManager tables) : LocalModel<Fashion_fashion, int>(tables)
{
    private const string ForAllPrefix = "all:";

    /// <summary>The attributes of an outfit while it is worn, by its level.</summary>
    public Dictionary<int, List<GoodData>> GetBaseAttrDict(int fashionID) =>
        ReadByKey(GetBeanById(fashionID)?.BaseAttributes, GetGoodDatas);

    /// <summary>The attributes that the levels of an outfit unlock.</summary>
    public Dictionary<int, List<Fashion_fashion.LockAttrClass>> GetLevelUpLockAttrDict(int fashionID) =>
        GetLockAttrDict(GetBeanById(fashionID)?.LockAttributes);

    /// <summary>The attributes that the qualities of an outfit unlock.</summary>
    public Dictionary<int, List<Fashion_fashion.LockAttrClass>> GetStageUpLockAttrDict(int fashionID) =>
        GetLockAttrDict(GetBeanById(fashionID)?.QualityAttribute);

    private static Dictionary<int, List<Fashion_fashion.LockAttrClass>> GetLockAttrDict(DBCKeyValue[]? entries)
    {
        return ReadByKey(entries, static texts => texts.Select(Read).OfType<Fashion_fashion.LockAttrClass>().ToList());

        static Fashion_fashion.LockAttrClass? Read(string text) =>
            GetGoodData(text.Replace(ForAllPrefix, "")) is { } data ? new(data, text.Contains(ForAllPrefix)) : null;
    }

    /// <summary>
    /// Reads the entries by their keys. Entries without texts are skipped; of several with the same key the last one counts.
    /// </summary>
    private static Dictionary<int, List<T>> ReadByKey<T>(DBCKeyValue[]? entries, Func<IEnumerable<string>, List<T>> read)
    {
        var map = new Dictionary<int, List<T>>();
        foreach (var entry in entries ?? [])
            if (Utils.ParseStringToString(entry.StrValue) is { Length: > 0 } texts)
                map[entry.KeyInt] = read(texts);
        return map;
    }
}
