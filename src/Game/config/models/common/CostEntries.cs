using static Game.Save.LocalSave;

namespace TableTool;

/// <summary>How list cells write costs and rewards: a mark, and in brackets the id and the amount, as in "[消耗货币](2,100)".</summary>
public static class CostEntries
{
    public const string CostCurrency = "[消耗货币]";
    public const string CostItem = "[消耗物品]";
    public const string RewardCurrency = "[奖励货币]";
    public const string RewardItem = "[奖励物品]";

    public static readonly string[] CostCurrencies = [CostCurrency];
    public static readonly string[] CostItems = [CostItem];

    // Some tables write the mark of a reward in other ways.
    public static readonly string[] RewardCurrencies = [RewardCurrency, "[货币奖励]", "[奖货币]"];
    public static readonly string[] RewardItems = [RewardItem, "[物品奖励]", "[奖物品]"];

    /// <summary>The costs of a cell in their order. Entries with other marks are skipped.</summary>
    public static List<RewardData> Costs(this DBCKeyValue[]? entries) => Read(entries, CostCurrencies, CostItems, itemType: 0);

    /// <summary>The rewards of a cell in their order. An item has type 0 unless the caller needs another.</summary>
    public static List<RewardData> Rewards(this DBCKeyValue[]? entries, int itemType = 0) =>
        Read(entries, RewardCurrencies, RewardItems, itemType);

    public static bool IsCurrency(this RewardData reward) => reward.type == (int)PropType.eCurrency;

    /// <summary>The currencies that a cell costs, added up by id.</summary>
    public static Dictionary<int, int> CurrencyCosts(this DBCKeyValue[]? entries)
    {
        var sums = new Dictionary<int, int>();
        foreach (var cost in entries.Costs())
            if (cost.IsCurrency())
                sums[cost.id] = sums.GetValueOrDefault(cost.id) + cost.count;
        return sums;
    }

    /// <summary>The first entry with a key; null when there is none.</summary>
    public static DBCKeyValue? EntryAt(this DBCKeyValue[]? entries, int key) => Array.Find(entries ?? [], entry => entry.KeyInt == key);

    public static DBCKeyValue[] EntriesAt(this DBCKeyValue[]? entries, int key) =>
        Array.FindAll(entries ?? [], entry => entry.KeyInt == key);

    /// <summary>The entries by their key; the first one of a key counts.</summary>
    public static Dictionary<int, T> ByKey<T>(this DBCKeyValue[]? entries, Func<DBCKeyValue, T> value)
    {
        var map = new Dictionary<int, T>();
        foreach (var entry in entries ?? [])
            map.TryAdd(entry.KeyInt, value(entry));
        return map;
    }

    private static List<RewardData> Read(DBCKeyValue[]? entries, string[] currencies, string[] items, int itemType)
    {
        var list = new List<RewardData>();
        foreach (var entry in entries ?? [])
        {
            var isCurrency = currencies.Contains(entry.StrValue);
            if (entry.IntArray is [var id, var count, ..] && (isCurrency || items.Contains(entry.StrValue)))
                list.Add(new(isCurrency ? (int)PropType.eCurrency : itemType, id, count));
        }

        return list;
    }
}
