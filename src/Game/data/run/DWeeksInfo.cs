namespace ClientLogic.Data;

/// <summary>
/// How far the player is in one week, that is one round through the stages of a mode. In the adventure and on the hero road, such a round
/// is called a journey.
/// </summary>
[DataRecord]
public sealed partial class DWeeksInfo
{
    [Wire, Key] public int WeeksID = -1; // week id (the key; the week's row in table CarnivalWeeks)
    [Wire] public int CurStage = 1; // the week's current stage, counted from 1
    [Wire] public int StageNum; // layer reached in that stage
    [Wire] public int GetStageNum; // chapter boxes are taken up to here: stage * 100 + layer
    [Wire] public readonly CustomArrayValue<int> TimeList = new(50); // by stage
    [Wire] public readonly CustomArrayValue<byte> DieNumList = new(4, defaultVal: 0);

    /// <summary>Begins the week anew, with its first stage.</summary>
    public void Reset()
    {
        var week = WeeksID;
        CleanUp();
        WeeksID = week;
    }

    /// <summary>Up to where the chapter boxes count as taken: at least up to the last box before those of this week.</summary>
    [ForScripts]
    public int GetTrueStageNum(LocalModelManager tables)
    {
        if (tables.Box_ChapterBox.GetCurrentList(WeeksID) is not [{ ID: >= 2 } first, ..])
            return GetStageNum;
        var previousBox = tables.Box_ChapterBox.GetBeanById(first.ID - 1);
        return previousBox is null ? GetStageNum : Math.Max(GetStageNum, previousBox.Chapter);
    }
}
