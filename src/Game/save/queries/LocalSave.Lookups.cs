using ClientLogic.Data;

namespace Game.Save;

/// <summary>What windows often ask about the player and his server.</summary>
public sealed partial class LocalSave
{
    internal static Stage_Level_stagechapterModel Chapters => LocalModelManager.Instance.Stage_Level_stagechapter;

    public string CharName => base_lg.GetMainPlayer().GetName();

    /// <summary>The character's number; -1 before the login.</summary>
    public long CharGUID => Model.CharGUID;

    /// <summary>A row of any table; null when there is none.</summary>
    public RowData? GetTableRowData(string table, int key) => LogicClientConfig.Instance.GetRow(table, key);

    /// <summary>The <see cref="CurrencyType"/> of a currency: rewards and icons use that number.</summary>
    public int GetCurrencyID(int id) => (int)Currency.TypeOf(id);

    /// <summary>When the player's server opened, in seconds since 1970.</summary>
    public int GetServerOpenTime() => base_lg.GetFirstOpenTime();

    /// <summary>Days since the player's server opened.</summary>
    public int GetOpenDayNum() => OpenDayAt(TimeAPI.GetTime());

    /// <summary>The step of the gods' realm whose reward is next, from 1.</summary>
    public int GetGodPunishValue() => LocalModelManager.Instance.Gods_PunishReward.NextRewardStep(RunData.SkillGodsRewardList);

    /// <summary>The chances of a drop in a week, by what can drop.</summary>
    public Dictionary<int, string> GetRewardChanceDict(int id, int week)
    {
        var chances = new Dictionary<int, string>();
        var row = LocalModelManager.Instance.DropRewardChance.GetBeanById(id);
        foreach (var entry in row?.RewardChance.ElementAtOrDefault(week - 1) ?? [])
            chances.TryAdd(entry.KeyInt, $"{entry.IntValue}%");
        return chances;
    }

    /// <summary>Whether an event of the server runs.</summary>
    public bool IsCarnivalOpen([IdOf("EventCalendar")] int id) =>
        carnival_lg?.FindCarnivalStatus((ushort)id)?.StatusFlag[CarnivalStatus.STATUS_FLAG_LIST.IS_ACTIVE] == true;

    private int OpenDayAt(long time) => (int)((time - GetServerOpenTime()) / TimeAPI.Day);
}
