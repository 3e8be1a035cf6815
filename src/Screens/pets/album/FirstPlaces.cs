namespace Screens.Pets;

/// <summary>The places of the line-up for pets that fight. The cards of pets use them to send a pet out.</summary>
internal static class FirstPlaces
{
    public static int Count => Save.FightingPetCount;

    public static int GetEmptyNum() => Save.PetCare.FreePlaces.Count();

    /// <summary>The place of each pet; -1 for none.</summary>
    public static Dictionary<int, int> GetCombatIDList() =>
        Tables.Character_Baby.GetAllBeans().ToDictionary(static row => row.BabyID, static row => SlotOf(row.BabyID));

    private static int SlotOf(int pet) =>
        Enumerable.Range(0, Count).FirstOrDefault(slot => Save.GetCombatBabyID(slot) == pet, -1);
}
