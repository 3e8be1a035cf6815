namespace Screens.Pets;

/// <summary>The places of those who fight, which cards of pets fill and leave.</summary>
internal static class FirstPlaces
{
    public static int Count => Save.FightingPets;

    /// <summary>Open places in which nobody stands.</summary>
    public static IEnumerable<int> Free =>
        Enumerable.Range(0, Count).Where(static slot => Save.RunData.BabyOpenFlag[slot] && Save.GetCombatBabyID(slot, false) < 1);

    public static int GetEmptyNum() => Free.Count();

    /// <summary>Where each pet stands; -1 for nowhere.</summary>
    public static Dictionary<int, int> GetCombatIDList() => Tables.Character_Baby.GetAllBeans().ToDictionary(static row => row.BabyID,
        static row => Enumerable.Range(0, Count).FirstOrDefault(slot => Save.GetCombatBabyID(slot, false) == row.BabyID, -1));
}
