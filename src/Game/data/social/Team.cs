using ClientLogic.GameCommon;

namespace ClientLogic.Data;

/// <summary>The live values of a team member.</summary>
[DataRecord]
public sealed partial class MemberRealInfo
{
    [Wire] public int HP; // hit points of the current bar
    [Wire] public int MaxHP = 1; // hit points of one bar
    [Wire] public int StoreNum; // full bars held in store beyond the current one
    [Wire] public int MaxStoreNum; // bars in store at full health
    [Wire] public int Fighting; // combat power
    [Wire] public int VipLevel;
    [Wire] public readonly POS Pos = new(); // position in the scene
    [Wire] public byte EternalLevel;
}

/// <summary>One member of a team.</summary>
[DataRecord]
public sealed partial class MemberInfo
{
    [Wire] public ulong MemberID = ulong.MaxValue;
    [Wire] public uint SceneID = uint.MaxValue; // map in the low half; invalid while offline
    [Wire] public uint ObjID = uint.MaxValue;
    [Wire] public readonly CustomBitArray MemberState = new(2);
    [Wire] public ushort CharLevel = ushort.MaxValue;
    [Wire] public int PVPLevel;
    [Wire] public int PVPStar;
    [Wire] public byte CharRole = byte.MaxValue;
    [Wire] public byte CharSex = byte.MaxValue;
    [Wire] public readonly CustomArrayByte CharName = new(101);
    [Wire] public byte Branch = byte.MaxValue;
    [Wire] public readonly MemberRealInfo RealInfo = new();
    [Wire] public int Param = -1;
    [Wire] public ushort WorldID = ushort.MaxValue;
    [Wire] public readonly EquipModelList EquipList = new();
    [Wire] public readonly ClientFashionInfoList FashionInfoList = new();
}

/// <summary>A team of players.</summary>
[DataRecord]
public sealed partial class TeamData
{
    [Wire] public ulong TeamID = ulong.MaxValue;
    [Wire] public byte TeamType = byte.MaxValue;
    [Wire] public readonly TEAM_KEY TeamKey = new();
    [Wire] public uint CreateTime = uint.MaxValue;
    [Wire] public byte LeaderPos = byte.MaxValue;
    [Wire] public ushort MapID = ushort.MaxValue;
    [Wire] public readonly CustomArray<MemberInfo> MemberList = new(20);
    [Wire] public byte MaxMemberNum;
    [Wire] public byte IsCrossTeam;
}

/// <summary>A notice that a team looks for members.</summary>
[DataRecord]
public sealed partial class RecruitInfo
{
    [Wire] public readonly CustomBitArray State = new(3);
    [Wire] public readonly RecruitOwner OwnerInfo = new();
    [Wire] public readonly RecruitAttrib Attrib = new();

    [ForScripts]
    public bool IsValid() => OwnerInfo.IsValid();
}

/// <summary>The player who looks for members.</summary>
[DataRecord]
public sealed partial class RecruitOwner
{
    [Wire] public ulong LeaderID = ulong.MaxValue;
    [Wire] public ulong TeamID = ulong.MaxValue;
    [Wire] public readonly CustomArrayByte UserName = new(101);
    [Wire] public ushort Level = 1;
    [Wire] public byte Role = byte.MaxValue;
    [Wire] public byte Sex = byte.MaxValue;
    [Wire] public ushort MapID = ushort.MaxValue;

    [ForScripts]
    public bool IsValid() => TeamID != ulong.MaxValue;
}

/// <summary>What a player needs to join.</summary>
[DataRecord]
public sealed partial class RecruitAttrib
{
    [Wire] public readonly TEAM_KEY TeamKey = new();
    [Wire] public ushort MinLevel = 1;
    [Wire] public ushort MaxLevel = 200;
    [Wire] public int MinFight;
    [Wire] public int MaxFight = 100000;
    [Wire] public readonly CustomBitArray ExcludeRole = new(3);
    [Wire] public byte Aim = byte.MaxValue;
    [Wire] public readonly CustomArrayByte Enounce = new(31);
    [Wire] public byte EternalLevel;
}
