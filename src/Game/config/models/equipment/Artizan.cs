namespace TableTool;

/// <summary>An artefact: the power of a piece of equipment, which was taken out and is worn separately.</summary>
[TableRow]
public sealed partial class Artizan
{
    public int ID = -1;
    public int EquipSlot = -1; // 0 hand, 1 heart, 2 road
    public DBCKeyValue[]? EquipSet; // 0=series whose pieces give it
    [Costs] public DBCKeyValue[]? ConsumeMatSet;
}

/// <summary>What it costs to move a power between two pieces of one series.</summary>
[TableRow]
public sealed partial class ArtizanGodSkill
{
    public int ID = -1;
    [Entries] public int[] EquipSet = []; // series
    [Costs] public DBCKeyValue[]? ConsumeMatSet;
}

/// <summary>A reward for the number of artefacts in the handbook.</summary>
[TableRow]
public sealed partial class ArtizanHandbook
{
    public int ID = -1;
    public int Flag = -1; // the bit that notes in the player's record that the reward was taken
    public int NeedUnitNum = -1; // how many artefacts it takes
    [Rewards] public DBCKeyValue[]? RewardSet;
    public DBCKeyValue[]? AttributeSet; // lasting attributes
}

/// <summary>A place for artefacts.</summary>
[TableRow]
public sealed partial class ArtizanLevel
{
    public int ID = -1; // 0 hand, 1 heart, 2 road
    public int IsOpen = -1; // 1 open
    public int MaxLevel = -1; // highest level
    [Costs] public DBCKeyValue[]? UpSet; // level=price of the next
    [Costs] public DBCKeyValue[]? Up2Set; // stage=price
    public DBCKeyValue[]? Up2Set2; // stage=artefacts of this place
    [AttributeTexts] public DBCKeyValue[]? PropSet; // level=what it gives
    [AttributeTexts] public DBCKeyValue[]? Prop2Set; // stage=what it gives
    [Numbered(0, 9)] public DBCKeyValue[]?[] RoomNum = []; // by mode: stage=rooms that the artefact lasts, -1 for all

    /// <summary>For how many rooms an artefact acts; -1 for all, null when the mode has no number.</summary>
    public int? RoomCount(int mode, int stage) => RoomNum.ElementAtOrDefault(mode).EntryAt(stage)?.IntValue;
}
