using Game.Save;
using TableTool;

namespace LocalServer;

/// <summary>Some deeds come to an end: whoever has raised all his houses cannot raise another one. Others have not yet begun.</summary>
internal static class LastSteps
{
    private static readonly Deed[] all = [Deed.Building, Deed.PlaceRaised, Deed.Talent, Deed.PetFed];

    /// <summary>What the player has done as often as anybody can. What asks for it once more counts as done.</summary>
    public static IEnumerable<Deed> Over(GameServer server, Character player) => all.Where(deed => IsOver(server, player, deed));

    public static bool IsOver(GameServer server, Character player, Deed deed) => deed switch
    {
        Deed.Building => All(player.Buildings.List.AsSpan(), house => house.Level >= server.Rules.BuildList.GetBuildMaxLevel(house.BuildType)),
        Deed.PlaceRaised => Enumerable.Range(0, Pieces.Places).All(place => server.Rules.Equip_Upgrade.GetBeanById(player.Equipment.EquipBoxInfo.GetLevel(place) + 1) is null),
        Deed.Talent => server.Rules.Skill_slotout.GetAllBeans().TrueForAll(row => player.Run.TalentData.FirstOrNull(talent => talent.GroupID == row.GroupID) is { } talent && talent.Point >= row.LevelLimit),
        Deed.PetFed => !player.Run.BabyList.IsEmpty() && All(player.Run.BabyList.AsSpan(), pet => pet.Level >= server.Rules.Character_Baby.GetBeanById(pet.BabyID)?.UpLevelMax),
        _ => false,
    };

    /// <summary>Whether the player can do it today.</summary>
    public static bool IsPossible(GameServer server, Character player, Deed deed) => deed switch
    {
        Deed.HeroRoad => !new HeroRoad(server.Rules, player.Run).IsOver,
        Deed.BasketWish => player.Run.GetMaxWeeks(Station.Story) >= server.Constant(Tuning.BasketJourney) - 1,
        Deed.PetFed => !player.Run.BabyList.IsEmpty() && !IsOver(server, player, deed),
        _ => !IsOver(server, player, deed),
    };

    private static bool All<T>(ReadOnlySpan<T> things, Predicate<T> isTrue)
    {
        foreach (var thing in things)
            if (!isTrue(thing))
                return false;
        return true;
    }
}
