using ClientLogic.Common.Base;
using Game.App;

namespace ClientLogic;

/// <summary>Rows that many parts of the game ask for by something else than their key. The indexes are made on first use.</summary>
public sealed partial class LogicClientConfig
{
    /// <summary>The lookups that need an index.</summary>
    public enum GET_FUNC
    {
        GetUIResConf = 0,
        GetShopConf = 1,
        GetRandShopConf = 2,
        GetLoadStringCheckerNameTB = 3,
        GetQuestConf = 4,
        NUM = 5,
    }

    private Dictionary<string, RowData>? uiResources;
    private Dictionary<int, RowData>? shops;
    private Dictionary<int, List<RowData>>? shopsByType;
    private List<ushort>? dailyQuests;
    private bool areForbiddenWordsLoaded;

    /// <summary>The quests that start again each day.</summary>
    public List<ushort> DailyQuestList => dailyQuests ??= OnLoadQuest();

    /// <summary>Makes the index for a lookup, unless it is there.</summary>
    public void TryInitGetFunc(GET_FUNC funcType)
    {
        switch (funcType)
        {
            case GET_FUNC.GetUIResConf:
                uiResources ??= OnLoadUIRes();
                break;
            case GET_FUNC.GetShopConf:
                shops ??= OnLoadShop();
                break;
            case GET_FUNC.GetRandShopConf:
                shopsByType ??= RowsOf("Shop").Where(row => row.GetInt("ID", -1) != -1).GroupBy(row => row.GetInt("ShopType", -1))
                    .ToDictionary(group => group.Key, group => group.ToList());
                break;
            case GET_FUNC.GetLoadStringCheckerNameTB when !areForbiddenWordsLoaded:
                OnLoadStringCheckerNameTB();
                break;
            case GET_FUNC.GetQuestConf:
                dailyQuests ??= OnLoadQuest();
                break;
        }
    }

    /// <summary>Loads the words that no name may hold.</summary>
    public void InitCheckerString() => TryInitGetFunc(GET_FUNC.GetLoadStringCheckerNameTB);

    [ForScripts]
    public RowData? GetShopConf(int shopID)
    {
        TryInitGetFunc(GET_FUNC.GetShopConf);
        return shops!.GetValueOrDefault(shopID);
    }

    public RowData? GetBuildListConf(int buildType, int level)
    {
        foreach (var row in RowsOf("BuildList"))
            if (row.GetInt("SystemID", -1) != -1 && row.GetInt("BuildType", -1) == buildType && row.GetInt("BuildLevel", -1) == level)
                return row;
        return null;
    }

    /// <summary>The chapters and rules of one week of a mode.</summary>
    public RowData? GetCarnivalWeeks(int stationType, int weekID)
    {
        foreach (var row in RowsOf("CarnivalWeeks"))
            if (row.GetInt("StationType", -1) == stationType && row.GetInt("WeekID", -1) == weekID)
                return row;
        return null;
    }

    /// <summary>The rows by their name. Of several with one name the last counts.</summary>
    private Dictionary<string, RowData> OnLoadUIRes()
    {
        var index = new Dictionary<string, RowData>();
        foreach (var row in RowsOf("UIRes"))
            if (row.GetString("Name") is { } name)
                index[name] = row;
        return index;
    }

    /// <summary>The rows by their id. Of several with one id the first counts.</summary>
    private Dictionary<int, RowData> OnLoadShop()
    {
        var index = new Dictionary<int, RowData>();
        foreach (var row in RowsOf("Shop"))
            index.TryAdd(row.GetInt("ID", -1), row);
        index.Remove(-1);
        return index;
    }

    private void OnLoadStringCheckerNameTB()
    {
        areForbiddenWordsLoaded = true;
        StringChecker.Instance.LoadRules(CHECK_TYPE.CHK_CHAR_NAME, GetTable("StringCheckerName"), append: false, GameConfig.SDKGameID);
    }

    private List<ushort> OnLoadQuest() =>
        [.. RowsOf("Quest").Where(row => row.GetInt("DayTotalTimes", -1) >= 1).Select(row => (ushort)row.GetInt("ID", -1))];

    private List<RowData> RowsOf(string table) => GetTable(table)?.AllData ?? [];
}
