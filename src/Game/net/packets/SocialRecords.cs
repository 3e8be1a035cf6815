using ClientLogic.Data;

namespace ClientLogic.NetPacket;

/// <summary>A skill in a slot of another player.</summary>
[DataRecord, ByValue]
public sealed partial class ClientSkillSlotInfo
{
    [Wire] public uint RealSkillID = uint.MaxValue;
    [Wire] public ushort RuneLevel = 1;

    [ForScripts]
    public static ClientSkillSlotInfo GetStaticFashionInfo() => ClientSkillSlotInfo.GetIns();
}

/// <summary>All skill slots of another player.</summary>
[DataRecord, ByValue]
public sealed partial class ClientSkillSlotList
{
    [Wire] public readonly CArrayEx<ClientSkillSlotInfo> SkillSlotList = new(11);
}

/// <summary>How another character stands to the player.</summary>
[DataRecord, ByValue]
public sealed partial class DSocialRelationPlayer
{
    [Wire] public byte Relation = byte.MaxValue;
    [Wire] public long RelationCharGUID = -1;
}

/// <summary>A character with a relation to the player.</summary>
[DataRecord, ByValue]
public sealed partial class DSocialPlayer
{
    [Wire] public readonly DSocialRelationPlayer Relation = new();
}

/// <summary>A mount of another player.</summary>
[DataRecord, ByValue]
public sealed partial class ClientHorseInfo
{
    [Wire] public int HorseID = -1;

    [ForScripts]
    public static ClientHorseInfo GetStaticHorseInfo() => ClientHorseInfo.GetIns();
}

/// <summary>All mounts of another player.</summary>
[DataRecord, ByValue]
public sealed partial class ClientHorseInfoList
{
    [Wire] public readonly CArrayEx<ClientHorseInfo> HorseList = new(5);
    [Wire] public readonly ClientHorseInfo HorseFoot = new();
    [Wire] public readonly ClientHorseInfo HorseHalo = new();
}
