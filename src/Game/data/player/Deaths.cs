using ClientLogic.GameCommon;

namespace ClientLogic.Data;

/// <summary>How the player died, and how often he may still come back.</summary>
[DataRecord]
public sealed partial class DPlayerDieInfo
{
    [Wire] public uint ReliveTime;
    [Wire] public uint LastDieTime;
    [Wire] public uint ReliveCDTime;
    [Wire] public byte LocalReliveCount;
    [Wire] public uint LocalTimeout;
    [Wire] public byte VipLocalReliveCount;
    [Wire] public long Attacker = -1;
    [Wire] public byte RoleType = byte.MaxValue;
    [Wire] public byte Param = byte.MaxValue;
}

/// <summary>A place to go to.</summary>
[DataRecord]
public sealed partial class GotoInfo
{
    [Wire] public ushort TypeID = ushort.MaxValue;
    [Wire] public float Dir;
    [Wire] public readonly POS Pos = new();
}

/// <summary>The fighter that rides a monster.</summary>
[DataRecord]
public sealed partial class VehicleData
{
    [Wire] public uint UseObjID = uint.MaxValue;

    [ForScripts]
    public bool IsValid() => UseObjID != uint.MaxValue;
}

/// <summary>A kill, as the honour records tell it.</summary>
[DataRecord]
public sealed partial class KillHonorRecordInfo
{
    [Wire] public uint CreateTime = uint.MaxValue;
    [Wire] public ulong KillerGUID = ulong.MaxValue;
    [Wire] public ulong TarGUID = ulong.MaxValue;

    [ForScripts]
    public bool IsValid() => KillerGUID != ulong.MaxValue && TarGUID != ulong.MaxValue;

    [ForScripts]
    public uint GetSize() => GetPacketSize();
}

/// <summary>A duel and what it did to the ranks.</summary>
[DataRecord]
public sealed partial class Carnival1v1RecordInfo
{
    [Wire] public uint CreateTime = uint.MaxValue; // when the duel was fought
    [Wire] public byte IsWin; // 1 when the challenger won
    [Wire] public ulong SrcGUID = ulong.MaxValue;
    [Wire] public ulong TarGUID = ulong.MaxValue; // the challenged character
    [Wire] public ushort SrcRank = ushort.MaxValue; // the challenger's rank after the duel
    [Wire] public ushort OldSrcRank = ushort.MaxValue; // the challenger's rank before the duel
    [Wire] public ushort TarRank = ushort.MaxValue; // the challenged character's rank

    [ForScripts]
    public bool IsValid() => SrcGUID != ulong.MaxValue && TarGUID != ulong.MaxValue;

    [ForScripts]
    public uint GetSize() => GetPacketSize();
}
