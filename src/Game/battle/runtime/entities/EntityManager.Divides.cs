namespace Game.Battle;

/// <summary>Monsters that split: how many of one group are still alive. Only the last of them leaves something behind.</summary>
public sealed partial class EntityManager
{
    private readonly Dictionary<string, DivideData> divideGroups = [];

    /// <summary>One member of a group.</summary>
    public record struct DivideTransfer(string divedeid, int charid, EntityType entitytype);

    /// <summary>A group, which is like its first member.</summary>
    public sealed partial class DivideData(DivideTransfer first)
    {
        public int count;
        public List<int>? goodlist;
    }

    public void AddDivide(string divideID, DivideTransfer member)
    {
        if (!divideGroups.TryGetValue(divideID, out var group))
            divideGroups[divideID] = group = new(member);
        group.count++;
    }

    public void RemoveDivide(string divideID)
    {
        if (divideGroups.TryGetValue(divideID, out var group))
            group.count--;
    }
}
