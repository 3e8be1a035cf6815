using Qel.Util;

namespace TableTool;

/// <summary>One level of a building of the tribe: what it needs, what it makes, what it gives.</summary>
[TableRow]
public sealed partial class BuildList
{
    public int SystemID = -1;
    public int BuildType = -1;
    [TextId] public string? BuildName;
    public int BuildLevel = -1;
    public int PlayerLevel = -1;
    [Column("BuildLevelUpCond")] public DBCKeyValue[]? Conditions;
    [Column("LevelUpConsumeSet"), Costs] public DBCKeyValue[]? Costs;
    public int BuildLevelUpTime = -1;
    public int RewardCycleTime = -1, RewardValue = -1;
    public int ValueNum = -1, ValueNum2 = -1;
    public DBCKeyValue[]? LevelUpReward;
    public DBCKeyValue[]? OtherOption;
    [AttributeTexts] public DBCKeyValue[]? BaseAttributes;

    /// <summary>The levels that other buildings must have.</summary>
    public Dictionary<int, int> BuildLevelUpCond { get; } = [];

    /// <summary>The price by currency; the first entry of a currency counts.</summary>
    public Dictionary<int, int> LevelUpConsumeSet { get; private set; } = [];

    /// <summary>The furnaces that this level opens, each with the level.</summary>
    public Dictionary<int, int> ForgeSoltOpen { get; private set; } = [];

    /// <summary>The currency for which furnaces are sold.</summary>
    [ForScripts]
    public int ForgeCoinsType { get; private set; }

    /// <summary>The furnaces that are sold.</summary>
    public List<int> ForgeSoltBuy { get; private set; } = [];

    /// <summary>What quick hunts cost; null for all but the hunting ground.</summary>
    public BuildBuyTimeClass? QuickHunts { get; private set; }

    public string[]? GetAttributesByLevel() => BaseAttributes is [var first, ..] ? Utils.ParseStringToString(first.StrValue) : null;

    partial void OnRead(RowData row)
    {
        foreach (var (i, entry) in (Conditions ?? []).Index())
            if (!BuildLevelUpCond.TryAdd(entry.KeyInt, entry.IntValue))
                Debug.Log($"i:{i}key:{entry.KeyInt}value:{entry.IntValue}");
        LevelUpConsumeSet = Costs.Costs().Where(cost => cost.IsCurrency()).DistinctBy(cost => cost.id)
            .ToDictionary(cost => cost.id, cost => cost.count);
        var hunts = Array.Find(OtherOption ?? [], static entry => entry.KeyStr == "[购买时长]");
        if (hunts?.IntArray is [var keys, var count, .. var prices])
            QuickHunts = new(hunts.IntValue, keys, count, prices);
        ForgeSoltOpen = ReadFurnaces(LevelUpReward, "[奖励炉子]").Distinct().ToDictionary(furnace => furnace, _ => BuildLevel);
        ForgeSoltBuy = ReadFurnaces(OtherOption, "[开启炉子]");
        ForgeCoinsType = (OtherOption ?? []).LastOrDefault(entry => entry.KeyStr == "[开启炉子]")?.IntValue ?? 0;
    }

    private static List<int> ReadFurnaces(DBCKeyValue[]? entries, string mark) =>
        [.. (entries ?? []).Where(entry => entry.KeyStr == mark).SelectMany(entry => entry.IntArray ?? [])];
}

/// <summary>What a quick hunt costs: keys, or one of a few for diamonds a day.</summary>
/// <param name="BuyTimes">The hours that it is worth.</param>
/// <param name="DiamondCount">How many are sold for diamonds a day, each at its own price.</param>
public sealed record BuildBuyTimeClass(int BuyTimes, int UseKeyNum, int DiamondCount, int[] NeedPriceList);

public sealed class BuildListModel(LocalModelManager tables) : LocalModel<BuildList, int>(tables)
{
    private Dictionary<int, Dictionary<int, BuildList>>? types;

