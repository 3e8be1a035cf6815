namespace ClientLogic.Data;

/// <summary>One pet.</summary>
[DataRecord]
public sealed partial class DPlayerBabyInfo
{
    [Wire, Key] public int BabyID = -1; // the pet's id, the key of its row in the pet table Character_Baby
    [Wire] public int Level;
    [Wire] public int Star;
    [Wire] public readonly CustomBitArray SkillList = new(20); // unlocked pet skills, one bit per skill index
    [Wire] public int UpLevel; // level reached on the pet's first talent line
    [Wire] public byte Up2Level; // level reached on the pet's second talent line (1 = unlocked)
    [Wire] public int WakeLevel;
    [Wire] public int Wake2Level; // awakening stage; selects the stage attributes of the pet's awakening row
}

/// <summary>What the pets give: achievements, souls, and free turns of the day.</summary>
[DataRecord]
public sealed partial class PDBabyData
{
    [Wire] public readonly BabyAchieveHotSpotBox BabyAchHotSpotBox = new();
    [Wire] public readonly CustomArray<BabySoulSkillInfo> BabySoulSkillList = new(128, typeof(ushort));
    [Wire] public byte BabyEquipMythTimes;
    [Wire] public byte BabyEquipSuitTimes;
    [Wire] public byte BabySecretTimes;

    public void DailyReset()
    {
        BabyEquipMythTimes = 0;
        BabyEquipSuitTimes = 0;
        BabySecretTimes = 0;
    }
}

/// <summary>One skill of the pet souls.</summary>
[DataRecord]
public sealed partial class BabySoulSkillInfo
{
    [Wire, Key] public ushort SkillID = ushort.MaxValue;
    [Wire] public ushort Level = ushort.MaxValue;
    [Wire] public int Exp;
}

/// <summary>A pet of a lottery week.</summary>
[DataRecord]
public sealed partial class DBabyLotteryWeek
{
    [Wire] public ushort BabyIndex = ushort.MaxValue;
    [Wire] public ushort CarnivalID = ushort.MaxValue;
}

/// <summary>One talent of the altar.</summary>
[DataRecord]
public sealed partial class DPlayerTalentInfo
{
    [Wire, Key] public int TalentID = -1;
    [Wire] public int GroupID;
    [Wire] public int Point;
}
