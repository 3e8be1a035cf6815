using Screens.Shared;

namespace Screens.Pets;

/// <summary>Lists the player's pets, those whose footprints he has found, and an egg that stands for all others.</summary>
public sealed partial class TribeBabyNewCtrl
{
    private const int EggId = -1000; // in place of a pet's number

    [View] private SceneObject PetItemTran = null!;

    private CopiedCells<PetItemOne>? cells;
    private int chosenPetID = -1;

    /// <summary>The ids of all pets: first the player's own, then those whose footprints he has.</summary>
    public List<int> GetPetItemSort()
    {
        var rows = Tables.Character_Baby.GetAllBeans()
            .OrderBy(static row => Save.GetBabyInfo(row.BabyID).BabyID != row.BabyID)
            .ThenBy(static row => !GetPetItemCanShow(row.BabyID))
            .ThenBy(static row => row.Sort);
        return [.. rows.Select(static row => row.BabyID)];
    }

    /// <summary>Whether the player has a pet, or footprints of it.</summary>
    public static bool GetPetItemCanShow(int petID)
    {
        if (Save.GetBabyInfo(petID).BabyID == petID)
            return true;
        return Tables.Character_Baby.GetBeanById(petID) is { } row && Save.GetPropByID(row.UnlockCostItemID) is { Count: > 0 };
    }

    public void InitBabyList()
    {
        if (cells is null || !bOpened)
            return;
        List<int> shownPets = [.. GetPetItemSort().Where(GetPetItemCanShow)];
        if (chosenPetID == -1)
            chosenPetID = FirstShownPet(shownPets);
        cells.Show([.. shownPets, EggId], (cell, pet) =>
        {
            cell.SceneObject.Name = $"Pet{pet}";
            if (pet == EggId)
                cell.InitPetEgg(pet);
            else
                cell.InitData(pet, Save.GetBabyInfo(pet), mayShowBadge: true);
            cell.InitSlotInfo(plannedPets.IndexOf(pet));
            cell.SetChoose(pet == chosenPetID);
            cell.OnClickCall = () => Choose(pet);
        });
        InitBabyInfo();
        PointAtNextStep();
    }

    /// <summary>Marks the pets for which something can be done now.</summary>
    public void UpdatePetRed()
    {
        foreach (var cell in cells?.Shown ?? [])
            cell.UpdateRedValue(Save.GetBabyInfo(cell.mBabyID).BabyID != cell.mBabyID);
    }

    /// <summary>Chooses a pet.</summary>
    public void OnSelectCharBaby(int petID)
    {
        bondSheet.Close();
        if (petID == chosenPetID)
            return;
        chosenPetID = petID;
        InitBabyList();
    }

    /// <summary>The pet to show first: one of the line-up, else the player's first pet, else the first in the list.</summary>
    private int FirstShownPet(List<int> shownPets)
    {
        var fighter = shownPets.Find(plannedPets.Contains);
        if (fighter > 0)
            return fighter;
        if (Save.GetBabyList(isOther: false) is [{ BabyID: > 0 and var first }, ..])
            return first;
        return shownPets.Count > 0 ? shownPets[0] : EggId;
    }
}
