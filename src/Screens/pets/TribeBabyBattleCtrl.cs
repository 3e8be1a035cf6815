/*
 * Lets the player arrange the line-up of pets on two panels that replace each other: PetState1
 * with the places, PetState2 with the list of owned pets. A press on a place stores it in
 * chosenSlot and its pet in chosenPetID, then opens the list, where a press on a cell changes only
 * chosenPetID. MoveChosenPet sends the request, and the notification Baby_Combat_OnCall leads back
 * to the places through CreatePetSlot. OnInit must run first, since it creates the places; the
 * cells are created when their template has loaded.
 */
using ClientLogic.Data;
using Screens.Shared;
using Screens.Tribe;

namespace Screens.Pets;

/// <summary>The places of the line-up. A press on one opens the list of the pets that could stand there.</summary>
public sealed partial class TribeBabyBattleCtrl : TribeBaseCtrl
{
    public const string View = "MainUI/Baby/PetNew/PetBattlePanel";

    private const float BoardWidth = 620;

    [View] private SceneObject PetState1 = null!, PetState2 = null!, PetItemTran = null!, mBabySoltTran = null!, mBabySoltTran2 = null!;
    [View] private PetBody ModelStage = null!;
    [View] private Label LevelText = null!, LevelNum = null!, TalentText = null!, TalentNum = null!, PetNameText = null!,
        AtkText = null!, PetSelectText = null!, BabyBattleDesc = null!, UnlockText = null!;
    [View] private List<Label> PetTalentNameList = null!;
    [View] private ButtonCtrl UnlockBtn = null!, mCloseBtn = null!;
    [View] private RedNodeCtrl UnlockRed = null!;

    private LineUp places = null!;
    /// <summary>
    /// Null until the template has loaded. If the list is opened before that, ShowPetsToChoose
    /// fills the rest of the panel without cells.
    /// </summary>
    private CopiedCells<PetItemOne>? cells;
    /// <summary>
    /// -1 means that nothing is chosen. A chosenPetID below 1, as from an empty place, is replaced
    /// by the first owned pet when the list is drawn.
    /// </summary>
    private int chosenSlot = -1, chosenPetID = -1;

    public override void OnLanguageChange()
    {
        base.OnLanguageChange();
        LevelText.Text = Text("宠物等级");
        TalentText.Text = Text("能力等级");
        PetSelectText.Text = Text("请选择要上阵的宠物");
        BabyBattleDesc.Text = Text("宠物出战描述");
        // Redraws the panel that is visible, so that a change of language does not throw the
        // player out of the list.
        if (PetState2.ActiveSelf)
            ShowPetsToChoose();
        else
            CreatePetSlot(babyID: -1);
    }

    public override void OnHandleNotification(INotification notification)
    {
        if (notification.Name == NotifyConst.Baby_Combat_OnCall && notification.Body is int pet)
            OnUpdateBabySolt(pet);
        else if (notification.Name == NotifyConst.Baby_UnLockSolt_OnCall && notification.Body is int slot)
            UnLockSolt(slot);
        else if (notification.Name is NotifyConst.CurrencyNum_Change_OnCall or NotifyConst.Tribe_RedNode_Update_OnCall)
            places.ShowPrices();
    }

    /// <summary>Shows the places.</summary>
    /// <param name="babyID">The pet that has just come to one of them; -1 for none.</param>
    public void CreatePetSlot(int babyID)
    {
        PetState1.SetActive(true);
        PetState2.SetActive(false);
        // Removes the escape action that OpenPetList added, as the list is hidden now.
        RemoveAllEscapeAction();
        ModelStage.StopModelAction(); // the pet itself stays for the next time that the list is opened
        ShowPlaces();
        places.PlayArrival(babyID);
    }

    /// <summary>Called when a pet has come to another place.</summary>
    public void OnUpdateBabySolt(int babyID) => CreatePetSlot(babyID);

    /// <summary>Called when a place has been opened.</summary>
    public void UnLockSolt(int index)
    {
        ShowPlaces();
        places.CellAt(index)?.PlayUnLockEffect();
    }

    public void ClearRed() => UnlockRed.Value = 0;

