namespace ClientLogic.Data;

public sealed partial class TeamData
{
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
