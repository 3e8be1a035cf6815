namespace Game.Save;

/// <summary>Plans for the line-up of pets, which the player can keep and use in turn.</summary>
public sealed partial class Plans
{
    /// <summary>How many slots each plan has, one for each place. Those of the first plan follow PlayerSlot.PetPlan.</summary>
    private const int SlotsPerPetPlan = 10;

    /// <summary>The plan that the player uses, from 1; 0 before he has chosen one.</summary>
    public int PetPlan
    {
        get => Math.Max(0, save.CustomData[PlayerSlot.PetPlan]);
        set => Keep(PlayerSlot.PetPlan, value);
    }

    /// <summary>The pets of a plan by their places; -1 for an empty place.</summary>
    public List<int> PetsOf(int plan) =>
        [.. Enumerable.Range(FirstPetSlotOf(plan), SlotsPerPetPlan)
            .Select(slot => save.CustomData[slot]).Select(static pet => pet > 0 ? pet : -1)];

    public void KeepPets(int plan, IEnumerable<int> pets)
    {
        foreach (var (slot, pet) in pets.Take(SlotsPerPetPlan).Index())
            Keep(FirstPetSlotOf(plan) + slot, pet);
    }

    private static int FirstPetSlotOf(int plan) => PlayerSlot.PetPlan + 1 + (plan - 1) * SlotsPerPetPlan;
}
