namespace TableTool;

/// <summary>An artefact: the gift of a piece of equipment, taken out and worn for itself.</summary>
[TableRow]
public sealed partial class Artizan
{
    public int ID = -1;
    public int EquipSlot = -1; // 0 hand, 1 heart, 2 road
    public DBCKeyValue[]? EquipSet; // 0=series whose pieces give it
    [Costs] public DBCKeyValue[]? ConsumeMatSet;
}

/// <summary>What it costs to move a gift between two pieces of one series.</summary>
[TableRow]
public sealed partial class ArtizanGodSkill
{
    public int ID = -1;
    [Entries] public int[] EquipSet = []; // series
    [Costs] public DBCKeyValue[]? ConsumeMatSet;
}

/// <summary>A gift for artefacts in the handbook.</summary>
[TableRow]
public sealed partial class ArtizanHandbook
{
    public int ID = -1;
    public int Flag = -1; // bit
    public int NeedUnitNum = -1; // artefacts
    [Rewards] public DBCKeyValue[]? RewardSet;
    public DBCKeyValue[]? AttributeSet; // what it gives for good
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

    /// <summary>How many rooms an artefact lasts there; -1 for all, null where nothing is said.</summary>
    public int? Rooms(int mode, int stage) => RoomNum.ElementAtOrDefault(mode).At(stage)?.IntValue;
}
