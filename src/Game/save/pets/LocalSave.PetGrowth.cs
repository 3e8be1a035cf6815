using ClientLogic.Data;

namespace Game.Save;

/// <summary>What a player's pets can do next, if he has what it costs.</summary>
public sealed partial class LocalSave
{
    private const int BondHouse = 10090;

    /// <summary>The pets that could come to the player now.</summary>
    public List<int> CanUnLockBabyList() => [.. LocalModelManager.Instance.Character_Baby.GetAllBeans().Where(BabyCanUnlock).Select(static row => row.BabyID)];

    public bool BabyCanUnlock(Character_Baby row) => FindPet(row.BabyID) is null && CurrencyData[Currency.Gold] >= row.UnlockCostMoney && GetLevel() >= row.UnlockLv
        && (GetPropByID(row.UnlockCostItemID)?.Count ?? 0) >= row.UnlockCostItemNum;

    /// <summary>The pets that could be fed to their next level.</summary>
    public List<int> IsBabyCanLevelUp() => [.. LocalModelManager.Instance.Character_Baby.GetAllBeans().Where(BabyCanLevelUp).Select(static row => row.BabyID)];

    public bool BabyCanLevelUp(Character_Baby row) => FindPet(row.BabyID) is { } pet && pet.Level < row.UpLevelMax
        && LocalModelManager.Instance.Equip_Upgrade.GetBeanById(pet.Level) is { } price && price.BabyUpLevelCoins.All(coin => CurrencyData[coin.Key] >= coin.Value);

    /// <summary>Pets learn by lessons, which the gods give.</summary>
    public List<int> IsBabyCanStarUp() => [];

    public bool BabyCanStarUp(Character_Baby row) => false;

    /// <summary>Whether a pet has to be helped before it learns on, whatever that costs.</summary>
    public bool IsBabyNeedTalentUp(int BabyID, bool IsOtherPlayer) =>
        FindPet(BabyID, IsOtherPlayer) is { } pet && RowOf(pet) is { } row && pet.Star < row.TalentMaxLevel && PetRules.TalentDue(pet, row) <= row.TalentMaxLevel;

    public bool BabyCanTalentUp1(int BabyID, bool IsOtherPlayer) =>
        FindPet(BabyID, IsOtherPlayer) is { } pet && RowOf(pet) is { } row && PetRules.TalentDue(pet, row) is not null && Missing(PetRules.TalentCost(pet, row)).Count == 0;

    public bool BabyCanTalentUp2(int BabyID, bool IsOtherPlayer) =>
        FindPet(BabyID, IsOtherPlayer) is { } pet && RowOf(pet) is { } row && PetRules.MayWakeSecond(pet, row) && Missing(PetRules.SecondCost(row)).Count == 0;

    public bool IsBabyCanWakeUp(int BabyID, bool IsOtherPlayer)
    {
        var house = GetBuildData(Building.PetHouse).Level;
        return GameConfigValue(Tuning.PetsAwake) == 1 && FindPet(BabyID, IsOtherPlayer) is { } pet && RowOf(pet) is { } row
            && LocalModelManager.Instance.Character_BabyWake.GetBeanById(row.WakeID) is { } wake && PetRules.MayAwake(pet, wake, house)
            && PetRules.NextWake(pet, wake) is { } step && house >= step.House && Missing(step.Costs).Count == 0;
    }

    public bool HaveBabyCanTalentUp() => Any(pet => BabyCanTalentUp1(pet, false) || BabyCanTalentUp2(pet, false));

    public bool HaveBabyWakeUp() => Any(pet => IsBabyCanWakeUp(pet, false));

    /// <summary>Whether anything waits in the pet house.</summary>
    public bool HavePetRed() => HaveBabyCanTalentUp() || HaveBabyWakeUp() || IsPetJiBanOpen() && IsPetJiBanHaveRed(-1) || IsHavePetHunJiRed()
        || CanUnLockBabyList().Count > 0 || IsBabyCanLevelUp().Count > 0 || IsBabyCanStarUp().Count > 0;

    /// <summary>A pet of the player's; null for one that he does not have.</summary>
    private DPlayerBabyInfo? FindPet(int id, bool isOther = false) => id > 0 && GetBabyInfo(id, isOther, false) is var pet && pet.BabyID == id ? pet : null;

    private static Character_Baby? RowOf(DPlayerBabyInfo pet) => LocalModelManager.Instance.Character_Baby.GetBeanById(pet.BabyID);

    private bool Any(Func<int, bool> isDue)
    {
        foreach (var pet in GetBabyList(false))
            if (pet.BabyID > 0 && isDue(pet.BabyID))
                return true;
        return false;
    }
}
