using System.Numerics;

namespace Game.Battle;

public sealed partial class EntityManager
{
    /// <summary>True when all of the group are dead, and then the group is forgotten.</summary>
    public bool GetDivideDead(string divideID, out List<int>? goodlist, out EntityType entitytype)
    {
        goodlist = null;
        entitytype = EntityType.Invalid;
        if (!divideGroups.TryGetValue(divideID, out var group))
            return true;
        if (group.count > 0)
            return false;
        goodlist = group.goodlist;
        entitytype = group.entitytype;
        return divideGroups.Remove(divideID);
    }

    /// <summary>A new list of all around a place.</summary>
    public List<EntityBase> GetRoundEntities(Vector3 pos, float range, bool includesSelf = false)
    {
        var list = new List<EntityBase>();
        FindRoundEntities(list, pos, range);
        return list;
    }

    public int GetEntityCount() => m_EntityList.Count;

    public List<EntityPartBodyBase> GetSelfPartBodys(EntityBase owner) => m_PartBodyList.FindAll(body => body.GetParent() == owner);
}
