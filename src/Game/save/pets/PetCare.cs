using ClientLogic.Data;

namespace Game.Save;

/// <summary>What the player can do for his pets now, with what he has, and what he can claim in their house.</summary>
public sealed partial class PetCare(LocalSave save)
{
    private const int BondHouseLevelRow = 10090; // a row of Config_config: the level that the pet house needs for bonds

    /// <summary>The pets that fight, each shown as the item that has unlocked it.</summary>
    public List<LocalSave.EquipOne> FightingPetItems =>
    [
        .. from slot in Enumerable.Range(0, save.FightingPetCount)
           let pet = LocalModelManager.Instance.Character_Baby.GetBeanById(save.GetCombatBabyID(slot, isOther: false))
           where pet is not null
           select new LocalSave.EquipOne { EquipID = pet.UnlockCostItemID },
    ];

    /// <summary>The pets that the player can unlock now.</summary>
    public List<int> Unlockable() =>
        [.. LocalModelManager.Instance.Character_Baby.GetAllBeans().Where(CanUnlock).Select(static row => row.BabyID)];

    /// <summary>The pet that an item calls to the player, if it has not come yet.</summary>
    public Character_Baby? CalledBy(int itemID) =>
        LocalModelManager.Instance.Character_Baby.GetAllBeans().Find(row => row.UnlockCostItemID == itemID && FindPet(row.BabyID) is null);

    public bool CanUnlock(Character_Baby row) => FindPet(row.BabyID) is null
        && save.CurrencyData[Currency.Gold] >= row.UnlockCostMoney && save.GetLevel() >= row.UnlockLv
        && (save.GetPropByID(row.UnlockCostItemID)?.Count ?? 0) >= row.UnlockCostItemNum;

    /// <summary>Open places beside the hero at which no pet stands.</summary>
    public IEnumerable<int> FreePlaces =>
        Enumerable.Range(0, save.FightingPetCount).Where(slot => save.RunData.BabyOpenFlag[slot] && save.GetCombatBabyID(slot) < 1);

    /// <summary>Whether the player can open a place of the line-up now.</summary>
    public bool CanOpenPlace(PlaceToOpen place) => !save.RunData.BabyOpenFlag[place.ID]
        && save.GetBuildData(Building.PetHouse).Level >= place.LockBuildLv && place.MatCondSET.Costs().TrueForAll(save.IsCovered);

    public bool CanTakeAnyAlong() => LocalModelManager.Instance.Character_Baby.GetAllBeans().Exists(CanTakeAlong);

    /// <summary>Whether a pet stays at home though there is a place for it in the line-up, or the player can open one.</summary>
    private bool CanTakeAlong(Character_Baby row) =>
        FindPet(row.BabyID) is not null && !save.GetCombatBabyList().Contains(row.BabyID)
            && LocalModelManager.Instance.BabySlot.GetAllBeans().Exists(place => IsFree(place) || CanOpenPlace(place));

    private bool IsFree(PlaceToOpen place) => save.RunData.BabyOpenFlag[place.ID] && save.GetCombatBabyID(place.ID) < 1;

    /// <summary>The pets that could be fed to their next level.</summary>
    public List<int> FeedablePets() =>
        [.. LocalModelManager.Instance.Character_Baby.GetAllBeans().Where(CanFeed).Select(static row => row.BabyID)];

    public bool CanFeed(Character_Baby row)
    {
        var pet = FindPet(row.BabyID);
        if (pet is null || pet.Level >= row.UpLevelMax)
            return false;
        var price = LocalModelManager.Instance.Equip_Upgrade.GetBeanById(pet.Level);
        return price is not null && price.BabyUpLevelCoins.All(coin => save.CurrencyData[coin.Key] >= coin.Value);
    }

    /// <summary>Always empty: pets learn from the gods, not in their house.</summary>
    public List<int> TeachablePets() => [];

    public bool CanTeach(Character_Baby row) => false;

    /// <summary>Whether a pet's talent must be woken before the pet can learn more, even if the player cannot pay for that.</summary>
    public bool NeedsTalent(int babyID, bool isOtherPlayer)
    {
        if (FindPet(babyID, isOtherPlayer) is not { } pet || RowOf(pet) is not { } row)
            return false;
        return pet.Star < row.TalentMaxLevel && PetRules.DueTalentAbility(pet, row) <= row.TalentMaxLevel;
    }

    public bool CanWakeTalent(int babyID, bool isOtherPlayer)
    {
        if (FindPet(babyID, isOtherPlayer) is not { } pet || RowOf(pet) is not { } row)
            return false;
        return PetRules.DueTalentAbility(pet, row) is not null && save.Missing(PetRules.TalentCost(pet, row)).Count == 0;
    }

    public bool CanWakeSecondTalent(int babyID, bool isOtherPlayer)
    {
        if (FindPet(babyID, isOtherPlayer) is not { } pet || RowOf(pet) is not { } row)
            return false;
        return PetRules.MayWakeSecondTalent(pet, row) && save.Missing(PetRules.SecondTalentCost(row)).Count == 0;
    }

