namespace ClientLogic.Data;

public sealed partial class DFriendData
{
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
