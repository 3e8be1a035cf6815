using Game.Services;

namespace Game.Save;

/// <summary>Small answers that nearly every window needs.</summary>
public sealed partial class LocalSave
{
    public string CharName => base_lg.GetMainPlayer().GetName();

    /// <summary>The character's number; -1 before the login.</summary>
    public long CharGUID => Model.CharGUID;

    /// <summary>A row of any table; null when there is none.</summary>
    public RowData? GetTableRowData(string table, int key) => LogicClientConfig.Instance.GetRow(table, key);

    /// <summary>A currency as rewards and icons number it; see <see cref="CurrencyType"/>.</summary>
    public int GetCurrencyID(int id) => (int)Currency.TypeOf(id);

    /// <summary>A short form such as 1.2M, cut and never rounded up.</summary>
    public string GetGoldNumStr(int amount, double decimals)
    {
        var (divisor, suffix) = amount switch
        {
            >= 1_000_000_000 => (1e7, "B"),
            >= 1_000_000 => (1e4, "M"),
            >= 1_000 => (1e1, "K"),
            _ => (0, ""),
        };
        if (divisor == 0)
            return amount.ToString();
        var parts = Math.Pow(10, decimals);
        return MathF.Floor((float)(parts * ((float)(amount / divisor) / 100))) / parts + suffix;
    }

    /// <summary>How long it still takes, in the two largest units.</summary>
    public string UpdateTimeText(long seconds, bool newStyle)
    {
        var span = TimeSpan.FromSeconds(seconds);
        var (form, first, second) = span switch
        {
            { Days: >= 1 } => ("dh", span.Days, span.Hours),
            { Hours: >= 1 } => ("hm", span.Hours, span.Minutes),
            { Minutes: >= 1 } => ("ms", span.Minutes, span.Seconds),
            _ => ("s", span.Seconds, 0),
        };
        var id = $"倒计时_{form}{(newStyle ? "_New" : "")}";
        return form == "s" ? LanguageManager.Instance.GetLanguageByTID(id, first) : LanguageManager.Instance.GetLanguageByTID(id, first, second);
    }

    /// <summary>Hours, minutes and seconds: 25:01:01.</summary>
    public string UpdateTimeText2(long seconds) => Qel.Util.Utils.GetSecond3String(seconds);

    public string GetDateTimeStr(long seconds) => TimeAPI.GetDateTimeBySeconds(seconds) is var date
        ? LanguageManager.Instance.GetLanguageByTID("%s1年%s2月%s3日", date.Year, date.Month, date.Day) : "";

    /// <summary>When the player's server opened, in seconds since 1970.</summary>
    public int GetServerOpenTime() => base_lg.GetFirstOpenTime();

    /// <summary>The step of the gods' realm whose reward is next, from 1.</summary>
    public int GetGodPunishValue() => LocalModelManager.Instance.Gods_PunishReward.NextReward(RunData.SkillGodsRewardList);

    /// <summary>The chances of a drop in a week, by what can drop.</summary>
    public Dictionary<int, string> GetRewardChanceDict(int ID, int week)
    {
        var chances = new Dictionary<int, string>();
        foreach (var entry in LocalModelManager.Instance.DropRewardChance.GetBeanById(ID)?.RewardChance.ElementAtOrDefault(week - 1) ?? [])
            chances.TryAdd(entry.KeyInt, $"{entry.IntValue}%");
        return chances;
    }

    /// <summary>What stands between the entries of a list.</summary>
    public string GetCommaStr() => LanguageManager.Instance switch
    {
        { IsChinese: true } or { IsJapanese: true } => "、",
        { CurrentLanguage: LanguageIds.Thai } => " ",
        _ => ",",
    };
}
