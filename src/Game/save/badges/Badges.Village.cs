using ClientLogic.Data;

namespace Game.Save;

/// <summary>What waits for the player in the buildings of the tribe.</summary>
public sealed partial class Badges
{
    /// <summary>Whether the player has earned a reward of the gods' realm that he has not taken.</summary>
    public bool HasRealmReward()
    {
        for (var reward = 0; reward <= byte.MaxValue; reward++)
            if (save.RunData.SkillCanGodsRewardList[reward] && !save.RunData.SkillGodsRewardList[reward])
                return true;
        return false;
    }

    /// <summary>Whether anything on the page of the tribe waits for the player.</summary>
    public bool HasVillageNews()
    {
        var village = save.Village;
        return HasVillageGift()
            || HasKiteBargain() || HasDrumBargain() || HasGifts() || save.Packs.HasNews()
            || HasSeason() || HasDefence() || HasNewHeroJourney()
            || (village.Has(Building.Realm) && save.RunData.IsSecretFreeTime())
            || (village.Has(Building.Forge) && (save.Upgrades.CanCombineGems(gemKind: 0) || save.Furnaces.CanWork()))
            || (village.Has(Building.Workshop) && save.Workshop.HasNews())
            || (village.Has(Building.PetHouse) && save.PetCare.HasNews());
    }

    /// <summary>Whether anything on the page of the tribe can be taken or built.</summary>
    public bool HasVillageGift()
    {
        var village = save.Village;
        return HasGiftBesideMap()
            || save.Hunters.HasFreeHunt() || save.Hunters.ShouldCollect(forWindow: true) || save.Hunters.IsFull()
            || (village.Has(Building.MusicTemple) && save.Music.HasReward())
            || (village.Has(Building.Realm) && HasRealmReward())
            || (village.Has(Building.HeroTower) && HasHeroRoadReward())
            || (village.Has(Building.Workshop) && save.Workshop.HasHandbookGift())
            || (village.Has(Building.PetHouse) && save.PetCare.HasGift())
            || (village.Has(Building.TalentAltar) && village.CanRaiseTalent())
            || village.HasFreeSite() || save.RunData.BuildList.AsSpan().ToArray().Any(village.IsNextLevelDue);
    }
}
