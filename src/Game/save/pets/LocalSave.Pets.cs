using ClientLogic.Data;

namespace Game.Save;

/// <summary>The player's pets, or those of another player who is looked at.</summary>
public sealed partial class LocalSave
{
    /// <summary>Set while the window of one pet is open, so that effects for the pet play there.</summary>
    public bool BabyInfoIsShow { get; set; }

    /// <summary>How many places of the line-up are for pets that fight. Pets in the places after them only help.</summary>
    public int FightingPetCount => GameConfigValue(Tuning.FightingPets);

    /// <summary>The rules of bonds and soul skills for this player.</summary>
    public PetSouls Souls => new(LocalModelManager.Instance, RunData.BabyData);

    public ReadOnlySpan<DPlayerBabyInfo> GetBabyList(bool isOther) => RunDataOf(isOther).BabyList.AsSpan();

    /// <summary>The pets of the line-up, by their place.</summary>
    public List<int> GetCombatBabyList(bool isOther = false) => [.. RunDataOf(isOther).BabyCombatList.AsSpan()];

    /// <summary>The pet in a place of the line-up; -1 for an empty place.</summary>
    public int GetCombatBabyID(int slot, bool isOther = false) =>
        (uint)slot < (uint)RunDataOf(isOther).BabyCombatList.GetSize() ? RunDataOf(isOther).BabyCombatList[slot] : -1;

    /// <summary>A pet of the player; an empty record when he does not have it.</summary>
    /// <param name="isOther">Whether the other player is meant, who is looked at.</param>
    /// <param name="isCombat">Whether only pets of the line-up count.</param>
    public DPlayerBabyInfo GetBabyInfo(int babyID, bool isOther = false, bool isCombat = false)
    {
        if (!isCombat || RunDataOf(isOther).BabyCombatList.AsSpan().Contains(babyID))
            foreach (var pet in GetBabyList(isOther))
                if (pet.BabyID == babyID)
                    return pet;
        return new();
    }

    internal DPlayerGameRunData RunDataOf(bool isOther) => isOther ? OtherPlayer.RunData : RunData;
}
