namespace ClientLogic.NetPacket;

/// <summary>A skill in a slot of another player.</summary>
[DataRecord]
public sealed partial class ClientSkillSlotInfo
{
    [Wire] public uint RealSkillID = uint.MaxValue;
    [Wire] public ushort RuneLevel = 1;

    /// <summary>Whether two say the same.</summary>
    public bool Compare(ClientSkillSlotInfo src) => RealSkillID == src.RealSkillID && RuneLevel == src.RuneLevel;
}

/// <summary>All skill slots of another player.</summary>
[DataRecord]
public sealed partial class ClientSkillSlotList
{
    [Wire] public readonly CArrayEx<ClientSkillSlotInfo> SkillSlotList = new(11);

    public bool Compare(ClientSkillSlotList src) => SkillSlotList.GetBuf().Zip(src.SkillSlotList.GetBuf(), static (a, b) => a.Compare(b)).All(static same => same);
}

/// <summary>How another character stands to the player.</summary>
[DataRecord]
public sealed partial class DSocialRelationPlayer
{
    [Wire] public byte Relation = byte.MaxValue;
    [Wire] public long RelationCharGUID = -1;

    public bool Compare(DSocialRelationPlayer src) => Relation == src.Relation && RelationCharGUID == src.RelationCharGUID;
}

/// <summary>A character with a relation to the player.</summary>
[DataRecord]
public sealed partial class DSocialPlayer
{
    [Wire] public readonly DSocialRelationPlayer Relation = new();

    public bool Compare(DSocialPlayer src) => Relation.Compare(src.Relation);
}

/// <summary>A mount of another player.</summary>
[DataRecord]
public sealed partial class ClientHorseInfo
{
    [Wire] public int HorseID = -1;

    public bool Compare(ClientHorseInfo src) => HorseID == src.HorseID;
}

/// <summary>All mounts of another player.</summary>
[DataRecord]
public sealed partial class ClientHorseInfoList
{
    [Wire] public readonly CArrayEx<ClientHorseInfo> HorseList = new(5);
    [Wire] public readonly ClientHorseInfo HorseFoot = new();
    [Wire] public readonly ClientHorseInfo HorseHalo = new();

    public bool Compare(ClientHorseInfoList src) => HorseFoot.Compare(src.HorseFoot) && HorseHalo.Compare(src.HorseHalo)
        && HorseList.GetBuf().Zip(src.HorseList.GetBuf(), static (a, b) => a.Compare(b)).All(static same => same);
}