    /// <summary>The row of the hunting ground that says for how long the hunters can be out, and what quick hunts cost.</summary>
    public BuildList? Hunting => GetAllBeans().Find(static row => row.QuickHunts is not null);

    /// <summary>The row of a building's level; an empty one for an unknown id.</summary>
    [ForScripts]
    public BuildList GetBuildInfo(int buildID) => GetBeanById(buildID) ?? new()
    {
        SystemID = 0, BuildType = 0, BuildLevel = 0, PlayerLevel = 0, BuildLevelUpTime = 0,
        RewardCycleTime = 0, RewardValue = 0, ValueNum = 0, ValueNum2 = 0,
    };

    /// <summary>All levels of a building.</summary>
    public Dictionary<int, BuildList> GetBuildDictByType(int buildType)
    {
        types ??= GetAllBeans().GroupBy(row => row.BuildType)
            .ToDictionary(type => type.Key, type => type.DistinctBy(row => row.BuildLevel).ToDictionary(row => row.BuildLevel));
        return types.GetValueOrDefault(buildType, []);
    }

    public int GetBuildMaxLevel(int buildType) => GetBuildDictByType(buildType).Keys.DefaultIfEmpty(0).Max();

    /// <summary>The level of the forge that opens each furnace.</summary>
    public Dictionary<int, int> GetSoltOpenLevel() => GetAllBeans().Where(row => row.BuildType == Building.Forge)
        .SelectMany(row => row.ForgeSoltOpen).DistinctBy(open => open.Key).ToDictionary();

    /// <summary>The pages of the store house, each behind the one before.</summary>
    public List<StorePage> GetStorePages()
    {
        var pages = new List<StorePage>();
        var begin = 0;
        foreach (var page in GetBuildDictByType(Building.StoreHouse).GetValueOrDefault(0)?.OtherOption ?? [])
        {
            var end = begin + page.IntValue;
            pages.Add(new(page.KeyInt, begin, end, page.IntArray is [var price, ..] ? price : 0));
            begin = end;
        }

        return pages;
    }

    /// <summary>The attribute texts of a building.</summary>
    public List<string> GetAttributes(int buildType, int buildLevel) =>
        [.. GetBuildDictByType(buildType).GetValueOrDefault(buildLevel)?.GetAttributesByLevel() ?? []];

    /// <summary>The attribute texts of a building by the attribute's name.</summary>
    [ForScripts]
    public Dictionary<string, string> GetAttributesDict(int buildType, int buildLevel) =>
        GetAttributes(buildType, buildLevel).DistinctBy(text => text.Split(' ')[0]).ToDictionary(text => text.Split(' ')[0]);

    protected override void OnReload() => types = null;
}

/// <summary>What it costs to finish a building at once, by the time that is left.</summary>
[TableRow]
public sealed partial class BuildSpeedUp
{
    public int Time = -1; // seconds; the table begins with the longest
    public float BaseMoney;
    public float MoneyFactor;
    public int TimeFactor = -1;
}

public sealed class BuildSpeedUpModel(LocalModelManager tables) : LocalModel<BuildSpeedUp, int>(tables)
{
    public BuildSpeedUp? GetBuildSpeed(float seconds) => GetAllBeans().Find(row => row.Time <= seconds);

    /// <summary>How many diamonds it costs to finish work at once that would still take some seconds.</summary>
    public int PriceOf(int seconds)
    {
        if (seconds <= 0 || GetBuildSpeed(seconds) is not { } row)
            return 0;
        var forTime = row.MoneyFactor > 0 ? (seconds - row.TimeFactor) / row.MoneyFactor : 0;
        return (int)MathF.Ceiling(row.BaseMoney + forTime);
    }
}

/// <summary>A page of the store house: from which slot to which, the last one not counted, and what opens it.</summary>
public sealed record StorePage(int Number, int Begin, int End, int Price);
