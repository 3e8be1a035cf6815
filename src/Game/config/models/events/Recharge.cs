namespace TableTool;

/// <summary>A gift for the sum of purchases during an event.</summary>
[TableRow("AccMoney", "AccMoney2", "AccMoneyNew", "AccMoneyNew2")]
public sealed partial class AccMoney
{
    public int ID = -1; // step
    public float AccMoneyNum; // what must have been bought
    [Rewards] public DBCKeyValue[]? AccMoneyReward;
    [Rewards] public DBCKeyValue[]? ShowAccMoneyReward; // what is shown in place of it
}

/// <summary>A day of an event that gives rewards for purchases on several days.</summary>
[TableRow("ContAccMoneySmall", "ContAccMoneySmall2", "ContAccMoneySmall3", "ContAccMoneySmall4", "ContAccMoneySmall5")]
public sealed partial class ContAccMoneySmall
{
    public int ID = -1; // day
    public int ContDay = -1; // how many days give rewards
    public int ContDay2 = -1; // the same in the second edition
    public DBCKeyValue[]? Option; // (how many days the event stays open)
    public float AccMoneyNum; // leaves or shovels
    [Rewards] public DBCKeyValue[]? AccMoneyReward; // small gift
    [Rewards] public DBCKeyValue[]? AccMoneyReward2; // second edition
    [Rewards] public DBCKeyValue[]? DayAccMoneyReward; // great gift
    [Rewards] public DBCKeyValue[]? DayAccMoneyReward2; // second edition
    [Rewards] public DBCKeyValue[]? ShowAccMoneyReward, ShowDayAccMoneyReward; // what is shown in place of them
    public int AccNo = -1; // round
    public int Day = -1; // day of the round
    public float AccMoneyCount; // leaves
}
