namespace TableTool;

/// <summary>A season, which has its own islands, quests and goods.</summary>
[TableRow]
public sealed partial class Season
{
    public int ID = -1;
    public int SeasonTimes = -1; // how often it came
    [AttributeTexts] public DBCKeyValue[]? BaseAttributes; // what the season gives
    [Entries, IdOf("Skill_skill")] public int[] SkillSet = []; // skills on its islands
    public DBCKeyValue[]? RewardSet; // what it shows
    [Rewards] public DBCKeyValue[]? EndRewardSet; // in its last letter
    [AttributeTexts] public DBCKeyValue[]? SeasonAttribute; // of the monsters, by star
    public int SeasonStarMax = -1;
    [Entries, IdOf("Equip_equip")] public int[] LotteryFilterList = []; // not in the chest while it is away
    public int CanrivalID = -1; // event
}

/// <summary>A blessing that lasts for the season.</summary>
[TableRow("SeasonAddition", "SeasonAddition2")]
public sealed partial class SeasonAddition
{
    public int ID = -1; // item
    public int Flag = -1; // the bit that notes in the player's record that he has the blessing
    [AttributeTexts] public DBCKeyValue[]? PropSet;
}

/// <summary>A source of points for a season, with the window to which it leads.</summary>
[TableRow]
public sealed partial class SaiJiZhanJiList
{
    public int ID = -1; // names the text
    public int CarnivalID = -1; // event
    public int Sort = -1;
    [Picture] public string? Icon;
    public DBCKeyValue[]? PageType; // where it leads: a page of the home screen
    public string? OpenPanel; // or a window
    public int ChildIndex = -1; // with this tab
    public int BuildType = -1; // the building that this needs
}

/// <summary>How many gods a hero follows from the start of a season's battle.</summary>
[TableRow]
public sealed partial class SaiJiExtraSkill
{
    public int ID = -1;
    public int MinRoomNum = -1, MaxRoomNum = -1; // rooms of the chapter; -1 without end
    public int ExtraNum = -1;
}
