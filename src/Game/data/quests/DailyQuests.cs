namespace ClientLogic.Data;

/// <summary>How far a daily quest is.</summary>
public enum DAILY_QUEST_STATE : byte
{
    DQS_ONGOING,
    DQS_COMPLETE,
    DQS_SUBMIT,
}

/// <summary>The sizes of the lists of daily quests.</summary>
public static class DAILY_QUEST_DEFINE
{
    public const int DQD_MAX_QUEST_NUM = 20;
    public const int DQD_MAX_FLAG_NUM = 2;
    public const int DQD_DAY_NUM = 7;
}

/// <summary>One daily quest.</summary>
[DataRecord]
public sealed partial class DailyQuest
{
    [Wire, Key] public ushort QuestID = ushort.MaxValue;
    [Wire] public byte State = byte.MaxValue; // a DAILY_QUEST_STATE
    [Wire] public readonly CArray<int> FlagList = new(DAILY_QUEST_DEFINE.DQD_MAX_FLAG_NUM, 0);

    [ForScripts]
    public bool IsComplete() => State is (byte)DAILY_QUEST_STATE.DQS_COMPLETE or (byte)DAILY_QUEST_STATE.DQS_SUBMIT;
}

/// <summary>The daily quests of one day.</summary>
[DataRecord]
public sealed partial class EachDailyQuest
{
    [Wire] public readonly CustomArray<DailyQuest> QuestList = new(DAILY_QUEST_DEFINE.DQD_MAX_QUEST_NUM);
    [Wire] public readonly CustomBitArray FlagList = new(FLAG.FLAG_NUM);
    [Wire] public ushort BuyCount;
    [Wire] public ushort BuyCount2;

    private readonly DailyQuest probe = new();

    /// <summary>The quest with this id; an invalid one when the day does not have it.</summary>
    [ForScripts]
    public DailyQuest FindQuest(ushort questID)
    {
        probe.QuestID = questID;
        return QuestList.FindItem(probe);
    }

    public static class FLAG
    {
        public const int FLAG_REWARD = 0; // the reward of the day is taken
        public const int FLAG_NUM = 2;
    }
}

/// <summary>The daily quests of a week.</summary>
[DataRecord]
public sealed partial class PlayerDBDailyQuestBox
{
    [Wire] public readonly CArrayEx<EachDailyQuest> DayList = new(DAILY_QUEST_DEFINE.DQD_DAY_NUM);
    [Wire] public byte CurDay = byte.MaxValue;

    /// <summary>Does nothing: the server sends the quests of the new day.</summary>
    [ForScripts]
    public void OnDailyReset()
    {
    }
}
