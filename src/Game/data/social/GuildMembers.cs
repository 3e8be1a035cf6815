namespace ClientLogic.Data;

/// <summary>The posts of a guild.</summary>
public enum GUILD_POSITION : byte
{
    GUILD_LEADER = 0,
    GUILD_MANAGE0 = 1,
    GUILD_MANAGE1 = 2,
    GUILD_MANAGE2 = 3,
    GUILD_NORMAL = 4,
    GUILD_MANAGE3 = 5,
    GUILD_MANAGER_BEGIN = GUILD_MANAGE3,
    GUILD_MANAGE4 = 6,
    GUILD_MANAGE5 = 7,
    GUILD_MANAGE6 = 8,
    GUILD_MANAGE7 = 9,
    GUILD_MANAGE8 = 10,
    GUILD_MANAGER_END = 11,
    GUILD_POSITION_NUM = 12,
    GUILD_INVALID = 255,
}

/// <summary>One member of a guild.</summary>
[DataRecord]
public sealed partial class GUILD_MEMBER
{
    [Wire, Key] public ulong CharGUID = ulong.MaxValue;
    [Wire] public byte Position = (byte)GUILD_POSITION.GUILD_NORMAL;
    [Wire] public uint JoinTime;
    [Wire] public uint LastLogoutTime;
    [Wire] public uint LoginTime;
    [Wire] public byte Role;
    [Wire] public byte Sex;
    [Wire] public byte Branch = byte.MaxValue;
    [Wire] public int TotalContribPoint;
    [Wire] public int DailyContribPoint;
    [Wire] public int WeekContribPoint;
    [Wire] public int ActivePoint;
    [Wire] public ushort GrabRedPacketCount;
    [Wire] public readonly CustomArrayByte CharName = new(101);
    [Wire] public uint SocketID = uint.MaxValue;
    [Wire] public uint SceneID = uint.MaxValue;
    [Wire] public ushort Level = 1;
    [Wire] public int Fighting;
}

/// <summary>A player who asks to join.</summary>
[DataRecord]
public sealed partial class GUILD_APPLICANT
{
    [Wire] public ulong CharGUID = ulong.MaxValue;
    [Wire] public uint ApplyTime;

    [ForScripts]
    public bool IsValid() => CharGUID != ulong.MaxValue;

    /// <summary>Whether both requests come from one player. <c>Equals</c> asks whether they are the same object.</summary>
    public static bool operator ==(GUILD_APPLICANT? a, GUILD_APPLICANT? b) => a?.CharGUID == b?.CharGUID;

    public static bool operator !=(GUILD_APPLICANT? a, GUILD_APPLICANT? b) => !(a == b);

    public override bool Equals(object? obj) => ReferenceEquals(this, obj);

    public override int GetHashCode() => System.Runtime.CompilerServices.RuntimeHelpers.GetHashCode(this);
}

/// <summary>How a member looks.</summary>
[DataRecord]
public sealed partial class GuildMemberData
{
    [Wire] public readonly EquipModelList EquipList = new();
    [Wire] public readonly ClientFashionInfoList FashionInfoList = new();
    [Wire] public int Fight;
}

/// <summary>What the guild asks of new members.</summary>
[DataRecord]
public sealed partial class GUILD_RECRUIT_DATA
{
    [Wire] public byte RecruitType = (byte)GUILD_RECRUIT_TYPE.GUILD_RECRUIT_TYPE1;
    [Wire] public ushort PlayerLevel;
    [Wire] public int PlayerFighting;
    [Wire] public readonly FixedString<byte> Bulletin = new(GUILD_DEFINE.GUILD_RECRUIT_BULLETIN_SIZE + 1);
}

/// <summary>One building of the guild, which has one of each type.</summary>
[DataRecord]
public sealed partial class GUILD_BUILD_DATA
{
    [Wire] public ushort Level = 1;
    [Wire] public int Exp;
}

/// <summary>The subject of the guild.</summary>
[DataRecord]
public sealed partial class DSubject
{
    [Wire] public uint Score;
    [Wire] public ushort Num;

    [ForScripts]
    public void OnReset() => CleanUp();
}

/// <summary>What the player has learnt in the guild.</summary>
[DataRecord]
public sealed partial class DBPlayerGuildBox
{
    [Wire] public readonly CustomArrayValue<ushort> PropLevelList = new(10);
}
