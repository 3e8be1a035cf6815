namespace Game.Save;

/// <summary>
/// Outfits that help without being worn, in five plans that the player keeps; one plan is in use. So it is with talents and pets.
/// </summary>
public sealed partial class Plans(LocalSave save)
{
    public const int OutfitPlans = 5;

    private const int OutfitSlots = 3; // behind the plan in use, for each plan
    private const int OutfitsPerSlot = 4;

    /// <summary>The plan in use, from 1 on; 0 before there is one.</summary>
    public int OutfitPlan
    {
        get => Math.Max(0, save.CustomData[PlayerSlot.OutfitPlan]);
        set => Keep(PlayerSlot.OutfitPlan, value);
    }

    /// <summary>The first and the last slot of a plan; zeros for one that there is not.</summary>
    public static int[] SlotsOfOutfits(int index)
    {
        if (index is < 1 or > OutfitPlans)
            return [0, 0];
        var first = PlayerSlot.OutfitPlan + 1 + (index - 1) * OutfitSlots;
        return [first, first + OutfitSlots - 1];
    }

    /// <summary>The outfits of a plan by their places; 0 where there is none.</summary>
    public List<int> OutfitsOf(int plan) => [.. Slots(plan).SelectMany(slot => Unpack((uint)save.CustomData[slot]))];

    public void KeepOutfits(int plan, IEnumerable<int> outfits)
    {
        foreach (var (slot, ids) in Slots(plan).Zip(outfits.Chunk(OutfitsPerSlot)))
            Keep(slot, Pack([.. ids]));
    }

    private static IEnumerable<int> Slots(int plan) =>
        SlotsOfOutfits(plan) is [> 0 and var first, var last] ? Enumerable.Range(first, last - first + 1) : [];

    private void Keep(int slot, int value)
    {
        if (save.CustomData[slot] != value)
            save.base_lg.UpdateCustomData(slot, value, false);
    }

    /// <summary>Four small values as one number, the first in the lowest byte.</summary>
    public static int Pack(List<int> dataList)
    {
        var mask = 0;
        foreach (var (index, value) in dataList.Index())
            mask |= value << 8 * index;
        return mask;
    }

    public static List<int> Unpack(uint mask) => [(byte)mask, (byte)(mask >> 8), (byte)(mask >> 16), (byte)(mask >> 24)];
}
