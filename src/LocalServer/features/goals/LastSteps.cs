using ClientLogic.Data;
using Game.Save;
using TableTool;

namespace LocalServer;

/// <summary>
/// Some deeds come to an end: whoever has raised all his houses cannot raise another one. Others have not yet begun, or have to wait.
/// </summary>
internal static class LastSteps
{
    private static readonly Deed[] all = [Deed.Building, Deed.PlaceRaised, Deed.Talent, Deed.PetFed];

    /// <summary>What the player has done as often as anybody can. What asks for it once more counts as done.</summary>
    public static IEnumerable<Deed> Over(GameServer server, Character player) => all.Where(deed => IsOver(server, player, deed));

    public static bool IsOver(GameServer server, Character player, Deed deed) => deed switch
    {
        Deed.Building =>
            All(player.Buildings.List.AsSpan(), house => house.Level >= server.Rules.BuildList.GetBuildMaxLevel(house.BuildType)),
        Deed.PlaceRaised => AreRaised(server, player),
        Deed.Talent => server.Rules.Skill_slotout.GetAllBeans()
            .TrueForAll(row => player.Run.TalentData.FirstOrNull(talent => talent.GroupID == row.GroupID) is { } talent
                && talent.Point >= row.LevelLimit),
        Deed.PetFed => !player.Run.BabyList.IsEmpty()
            && All(player.Run.BabyList.AsSpan(), pet => pet.Level >= server.Rules.Character_Baby.GetBeanById(pet.BabyID)?.UpLevelMax),
        _ => false,
    };

    /// <summary>Whether the player can do it today.</summary>
    public static bool IsPossible(GameServer server, Character player, Deed deed) => deed switch
    {
        Deed.HeroRoad => !new HeroRoad(server.Rules, player.Run).IsOver,
        Deed.BasketWish => player.Run.GetMaxWeeks(Station.Story) >= server.Constant(Tuning.BasketJourney) - 1,
        Deed.PetFed => !player.Run.BabyList.IsEmpty() && !IsOver(server, player, deed),
        Deed.Building => !All(player.Buildings.List.AsSpan(), house => house.LevelUpTime == 0 && !Tribe.CanRise(server, player, house)),
        _ => !IsOver(server, player, deed),
    };

    /// <summary>A place rises as far as the best piece that the player has for it.</summary>
    private static bool AreRaised(GameServer server, Character player)
    {
        var worn = player.Equipment.EquipBoxInfo;
        var most = new int[Pieces.Places];
        foreach (var item in (DItem[])[.. worn.GetItemList(), .. player.Bag.GetItemList(), .. player.Bank.BankBox.GetItemList()])
            if (item.IsValid() && server.Rules.Equip_equip.GetBeanById((int)item.ItemID) is { IsEquipment: true } piece)
                most[piece.Position] = Math.Max(most[piece.Position], piece.MaxLevel);
        return most.Max() > 0 && most.Index().All(slot => worn.GetLevel(slot.Index) >= slot.Item);
    }

    private static bool All<T>(ReadOnlySpan<T> items, Predicate<T> isTrue)
    {
        foreach (var item in items)
            if (!isTrue(item))
                return false;
        return true;
    }
}
