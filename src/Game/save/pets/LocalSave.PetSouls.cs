namespace Game.Save;

/// <summary>Bonds and soul skills, and the basket that pets come in.</summary>
public sealed partial class LocalSave
{
    private const int VaultJourney = 10038;

    /// <summary>The rules of bonds and soul skills for this player.</summary>
    public PetSouls Souls => new(LocalModelManager.Instance, RunData.BabyData);

    public bool IsPetJiBanOpen() => GameConfigValue(BondHouse) is >= 0 and var level && GetBuildData(Building.PetHouse) is { BuildType: Building.PetHouse } house && house.Level >= level;

    /// <summary>Whether a bond can be claimed.</summary>
    /// <param name="pet">One that belongs to it; -1 for any.</param>
    public bool IsPetJiBanHaveRed(int pet) => Souls.HasClaim(pet);

    /// <summary>Whether a soul skill can be unlocked.</summary>
    public bool IsHavePetHunJiRed() => IsPetJiBanOpen() && Souls is var souls
        && LocalModelManager.Instance.BabySoul.GetAllBeans().Exists(soul => soul.IsOpen && souls.Find(soul.ID) is null && souls.CanOpen(soul));

    public int GetBabySoul_TalentUpChance() => Souls.UseOf(PetSouls.SurerLessons);

    public int GetBabySoul_GodsPlaceFree() => Left(PetSouls.FreeDreams, RunData.BabyData.BabySecretTimes);

    public int GetBabySoul_MythEquipForge() => Left(PetSouls.FreeMythRecasts, RunData.BabyData.BabyEquipMythTimes);

    public int GetBabySoul_SuitEquipForge() => Left(PetSouls.FreeSuitRecasts, RunData.BabyData.BabyEquipSuitTimes);

    /// <summary>Whether the pets' basket is open to the player's journey.</summary>
    public bool IsChongWuBaoKuShow() => GameConfigValue(VaultJourney) is >= 0 and var journey && RunData.GetMaxWeeks(0) >= journey - 1;

    /// <summary>Draws from the basket that the player has.</summary>
    public int GetBabyWishCount() => IsChongWuBaoKuShow() ? CurrencyData[Currency.PetDraws] + (IsHaveBabyBoxFree() ? 1 : 0) : 0;

    public bool IsHaveBabyBoxFree() => BabyBoxFreeLeftTime() == 0;

    /// <summary>Seconds until the basket opens for nothing; -1 when it never does.</summary>
    public int BabyBoxFreeLeftTime() => LocalModelManager.Instance.LotteryBabyBox.GetBeanById(1) is { Time: > 0 and var pause }
        ? (int)Math.Max(0, RunData.LotteryType3FreeTime + 60L * pause - (long)TimeAPI.GetTime()) : -1;

    private int Left(int soul, int used) => Math.Max(0, Souls.UseOf(soul) - used);
}
