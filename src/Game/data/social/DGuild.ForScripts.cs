namespace ClientLogic.Data;

public sealed partial class DGuild
{
    public ulong Leader
    {
        get => Officers[0];
        set => Officers[0] = value;
    }

    public ulong Manager0 { get => Officers[1]; set => Officers[1] = value; }

    public ulong Manager1 { get => Officers[2]; set => Officers[2] = value; }

    public ulong Manager2 { get => Officers[3]; set => Officers[3] = value; }

    public ulong Manager3 { get => Officers[4]; set => Officers[4] = value; }

    public ulong Manager4 { get => Officers[5]; set => Officers[5] = value; }

    public ulong Manager5 { get => Officers[6]; set => Officers[6] = value; }

    public ulong Manager6 { get => Officers[7]; set => Officers[7] = value; }

    public ulong Manager7 { get => Officers[8]; set => Officers[8] = value; }

    public ulong Manager8 { get => Officers[9]; set => Officers[9] = value; }

    public bool IsValid() => GuildID != -1;

    public void OnCreate(long guild_id, ushort banner, string name, ulong leader, GUILD_MEMBER member, uint now)
    {
        GuildID = guild_id;
        Banner = banner;
        GuildName.SetString(name);
        Leader = leader;
        CreateTime = now;
        MemberList.Add(member);
        OnAddMember();
    }

    public void OnAddMember() => MemberNum++;

    public void OnDelMember() => MemberNum--;

    public GUILD_MEMBER? GetMember(ulong guid) => GetMember(guid, out _);

    public GUILD_MEMBER? GetMember(ulong guid, out int index)
    {
        probe.CharGUID = guid;
        index = MemberList.Find(probe);
        return index < 0 ? null : MemberList[index];
    }

    public GUILD_BUILD_DATA GetBuildData(byte type) => BuildList[type];

    public int GetMaterialData(byte type) => MaterialList[type];

    public void AddBuildExp(byte type, int exp)
    {
        if (exp > 0)
            GetBuildData(type).Exp += exp;
    }

    public void ChangeBuildLevel(byte type, int new_level) => GetBuildData(type).Level = (ushort)new_level;

    /// <summary>The first building is the guild itself.</summary>
    public ushort GetGuildLevel() => GetBuildData((byte)GUILD_BUILD_TYPE.GUILD_BUILD_TYPE0).Level;

    /// <summary>Who holds a post: all ones when nobody does, or when it is none.</summary>
    public ulong GetOfficer(byte position)
    {
        var post = Post(position);
        return post >= 0 ? Officers[post] : ulong.MaxValue;
    }

    public void ClearOfficer(GUILD_MEMBER member) => Officers.GetBuf().AsSpan().Replace(member.CharGUID, ulong.MaxValue);

    /// <summary>The member leaves the old post and takes the one that the member's record names.</summary>
    public void UpdateOfficer(GUILD_MEMBER member)
    {
        ClearOfficer(member);
        Officers.Set(Post(member.Position), member.CharGUID);
    }

    // The ordinary member stands between the managers.
    private static int Post(byte position) => position switch
    {
        < (byte)GUILD_POSITION.GUILD_NORMAL => position,
        > (byte)GUILD_POSITION.GUILD_NORMAL and <= (byte)GUILD_POSITION.GUILD_MANAGE8 => position - 1,
        _ => -1,
    };
}
