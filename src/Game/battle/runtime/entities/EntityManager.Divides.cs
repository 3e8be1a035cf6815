namespace Game.Battle;

/// <summary>Counts how many monsters are alive in each group that has come from one monster.</summary>
public sealed partial class EntityManager
{
    private readonly Dictionary<string, DivideData> divideGroups = [];

    /// <summary>A monster that joins a group.</summary>
    public record struct DivideTransfer(string divedeid, int charid, EntityType entitytype);

    /// <summary>A group of monsters that have come from one. Its kind is that of the first member.</summary>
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
