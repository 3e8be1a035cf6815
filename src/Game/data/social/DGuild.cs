using static ClientLogic.Data.GUILD_DEFINE;

namespace ClientLogic.Data;

/// <summary>A guild.</summary>
[DataRecord]
public sealed partial class DGuild
{
    [Wire] public long GuildID = -1;
    [Wire] public readonly CustomArrayByte GuildName = new(GUILD_NAME_SIZE + 1);
    [Wire] public ushort Banner;
    [Wire] public byte MemberNum;
    [Wire] public int TotalFighting;
    [Wire] public uint CreateTime;
    [Wire] public readonly CArray<ulong> Officers = new(10, ulong.MaxValue); // the leader, then the nine managers
    [Wire] public readonly FixedString<byte> Bulletin = new(GUILD_BULLETIN_SIZE + 1);
    [Wire] public readonly GUILD_RECRUIT_DATA RecruitData = new();
    [Wire] public readonly CustomArray<GUILD_MEMBER> MemberList = new(GUILD_MEMBER_NUM, typeof(int));
    [Wire] public readonly CustomArray<GUILD_APPLICANT> ApplicantList = new(GUILD_APPLICANT_NUM);
    [Wire] public readonly CArray<int> MaterialList = new((int)GUILD_MATERIAL_DEFINE.GUILD_MATERIAL_NUM, 0);
    [Wire] public readonly CustomArray<GUILD_BUILD_DATA> BuildList = new((int)GUILD_BUILD_TYPE.GUILD_BUILD_NUM);
    [Wire] public readonly CustomArray<PendRedPacketInfo> PendRedPacketList = new(GUILD_PEND_RED_PACKET_NUM, typeof(ushort));
    [Wire] public readonly CustomArray<RedPacketInfo> RedPacketList = new(GUILD_RED_PACKET_NUM, typeof(ushort));
    [Wire] public readonly DSubject Subject = new();

    private readonly GUILD_MEMBER probe = new();
}