    protected override void OnInit()
    {
        UnlockBtn.onClick = MoveChosenPet;
        mCloseBtn.onClick = ClosePetList;
        Singletons.Get<Templates>().Load("UIPanel/MainUI/Baby/PetNew/PetItemOne", cellObject =>
        {
            Game.Battle.GameTools.SetParentNormal(cellObject, PetItemTran);
            cells = new(cellObject.GetComponent<PetItemOne>()!);
        });
        places = new(mBabySoltTran, mBabySoltTran2);
    }

    protected override void OnOpen()
    {
        ClearRed();
        CreatePetSlot(babyID: -1);
    }

    protected override void OnClose()
    {
        RemoveAllEscapeAction();
        places.Close();
        ModelStage.Hide();
        chosenSlot = -1;
        chosenPetID = -1;
    }

    private void ShowPlaces() => places.Show(PetAt, slot =>
    {
        chosenSlot = slot;
        // Read at the press, not when the places were drawn, so the choice follows the current
        // line-up.
        chosenPetID = PetAt(slot);
        OpenPetList();
    });

    private static int PetAt(int slot) => Save.GetCombatBabyID(slot);

    private void OpenPetList()
    {
        // ShowPetsToChoose takes mine[0] when no pet is chosen, so it must not be reached with an
        // empty list.
        if (Save.GetBabyList(isOther: false).IsEmpty)
        {
            WindowUI.Ask(new() { content = Text("请先解锁宠物"), isShowCanel = false });
            return;
        }

        PetState1.SetActive(false);
        PetState2.SetActive(true);
        AddEscapeAction(ClosePetList);
        ShowPetsToChoose();
    }

    private void ClosePetList() => CreatePetSlot(babyID: -1);

    private void ShowPetsToChoose()
    {
        // Goes through the table rather than the save, which puts the pets in the table's order;
        // those without a positive BabyID are not owned and drop out.
        var pets = Tables.Character_Baby.GetAllBeans().Select(static row => Save.GetBabyInfo(row.BabyID));
        List<DPlayerBabyInfo> mine = [.. pets.Where(static pet => pet.BabyID > 0)];
        if (chosenPetID < 1)
            chosenPetID = mine[0].BabyID;
        var lineUp = Save.GetCombatBabyList();
        cells?.Show(mine, (cell, pet) =>
        {
            cell.SceneObject.Name = $"Pet{pet.BabyID}";
            cell.InitData(pet.BabyID, pet, mayShowBadge: false);
            // IndexOf gives -1 for a pet outside the line-up.
            cell.InitSlotInfo(lineUp.IndexOf(pet.BabyID));
            cell.SetChoose(pet.BabyID == chosenPetID);
            cell.OnClickCall = () =>
            {
                // Draws everything again, so that the mark moves to this cell and the texts and
                // the model follow.
                chosenPetID = pet.BabyID;
                ShowPetsToChoose();
            };
        });
        if (Tables.Character_Baby.GetBeanById(chosenPetID) is not { } row)
            return;
        var chosen = Save.GetBabyInfo(chosenPetID);
        PetNameText.Text = Text(row.Name ?? "");
        LevelNum.Text = $"{chosen.Level}/{row.UpLevelMax}";
        TalentNum.Text = $"{chosen.Star}/{row.TalentMaxLevel}";
        UnlockText.Text = Text(lineUp.Contains(chosenPetID) ? "下阵" : "上阵");
        PetTalents.Write(PetTalentNameList, row, chosen);
        PetTalents.FitLines(PetTalentNameList, BoardWidth);
        AtkText.Text = PetTexts.AttackText(Save.PetCare.AttackOf(chosen.Level, chosen.Star, row));
        ModelStage.Show(chosenPetID);
    }

    /// <summary>Takes the chosen pet out of the line-up if it is there; otherwise puts it into the place that was pressed.</summary>
    private void MoveChosenPet()
    {
        if (chosenPetID < 1 || chosenSlot < 0)
            return;
        // The index in the line-up is the number of the place: with pets 3, 5 and 7 there,
        // choosing 7 empties place 2, whichever place was pressed.
        var slot = Save.GetCombatBabyList().IndexOf(chosenPetID);
        if (slot >= 0)
            Save.base_lg.Pet_BabyCombatUpdate(slot, babyID: -1);
        else
            Save.base_lg.Pet_BabyCombatUpdate(chosenSlot, chosenPetID);
    }
}
