namespace Game.Save;

/// <summary>Outfits that help without being worn, in five plans that the player keeps; one plan is in use.</summary>
public sealed partial class LocalSave
{
    public const int OutfitPlans = 5;

    private const int IdsInOne = 4; // outfits in a slot; behind the plan in use lie three for each plan

    /// <summary>The plan in use, from 1 on; 0 before there is one.</summary>
    public int ActiveOutfitPlan
    {
        get => Math.Max(0, CustomData[PlayerSlot.OutfitPlan]);
        set => Keep(PlayerSlot.OutfitPlan, value);
    }

    /// <summary>The first and the last number of a plan; zeros for one that there is not.</summary>
    public static int[] GetPlanStartAndEnd(int Index) => Index is >= 1 and <= OutfitPlans ? [3 * Index + 276, 3 * Index + 278] : [0, 0];

    /// <summary>The outfits of a plan by their places; 0 where there is none.</summary>
    public List<int> GetOutfitPlan(int plan) => [.. Slots(plan).SelectMany(slot => GetPlanDataByMask((uint)CustomData[slot]))];

    public void SetOutfitPlan(int plan, IEnumerable<int> outfits)
    {
        foreach (var (slot, ids) in Slots(plan).Zip(outfits.Chunk(IdsInOne)))
            Keep(slot, SetPlanMaskByData([.. ids]));
    }

    private static IEnumerable<int> Slots(int plan) => GetPlanStartAndEnd(plan) is [> 0 and var first, var last] ? Enumerable.Range(first, last - first + 1) : [];

    private void Keep(int slot, int value)
    {
        if (CustomData[slot] != value)
            base_lg.UpdateCustomData(slot, value, false);
    }
}
