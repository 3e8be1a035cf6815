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
        return HasNewsBesideMap() || HasNewHeroJourney()
            || save.Hunters.HasFreeHunt() || save.Hunters.ShouldCollect(forWindow: true) || save.Hunters.IsFull()
            || (village.Has(Building.Workshop) && save.Workshop.HasNews())
            || (village.Has(Building.MusicTemple) && save.Music.HasReward())
            || (village.Has(Building.Realm) && (save.RunData.IsSecretFreeTime() || HasRealmReward()))
            || (village.Has(Building.PetHouse) && save.PetCare.HasNews())
            || (village.Has(Building.TalentAltar) && village.CanRaiseTalent())
            || (village.Has(Building.Forge) && (save.Upgrades.CanCombineGems(gemKind: 0) || save.Furnaces.CanWork()))
            || (village.Has(Building.HeroTower) && HasHeroRoadReward())
            || save.RunData.BuildList.AsSpan().ToArray().Any(village.IsNextLevelDue);
    }
}
