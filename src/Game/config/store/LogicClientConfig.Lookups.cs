using ClientLogic.Common.Base;
using Game.App;

namespace ClientLogic;

/// <summary>Rows that many parts of the game ask for by something else than their key. The indexes are made on first use.</summary>
public sealed partial class LogicClientConfig
{
    private Dictionary<string, RowData>? uiResources;
    private Dictionary<int, RowData>? shops;
    private ILookup<int, RowData>? shopsByType;
    private List<ushort>? dailyQuests;

    /// <summary>The quests that start again each day.</summary>
    public List<ushort> DailyQuestList =>
        dailyQuests ??= [.. RowsOf("Quest").Where(row => row.GetInt("DayTotalTimes", -1) >= 1)
            .Select(row => (ushort)row.GetInt("ID", -1))];

    /// <summary>Loads the words that no name may hold.</summary>
    public void InitCheckerString() =>
        StringChecker.Instance.LoadRules(CHECK_TYPE.CHK_CHAR_NAME, GetTable("StringCheckerName"), false, GameConfig.SDKGameID);

    public ConfigTable? GetUIResTB() => GetTable("UIRes");

    /// <summary>What is known of a window's view, by its resource name.</summary>
    public RowData? GetUIResConf(string ui_res_name)
    {
        if (uiResources is null)
        {
            uiResources = [];
            foreach (var row in RowsOf("UIRes"))
                if (row.GetString("Name") is { } name)
                    uiResources[name] = row;
        }

        return uiResources.GetValueOrDefault(ui_res_name);
    }

    public RowData? GetShopConf(int shop_id)
    {
        if (shops is null)
        {
            shops = [];
            foreach (var row in RowsOf("Shop"))
                shops.TryAdd(row.GetInt("ID", -1), row);
            shops.Remove(-1);
        }

        return shops.GetValueOrDefault(shop_id);
    }

    /// <summary>What a shop that changes its goods draws from.</summary>
    public IEnumerable<RowData> GetRandShopConf(byte shop_type) =>
        (shopsByType ??= RowsOf("Shop").Where(row => row.GetInt("ID", -1) != -1).ToLookup(row => row.GetInt("ShopType", -1)))[shop_type];

    public RowData? GetFirstRandShopConf(byte shop_type) => GetRandShopConf(shop_type).FirstOrDefault();

    public RowData? GetBuildListConf(int build_type, int level)
    {
        foreach (var row in RowsOf("BuildList"))
            if (row.GetInt("SystemID", -1) != -1 && row.GetInt("BuildType", -1) == build_type && row.GetInt("BuildLevel", -1) == level)
                return row;
        return null;
    }

    /// <summary>The chapters and rules of one week of a mode.</summary>
    public RowData? GetCarnivalWeeks(int station_type, int week_id)
    {
        foreach (var row in RowsOf("CarnivalWeeks"))
            if (row.GetInt("StationType", -1) == station_type && row.GetInt("WeekID", -1) == week_id)
                return row;
        return null;
    }

    /// <summary>The number behind each key that the lists of a table write as a word; null when they write none.</summary>
    public Dictionary<string, int>? GetTableDBCKey(string tableName)
    {
        var keys = new Dictionary<string, int>();
        var entries = RowsOf(tableName).SelectMany(row => row.objectValues ?? []).OfType<DBCKeyValue[]>().SelectMany(list => list).ToList();
        foreach (var entry in entries)
            if (entry.KeyStr is { } key and not EMPTY_STRING)
                keys.TryAdd(key, entry.KeyInt);
        return entries.Count > 0 ? keys : null;
    }

    private List<RowData> RowsOf(string table) => GetTable(table)?.AllData ?? [];
}
