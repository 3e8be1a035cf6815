namespace Game.Save;

/// <summary>
/// Plans for outfits that help without being worn. The player can keep several plans and use them in turn. Other parts of the class do
/// the same for talents and pets.
/// </summary>
public sealed partial class Plans(LocalSave save)
{
    public const int OutfitPlanCount = 5;

    /// <summary>How many slots each plan has. Those of the first plan follow PlayerSlot.OutfitPlan.</summary>
    private const int SlotsPerOutfitPlan = 3;

    private const int OutfitsPerSlot = 4;

    /// <summary>How many slots each plan has, one for each place. Those of the first plan follow PlayerSlot.PetPlan.</summary>
    private const int SlotsPerPetPlan = 10;

    /// <summary>The plan that the player uses, from 1; 0 before he has chosen one.</summary>
    public int OutfitPlan
    {
        get => Math.Max(0, save.CustomData[PlayerSlot.OutfitPlan]);
        set => Keep(PlayerSlot.OutfitPlan, value);
    }

    /// <summary>The plan that the player uses, from 1; 0 before he has chosen one.</summary>
    public int PetPlan
    {
        get => Math.Max(0, save.CustomData[PlayerSlot.PetPlan]);
        set => Keep(PlayerSlot.PetPlan, value);
    }

    /// <summary>The first and the last slot of a plan; two zeros when there is no such plan.</summary>
    public static int[] OutfitSlotRange(int index)
    {
        if (index is < 1 or > OutfitPlanCount)
            return [0, 0];
        var first = PlayerSlot.OutfitPlan + 1 + (index - 1) * SlotsPerOutfitPlan;
        return [first, first + SlotsPerOutfitPlan - 1];
    }

    /// <summary>The outfits of a plan by their places; 0 for an empty place.</summary>
    public List<int> OutfitsOf(int plan) => [.. OutfitSlotsOf(plan).SelectMany(slot => Unpack((uint)save.CustomData[slot]))];

    public void KeepOutfits(int plan, IEnumerable<int> outfits)
    {
        foreach (var (slot, ids) in OutfitSlotsOf(plan).Zip(outfits.Chunk(OutfitsPerSlot)))
            Keep(slot, Pack([.. ids]));
    }

    /// <summary>Packs up to four values below 256 into one number, the first in the lowest byte.</summary>
    public static int Pack(List<int> dataList)
    {
        var packed = 0;
        foreach (var (index, value) in dataList.Index())
            packed |= value << 8 * index;
        return packed;
    }

    public static List<int> Unpack(uint packed) => [(byte)packed, (byte)(packed >> 8), (byte)(packed >> 16), (byte)(packed >> 24)];

    /// <summary>The pets of a plan by their places; -1 for an empty place.</summary>
    public List<int> PetsOf(int plan) =>
        [.. Enumerable.Range(FirstPetSlotOf(plan), SlotsPerPetPlan)
            .Select(slot => save.CustomData[slot]).Select(static pet => pet > 0 ? pet : -1)];

    public void KeepPets(int plan, IEnumerable<int> pets)
    {
        foreach (var (slot, pet) in pets.Take(SlotsPerPetPlan).Index())
            Keep(FirstPetSlotOf(plan) + slot, pet);
    }

    private static IEnumerable<int> OutfitSlotsOf(int plan)
    {
        var first = OutfitSlotRange(plan)[0];
        return first > 0 ? Enumerable.Range(first, SlotsPerOutfitPlan) : [];
    }

    private void Keep(int slot, int value)
    {
        if (save.CustomData[slot] != value)
            save.base_lg.UpdateCustomData(slot, value, resetsDaily: false);
    }

    private static int FirstPetSlotOf(int plan) => PlayerSlot.PetPlan + 1 + (plan - 1) * SlotsPerPetPlan;
}
