namespace Game.Save;

/// <summary>Line-ups of pets, in plans that the player keeps. The one in use is what the server knows.</summary>
public sealed partial class Plans
{
    private const int PetSlots = 10; // slots behind the plan in use, for each plan

    /// <summary>The plan in use, from 1 on; 0 before there is one.</summary>
    public int PetPlan
    {
        get => Math.Max(0, save.CustomData[PlayerSlot.PetPlan]);
        set => Keep(PlayerSlot.PetPlan, value);
    }

    /// <summary>The pets of a plan by their places; -1 where there is none.</summary>
    public List<int> PetsOf(int plan) =>
        [.. Enumerable.Range(FirstOf(plan), PetSlots).Select(slot => save.CustomData[slot] > 0 ? save.CustomData[slot] : -1)];

    public void KeepPets(int plan, IEnumerable<int> pets)
    {
        foreach (var (slot, pet) in pets.Take(PetSlots).Index())
            Keep(FirstOf(plan) + slot, pet);
    }

    private static int FirstOf(int plan) => PlayerSlot.PetPlan + 1 + (plan - 1) * PetSlots;
}
