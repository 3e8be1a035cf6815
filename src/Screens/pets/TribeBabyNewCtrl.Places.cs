using Game.App;
using Game.Battle;
using Screens.Shared;

namespace Screens.Pets;

/// <summary>The line-up: who runs beside the hero, and who helps.</summary>
public sealed partial class TribeBabyNewCtrl
{
    private const int HelpingPlaces = 10053;

    [View] private SceneObject PetSoltParent = null!, Fighters = null!, Helpers = null!;
    [View] private ButtonCtrl mSoltBtn = null!, mSoltCloseBtn = null!;
    [View] private Label mSoltBtnText = null!, PetSoltTitleText = null!, BabyBattleDesc = null!;

    private Sheet places = null!;
    private CopiedCells<PetSoltItemOne>? fighters, helpers;
    private bool isForLook;

    private IEnumerable<(int Place, PetSoltItemOne Cell)> PlaceCells => (fighters?.Shown ?? []).Concat(helpers?.Shown ?? []).Index().Select(static entry => (entry.Index, entry.Item));

    /// <summary>The pet in the line-up steps back; any other gets to choose its place.</summary>
    public void GoToBattle()
    {
        EndStep();
        if (PlanUseBabyIDList.IndexOf(mSelectID) is >= 0 and var place)
            Put(place, -1);
        else
            CreatePetSlot(isForLook: false);
    }

    /// <param name="isForLook">Places only show who stands there.</param>
    public void CreatePetSlot(bool isForLook)
    {
        this.isForLook = isForLook;
        if (!places.IsOpen)
            places.Open();
        ShowPlaces();
        Teach();
    }

    /// <summary>A place was opened.</summary>
    public void UnLockSolt(int index)
    {
        ShowPlaces();
        if (PlaceCells.FirstOrDefault(entry => entry.Place == index).Cell is not { } cell)
            return;
        cell.PlayUnLockEffect();
        // Whoever has just paid for it may use it at once, in the line-up that the server knows.
        cell.OnClickCall = () =>
        {
            if (IsMine && Save.GetCombatBabyID(index, false) != mSelectID)
                Save.base_lg.Pet_BabyCombatUpdate(index, mSelectID);
        };
    }

    /// <summary>Somebody stands at another place now.</summary>
    /// <param name="BabyID">-1 when a place was left.</param>
    public void OnUpdateBabySolt(int BabyID)
    {
        if (IsUsePlanAchieve)
        {
            AwaitPlan();
            return;
        }

        InitPlanData();
        InitBabyList();
        if (BabyID == -1)
            SoundManager.Instance?.PlayUI(WithdrawSound);
        if (!places.IsOpen)
            return;
        ShowPlaces();
        foreach (var (place, cell) in PlaceCells)
            if (BabyID > 0 && PlanUseBabyIDList[place] == BabyID)
                cell.PlaySlotEffect();
    }

    private void InitPlaces()
    {
        places = AddSheet(PetSoltParent, mSoltCloseBtn, () =>
        {
            foreach (var (_, cell) in PlaceCells)
                cell.OnClose();
        });
        mSoltBtn.onClick = GoToBattle;
        Singletons.Get<Templates>().Load("UIPanel/MainUI/Baby/PetNew/PetSoltItemOne", made =>
        {
            GameTools.SetParentNormal(made, Fighters);
            var cell = made.GetComponent<PetSoltItemOne>()!;
            (fighters, helpers) = (new(cell, Fighters), new(cell, Helpers));
        });
    }

    private void ShowPlaces()
    {
        var first = Save.FightingPets;
        fighters?.Show([.. Enumerable.Range(0, first)], Fill);
        helpers?.Show([.. Enumerable.Range(first, GameConfig.GetValue<int>(HelpingPlaces))], Fill);
    }

    private void Fill(PetSoltItemOne cell, int place)
    {
        cell.SceneObject.Name = $"Place{place}";
        cell.InitData(place, Save.RunData.BabyOpenFlag[place], PlanUseBabyIDList.ElementAtOrDefault(place));
        cell.OnClickCall = isForLook ? null : () =>
        {
            EndStep();
            if (IsMine && PlanUseBabyIDList.IndexOf(mSelectID) != place)
                Put(place, mSelectID);
        };
    }

    /// <summary>Only the plan in use is the server's business. A pet leaves its old place by itself.</summary>
    private void Put(int place, int pet)
    {
        if (IsPlanInUse)
        {
            Save.base_lg.Pet_BabyCombatUpdate(place, pet);
            return;
        }

        Save.SetPetPlan(mUsePlanIndex, PlanUseBabyIDList.Select((old, at) => at == place ? pet : old == pet ? -1 : old));
        OnUpdateBabySolt(pet);
    }
}
