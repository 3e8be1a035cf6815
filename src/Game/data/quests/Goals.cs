namespace ClientLogic.Data;

/// <summary>One goal and the progress towards it.</summary>
[DataRecord]
public sealed partial class CommonGoal
{
    [Wire, Key] public ushort GoalID = ushort.MaxValue;
    [Wire] public byte State;
    [Wire] public readonly CArray<int> FlagList = new(8, defaultVal: 0);
}

/// <summary>A list of goals.</summary>
[DataRecord]
public sealed partial class CommonGoalBox
{
    [Wire] public readonly CustomArray<CommonGoal> GoalList = new(8);

    private readonly CommonGoal probe = new();

    /// <summary>The goal with this id; an invalid one when the list does not have it.</summary>
    [ForScripts]
    public CommonGoal FindGoal(ushort goalID)
    {
        probe.GoalID = goalID;
        return GoalList.FindItem(probe);
    }
}

/// <summary>The goals of the day.</summary>
[DataRecord]
public sealed partial class DDailyGoalBox
{
    [Wire] public byte CurDay = byte.MaxValue;
    [Wire] public byte IsAllReward; // 1 when the reward for completing all goals has been taken
    [Wire] public readonly CommonGoalBox GoalBox = new();
    [Wire] public ushort RandRewardID = ushort.MaxValue; // the random reward drawn for the day
}

/// <summary>How often the player was reborn, and the goals that this opened.</summary>
[DataRecord]
public sealed partial class DRebornBox
{
    [Wire] public readonly CustomBitArray GoalUnlockList = new(8);
    [Wire] public byte CurPhase;
}

/// <summary>How far an achievement is.</summary>
public enum ACHIEVE_STATE : byte
{
    AS_INVALID = 0,
    AS_ONGOING = 1,
    AS_COMPLETE = 2,
    AS_SUBMIT = 3,
    AS_OVERDUE = 4,
}

/// <summary>One achievement.</summary>
[DataRecord]
public sealed partial class AchieveInfo
{
    [Wire, Key] public ushort AchieveID = ushort.MaxValue;
    [Wire] public byte State; // 1 not finished, 2 finished, 3 reward taken
    [Wire] public readonly CArray<int> AchieveFlag = new(2, defaultVal: 0); // progress of the two conditions
}

/// <summary>The achievements of the player.</summary>
[DataRecord]
public sealed partial class PlayerDBAchieveBox
{
    [Wire] public readonly CustomArray<AchieveInfo> AchieveList = new(512, typeof(ushort));

    private readonly AchieveInfo probe = new();

    /// <summary>The achievement with this id; an invalid one when the player does not have it, null for the invalid id.</summary>
    public AchieveInfo? GetAchieve(ushort achieveID)
    {
        if (achieveID == ushort.MaxValue)
            return null;
        probe.AchieveID = achieveID;
        return AchieveList.FindItem(probe);
    }
}
