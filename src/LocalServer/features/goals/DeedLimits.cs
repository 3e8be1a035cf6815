using ClientLogic.Data;
using Game.Save;
using TableTool;

namespace LocalServer;

/// <summary>Tells which deeds a player can no longer do, since all is raised as far as it goes, and which are not possible today.</summary>
internal static class DeedLimits
{
    private static readonly Deed[] limitedDeeds = [Deed.Building, Deed.PlaceRaised, Deed.Talent, Deed.PetFed];

    /// <summary>The deeds that the player cannot do again, as nothing is left to raise. Quests that ask for them count as done.</summary>
    public static IEnumerable<Deed> FinishedDeeds(GameServer server, Character player) =>
        limitedDeeds.Where(deed => IsOver(server, player, deed));

    /// <summary>Whether the player can never do a deed again, because nothing is left to raise.</summary>
    public static bool IsOver(GameServer server, Character player, Deed deed) => deed switch
    {
        Deed.Building =>
            All(player.Buildings.List.AsSpan(), house => house.Level >= server.Rules.BuildList.GetBuildMaxLevel(house.BuildType)),
        Deed.PlaceRaised => AreAllPlacesRaised(server, player),
        Deed.Talent => server.Rules.Skill_slotout.GetAllBeans()
            .TrueForAll(row => player.Run.TalentData.FirstOrNull(talent => talent.GroupID == row.GroupID) is { } talent
                && talent.Point >= row.LevelLimit),
        Deed.PetFed => !player.Run.BabyList.IsEmpty()
            && All(player.Run.BabyList.AsSpan(), pet => pet.Level >= server.Rules.Character_Baby.GetBeanById(pet.BabyID)?.UpLevelMax),
        _ => false,
    };

    /// <summary>Whether the player can do a deed today.</summary>
    public static bool IsPossible(GameServer server, Character player, Deed deed) => deed switch
    {
        Deed.HeroRoad => !new HeroRoad(server.Rules, player.Run).IsOver,
        Deed.BasketWish => player.Run.GetMaxWeeks(Station.Story) >= server.Constant(Tuning.BasketJourney) - 1,
        Deed.PetFed => !player.Run.BabyList.IsEmpty() && !IsOver(server, player, deed),
        Deed.Building => CanBuildToday(server, player),
        Deed.Harvest => !All(player.Buildings.List.AsSpan(),
            house => server.Rules.BuildList.GetBuildDictByType(house.BuildType).GetValueOrDefault(house.Level) is not { RewardCycleTime: > 0 }),
        Deed.Gem => server.Rules.ItemCompound.GetAllBeans().Exists(recipe => CanMake(player, recipe)),
        Deed.Video => server.Rules.ViewVideo.GetAllBeans()
            .Exists(video => video.IsOpen == 1 && video.IsReached(player.Run.GetWeeksMaxInfo(Station.Story))),
        _ => !IsOver(server, player, deed),
    };

    /// <summary>Whether the player can raise a building today. One that is being raised counts as well.</summary>
    private static bool CanBuildToday(GameServer server, Character player)
    {
        foreach (var building in player.Buildings.List.AsSpan())
            if (building.LevelUpTime != 0 || Tribe.CanLevelUp(server, player, building))
                return true;
        return false;
    }

    /// <summary>Whether the player has what a gem or an ancient piece is made of, and a forge for it.</summary>
    private static bool CanMake(Character player, ItemCompound recipe) => recipe.MaterialID > 0
        && player.Bag.GetItemCount((uint)recipe.MaterialID) >= recipe.MaterialNum
        && player.Buildings.LevelOf(Building.Forge) >= recipe.LockBuildLv;

    /// <summary>Whether each place of equipment has the highest level that the player's best piece for it allows.</summary>
    private static bool AreAllPlacesRaised(GameServer server, Character player)
    {
        var worn = player.Equipment.EquipBoxInfo;
        var maxLevels = new int[Pieces.PlaceCount];
        foreach (var item in (DItem[])[.. worn.GetItemList(), .. player.Bag.GetItemList(), .. player.Bank.BankBox.GetItemList()])
            if (item.IsValid() && server.Rules.Equip_equip.GetBeanById((int)item.ItemID) is { IsEquipment: true } piece)
                maxLevels[piece.Position] = Math.Max(maxLevels[piece.Position], piece.MaxLevel);
        return maxLevels.Max() > 0 && maxLevels.Index().All(slot => worn.GetLevel(slot.Index) >= slot.Item);
    }

    private static bool All<T>(ReadOnlySpan<T> items, Predicate<T> isTrue)
    {
        foreach (var item in items)
            if (!isTrue(item))
                return false;
        return true;
    }
}
