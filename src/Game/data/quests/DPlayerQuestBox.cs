namespace ClientLogic.Data;

/// <summary>How many quests there can be of each kind.</summary>
public static class QUEST_DEFINE
{
    public const int MAX_DOING_QUEST_NUM = 60, MAX_QUEST_ID = 1024, MAX_TIMES_QUEST_NUM = 60,
        MAX_QUEST_REWARD_FLAG_NUM = 16, MAX_QUEST_MONEY_NUM = 20, MAX_QUEST_FLAG_NUM = 2;
}

/// <summary>All quests of the player.</summary>
[DataRecord]
public sealed partial class DPlayerQuestBox
{
    [Wire] public readonly CustomArray<DBQuest> DoingQuest = new(QUEST_DEFINE.MAX_DOING_QUEST_NUM);
    [Wire] public readonly CustomBitArray DoneQuest = new(QUEST_DEFINE.MAX_QUEST_ID); // by quest id
    [Wire] public readonly CustomArray<DBQuestTimes> TimesQuest = new(QUEST_DEFINE.MAX_TIMES_QUEST_NUM); // repeat counts per quest
    [Wire] public int DailyExp; // activity points of the day
    // The daily boxes that are taken. The first one has bit 1.
    [Wire] public readonly CustomBitArray DailyFlag = new(QUEST_DEFINE.MAX_QUEST_REWARD_FLAG_NUM);
    [Wire] public readonly CustomArray<DBQuestMoney> QuestMoney = new(QUEST_DEFINE.MAX_QUEST_MONEY_NUM);
    [Wire] public byte ResetQuestMoneyNum; // bounty resets used today
    [Wire] public ushort CurrentQuestMoneyID = ushort.MaxValue; // id of the bounty taken last

    private readonly DBQuestTimes probe = new();

    public bool IsDone(ushort questID) => DoneQuest[questID];

    public void SubmitQuest(ushort questID) => DoneQuest[questID] = true;

    public void RemoveQuestDoneFlag(ushort questID) => DoneQuest[questID] = false;

    public DBQuest? GetDoingQuest(ushort questID)
    {
        foreach (var quest in DoingQuest.AsSpan())
            if (quest.IsValid() && quest.QuestID == questID)
                return quest;
        return null;
    }

    public bool CanAccept(ushort questID) =>
        GetDoingQuest(questID) is null && (!DoingQuest.IsFull() || DoingQuest.FindEmpty() >= 0);

    /// <summary>Adds a quest, and returns its index in the list; -1 when the list is full.</summary>
    public int AcceptQuest(DBQuest quest) => DoingQuest.Add(quest);

    public void Remove(DBQuest quest, bool isSubmit) => DoingQuest.Remove(quest);

    /// <summary>Forgets a quest, as if it had never been taken.</summary>
    public void ResetQuest(ushort questID)
    {
        GetDoingQuest(questID)?.CleanUp();
        GetDaysQuestTimes(questID)?.CleanUp();
    }

    public void QuestUpdate(DBQuest input) => GetDoingQuest(input.QuestID)?.CopyFrom(input);

    public void QuestUpdateInfo_Update(QuestUpdateInfo input)
    {
        if (!input.IsValid())
            return;
        DoneQuest[input.QuestID] = input.DoneFlag == 1;
        if (GetDoingQuest(input.QuestID) is { } doing)
            doing.CopyFrom(input.Doing);
        else if (input.Doing.IsValid())
            DoingQuest.Add(input.Doing);
    }

    public void IncDayTimes(ushort questID, bool countsForDay)
    {
        if (!countsForDay)
            return;
        if (GetDaysQuestTimes(questID) is { } times)
            times.DayTimes++;
        else
            TimesQuest.Add(new DBQuestTimes { QuestID = questID, DayTimes = 1 });
    }

    public DBQuestTimes? GetDaysQuestTimes(ushort questID)
    {
        probe.QuestID = questID;
        var index = TimesQuest.Find(probe);
        return index < 0 ? null : TimesQuest[index];
    }

    public int GetDaysQuestDayTimes(ushort questID) => GetDaysQuestTimes(questID)?.DayTimes ?? 0;

    /// <summary>Clears what is counted by the day.</summary>
    public void ResetDaysTimes()
    {
        TimesQuest.CleanUp();
        DailyExp = 0;
        DailyFlag.CleanUp();
        ResetQuestMoneyNum = 0;
    }
}
