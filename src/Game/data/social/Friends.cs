namespace ClientLogic.Data;

/// <summary>Another player whom this one knows.</summary>
[DataRecord]
public sealed partial class DFriendRelation
{
    [Wire, Key] public ulong CharGUID = ulong.MaxValue;
    [Wire] public byte Role = byte.MaxValue;
    [Wire] public byte Sex;
    [Wire] public uint CreateTime = uint.MaxValue;
}

/// <summary>The friends of the player, those he has blocked, and those he hunts.</summary>
[DataRecord]
public sealed partial class DFriendData
{
    [Wire] public readonly CustomArray<DFriendRelation> FriendList = new(100);
    [Wire] public readonly CustomArray<DFriendRelation> BlackList = new(30);
    [Wire] public readonly CustomArray<DFriendRelation> KillList = new(32);

    public enum FRIEND_TYPE
    {
        FT_FRIEND,
        FT_BLACK,
    }

    private readonly DFriendRelation probe = new();

    public DFriendRelation FindFriendRelationRef(ulong guid) => FriendList.FindItem(Probe(guid));

    public DFriendRelation FindBloackRelationRef(ulong guid) => BlackList.FindItem(Probe(guid));

    public DFriendRelation FindKillRelationRef(ulong guid) => KillList.FindItem(Probe(guid));

    public bool DelFriendRelation(ulong guid) => Del(FriendList, guid);

    public bool DelBlockRelation(ulong guid) => Del(BlackList, guid);

    public bool DelKillRelation(ulong guid) => Del(KillList, guid);

    private bool Del(CustomArray<DFriendRelation> list, ulong guid)
    {
        var index = list.Find(Probe(guid));
        if (index < 0)
            return false;
        list.Remove(index);
        list.Shrink();
        return true;
    }

    private DFriendRelation Probe(ulong guid)
    {
        probe.CharGUID = guid;
        return probe;
    }
}
