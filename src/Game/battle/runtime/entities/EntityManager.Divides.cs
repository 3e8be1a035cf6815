namespace Game.Battle;

/// <summary>Monsters that split: how many of one group are still alive. Only the last of them leaves something behind.</summary>
public sealed partial class EntityManager
{
    private readonly Dictionary<string, DivideData> mDivideList = [];

    /// <summary>One member of a group.</summary>
    public record struct DivideTransfer(string divedeid, int charid, EntityType entitytype);

    /// <summary>A group, which is like its first member.</summary>
    public sealed class DivideData(DivideTransfer first)
    {
        public string DivideID => first.divedeid;

        public int charid => first.charid;

        public EntityType entitytype => first.entitytype;

        public int count;
        public List<int>? goodlist;
    }

    public void AddDivide(string divideid, DivideTransfer member)
    {
        if (!mDivideList.TryGetValue(divideid, out var group))
            mDivideList[divideid] = group = new(member);
        group.count++;
    }

    public void RemoveDivide(string divideid)
    {
        if (mDivideList.TryGetValue(divideid, out var group))
            group.count--;
    }

    /// <summary>True when all of the group are dead, and then the group is forgotten.</summary>
    public bool GetDivideDead(string divideid, out List<int>? goodlist, out EntityType entitytype)
    {
        (goodlist, entitytype) = (null, EntityType.Invalid);
        if (!mDivideList.TryGetValue(divideid, out var group))
            return true;
        if (group.count > 0)
            return false;
        (goodlist, entitytype) = (group.goodlist, group.entitytype);
        return mDivideList.Remove(divideid);
    }
}
