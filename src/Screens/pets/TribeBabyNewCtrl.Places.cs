using Screens.Shared;

namespace Screens.Pets;

/// <summary>The line-up: which pets run beside the hero, and which help.</summary>
public sealed partial class TribeBabyNewCtrl
{
    [View] private SceneObject PetSoltParent = null!, Fighters = null!, Helpers = null!;
    [View] private ButtonCtrl mSoltBtn = null!, mSoltCloseBtn = null!;
    [View] private Label mSoltBtnText = null!, PetSoltTitleText = null!, BabyBattleDesc = null!;

    private Sheet placeSheet = null!;
    private LineUp lineUp = null!;
    private bool isForLook;

    /// <summary>A pet of the line-up leaves its place; for any other the player chooses one.</summary>
    public void GoToBattle()
    {
        OverGuideBaby(false);
        var slot = plannedPets.IndexOf(selectID);
        if (slot >= 0)
            PutPet(slot, pet: -1);
        else
            CreatePetSlot(isForLook: false);
    }

    /// <param name="isForLook">Whether the places only show which pets stand there, and can't be pressed.</param>
    public void CreatePetSlot(bool isForLook)
    {
        this.isForLook = isForLook;
        if (!placeSheet.IsOpen)
            placeSheet.Open();
        ShowPlaces();
        Teach();
    }

    /// <summary>Called when a place has been opened.</summary>
    public void UnLockSolt(int index)
    {
        ShowPlaces();
        if (lineUp.At(index) is not { } cell)
            return;
        cell.PlayUnLockEffect();
        // A player who has just paid for the place may use it at once, in the line-up that the server knows.
        cell.OnClickCall = !IsMine ? null : () =>
        {
            if (Save.GetCombatBabyID(index) != selectID)
                SendPet(index, selectID);
        };
    }

    /// <summary>Called when a pet has come to another place, or has left one.</summary>
    /// <param name="babyID">-1 when a place was left.</param>
    public void OnUpdateBabySolt(int babyID)
    {
        if (isPlanChangeShown)
        {
            AwaitPlan();
            return;
        }

        OnUpdateBabySolt();
        if (babyID == -1)
            SoundManager.Instance?.PlayOnce(Sounds.Paw);
        else if (placeSheet.IsOpen)
            lineUp.ShineAt(babyID);
    }

    /// <summary>Draws the line-up as it is now.</summary>
    public void OnUpdateBabySolt()
    {
        InitPlanData();
        InitBabyList();
        if (placeSheet.IsOpen)
            ShowPlaces();
    }

    private void InitPlaces()
    {
        lineUp = new(Fighters, Helpers);
        placeSheet = AddSheet(PetSoltParent, mSoltCloseBtn, lineUp.Close);
        mSoltBtn.onClick = GoToBattle;
    }

    private void ShowPlaces()
    {
        lineUp.Show(slot => plannedPets.ElementAtOrDefault(slot), isForLook ? null : PutSelected);

        void PutSelected(int slot)
        {
            OverGuideBaby(false);
            if (IsMine && plannedPets.IndexOf(selectID) != slot)
                PutPet(slot, selectID);
        }
    }

    /// <summary>Puts a pet at a place. The server only knows the plan in use.</summary>
    private void PutPet(int slot, int pet)
    {
        if (IsPlanInUse)
        {
            SendPet(slot, pet);
            return;
        }

        var pets = plannedPets.Select(placedPet => placedPet == pet ? -1 : placedPet).ToArray();
        if (slot < pets.Length)
            pets[slot] = pet;
        Save.Plans.KeepPets(shownPlan, pets);
        OnUpdateBabySolt(pet);
    }

    /// <summary>A pet leaves its old place before it takes another.</summary>
    private static void SendPet(int slot, int pet)
    {
        var oldSlot = pet > 0 ? Save.GetCombatBabyList().IndexOf(pet) : -1;
        if (oldSlot >= 0)
            Save.base_lg.Pet_BabyCombatUpdate(oldSlot, babyID: -1);
        Save.base_lg.Pet_BabyCombatUpdate(slot, pet);
    }
}