    public bool CanAwake(int babyID, bool isOtherPlayer)
    {
        if (LocalSave.GameConfigValue(Tuning.HasPetAwakening) != 1)
            return false;
        if (FindPet(babyID, isOtherPlayer) is not { } pet || RowOf(pet) is not { } row)
            return false;
        if (LocalModelManager.Instance.Character_BabyWake.GetBeanById(row.WakeID) is not { } wake)
            return false;
        var houseLevel = save.GetBuildData(Building.PetHouse).Level;
        if (!PetRules.MayAwake(pet, wake, houseLevel) || PetRules.NextWake(pet, wake) is not { } step)
            return false;
        return houseLevel >= step.HouseLevel && save.Missing(step.Costs).Count == 0;
    }

    public bool CanWakeAnyTalent() =>
        IsAnyPet(petID => CanWakeTalent(petID, isOtherPlayer: false) || CanWakeSecondTalent(petID, isOtherPlayer: false));

    public bool CanAwakeAny() => IsAnyPet(petID => CanAwake(petID, isOtherPlayer: false));

    /// <summary>Whether anything waits in the pet house.</summary>
    public bool HasNews() => HasPetNews() || CanUnlockSoulSkill();

    /// <summary>Whether something can be done for a pet, or claimed for one.</summary>
    public bool HasPetNews() => CanWakeAnyTalent() || CanAwakeAny() || (AreBondsOpen() && CanClaimBond(petID: -1))
        || Unlockable().Count > 0 || FeedablePets().Count > 0 || TeachablePets().Count > 0;

    public bool AreBondsOpen()
    {
        var level = LocalSave.GameConfigValue(BondHouseLevelRow);
        return level >= 0 && save.GetBuildData(Building.PetHouse) is { BuildType: Building.PetHouse } house && house.Level >= level;
    }

    /// <summary>Whether a bond can be claimed.</summary>
    /// <param name="petID">Asks only for bonds of this pet; -1 for all.</param>
    public bool CanClaimBond(int petID) => save.Souls.CanClaimBond(petID);

    /// <summary>Whether the player can unlock a soul skill that he does not have yet.</summary>
    public bool CanUnlockSoulSkill() => AreBondsOpen() && LocalModelManager.Instance.BabySoul.GetAllBeans()
        .Exists(soul => soul.IsOpen && save.Souls.FindSoul(soul.ID) is null && CanUnlock(soul));

    /// <summary>Whether the conditions of a soul skill are met, and its price can be paid.</summary>
    public bool CanUnlock(BabySoul soul) => save.Souls.CanOpen(soul) && save.Missing(soul.LockConsumeSet.Costs()).Count == 0;

    public int LessonChanceBonus() => save.Souls.HomeBonusOf(PetSouls.SurerLessons);

    public int FreeDreamsLeft() => FreeUsesLeft(PetSouls.FreeDreams, save.RunData.BabyData.BabySecretTimes);

    public int FreeMythRecastsLeft() => FreeUsesLeft(PetSouls.FreeMythRecasts, save.RunData.BabyData.BabyEquipMythTimes);

    public int FreeSuitRecastsLeft() => FreeUsesLeft(PetSouls.FreeSuitRecasts, save.RunData.BabyData.BabyEquipSuitTimes);

    /// <summary>Whether the pets' basket is open to the player's journey.</summary>
    public bool IsBasketOpen() => save.Progress.HasReachedJourney(Tuning.BasketJourney);

    /// <summary>How many draws from the pets' basket the player has, with the free one.</summary>
    public int DrawCount() => IsBasketOpen() ? save.CurrencyData[Currency.PetDraws] + (HasFreeDraw() ? 1 : 0) : 0;

    public bool HasFreeDraw() => SecondsToFreeDraw() == 0;

    /// <summary>Seconds until the next free draw from the pets' basket; -1 when there are none.</summary>
    public int SecondsToFreeDraw()
    {
        var minutes = LocalModelManager.Instance.LotteryBabyBox.GetBeanById(1)?.Time ?? 0;
        if (minutes <= 0)
            return -1;
        return (int)Math.Max(0, save.RunData.LotteryType3FreeTime + 60L * minutes - (long)TimeAPI.GetTime());
    }

    /// <summary>A pet of the player's; null for one that he does not have.</summary>
    private DPlayerBabyInfo? FindPet(int id, bool isOther = false)
    {
        var pet = save.GetBabyInfo(id, isOther, isCombat: false);
        return id > 0 && pet.BabyID == id ? pet : null;
    }

    private static Character_Baby? RowOf(DPlayerBabyInfo pet) => LocalModelManager.Instance.Character_Baby.GetBeanById(pet.BabyID);

    private bool IsAnyPet(Func<int, bool> isDue)
    {
        foreach (var pet in save.GetBabyList(isOther: false))
            if (pet.BabyID > 0 && isDue(pet.BabyID))
                return true;
        return false;
    }

    private int FreeUsesLeft(int soulID, int used) => Math.Max(0, save.Souls.HomeBonusOf(soulID) - used);
}
