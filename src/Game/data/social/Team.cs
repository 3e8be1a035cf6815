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

    public long GetRealHP() => (long)MaxHP * Math.Max(StoreNum, 0) + HP;

    public long GetRealMaxHP() => (long)Math.Max(MaxStoreNum, 0) * MaxHP + MaxHP;

    public float GetHPPct() => (float)(GetRealHP() / (double)GetRealMaxHP());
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

    public bool IsValid() => MemberID != ulong.MaxValue;

    public bool IsPlayerInfo() => IsValid() && CharLevel != ushort.MaxValue && CharRole != byte.MaxValue;

    public bool IsRobot() => MemberState[0];

    public bool IsOffline() => SceneID == uint.MaxValue;

    public ushort GetMapID() => (ushort)SceneID;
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

    /// <summary>Only the first places can lead or be asked for.</summary>
    private const int Places = 5;

    public ulong CaptainID => IsValid() ? MemberList[LeaderPos].MemberID : ulong.MaxValue;

    public bool IsValid() => TeamID != ulong.MaxValue;

    public int GetValidNum()
    {
        var num = 0;
        foreach (var member in MemberList.AsSpan())
            num += member.IsValid() ? 1 : 0;
        return num;
    }

    /// <summary>255 when the team has no such member.</summary>
    public byte FindMemberPos(ulong char_guid)
    {
        for (var i = 0; i < MemberList.GetSize() && char_guid != ulong.MaxValue; i++)
            if (MemberList[i].MemberID == char_guid)
                return (byte)i;
        return byte.MaxValue;
    }

    public MemberInfo? FindMemberInfo(ulong char_guid)
    {
        var pos = FindMemberPos(char_guid);
        return pos == byte.MaxValue ? null : MemberList[pos];
    }

    public MemberInfo? FindMemberInfo(uint obj_id)
    {
        foreach (var member in MemberList.AsSpan())
            if (obj_id != uint.MaxValue && member.ObjID == obj_id)
                return member;
        return null;
    }

    public MemberInfo? GetMemberInfo(byte index) => index < Places ? MemberList[index] : null;

    public MemberInfo? GetLeader() => GetMemberInfo(LeaderPos);

    public ulong GetLeaderGUID() => LeaderPos < MemberList.GetSize() ? MemberList[LeaderPos].MemberID : ulong.MaxValue;

    public CustomArray<MemberInfo> GetMemberList() => MemberList;

    /// <summary>The place stays free.</summary>
    public bool DelMember(ulong char_guid)
    {
        var member = FindMemberInfo(char_guid);
        member?.CleanUp();
        return member is not null;
    }

    public bool IsLeader(ulong char_guid) => GetLeader()?.MemberID == char_guid;
}

/// <summary>A notice that a team looks for members.</summary>
[DataRecord]
public sealed partial class RecruitInfo
{
    [Wire] public readonly CustomBitArray State = new(3);
    [Wire] public readonly RecruitOwner OwnerInfo = new();
    [Wire] public readonly RecruitAttrib Attrib = new();

    public bool IsValid() => OwnerInfo.IsValid();
}

/// <summary>Who looks for members.</summary>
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

    public bool IsValid() => TeamID != ulong.MaxValue;
}

/// <summary>Who may join.</summary>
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
