namespace TableTool;

/// <summary>A quest of the village: one for each day, one of several for a day, or one from the bounty board.</summary>
[TableRow]
public sealed partial class Quest
{
    public int ID = -1;
    public int DayTotalTimes = -1;
    public int Type = -1; // 1 each day, 2-5 one of these a day, 10 bounty
    public int PreQuest = -1; // handed in before
    public DBCKeyValue[]? AcceptCheck; // the levels of players who get it, as "1(lowest,highest)"
    public DBCKeyValue[]? SubmitCheck; // how often its deeds are to be done, as "deed(counter,times)"
    public DBCKeyValue[]? HookEvent, HookEventFunc; // deeds that count, and for which counter: hook=deed, hook=(counter)
    public int Sort = -1;
    public DBCKeyValue[]? Reward; // "[奖任务经验](points)", "[奖货币](currency,amount)", "[奖物品](thing,amount)"
    public DBCKeyValue[]? PageType; // where it leads: a page of the home screen
    public string? OpenPanel; // or a window
    public int ChildIndex = -1; // with this tab
    public int BuildType = -1; // the building that this needs
}

/// <summary>A box for the quests of a day, and the points that open it.</summary>
[TableRow]
public sealed partial class QuestReward
{
    public int ID = -1;
    public int Exp = -1; // points
    [Rewards] public DBCKeyValue[]? Rewards;
}

/// <summary>A sheet of the bounty board.</summary>
[TableRow]
public sealed partial class QuestMoney
{
    public int ID = -1;
    public int GroupID = -1;
    [IdOf("QuestMoney")] public int PreID = -1; // sheet before
    [IdOf("QuestMoney")] public int NextID = -1; // sheet after
    [Entries, IdOf("Quest")] public int[] QuestList = []; // its quests
    public DBCKeyValue[]? OptionSet; // how often a day the board can be renewed, and the price, as "times(currency,price)"
    [Rewards] public DBCKeyValue[]? ShowRewardList;
    [Rewards] public DBCKeyValue[]? ShowViewVideoRewardList; // what a video adds
}

/// <summary>A quest of a season, a festival, a pass or another event.</summary>
[TableRow("QuestActivity", "QuestActivity2", "QuestFestival", "QuestFestival2",
    "QuestSmallFestival", "QuestConsume", "PassportQuest", "SmallFestivalPassportQuest")]
public sealed partial class EventQuest
{
    public int ID = -1;
    public int Type = -1; // page; in a season 0 to 9 for its islands, 100 daily, 101 weekly, 102 of the eve, 103 for stars
    public int DelayDay = -1; // open from this day of the event
    public DBCKeyValue[]? PreCheckSet; // the chapter that has to be won before, as "(-,mode,week,chapter)"
    public int HotSpotIndex = -1; // score track
    public int Sort = -1;
    public int Quality = -1; // frame
    public DBCKeyValue[]? CompleteSet; // how often a deed is to be done, and where, as "deed(times,where)"
    public int HotSpotCount = -1; // points that it brings
    [Rewards] public DBCKeyValue[]? RewardList;
    public int StarLimit = -1; // stars it allows
    public DBCKeyValue[]? PageType; // where it leads: a page of the home screen
    public string? OpenPanel; // or a window
    public int ChildIndex = -1; // with this tab
    public int BuildType = -1; // the building that this needs
    public int CarnivalID = -1; // event
    public int NextID = -1; // quest that follows
}

/// <summary>A step of a long story of deeds. Counted deeds also count for the next step.</summary>
[TableRow]
public sealed partial class Achieve
{
    public int ID = -1; // story * 10 + step
    public int Group = -1; // story
    [IdOf("Achieve")] public int NextAchieveID = -1; // next step
    public int Sequence = -1;
    public DBCKeyValue[]? CompleteSet; // counter=(times)
    public DBCKeyValue[]? HookEvent, HookEventFunc; // deeds that count, and for which counter: hook=deed, hook=(counter)
    [Rewards] public DBCKeyValue[]? AwardSet;
}
