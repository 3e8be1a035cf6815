using ClientLogic.GameCommon;

namespace Game.Save;

/// <summary>What seasons change in a run.</summary>
public sealed partial class LocalSave
{
    // Rows of the table Config_config
    private const int SeasonTurntable = 10045, SeasonVideoReborn = 10046, SeasonVideoSkill = 10047, FirstSeasonOfNewSkill = 10093;

    /// <summary>When the last stage was won, in seconds of the server.</summary>
    public int GameEndTime { get; set; }

    public bool IsSeasonRotaryTableOpen() => IsOpenInSeason(SeasonTurntable);

    public bool IsSeasonVideoRebornOpen() => IsOpenInSeason(SeasonVideoReborn);

    public bool IsSeasonVideoSelectSkillOpen() => IsOpenInSeason(SeasonVideoSkill);

    /// <summary>Later seasons have a skill of their own.</summary>
    public bool IsOpenSaiJiNewSkill() =>
        IsSeaSonModel() && LocalModelManager.Instance.Season.GetBeanById((STATION_TYPE)isHeroMode == STATION_TYPE.SEASON2 ? 2 : 1)?.SeasonTimes is >= 0 and var season
        && season >= GameConfigValue(FirstSeasonOfNewSkill);

    /// <summary>Which of the two editions of the season runs.</summary>
    public int GetNowOpenSaiJiNum() => IsCarnivalOpen(GameEvent.SeasonEve) || IsCarnivalOpen(GameEvent.Season) || IsCarnivalOpen(GameEvent.SeasonPreparation) ? 1 : 2;

    /// <summary>Whether a season's run that can be taken up again lies in the last week that is open.</summary>
    public bool IsNeedShowTips()
    {
        if (!IsSeaSonModel() || !IsCanContineGame())
            return false;
        var (weeks, week) = (LocalModelManager.Instance.CarnivalWeeks, RunData.GetCurWeeks(isHeroMode));
        return weeks.GetMaxWeeksNum(isHeroMode) != week + 1
            ? RunData.GetMaxWeeks(isHeroMode) == week
            : weeks.GetConf(isHeroMode, week)?.MaxStage >= RunData.GetWeeksInfo(isHeroMode, week).CurStage;
    }

    /// <summary>Other modes have it always, seasons by a setting.</summary>
    private bool IsOpenInSeason([IdOf("Config_config")] int setting) => !IsSeaSonModel() || GameConfigValue(setting) == 1;
}
