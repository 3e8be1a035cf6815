namespace ClientLogic.Data;

/// <summary>How far a quest is.</summary>
public enum QUEST_STATUS : byte
{
    QS_NONE = 0,
    QS_CANNOT_ACCEPT = 1,
    QS_ACCEPTED = 3,
    QS_CAN_ACCEPT = 4,
    QS_COMPLETE = 5,
    QS_SUBMITTED = 6,
    QS_FAILED = 7,
    QS_NUM = 8,
}

/// <summary>A quest in progress.</summary>
[DataRecord]
public sealed partial class DBQuest
{
    [Wire] public byte Status; // a QUEST_STATUS
    [Wire, Key] public ushort QuestID = ushort.MaxValue;
    [Wire] public readonly CArray<short> Flag = new(2, defaultVal: 0); // progress of the two conditions
    [Wire] public uint AcceptTime = uint.MaxValue;

    /// <summary>Begins a daily quest anew: it stays accepted, but without progress.</summary>
    public void ResetQuestStatus()
    {
        Flag.CleanUp();
        Status = (byte)QUEST_STATUS.QS_ACCEPTED;
    }

    /// <summary>Changes the progress of a condition if it is <paramref name="currentValue"/> now; with -1 in any case.</summary>
    [ForScripts]
    public bool UpdateFlag(byte flagIndex, short newValue, short currentValue, bool replaces)
    {
        if (currentValue != -1 && currentValue != Flag[flagIndex])
            return false;
        Flag[flagIndex] = replaces ? newValue : (short)(Flag[flagIndex] + newValue);
        return true;
    }
}

/// <summary>How often a quest was done.</summary>
[DataRecord]
public partial class DBQuestRepeat
{
    [Wire, Key] public ushort QuestID = ushort.MaxValue;
    [Wire] public ushort DayTimes;
    [Wire] public ushort WeekTimes;
}

/// <inheritdoc />
public sealed class DBQuestTimes : DBQuestRepeat;

/// <summary>A bounty that the player has taken, with its two quests.</summary>
[DataRecord]
public sealed partial class DBQuestMoney
{
    [Wire, Key] public ushort QuestID = ushort.MaxValue; // bounty id (row key of table "QuestMoney")
    [Wire] public short DayTimes;
    [Wire] public short QuestNum;
    [Wire] public byte RewardFlag; // 1 once the reward is taken
    [Wire] public ushort ChildQuestIDA = ushort.MaxValue;
    [Wire] public ushort ChildQuestIDB = ushort.MaxValue;

    /// <summary>The quests that were drawn for the bounty; none when all quests of its row have to be done.</summary>
    public IEnumerable<ushort> DrawnQuests =>
        new[] { ChildQuestIDA, ChildQuestIDB }.Where(static quest => quest != ushort.MaxValue).Distinct();
}

/// <summary>What the server changed about a quest.</summary>
[DataRecord]
public sealed partial class QuestUpdateInfo
{
    [Wire] public ushort QuestID = ushort.MaxValue;
    [Wire] public byte DoneFlag = 1;
    [Wire] public readonly DBQuest Doing = new(); // not valid when the quest is no longer in progress

    public bool IsValid() => QuestID != ushort.MaxValue;
}
