namespace ClientLogic.Data;

/// <summary>How far a daily quest is.</summary>
public enum DAILY_QUEST_STATE : byte
{
    DQS_ONGOING,
    DQS_COMPLETE,
    DQS_SUBMIT,
}

/// <summary>One daily quest.</summary>
[DataRecord]
public sealed partial class DailyQuest
{
    [Wire, Key] public ushort QuestID = ushort.MaxValue;
    [Wire] public byte State = byte.MaxValue; // a DAILY_QUEST_STATE
    [Wire] public readonly CArray<int> FlagList = new(2, 0);

    public bool IsComplete() => State is (byte)DAILY_QUEST_STATE.DQS_COMPLETE or (byte)DAILY_QUEST_STATE.DQS_SUBMIT;
}

/// <summary>The daily quests of one day.</summary>
[DataRecord]
public sealed partial class EachDailyQuest
{
    [Wire] public readonly CustomArray<DailyQuest> QuestList = new(20);
    [Wire] public readonly CustomBitArray FlagList = new(2); // the first: the reward of the day is taken
    [Wire] public ushort BuyCount;
    [Wire] public ushort BuyCount2;

    private readonly DailyQuest probe = new();

    /// <summary>A quest that is not valid when the day has no such quest.</summary>
    public DailyQuest FindQuest(ushort quest_id)
    {
        probe.QuestID = quest_id;
        return QuestList.FindItem(probe);
    }
}

/// <summary>The daily quests of a week.</summary>
[DataRecord]
public sealed partial class PlayerDBDailyQuestBox
{
    [Wire] public readonly CArrayEx<EachDailyQuest> DayList = new(7);
    [Wire] public byte CurDay = byte.MaxValue;

    /// <summary>The server sends the new day.</summary>
    public void OnDailyReset()
    {
    }
}
