namespace TableTool;

/// <summary>A place for a pet, or for a look that helps from the wardrobe.</summary>
[TableRow("BabySlot", "FashionSlot")]
public sealed partial class PlaceToOpen
{
    public int ID = -1;
    public int LockBuildLv = -1; // the level of the pet house that opens it
    [Costs] public DBCKeyValue[]? MatCondSET;
}

/// <summary>A soul skill. It helps the hero whichever pets he takes along.</summary>
[TableRow]
public sealed partial class BabySoul
{
    public int ID = -1;
    public int Type = -1; // 1 paws, 2 heartbeats, 3 ears, 4 tails, 5 dreams
    public int Sort = -1;
    public bool IsOpen;
    [Picture] public string? Icon;
    public int MaxLevel = -1;
    public DBCKeyValue[]? NeedLockSet; // to unlock it: type(levels that all souls of the type have together)
    public DBCKeyValue[]? NeedLockSet2; // to unlock it: a bond, or another soul skill
    [Costs] public DBCKeyValue[]? LockConsumeSet;
    public DBCKeyValue[]? NeedCondSet; // for a level: type(levels that all souls of the type have together)
    public DBCKeyValue[]? ConsumeSet; // level=soul lights that it costs
    public bool IsReset; // whether its level can be taken back
    [Costs] public DBCKeyValue[]? ResetConsumeSet; // price of taking it back
    [AttributeTexts] public DBCKeyValue[]? Attributes; // level=what it gives
    [IdOf("Skill_skill")] public int SoulSkill = -1;
    public DBCKeyValue[]? LevelMapSet; // level=how much it helps outside of battles
    public DBCKeyValue[]? ShowAttributes; // level=numbers that windows show instead of Attributes
}

/// <summary>A bond between pets.</summary>
[TableRow]
public sealed partial class BabyAchieve
{
    public int ID = -1;
    public int Type = -1; // the chain of bonds that it belongs to
    [IdOf("BabyAchieve")] public int NextAchieveID = -1; // the next bond of the chain
    public DBCKeyValue[]? CompleteSet; // its pets, each with the ability that it needs: (ability,pet)
    [Rewards] public DBCKeyValue[]? RewardList; // the first is shown
    public DBCKeyValue[]? OpenNextType; // chains that it opens
}

/// <summary>Footprints of one pet in exchange for those of another.</summary>
[TableRow]
public sealed partial class Character_BabyShop
{
    public int ID = -1;
    [IdOf("Character_Baby")] public int Character_BabyID = -1; // the pet that needs its footprints no more
    public int Character_BabyLevel = -1; // the ability that it must have for that
    [IdOf("Equip_equip")] public int Equip_equipID1 = -1; // what the player gets
    [IdOf("Equip_equip")] public int Equip_equipID2 = -1; // what the player gives
    public DBCKeyValue[]? BuildReq; // level of the pet house=how many can be exchanged
    [Picture] public string? BabyIcon;
}

/// <summary>An attribute in the list of all that pets give.</summary>
[TableRow]
public sealed partial class CharBabyAttr
{
    public int ID = -1;
    public string? Attribute; // a key of table EquipAttr_Fight
}

/// <summary>A body that fighters summon.</summary>
[TableRow("PartBody")]
public sealed partial class SummonedBody
{
    [IdOf("Character_Char")] public int ID = -1;
    public int MaxCount = -1; // most at once of one fighter
    public string? ResName; // the template that it is made from
    public string? ScriptName; // the class that moves it; empty when the template has it
    [IdOf("Fx_fx")] public int FxID = -1; // the effect when it comes and goes; -1: the usual one
    [IdOf("Character_Char")] public int CharID = -1; // the same as ID: by this number its fighter counts it out when it dies
}
