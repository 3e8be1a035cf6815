using ClientLogic.Data;

namespace TableTool;

/// <summary>A week of a mode: its chapters and its special rules.</summary>
[TableRow]
public sealed partial class CarnivalWeeks
{
    public int ID = -1;
    public int StationType = -1; // mode
    public int WeekID = -1; // from 0
    public int BeginStageIndex = -1, MaxStage = -1; // first and last chapter; 0 is the tutorial
    public DBCKeyValue[]? SeasonAtt;
    public DBCKeyValue[]? OptionSet;
    [Rewards] public DBCKeyValue[]? ServerRewardSet;

    /// <summary>Whether a chapter is played in this week.</summary>
    public bool HasChapter(int chapter) => BeginStageIndex <= chapter && chapter <= MaxStage;
}

public sealed class CarnivalWeeksModel(LocalModelManager tables) : LocalModel<CarnivalWeeks, int>(tables)
{
    public CarnivalWeeks? GetConf(int stationType, int weekID) =>
        GetAllBeans().Find(row => row.StationType == stationType && row.WeekID == weekID);

    /// <summary>The journey to which a chapter of the story belongs, from 0.</summary>
    public int GetJourney(int chapter) =>
        GetAllBeans().Find(row => row.StationType == Station.Story && row.HasChapter(chapter))?.WeekID ?? 0;

    /// <summary>Whether a player has won the last stage of the last week.</summary>
    public bool IsAllWon(DPlayerGameRunData run, int stationType)
    {
        var week = run.GetMaxWeeks(stationType);
        var lastWeek = GetMaxWeeksNum(stationType) - 1;
        if (week != lastWeek)
            return week > lastWeek;
        var lastStage = GetConf(stationType, week)?.MaxStage ?? 0;
        return lastStage > 0 && lastStage < run.GetWeeksMaxInfo(stationType).CurStage;
    }

    /// <summary>
    /// The index of a chapter's best time among those of its week. The chapters of a season have high numbers, so they are counted from the
    /// first one of the week.
    /// </summary>
    public int GetTimeIndex(int stationType, int weekID, int chapter) =>
        Station.IsSeason(stationType) && GetConf(stationType, weekID) is { } week ? chapter - week.BeginStageIndex : chapter;

    public int GetMaxWeeksNum(int stationType) => GetAllBeans().Count(row => row.StationType == stationType);
}

/// <summary>The rewards of a week of a season.</summary>
[TableRow]
public sealed partial class CarnivalGameReward
{
    public int ID = -1;
    public int DateID = -1;
    public int WeekID = -1;
    [Rewards] public DBCKeyValue[]? Reward0, Reward1, Reward2, Reward3;
}

public sealed class CarnivalGameRewardModel(LocalModelManager tables) : LocalModel<CarnivalGameReward, int>(tables)
{
    public CarnivalGameReward? GetRewardConf(int dateID, int weekID) =>
        GetAllBeans().Find(row => row.DateID == dateID && row.WeekID == weekID);
}
